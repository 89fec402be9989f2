/*
 * Gives each game table a typed face over the untyped TableRows: look-ups cast or copy the row
 * found, and changes go straight to m_rows. File and database operations only log a failed check
 * and return false here; being virtual, they are open to derived classes. The templates are
 * defined in this source, so a row type depends on its line in Rows.def, which instantiates the
 * class at the end.
 */
#include "TableCache.h"
#include "RowType.h"

template<class T> CTableCache<T>::CTableCache() : m_rows(rowType<T>) {}
template<class T> CTableCache<T>::~CTableCache() = default;

template<class Row> static bool copyRow(const void* row, Row* out) {
  // A row that isn't there leaves the caller's struct untouched.
  if (row) *out = *static_cast<const Row*>(row);
  return row;
}

template<class T> int CTableCache<T>::GetNumRows() const { return m_rows.readFromFile; }
template<class T> bool CTableCache<T>::GetEntry(int id, T* out) const { return copyRow(m_rows.find(id), out); }
template<class T> bool CTableCache<T>::GetEntryBySN(int n, T* out) const { return copyRow(m_rows.at(n), out); }
template<class T> const T* CTableCache<T>::GetEntry(int id) const { return static_cast<const T*>(m_rows.find(id)); }
template<class T> bool CTableCache<T>::RemoveEntry(int id) { return m_rows.remove(id); }
template<class T> bool CTableCache<T>::AddEntry(const T* row) {
  // The copy belongs to m_rows from here on. It doesn't raise GetNumRows(), which counts only rows
  // read from a file.
  m_rows.add(new T(*row));
  return true;
}
template<class T> bool CTableCache<T>::BeginWrite() { return true; }
template<class T> bool CTableCache<T>::EndWrite() { return true; }

// What rows in memory alone can't do.
#define UNSUPPORTED(operation, parameters, expression, line)                                                \
  template<class T> bool CTableCache<T>::operation parameters {                                             \
    return m_rows.checkFailed(expression, "jni/../../../libs/gamedata/./src/TableCache", line, #operation); \
  }
UNSUPPORTED(LoadData, (const char*, LOAD_FLAG, MULTILANG), "false", 238)
UNSUPPORTED(LoadFromFile, (const char*, LOAD_FLAG, MULTILANG), "false", 243)
UNSUPPORTED(DumpToMysql, (const char*), "false", 252)
UNSUPPORTED(DumpToFile, (const char*), "false", 257)
UNSUPPORTED(ReadEntry, (std::uint32_t, T*) const, "false", 262)
UNSUPPORTED(WriteEntry, (const T*), "false", 267)
UNSUPPORTED(DeleteEntry, (std::uint32_t), "false", 272)
UNSUPPORTED(AddEntrySync, (const T*), "false&&\"just for mysql\"", 277)
UNSUPPORTED(RemoveEntrySync, (int), "false&&\"just for mysql\"", 283)

#define ROW(type, table, access, members) template class CTableCache<type>;
#include "Rows.def"
