/*
 * Joins the typed table interface to TableSource, which does the loading, reading and dumping.
 * These methods mostly pass the call on; what they add is the row's type, its layout from
 * rowType<T> for the codec, and the choice between rows in memory and rows read from the file.
 */
#include "FileTableCache.h"
#include "RowCodec.h"
#include "RowType.h"

// The base class is built before m_source, so m_rows exists when it is passed on.
template<class T> CFileTableCache<T>::CFileTableCache() : m_source(this->m_rows) {}
template<class T> CFileTableCache<T>::~CFileTableCache() = default;

template<class T> bool CFileTableCache<T>::GetEntry(int id, T* out) const {
  // Rows in memory are served by the base class; otherwise the row is read from the file, which
  // must still be open.
  if (m_source.keepsRows) return CTableCache<T>::GetEntry(id, out);
  return m_source.file.IsFileOpen() ? ReadEntry(id, out) : m_source.checkFailed("m_file.IsFileOpen()", 286, "GetEntry");
}

template<class T> const T* CFileTableCache<T>::GetEntry(int id) const {
  // Without kept rows this reports the misuse and still asks the base class. The overload that
  // fills a caller's row works in both modes.
  if (!m_source.keepsRows) m_source.checkFailed("m_bCacheData", 294, "GetEntry");
  return CTableCache<T>::GetEntry(id);
}

template<class T> bool CFileTableCache<T>::LoadData(const char* path, LOAD_FLAG flags, MULTILANG language) {
  return m_source.load(path, flags, language);
}
template<class T> bool CFileTableCache<T>::LoadFromFile(const char* path, LOAD_FLAG, MULTILANG) {
  return m_source.loadLoose(path);
}

template<class T> bool CFileTableCache<T>::DumpToFile(const char* path) {
  return T::HasIndex() ? _dumpIndexed(m_source.path(path)) : _dumpUnindexed(m_source.path(path));
}

template<class T> bool CFileTableCache<T>::ReadEntry(std::uint32_t id, T* out) const {
  return m_source.readById(id, out);
}
template<class T> bool CFileTableCache<T>::ReadEntryBySN(std::uint32_t n, T* out) const {
  return m_source.readByNumber(n, out);
}
template<class T> bool CFileTableCache<T>::WriteEntry(std::uint32_t, const T*) {
  return m_source.checkFailed("false &&\".TBL can't write a single entry\"", 269, "WriteEntry");
}

template<class T> bool CFileTableCache<T>::BufferToEntry(ByteBuffer& bytes, T& row) const {
  decodeRow(rowType<T>, &row, bytes, m_source.file);
  return true;
}
template<class T> bool CFileTableCache<T>::BufferToEntryFile(ByteBuffer& bytes, T& row, const CFTable& file) const {
  decodeRow(rowType<T>, &row, bytes, file);
  return true;
}
template<class T>
bool CFileTableCache<T>::EntryToBuffer(const T* row, ByteBuffer& out, bool stringTable, int column) {
  // `column` matters for string tables only.
  if (stringTable) encodeStringRow(rowType<T>, row, out, m_source.file, column);
  else encodeRow(rowType<T>, row, out, m_source.file);
  return true;
}

// Makes the class for each row in Rows.def; a row type missing there has no bodies to link with.
#define ROW(type, table, access, members) template class CFileTableCache<type>;
#include "Rows.def"
