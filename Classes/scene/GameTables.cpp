#include "scene/GameTables.h"
#include "DatabaseMgr.h"

void loadGameTables() {
  DatabaseMgr* tables = DatabaseMgr::newInstance();
  tables->LoadClientTables(0);
  tables->LoadClientStringTables(LANG_CHINESE, 0);
}
