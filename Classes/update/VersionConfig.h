#pragma once
#include <initializer_list>
#include <string>
#include <vector>

class XmlElement;

// A package of an update, named after the version it brings: "1.4.2_ui.zip".
struct VersionFile {
  std::string name;
  int size = 0;                          // in kilobytes
  int ignor = 0;                         // not 0: only marks its version, there is nothing to download
  std::string md5;
  int val = 0;                           // packages are applied in this order
  int force = 0;                         // 1: the player can't refuse the update

  std::string version() const { return name.substr(0, name.find('_')); }
  bool operator<(const VersionFile& other) const { return val < other.val; }
};

// The packages that a server offers, and the address before their names.
struct VersionConfig {
  std::string version, cdn;
  std::vector<VersionFile> files;

  // Adds the files of the lists with those names to the ones it has, and sorts them.
  void read(const XmlElement& updatechip, std::initializer_list<const char*> lists);
};

// -1 when a is older, 0 when they are equal, 1 when a is newer. 1.9 is older than 1.10, and 1.2 than 1.2.0.
int compareVersions(const std::string& a, const std::string& b);
std::vector<std::string> splitVersion(const std::string& text, const std::string& separator = ".");  // without empty pieces
std::string majorVersion(const std::string&);  // the number before the first point; "" when there is none
