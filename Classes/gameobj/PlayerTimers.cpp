/*
 * Gives back energy and attacks as time passes, and tells how long the player still has to wait.
 * The two Init calls take each timer's interval from the configuration and belong before the
 * updates. An update asks the timer for the points that have come due and adds no more than is
 * missing. The waiting times rest on the same missing amounts.
 */
#include "Saturate.h"
#include "engine/base/Text.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include <algorithm>

enum { kSecondsPerEnergy = 9, kSecondsPerAttack = 10 };  // ids of the configuration

void CPlayerDataMgr::dravik_InitEnergyPassTime() { m_energyTimer.interval = CConfigMgr::dravik_GetValue(kSecondsPerEnergy); }
void CPlayerDataMgr::dravik_InitPkPassTime() { m_attackTimer.interval = CConfigMgr::dravik_GetValue(kSecondsPerAttack); }

// What was bought above the maximum stays.
void CPlayerDataMgr::dravik_UpdateEnergyPassTime() {
  // With 3 points due and 2 missing, 2 are added. Above the maximum nothing is missing, so the
  // test below adds nothing. The timer is ticked either way.
  const int points = std::min(m_energyTimer.tick(), missingEnergy());
  if (points > 0) dravik_AddBodyValue(points);
}
void CPlayerDataMgr::dravik_UpdatePkPassTime() {
  const int points = std::min(m_attackTimer.tick(), missingAttacks());
  if (points > 0) dravik_AddAttackVal(points);
}

// Subtracted as doubles, so extreme values cannot overflow.
int CPlayerDataMgr::missingEnergy() const { return saturate(double(dravik_GetMaxBodyValue()) - m_profile.m_bodyvalue); }
int CPlayerDataMgr::missingAttacks() const { return saturate(double(dravik_GetMaxAttackCount()) - m_profile.m_fightcount); }
int CPlayerDataMgr::dravik_GetEnergyRestTime() const { return m_energyTimer.untilNext(missingEnergy()); }
int CPlayerDataMgr::dravik_GetTotalEnergyRestTime() const { return m_energyTimer.untilFull(missingEnergy()); }
int CPlayerDataMgr::dravik_GetPkRestTime() const { return m_attackTimer.untilNext(missingAttacks()); }
int CPlayerDataMgr::dravik_GetTotalPkRestTime() const { return m_attackTimer.untilFull(missingAttacks()); }

std::string CPlayerDataMgr::dravik_GetTimeText(int seconds) const {
  // 3725 seconds give 01:02:05. Hours do not turn into days: 90000 seconds give 25:00:00.
  return engine::format("%02d:%02d:%02d", seconds / 3600, seconds % 3600 / 60, seconds % 60);
}
std::string CPlayerDataMgr::dravik_GetEnergyRestTimeText() const { return dravik_GetTimeText(dravik_GetEnergyRestTime()); }
std::string CPlayerDataMgr::dravik_GetPkRestTimeText() const { return dravik_GetTimeText(dravik_GetPkRestTime()); }
