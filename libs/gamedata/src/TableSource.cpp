/*
 * Moves rows between TableRows and table files. load() opens the table's file, compares its format
 * with the row type and then either reads all rows and closes it or, when the table keeps no rows,
 * leaves it open for readById() and readByNumber(). Dumping goes the other way: it encodes one row
 * to learn the row size, creates the file and writes the rows in the order of TableRows. One file
 * object serves both directions, so the dumps close it first.
 */
#include "TableSource.h"
#include <cstring>
#include "ByteBuffer.h"
#include "RowCodec.h"
#include "RowType.h"
#include "TableRows.h"
#include "engine/base/Log.h"

bool s_IsCacheFileTable = true;

bool TableSource::checkFailed(const char* expression, int line, const char* operation) const {
  return m_rows.checkFailed(expression, "jni/../../../libs/gamedata/./src/FileTableCache", line, operation);
}

std::string TableSource::path(const char* given, const std::string& suffix) const {
  // A given path wins, and the suffix is then not used. For a table named Item the default is
  // tables/Item.dbf.
  return given && *given ? given : std::string("tables/") + m_rows.type.table + suffix + ".dbf";
}

bool TableSource::hasOurFormat(const FTableFile& file) const {
  // The length is compared too, because the format read ends at its first zero byte: one stored
  // with length 4 as u, s, zero, x would otherwise pass as us.
  return file.GetFormat() == m_rows.type.format && file.GetFormat().size() == file.GetHeader().formatLength;
}

bool TableSource::load(const char* given, LOAD_FLAG flags, MULTILANG language) {
  const _CAutoLock<Mutex> lock(&m_loading);
  // A table that keeps no rows has a count of 0 here, so each load opens the file again.
  if (m_rows.readFromFile && !(flags & LOAD_AGAIN)) return true;

  std::string suffix;
  if (std::strstr(m_rows.type.table, "String_")) {
    if (language < 0 || language > LANG_COUNT) return false;
    suffix = std::string("_") + s_LangISO6391Str[language];
  }
  if (!file.OpenFile(path(given, suffix).c_str())) return checkFailed("false&&\"Can't open file!\"", 119, "LoadData");
  const bool ours = hasOurFormat(file);
  if (ours && !keepsRows) return true;
  const bool loaded = ours && readRows(file, flags & LOAD_EMPTY_FIRST, 155, "LoadData");
  file.Close();
  return loaded;
}

bool TableSource::loadLoose(const char* path) {
  // A file object of its own leaves the one that single look-ups read from as it is.
  CFTable loose;
  if (!loose.OpenFile(path)) return checkFailed("false&&\"Can't open file!\"", 172, "LoadFromFile");
  if (!hasOurFormat(loose)) {
    m_rows.clear();
    engine::warn("%s has another format, %s is now empty", path, m_rows.type.name);
    return false;
  }
  return !keepsRows || readRows(loose, true, 209, "LoadFromFile");
}

// The rows are read apart, so that a damaged file costs none of those that are there.
bool TableSource::readRows(const FTableFile& file, bool replace, int checkLine, const char* operation) {
  const RowType& type = m_rows.type;
  TableRows fresh(type);
  const FTableHeader& header = file.GetHeader();
  ByteBuffer bytes;
  for (std::uint32_t n = 0; n < header.rowCount; ++n) {
    bytes.resize(header.rowSize);
    if (!file.LoadEntryBySN(n, reinterpret_cast<char*>(bytes.buffer()))) return checkFailed("false", checkLine, operation);
    void* row = type.create();
    decodeRow(type, row, bytes, file);
    fresh.add(row);
    ++fresh.readFromFile;
    // Checked after each row, so that an oversized file stops early. The old rows still count
    // meanwhile; on failure the destructor of fresh gives its share back.
    if (!fresh.countBytes(file.TextBytesRead())) return checkFailed("false", checkLine, operation);
  }
  if (replace) m_rows.clear();
  m_rows.take(fresh);
  return m_rows.readFromFile == int(header.rowCount) || checkFailed("false", checkLine, operation);
}

template<class Load> bool TableSource::readRow(Load&& load, void* out) const {
  const FTableHeader& header = file.GetHeader();
  if (!file.IsFileOpen() || !header.rowCount) return false;
  ByteBuffer bytes;
  bytes.resize(header.rowSize);
  // A row that can't be read leaves out untouched.
  if (!load(reinterpret_cast<char*>(bytes.buffer()))) return false;
  decodeRow(m_rows.type, out, bytes, file);
  return true;
}

bool TableSource::readById(std::uint32_t id, void* out) const {
  return readRow([&](char* bytes) { return file.LoadEntryById(id, bytes); }, out);
}

bool TableSource::readByNumber(std::uint32_t n, void* out) const {
  return readRow([&](char* bytes) { return file.LoadEntryBySN(n, bytes); }, out);
}

bool TableSource::dumpIndexed(const std::string& path) {
  close();
  if (path.find("String_") == std::string::npos) return dump(path, m_rows.type.format, false, 1);
  const std::size_t name = path.rfind('/') + 1;  // 0 without a folder
  // The dot is looked for behind the folder: out.d/String_A.dbf gives the stem out.d/String_A, to
  // which each language adds its code.
  const std::string stem = path.substr(0, path.find('.', name));
  // Language 0 takes text column 1, the next one column 2.
  for (MULTILANG language = 0; language < LANG_COUNT; ++language)
    if (!dump(stem + "_" + s_LangISO6391Str[language] + ".dbf", "us", true, language + 1)) return false;
  return true;
}

bool TableSource::dumpUnindexed(const std::string& path) {
  close();
  return dump(path, m_rows.type.format, path.find("String_") != std::string::npos, 1);
}

bool TableSource::dump(const std::string& path, const char* format, bool stringTable, int column) {
  ByteBuffer bytes;
  const auto encode = [&](const void* row, int textColumn) {
    bytes.clear();
    if (stringTable) encodeStringRow(m_rows.type, row, bytes, file, textColumn);
    else encodeRow(m_rows.type, row, bytes, file);
  };
  // Each row must encode to this size, since WriteEntry() takes the same number of bytes from the
  // buffer every time.
  if (m_rows.size()) encode(m_rows.at(0), 1);  // no file yet: only the size counts
  if (!file.CreateFTable(path.c_str(), m_rows.readFromFile, unsigned(std::strlen(format)), bytes.size(), format)) {
    engine::warn("assertion failed: isOk, dump of %s to %s", m_rows.type.name, path.c_str());
    return false;
  }
  file.BeginWriteEntry();
  for (int n = 0; n < m_rows.size(); ++n) {
    encode(m_rows.at(n), column);
    file.WriteEntry(TableRows::keyOf(m_rows.at(n)), reinterpret_cast<const char*>(bytes.contents()));
  }
  file.EndWriteEntry();
  return file.Close();
}
