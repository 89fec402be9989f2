#pragma once
#include "Singleton.h"
#include <set>
#include <string>

// The sprite sheets that icons and card frames have loaded on demand. The death of any view unloads them all,
// except those that a living view has in its layout.
class UserPlistCache : public Singleton<UserPlistCache> {
public:
  void AddPlist(const std::string& file) { m_files.insert(file); }
  void RemoveAllPlist();

private:
  std::set<std::string> m_files;
};
