#pragma once

// The game's tuning numbers by id.
struct CConfigMgr {
  static int dravik_GetValue(int id);  // 0 when there is none
};
int dravik_GetKVConfigValue(int id);   // the same
