/*
 * Lists the zip packages of a folder, oldest first, as XML with size and MD5, and takes the
 * version from the newest name.
 */
#include "Packages.h"
#include "Md5.h"
#include "engine/base/Text.h"
#include "engine/base/WholeFile.h"
#include <algorithm>
#include <cstring>
#include <filesystem>
#include <vector>

// "1.4.2_ui.zip" brings version 1.4.2, and 1.10 is newer than 1.9.
static bool older(const std::string& a, const std::string& b) { return strverscmp(a.c_str(), b.c_str()) < 0; }

Packages::Packages(const std::string& folder) {
  std::error_code none;
  std::vector<std::string> names;
  // With the error code a missing folder counts as empty instead of throwing, and both texts stay
  // "".
  for (const auto& entry : std::filesystem::directory_iterator(folder, none))
    if (entry.path().extension() == ".zip") names.push_back(entry.path().filename());
  std::sort(names.begin(), names.end(), older);
  for (size_t i = 0; i < names.size(); ++i) {
    std::string bytes;
    engine::readFile(folder + "/" + names[i], bytes);
    // The size is in units of 1024 bytes, rounded up: 1025 bytes give 2.
    files += "<file name=\"" + engine::escapeXml(names[i]) + "\" size=\"" + std::to_string((bytes.size() + 1023) / 1024) + "\" md5=\"" + md5Digits(bytes)
           + "\" ignor=\"0\" val=\"" + std::to_string(i + 1) + "\" force=\"0\"/>";
    // Each pass overwrites it, so the last and newest name stays.
    version = engine::escapeXml(names[i].substr(0, names[i].find('_')));
  }
}
