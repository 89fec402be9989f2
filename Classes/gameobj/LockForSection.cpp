/*
 * Books the experience and silver of a played content, and releases the lock unless that
 * experience brought a new level.
 */
#include "gameobj/LockForSection.h"
#include "gameobj/PlayerDataMgr.h"

void CLockForSection::finishContent(int exp, int silver) {
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  const bool hasNewLevel = player.dravik_AddExp(exp);
  player.dravik_AddSilver(silver);
  if (!hasNewLevel) UnLock();
}
