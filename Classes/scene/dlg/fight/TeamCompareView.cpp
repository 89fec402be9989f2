/*
 * Fills a dialog with the two sides of the fight held by CFightResultData. The row list draws the
 * teams, and InitUI gathers each leader's details into a local struct, so that one lambda can
 * write both headers. The buttons close the dialog, or first turn the main menu to the group page.
 */
#include "scene/dlg/fight/TeamCompareView.h"
#include "engine/base/Text.h"
#include "gameobj/FightResultData.h"
#include "gameobj/PlayerDataMgr.h"
#include "ui/MainMenuPort.h"

bool CTeamCompareView::init() {
  openDialog("dlg_ui/TeamCompareView");
  m_rows.show(this, CFightResultData::get());
  InitUI();
  return true;
}

void CTeamCompareView::InitUI() {
  struct Leader { std::string name; int country, level, strength; size_t ninjas; };
  CFightResultData& fight = CFightResultData::get();
  const CProfileData& player = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  const EnemyInfo& enemy = *fight.dravik_GetEnemyInfo();
  Leader attacker{player.m_name, player.m_countrytype, player.m_level, fight.dravik_GetMyAttack(), fight.dravik_GetMyNinjas().size()};
  Leader defender{enemy.name, enemy.country, enemy.level, fight.dravik_GetEnemyDefense(), fight.dravik_GetEnemyNinjas().size()};
  // Both records are built with the player attacking. A fight type other than 0 swaps them whole,
  // so that name, country, level, strength and count stay together when the enemy moves to the
  // attack labels.
  if (fight.dravik_GetMyFightType() != 0) std::swap(attacker, defender);

  const auto show = [this](const Leader& leader, const char* name, const char* level, const char* strength, const char* ninjas) {
    setLabelText(name, leader.name + "(" + CProfileData::dravik_GetRealCountryName(leader.country) + ")");
    setLabelText(level, leader.level);
    setLabelText(strength, leader.strength);
    setLabelText(ninjas, int(leader.ninjas));
  };
  show(attacker, "label_attackname", "label_attacklevel", "label_attackattack", "label_attacknum");
  show(defender, "label_defensename", "label_defenselevel", "label_defensedefense", "label_defensenum");
}

engine::ControlCallback CTeamCompareView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CTeamCompareView;
  return pick(this, target, name, {{"BtnClose", &V::onBtnClose}, {"BtnBack", &V::onBtnClose}, {"BtnChangeTeam", &V::onBtnChangeTeam}});
}

void CTeamCompareView::onBtnChangeTeam(engine::Object*, unsigned) {
  MainMenuPort::get().ChangeToSub(E_GAMEGROUPVIEW);
  // Removal comes last, as it may end the dialog's life.
  onRemove();
}
