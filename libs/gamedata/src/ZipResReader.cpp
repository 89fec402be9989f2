/*
 * Indexes a zip archive by walking from one local header to the next, without its central
 * directory, until no further file entry follows. The index is then sorted by simpleName, which
 * findFile() needs for its binary search. Stored and requested names are shaped by the same two
 * flags, so that case and folders don't matter to a search when the reader ignores them.
 */
#include "ZipResReader.h"

static const std::uint32_t zipSignature = 0x04034B50, gameSignature = 0x504D4247;

CZipResReader::CZipResReader(ResPtr<IReadResFile> file, bool ignoreCase, bool ignorePaths)
  : ArchiveReader(std::move(file)), m_ignoreCase(ignoreCase), m_ignorePaths(ignorePaths) {
  while (scanLocalHeader()) {}
  std::sort(m_index.begin(), m_index.end());
}

CZipResReader::CZipResReader(const char* path, bool ignoreCase, bool ignorePaths)
  : CZipResReader(ResPtr<IReadResFile>(createReadFile(path)), ignoreCase, ignorePaths) {}
CZipResReader::CZipResReader(IReadResFile* file, bool ignoreCase, bool ignorePaths)
  : CZipResReader(grabbed(file), ignoreCase, ignorePaths) {}

bool CZipResReader::scanLocalHeader() {
  if (!m_file) return false;
  SZipResFileEntry entry;
  const int start = m_file->getPos();
  if (!readArchiveHeader(*m_file, start, entry.header, &entry.name)) return false;
  if (entry.header.signature != zipSignature && entry.header.signature != gameSignature) return false;
  const std::int64_t data = std::int64_t(start) + entry.header.size, next = data + entry.header.compressedSize;
  // The 64-bit sums keep a huge stored size from wrapping. An entry that reaches past the end
  // stops the scan and isn't listed.
  if (next > m_file->getSize() || !m_file->seek(next)) return false;
  entry.position = std::uint32_t(data);
  extractFilename(&entry);
  m_index.push_back(std::move(entry));
  return true;
}

void CZipResReader::extractFilename(SZipResFileEntry* entry) const {
  if (m_ignoreCase) entry->name = lowerCased(entry->name);
  entry->simpleName = entry->name;
  entry->path.clear();
  const size_t slash = entry->name.rfind('/');
  // A name without a folder, or whose only slash is its first character, stays whole.
  if (slash == std::string::npos || slash == 0) return;
  entry->path = entry->name.substr(0, slash + 1);
  // data/a.bin is indexed as a.bin here, with the path data/.
  if (m_ignorePaths) entry->simpleName.erase(0, slash + 1);
}

void CZipResReader::deletePathFromFilename(std::string& name) {
  const size_t slash = name.find_last_of("/\\");
  if (slash != std::string::npos && slash > 0) name.erase(0, slash + 1);
}

int CZipResReader::findFile(const char* name) const {
  SZipResFileEntry key;
  key.simpleName = withoutDotSlash(name);
  if (m_ignoreCase) key.simpleName = lowerCased(key.simpleName);
  if (m_ignorePaths) deletePathFromFilename(key.simpleName);
  return my_binary_search(m_index, key);
}

bool CZipResReader::isValid(IReadResFile* file) {
  // Only the ordinary signature passes here, though the scan takes entries with either one.
  return startsWith(file, zipSignature);
}

bool CZipResReader::isValid(const char* path) {
  return isValid(ResPtr<IReadResFile>(createReadFile(path)).get());
}
