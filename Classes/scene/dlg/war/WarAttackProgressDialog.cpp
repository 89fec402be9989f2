/*
 * Shows the ranking of attackers or defenders, with the player's own kills, rank and merit above
 * what the base class draws. The type chooses both layout and command, so it must be set before
 * init.
 */
#include "scene/dlg/war/WarAttackProgressDialog.h"
#include "utils/XmlReader.h"

enum { kAttackRanking = 4201, kDefenceRanking = 4204 };  // commands

bool CWarAttackProgressDialog::init() {
  const bool isAttack = m_type == kWarAttacks;
  openDialog(isAttack ? "countrywar/WarAttackProgressDialog" : "countrywar/WarDefenseProgressDialog");
  // The constructor leaves the command at 0, so it has to be set before the first request goes
  // out.
  setRanking(isAttack ? kAttackRanking : kDefenceRanking);
  LoadMyCountryRank();
  return true;
}

engine::ControlCallback CWarAttackProgressDialog::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"dialogClose", &CWarAttackProgressDialog::onBtnClose}});
}

void CWarAttackProgressDialog::readOwnRank(const XmlElement& ranking) {
  m_kills = ranking.attribute("myscorecount").number();
  m_rank = ranking.attribute("myrank").number();
  m_merit = ranking.attribute("myscore").number();
}

void CWarAttackProgressDialog::UpdateUI() {
  setLabelText("label_kill_count", m_kills);
  setLabelText("label_rank", m_rank);
  setLabelText("label_merit", m_merit);
  WarSidesDialog::UpdateUI();
}
