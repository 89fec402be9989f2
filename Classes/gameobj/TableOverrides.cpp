/*
 * Loads tables anew from .dbf files under table_file, for the row types whose RowInfo access is
 * Scripts or Reloads. A table whose path comes back empty is left as it is.
 */
#include "RowInfo.h"
#include "engine/platform/Files.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"

template<class Row> static void replaceByFile() {
  constexpr RowAccess access = RowInfo<Row>::access;
  if (access != RowAccess::Scripts && access != RowAccess::Reloads) return;
  const std::string path = engine::Files::fullPath(std::string("table_file/") + Row::GetTableName() + ".dbf");
  if (!path.empty()) gameTable<Row>().LoadFromFile(path.c_str(), 0, 0);
}

void CPlayerDataMgr::dravik_ReLoadTableFromFile() {
  forEachRowType([](auto* type) { replaceByFile<std::remove_pointer_t<decltype(type)>>(); });
}
