#pragma once
#include "ArchiveReader.h"

// Multiplies by 13 and adds, for each byte.
std::uint32_t hashStringSimple(const char* text);

struct SPackResFileEntry : ArchiveLocation {  // of the local header
  std::uint32_t hash = 0;                     // of the lower-cased name; orders the index
  std::string name;
  ArchiveHeader header;

  std::int64_t dataPosition() const { return std::int64_t(position) + header.size; }
  const std::string& shownName() const { return name; }
  std::string key() const { return lowerCased(name); }
  bool operator<(const SPackResFileEntry& other) const { return hash < other.hash; }
  bool operator==(const SPackResFileEntry& other) const { return hash == other.hash; }
};

// Reads a table package: a zip archive whose local headers have a signature of their own.
// Names are whole paths in any case; the flags change nothing.
class CPackResReader : public ArchiveReader<SPackResFileEntry> {
public:
  CPackResReader(const char* path, bool ignoreCase, bool ignorePaths);
  CPackResReader(IReadResFile* file, bool ignoreCase, bool ignorePaths);
  using ArchiveReader::openFile;
  IReadResFile* openFile(const char* name) override { return openFile(findFile(name)); }
  int findFile(const char* name) const;  // -1: not there
  void scanFileHeader();

  static bool isValid(IReadResFile* file);
  static bool isValid(const char* path);

private:
  explicit CPackResReader(ResPtr<IReadResFile> file);
  bool scanDirectory();
  void scanLocalHeaders();
  void add(std::uint32_t position, std::string name, const ArchiveHeader&);
};
