#pragma once
#include "LoadOptions.h"
#include "Rows.h"
#include "TableRows.h"

class CMySqlDatabase;

// One game table in memory. Rows are found by key, and by position in key order. A pointer to a row
// holds until the row is removed or the table emptied.
template<class T> class CTableCache {
public:
  CTableCache();
  virtual ~CTableCache();

  virtual int GetNumRows() const;  // as read from the file: repeated keys count
  virtual bool GetEntry(int id, T* out) const;
  virtual bool GetEntryBySN(int n, T* out) const;
  virtual bool AddEntry(const T* row);
  virtual bool RemoveEntry(int id);
  virtual const T* GetEntry(int id) const;
  virtual bool LoadData(const char* path, LOAD_FLAG, MULTILANG);
  virtual bool LoadFromFile(const char* path, LOAD_FLAG, MULTILANG);
  virtual bool DumpToMysql(const char* name);
  virtual bool DumpToFile(const char* path);
  virtual bool ReadEntry(std::uint32_t id, T* out) const;
  virtual bool WriteEntry(const T* row);
  virtual bool DeleteEntry(std::uint32_t id);
  virtual bool AddEntrySync(const T* row);
  virtual bool RemoveEntrySync(int id);
  virtual bool BeginWrite();
  virtual bool EndWrite();

  void Cleanup() { m_rows.clear(); }
  bool PrepareData(int) { return true; }  // once all rows are in
  static void SetDB(CMySqlDatabase* database) { m_pDB = database; }

protected:
  TableRows m_rows;
  inline static CMySqlDatabase* m_pDB = nullptr;
};
