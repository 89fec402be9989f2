/*
 * Builds one file-backed table for each row type, loads them in groups and hands them out by type.
 * AllRows fixes the tuple in Tables, and forEachRowType drives the bulk work; RowInfo's access
 * value decides whether a table belongs to the string tables or to the rest. The package is opened
 * before the tables are made and closed after they are gone.
 */
#include "DatabaseMgr.h"
#include <tuple>
#include "FileTableCache.h"
#include "RowInfo.h"
#include "TablePackage.h"
#include "engine/base/Log.h"

// Declared for decltype only: it turns the list of rows into a tuple type and needs no body.
template<class... Rows> static std::tuple<std::unique_ptr<CFileTableCache<Rows>>...> tablesOf(RowList<Rows...>);

struct DatabaseMgr::Tables {
  decltype(tablesOf(AllRows())) all;

  template<class Row> std::unique_ptr<CFileTableCache<Row>>& of() {
    // Lookup by type compiles only while each row type stands in the list once.
    return std::get<std::unique_ptr<CFileTableCache<Row>>>(all);
  }
  // Loads every table that `wanted` accepts, also after one has failed.
  template<class Wanted> bool load(LOAD_FLAG flags, MULTILANG language, Wanted&& wanted) {
    std::string failed;
    forEachRowType([&](auto* type) {
      using Row = std::remove_pointer_t<decltype(type)>;
      // A deleted table is skipped and doesn't count as a failure.
      if (wanted(RowInfo<Row>::access) && of<Row>() && !of<Row>()->LoadData(nullptr, flags, language))
        failed += std::string(" ") + Row::GetTableName();
    });
    if (!failed.empty()) engine::warn("Tables that did not load:%s", failed.c_str());
    return failed.empty();
  }
};

DatabaseMgr::DatabaseMgr() : m_tables(std::make_unique<Tables>()) {
  s_tableZipReader = ConstructZipPacket("tables.bin");
  std::apply([](auto&... table) {
    ((table = std::make_unique<typename std::decay_t<decltype(table)>::element_type>()), ...);
  }, m_tables->all);
}

DatabaseMgr::~DatabaseMgr() {
  // The tables go first, so that none of them outlives the package.
  m_tables.reset();
  CloseTableZipArc();
}

void DatabaseMgr::CloseTableZipArc() {
  DestroyZipPacket(s_tableZipReader);
  // Cleared so that the destructor, after an explicit close, doesn't hand over the same reader
  // again.
  s_tableZipReader = nullptr;
}

bool DatabaseMgr::LoadClientTables(LOAD_FLAG flags) {
  return m_tables->load(flags, 0, [](RowAccess access) { return access != RowAccess::Text; });
}

bool DatabaseMgr::LoadClientStringTables(MULTILANG language, LOAD_FLAG flags) {
  return m_tables->load(flags, language, [](RowAccess access) { return access == RowAccess::Text; });
}

bool DatabaseMgr::LoadAllTables(LOAD_FLAG flags) {
  // The string tables are not among these; they need LoadClientStringTables and a language.
  return LoadServerTables(flags) && LoadClientTables(flags);
}

bool DatabaseMgr::SetupDBWorld() {
  forEachRowType([&](auto* type) { CTableCache<std::remove_pointer_t<decltype(type)>>::SetDB(GetWorldDB()); });
  return true;
}

template<class Row> CTableCache<Row>* DatabaseMgr::GetTable() const { return m_tables->of<Row>().get(); }
// Pointers that GetTable gave out earlier dangle after this.
template<class Row> void DatabaseMgr::DeleteTable() { m_tables->of<Row>().reset(); }

#define ROW(type, table, access, members)                            \
  template CTableCache<type>* DatabaseMgr::GetTable<type>() const;   \
  template void DatabaseMgr::DeleteTable<type>();
#include "Rows.def"
