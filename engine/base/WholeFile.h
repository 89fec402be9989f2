#pragma once
#include <string>

namespace engine {

bool isFile(const std::string& path);    // a regular one
bool readFile(const std::string& path, std::string& bytes);  // empty on failure
// For the owner's eyes only. A failure leaves the old file as it was.
bool replaceFile(const std::string& path, const std::string& bytes);

}
