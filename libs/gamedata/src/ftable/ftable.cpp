/*
 * Reads and writes table files: a header, an index of ids, the format letters, rows of fixed size,
 * then the texts. Opening checks the header once, and the row reads rely on that. For writing, the
 * calls go CreateFTable(), BeginWriteEntry(), WriteEntry() for each row, EndWriteEntry(), Close().
 * WriteString() adds texts at a cursor of its own, which BeginWriteEntry() sets back to the start.
 * A failed write sets m_writeFailed, which EndWriteEntry() reports.
 */
#include "ftable.h"
#include <algorithm>
#include <climits>
#include <cstring>

static_assert(sizeof(FTableHeader) == 44);

// Callers make room for a row before they look for it, in an empty table too.
static const std::uint64_t largestUnusedRow = 0x10000;

bool FTableFile::Close() {
  m_resFile.reset();
  m_written.reset();
  return true;
}

bool FTableFile::open(IReadResFile* file, std::vector<std::uint32_t>& ids) {
  Close();
  m_header = {};
  m_format.clear();
  m_textBytes = 0;
  ids.clear();
  m_resFile.reset(file);
  // Close() returns true, so !Close() drops a bad file and yields false.
  return (file && readHead(ids)) || !Close();
}

// Refuses a header that points outside the file, so that rows are never read short. Neither magic,
// version nor row size are compared with anything.
bool FTableFile::readHead(std::vector<std::uint32_t>& ids) {
  if (!readAt(*m_resFile, 0, &m_header, sizeof m_header)) return false;
  const std::uint64_t size = m_resFile->getSize(), rows = m_header.rowCount;
  const std::uint64_t formatLength = std::uint64_t(m_header.formatLength) + 1;
  // Compared in 64 bits, so that large offsets can't wrap round to small ones. The row size has
  // its own limit, because with no rows the product is 0 and checks nothing.
  if (rows > INT_MAX || m_header.formatOffset + formatLength > size || m_header.indexOffset + 4 * rows > size ||
      m_header.rowsOffset + rows * m_header.rowSize > size || m_header.rowSize > std::max(size, largestUnusedRow))
    return false;

  m_format.resize(formatLength);
  if (!readAt(*m_resFile, m_header.formatOffset, &m_format[0], formatLength)) return false;
  // One byte more than the letters was read, for the closing zero: us takes 3 bytes and is cut to
  // 2 here.
  m_format.resize(std::strlen(m_format.c_str()));
  ids.resize(rows);
  return readAt(*m_resFile, m_header.indexOffset, ids.data(), 4 * rows);
}

bool FTableFile::LoadEntryBySN(unsigned row, char* buffer) const {
  return m_resFile && row < m_header.rowCount &&
         readAt(*m_resFile, m_header.rowsOffset + std::uint64_t(row) * m_header.rowSize, buffer, m_header.rowSize);
}

bool FTableFile::ReadString(unsigned offset, unsigned short length, std::string& out) const {
  if (!m_resFile || std::uint64_t(offset) + length > std::uint64_t(m_resFile->getSize())) return false;
  // An empty text succeeds and leaves out as it was.
  if (!length) return true;
  std::string text(length, '\0');
  if (!readAt(*m_resFile, offset, &text[0], length)) return false;
  out = std::move(text);
  // A text that several rows share counts each time it is read, as each read makes its own copy.
  m_textBytes += length;
  return true;
}

bool FTableFile::writeAt(std::uint64_t offset, const void* bytes, size_t length) {
  const bool written = length == 0 || (std::fseek(m_written.get(), long(offset), SEEK_SET) == 0 &&
                                       std::fwrite(bytes, 1, length, m_written.get()) == length);
  // Remembered until the next CreateFTable(), so that callers needn't check each write.
  if (!written) m_writeFailed = true;
  return written;
}

bool FTableFile::CreateFTable(const char* path, unsigned rowCount, unsigned formatLength, unsigned rowSize,
                              const char* format) {
  Close();
  const std::uint64_t formatOffset = sizeof m_header + std::uint64_t(rowCount) * 4;
  const std::uint64_t rowsOffset = formatOffset + formatLength + 1;
  // With 10 rows of 6 bytes and the format us, the index starts at 44, the format at 84, the rows
  // at 87 and the texts at 147.
  const std::uint64_t stringsOffset = rowsOffset + std::uint64_t(rowCount) * rowSize;
  if (rowCount > INT_MAX || stringsOffset > INT_MAX) return false;  // more than a reader opens

  m_written.reset(std::fopen(path, "wb"));
  if (!m_written) return false;
  m_writeFailed = false;
  m_header = {{'M', 'B', 'S', 0}, 0, 0x00100000, rowCount, formatLength, sizeof m_header, std::uint32_t(formatOffset),
              std::uint32_t(rowsOffset), rowSize, std::uint32_t(stringsOffset), 0};
  m_stringCursor = m_header.stringsOffset;
  std::string letters(format, strnlen(format, formatLength));
  letters.resize(formatLength + 1);
  return (writeAt(0, &m_header, sizeof m_header) && writeAt(formatOffset, letters.data(), letters.size())) || !Close();
}

std::uint32_t FTableFile::WriteString(const char* text, unsigned length) {
  if (!m_written) return 0;
  const std::uint32_t start = m_stringCursor;
  // The same limit as in CreateFTable(), with room for the closing zero. The result 0 can't be
  // mistaken for a text's place, as the header lies there.
  if (std::uint64_t(start) + length + 1 > INT_MAX) {
    m_writeFailed = true;
    return 0;
  }
  writeAt(start, text, length);
  writeAt(std::uint64_t(start) + length, "", 1);
  // abc at 147 fills 147 to 150, so the next text starts at 151.
  m_stringCursor += length + 1;
  return start;
}

bool CFTable::OpenFile(const char* path) {
  std::vector<std::uint32_t> ids;
  m_rowOfId.clear();
  if (!open(createReadFile(path), ids)) return false;
  for (std::uint32_t row = 0; row < ids.size(); ++row) m_rowOfId.emplace(ids[row], row);
  return true;
}

bool CFTable::LoadEntryById(unsigned id, char* buffer) const {
  const auto found = m_rowOfId.find(id);
  return found != m_rowOfId.end() && LoadEntryBySN(found->second, buffer);
}

bool CFTable::BeginWriteEntry() {
  m_rowOfId.clear();
  m_rowsWritten = 0;
  m_stringCursor = m_header.stringsOffset;
  return true;
}

unsigned CFTable::WriteEntry(unsigned id, const char* rowBytes) {
  if (!m_written) return 0;
  if (m_rowsWritten == m_header.rowCount) {  // the next row would overwrite the texts
    m_writeFailed = true;
    return m_rowsWritten;
  }
  writeAt(m_header.rowsOffset + std::uint64_t(m_rowsWritten) * m_header.rowSize, rowBytes, m_header.rowSize);
  // Ids are kept until EndWriteEntry() writes the index in one piece.
  m_rowOfId.emplace(id, m_rowsWritten);
  return ++m_rowsWritten;
}

bool CFTable::EndWriteEntry() {
  if (!m_written) return false;
  std::vector<std::uint32_t> ids(m_rowsWritten);
  for (const auto& [id, row] : m_rowOfId) ids[row] = id;
  writeAt(m_header.indexOffset, ids.data(), ids.size() * 4);
  // Fewer rows than the header announces count as a failure. Flushing here lets an error in
  // writing buffered bytes still show in the result.
  const bool complete = m_rowsWritten == m_header.rowCount && std::fflush(m_written.get()) == 0 && !m_writeFailed;
  m_rowOfId.clear();
  m_rowsWritten = 0;
  return complete;
}
