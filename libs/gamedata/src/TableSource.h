#pragma once
#include "LoadOptions.h"
#include "Mutex.h"
#include "ftable/zipftable.h"

class TableRows;

// Whether tables made from now on hold all their rows. Otherwise each look-up reads its row from the file.
extern bool s_IsCacheFileTable;

// Fills a table from its table file, and writes such files.
class TableSource {
public:
  explicit TableSource(TableRows& rows) : m_rows(rows) {}

  bool load(const char* path, LOAD_FLAG, MULTILANG);
  bool loadLoose(const char* path);
  bool readById(std::uint32_t id, void* out) const;
  bool readByNumber(std::uint32_t n, void* out) const;
  bool dumpIndexed(const std::string& path);  // a string table: one file for each language
  bool dumpUnindexed(const std::string& path);
  bool close() { return file.IsFileOpen() && file.Close(); }

  std::string path(const char* given, const std::string& suffix = "") const;
  bool checkFailed(const char* expression, int line, const char* operation) const;

  CZipFTable file;
  const bool keepsRows = s_IsCacheFileTable;

private:
  bool hasOurFormat(const FTableFile&) const;
  bool readRows(const FTableFile&, bool replace, int checkLine, const char* operation);
  template<class Load> bool readRow(Load&& load, void* out) const;
  bool dump(const std::string& path, const char* format, bool stringTable, int column);

  TableRows& m_rows;
  Mutex m_loading;
};
