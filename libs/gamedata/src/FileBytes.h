#pragma once
#include <string>

bool readFile(const std::string& path, std::string& bytes);  // regular files only
// For the owner's eyes; a failure leaves the old file as it was.
bool replaceFile(const std::string& path, const std::string& bytes);
