#pragma once
#include "ArchiveReader.h"
#include <algorithm>

struct SZipResFileEntry : ArchiveLocation {  // of the data
  std::string name;                          // as stored; lower-cased when the reader ignores case
  std::string simpleName;                    // orders the index, which is searched by it
  std::string path;                          // up to the last "/"
  ArchiveHeader header;

  std::int64_t dataPosition() const { return position; }
  const std::string& shownName() const { return simpleName; }
  const std::string& key() const { return simpleName; }
  bool operator<(const SZipResFileEntry& other) const { return simpleName < other.simpleName; }
  bool operator==(const SZipResFileEntry& other) const { return simpleName == other.simpleName; }
};

// The position in a sorted index, or -1.
template<class Entry> int my_binary_search(const std::vector<Entry>& index, const Entry& key) {
  const auto found = std::lower_bound(index.begin(), index.end(), key);
  return found != index.end() && *found == key ? int(found - index.begin()) : -1;
}

// Reads ordinary zip archives by their local headers. A descriptor must stand before the data.
class CZipResReader : public ArchiveReader<SZipResFileEntry> {
public:
  CZipResReader(const char* path, bool ignoreCase, bool ignorePaths);
  CZipResReader(IReadResFile* file, bool ignoreCase, bool ignorePaths);
  using ArchiveReader::openFile;
  IReadResFile* openFile(const char* name) override { return openFile(findFile(name)); }
  int findFile(const char* name) const;  // -1: not there

  bool scanLocalHeader();  // false at the last one
  void extractFilename(SZipResFileEntry* entry) const;
  static void deletePathFromFilename(std::string& name);
  static bool isValid(IReadResFile* file);
  static bool isValid(const char* path);

private:
  CZipResReader(ResPtr<IReadResFile> file, bool ignoreCase, bool ignorePaths);

  bool m_ignoreCase;
  bool m_ignorePaths;
};
