#pragma once
#include <string>

std::string randomKey();                 // 32 digits that nobody can guess
