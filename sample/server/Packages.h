#pragma once
#include <string>

struct Packages {
  explicit Packages(const std::string& folder);
  std::string version;                   // of the newest; "" when there are none
  std::string files;                     // their list as it stands in a version reply, oldest first
};
