#pragma once
#include "engine/base/Containers.h"
#include <map>
#include <string>

namespace engine {

class LayoutFile;

// The bytes of every layout file read so far, with what the reader made of them. It only grows:
// a file replaced on disk is served from here until the process ends.
class CCBICache {
public:
  static CCBICache* Instance();
  ~CCBICache();
  void AddData(const std::string& name, Data*);  // the first block of a name stays
  Data* GetData(const std::string& name);
  void ClearAllData();
  Ref<LayoutFile> layout(const std::string& name);  // read when new; an empty one when missing

private:
  struct Entry { Ref<Data> data; Ref<LayoutFile> parsed; };
  CCBICache();
  std::map<std::string, Entry> m_entries;
};

}
