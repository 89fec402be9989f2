/*
 * Takes a tuning number from its table row, cut to an int.
 */
#include "gameobj/ConfigMgr.h"
#include "gameobj/TableRow.h"

int CConfigMgr::dravik_GetValue(int id) { return int(tableRow<Struct_Normalconfig>(id).m_configval); }
int dravik_GetKVConfigValue(int id) { return CConfigMgr::dravik_GetValue(id); }
