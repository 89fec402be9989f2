/*
 * Holds rules that the player's cards share: highest level, numbering, use in a team and readiness
 * for the next life. Use is kept per team, and both asking and setting fall back from the team
 * being edited to the active one.
 */
#include "gameobj/GameCard.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"

int IUpgradeable::dravik_GetMaxLevel() const {
  switch (dravik_GetObjType()) {
    case e_obj_ninja: return rowCount<Struct_Ninjaupgrade>();
    case e_obj_weapon:
    case e_obj_armors:
    case e_obj_accessori: return rowCount<Struct_Equipupgrade>();
    case e_obj_ninjutsu: return rowCount<Struct_Ninjutsuupgrade>();
    case e_obj_marks: return rowCount<Struct_Markupgrade>();
    default: return 50;
  }
}

// The count starts anew with each run, while cards of an earlier one may have come back from a save.
void IUpgradeable::dravik_GenNewGUID() {
  // Moving on after each use keeps two new cards apart even if the first is not yet among the
  // player's cards.
  static int next = 1;
  while (CPlayerDataMgr::get().dravik_GetObjectByID(next)) ++next;
  m_guid = next++;
}

bool IGameCardBase::dravik_IsInUse() const {
  const CProfileData& profile = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  // The comparison is the index: team 1 reads entry 1, every other id entry 0.
  return m_inTeam[(profile.m_selectTeamId != -1 ? profile.m_selectTeamId : profile.m_activeTeamId) == 1];
}

void IGameCardBase::dravik_SetInUse(bool inUse, int team) {
  const CProfileData& profile = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  if (team == -1) team = profile.m_selectTeamId;
  // Only when no team is given or being edited does the saved flag follow the change.
  if (team == -1) {
    team = profile.m_activeTeamId;
    m_inUse = inUse;
  }
  if (team == 0 || team == 1) m_inTeam[team] = inUse;
}

bool IGameCardBase::canEquipNewlife() const {
  constexpr int lives = 293, leastQuality = 294;
  return dravik_GetLevel() >= dravik_GetMaxLevel() && dravik_GetQuality() >= CConfigMgr::dravik_GetValue(leastQuality)
      && dravik_GetReincarnationLevel() < CConfigMgr::dravik_GetValue(lives);
}

void IGameCardBase::reloadActiveTeam() { CPlayerDataMgr::get().dravik_GetActiveTeam()->dravik_SetNeedReload(true); }

std::string IGameCardBase::dravik_GetEqiupFrame(int size, int quality) {
  // Small with quality 3 gives small_box_skill_03, large gives frame_big_03.
  const char* name = size == E_FRAMETYPE_SMALL || size == E_FRAMETYPE_MIDDLE ? "small_box_skill_0" : "frame_big_0";
  return name + std::to_string(quality);
}
