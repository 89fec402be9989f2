/*
 * Declares the table class that DatabaseMgr makes for each row type. Callers use it through
 * CTableCache, whose virtual loads and lookups it overrides, while m_source does the work on the
 * file.
 */
#pragma once
#include "TableCache.h"
#include "TableSource.h"

class ByteBuffer;

// A game table that comes from a table file: of the package, or a loose one that replaces it.
template<class T> class CFileTableCache : public CTableCache<T> {
public:
  CFileTableCache();
  ~CFileTableCache() override;

  bool GetEntry(int id, T* out) const override;
  const T* GetEntry(int id) const override;
  bool LoadData(const char* path, LOAD_FLAG, MULTILANG) override;
  bool LoadFromFile(const char* path, LOAD_FLAG, MULTILANG) override;
  bool DumpToFile(const char* path) override;
  bool ReadEntry(std::uint32_t id, T* out) const override;
  using CTableCache<T>::WriteEntry;
  virtual bool ReadEntryBySN(std::uint32_t n, T* out) const;
  // This declaration would hide the base class's WriteEntry overloads, hence the using line above.
  virtual bool WriteEntry(std::uint32_t id, const T* row);

  bool Close() { return m_source.close(); }
  bool BufferToEntry(ByteBuffer& bytes, T& row) const;
  bool BufferToEntryFile(ByteBuffer& bytes, T& row, const CFTable& file) const;
  bool EntryToBuffer(const T* row, ByteBuffer& out, bool stringTable, int column);
  // Both dumps take a path that has already been through m_source.path, as DumpToFile does it.
  bool _dumpIndexed(const std::string& path) { return m_source.dumpIndexed(path); }
  bool _dumpUnindexed(const std::string& path) { return m_source.dumpUnindexed(path); }

private:
  // Destroyed before the base class, so the rows it was given outlive it.
  TableSource m_source;
};
