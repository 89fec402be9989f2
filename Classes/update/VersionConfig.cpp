/*
 * Reads the server's updatechip element into a sorted list of packages, and takes dotted version
 * texts apart to compare them. Comparing goes piece by piece, by number and not by letter, with
 * splitVersion() supplying the pieces.
 */
#include "update/VersionConfig.h"
#include "utils/XmlReader.h"
#include <algorithm>

static VersionFile fileFrom(const XmlElement& element) {
  VersionFile file;
  file.name = element.attribute("name").text();
  file.size = element.attribute("size").number();
  file.ignor = element.attribute("ignor").number();
  file.md5 = element.attribute("md5").text();
  file.val = element.attribute("val").number();
  file.force = element.attribute("force").number();
  return file;
}

void VersionConfig::read(const XmlElement& updatechip, std::initializer_list<const char*> lists) {
  version = updatechip.child("version").attribute("val").text();
  cdn = updatechip.child("cdn").text();
  for (const char* list : lists)
    for (const XmlElement& element : updatechip.child(list).children("file")) files.push_back(fileFrom(element));
  // Packages with the same val keep the order in which they were added, so the order of the list
  // names counts too.
  std::stable_sort(files.begin(), files.end());
}

std::vector<std::string> splitVersion(const std::string& text, const std::string& separator) {
  std::vector<std::string> pieces;
  // For an empty text, or one of separators alone, the search gives npos and the loop never
  // starts.
  for (size_t begin = text.find_first_not_of(separator); begin < text.size();) {
    const size_t end = std::min(text.find(separator, begin), text.size());
    // Skips the gap between two separators: "1..2" gives "1" and "2".
    if (end > begin) pieces.push_back(text.substr(begin, end - begin));
    begin = end + separator.size();
  }
  return pieces;
}

int compareVersions(const std::string& a, const std::string& b) {
  const auto left = splitVersion(a), right = splitVersion(b);
  for (size_t i = 0; i < std::min(left.size(), right.size()); ++i) {
    const int x = TextValue(left[i].c_str()).number(), y = TextValue(right[i].c_str()).number();
    if (x != y) return x < y ? -1 : 1;
  }
  // All shared pieces are equal here, so the version with more pieces is the newer one.
  return left.size() == right.size() ? 0 : left.size() < right.size() ? -1 : 1;
}

// "12.3" gives "12". Both "12" and "v1.2" give "", because the leading digits must be followed
// directly by a point.
std::string majorVersion(const std::string& version) {
  const size_t digits = version.find_first_not_of("0123456789");
  return digits != std::string::npos && version[digits] == '.' ? version.substr(0, digits) : "";
}
