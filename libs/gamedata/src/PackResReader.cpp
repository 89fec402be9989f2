/*
 * Indexes the files of a ZIP-like archive and finds them by name. The constructor scans at once:
 * first the central directory at the end and, if that doesn't check out, the local headers from
 * the start. Both ways feed add, and the index is then sorted for the binary search in findFile.
 */
#include "PackResReader.h"
#include <algorithm>
#include <cstring>

static const std::uint32_t localSignature = 0x523E4240, directorySignature = 0x02014B50, endSignature = 0x06054B50;
static const int endRecordSize = 22;
static const std::uint64_t directoryRecordSize = 46;

template<class Number> static Number numberAt(const char* bytes) {
  Number number;
  // Fields may lie at odd addresses, so they are copied out and not read through a cast pointer.
  std::memcpy(&number, bytes, sizeof number);
  return number;
}

std::uint32_t hashStringSimple(const char* text) {
  std::uint32_t hash = 0;
  // Wraps at 32 bits; "ab" gives 97 * 13 + 98 = 1359.
  for (; *text; ++text) hash = hash * 13 + static_cast<unsigned char>(*text);
  return hash;
}

CPackResReader::CPackResReader(ResPtr<IReadResFile> file) : ArchiveReader(std::move(file)) {
  scanFileHeader();
}

// Both flags are ignored here and below: a lookup always folds case and keeps the directories in
// the name.
CPackResReader::CPackResReader(const char* path, bool, bool) : CPackResReader(ResPtr<IReadResFile>(createReadFile(path))) {}
CPackResReader::CPackResReader(IReadResFile* file, bool, bool) : CPackResReader(grabbed(file)) {}

void CPackResReader::scanFileHeader() {
  m_index.clear();
  if (!m_file || m_file->getSize() < endRecordSize) return;
  if (!scanDirectory()) {
    // The directory may have failed halfway; its entries would otherwise appear twice.
    m_index.clear();
    scanLocalHeaders();
  }
  std::sort(m_index.begin(), m_index.end());
}

void CPackResReader::add(std::uint32_t position, std::string name, const ArchiveHeader& header) {
  m_index.emplace_back();
  SPackResFileEntry& entry = m_index.back();
  entry.position = position;
  // Hashes the lower-cased name, as findFile does; the two must stay alike. It comes before the
  // move, which empties `name`.
  entry.hash = hashStringSimple(lowerCased(name).c_str());
  entry.name = std::move(name);
  entry.header = header;
}

bool CPackResReader::scanDirectory() {
  const std::uint64_t fileSize = m_file->getSize();
  char end[endRecordSize];
  // The end record has to be the last 22 bytes; with anything behind it, the local headers are
  // scanned instead.
  if (!readAt(*m_file, fileSize - endRecordSize, end, endRecordSize) || numberAt<std::uint32_t>(end) != endSignature)
    return false;
  const std::uint64_t size = numberAt<std::uint32_t>(end + 12), offset = numberAt<std::uint32_t>(end + 16);
  // Checked before the vector is made, so a wrong size can't ask for more memory than the file is
  // long. The sum is taken in 64 bits and can't wrap.
  if (offset + size > fileSize) return false;
  std::vector<char> directory(size);
  if (!readAt(*m_file, offset, directory.data(), size)) return false;

  const char* record = directory.data();
  std::uint64_t left = size;
  for (unsigned count = numberAt<std::uint16_t>(end + 10); count; --count) {
    if (left < directoryRecordSize || numberAt<std::uint32_t>(record) != directorySignature) return false;
    const auto nameLength = numberAt<std::uint16_t>(record + 28);
    // A record is its fixed 46 bytes and three variable parts: a name of 8 with the others empty
    // makes 54.
    const std::uint64_t length = directoryRecordSize + nameLength + numberAt<std::uint16_t>(record + 30) +
                                 numberAt<std::uint16_t>(record + 32);
    const auto position = numberAt<std::uint32_t>(record + 42);
    ArchiveHeader header;
    // The length test comes first, as the name is read from the record below. The local header
    // must also be where the record says.
    if (left < length || !readArchiveHeader(*m_file, position, header) || header.signature != localSignature)
      return false;
    add(position, lowerCased(std::string(record + directoryRecordSize, nameLength)), header);
    record += length;
    left -= length;
  }
  return true;
}

void CPackResReader::scanLocalHeaders() {
  std::int64_t position = 0;
  ArchiveHeader header;
  std::string name;
  while (readArchiveHeader(*m_file, position, header, &name) && header.signature == localSignature) {
    const std::int64_t next = position + header.size + header.compressedSize;
    // An entry whose data would run past the end of the file is left out and ends the scan.
    if (next > m_file->getSize()) return;
    add(std::uint32_t(position), name, header);
    position = next;
  }
}

int CPackResReader::findFile(const char* name) const {
  const std::string wanted = lowerCased(withoutDotSlash(name));
  SPackResFileEntry key;
  key.hash = hashStringSimple(wanted.c_str());
  // The hash narrows the search to a few entries; the name then decides, since different names can
  // share a hash.
  const auto [first, last] = std::equal_range(m_index.begin(), m_index.end(), key);
  const auto found = std::find_if(first, last, [&](const SPackResFileEntry& entry) { return entry.key() == wanted; });
  // A place in the sorted index, not in the archive's own order.
  return found == last ? -1 : int(found - m_index.begin());
}

bool CPackResReader::isValid(IReadResFile* file) {
  return startsWith(file, localSignature);
}

bool CPackResReader::isValid(const char* path) {
  // The temporary pointer keeps the file alive until the inner call has returned.
  return isValid(ResPtr<IReadResFile>(createReadFile(path)).get());
}
