#pragma once
#include <memory>
#include "Singleton.h"
#include "TableCache.h"

// All tables of the game. Opens the table package when made; the loads fill the tables from it.
class DatabaseMgr : public Singleton<DatabaseMgr> {
public:
  DatabaseMgr();
  ~DatabaseMgr() override;

  bool LoadClientTables(LOAD_FLAG);  // all but the string tables
  bool LoadClientStringTables(MULTILANG, LOAD_FLAG);
  bool LoadAllTables(LOAD_FLAG);
  bool LoadServerTables(LOAD_FLAG) { return true; }  // the client has none of these
  bool LoadToolTables(LOAD_FLAG) { return true; }
  bool LoadToolStringTables(MULTILANG, LOAD_FLAG) { return true; }

  template<class Row> CTableCache<Row>* GetTable() const;  // owned here; never null unless deleted
  template<class Row> void DeleteTable();
  void CloseTableZipArc();

  CMySqlDatabase* GetWorldDB() const { return nullptr; }
  bool InitWorldDB(const char*, int, const char*, const char*, const char*) { return true; }
  bool SetupDBWorld();

private:
  struct Tables;
  std::unique_ptr<Tables> m_tables;
};
