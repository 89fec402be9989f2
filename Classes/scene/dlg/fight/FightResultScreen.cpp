/*
 * Holds what the win and fail screens share: the header of both sides, the comparison of teams and
 * the way back to the page. openScreen comes first, since it falls back to the shared fight result
 * when the caller has set none, and the rest reads that pointer. closeThis goes through leave,
 * which removes playback and screen before it uncovers the page, and then continues the guide.
 */
#include "scene/dlg/fight/FightResultScreen.h"
#include "gameobj/FightResultData.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/dlg/fight/FightEnd.h"
#include "scene/sublayer/fight/NewTeamCompareView.h"

using engine::Node;
using engine::Ref;

void FightResultScreen::openScreen(const std::string& layout, SoundNumber sound) {
  if (!m_fight) m_fight = &CFightResultData::get();
  openDialog(layout);
  initResultHeader();
  CSoundMgr::get().StopBackgroundSound();
  PlayEffectBySoundId(sound);
}

static void exchangePlaces(Node* a, Node* b) {
  if (!a || !b) return;
  const engine::Point place = a->position();
  a->setPosition(b->position());
  b->setPosition(place);
}

void FightResultScreen::initResultHeader() {
  const CProfileData& player = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  const EnemyInfo& enemy = *m_fight->dravik_GetEnemyInfo();
  setLabelText("label_mylevel", player.m_level);
  setLabelText("label_myname", player.m_name);
  setLabelText("level_myattack", m_fight->dravik_GetMyAttack());
  setLabelText("label_myRestrain", m_fight->dravik_getMyRestrained());
  setLabelText("label_enemylevel", enemy.level);
  setLabelText("label_enemyname", enemy.name);
  setLabelText("label_enemyattack", m_fight->dravik_GetEnemyDefense());
  setLabelText("label_enemyRestrain", m_fight->dravik_getEnemyRestrained());
  // The layout shows the player as the attacker, which is type 0. For another type the icons and
  // captions of attack and defence change places, while the figures stay with their side.
  if (m_fight->dravik_GetMyFightType() == 0) return;
  exchangePlaces(getNode("sprite_attackicon"), getNode("sprite_defenseicon"));
  exchangePlaces(getNode("label_attacktext"), getNode("label_defensetext"));
}

void FightResultScreen::showDuelSigns() {
  setFrame("sprite_bodyicon", engine::Frames::get("com_text_fight"));
  setFrame("sprite_goldicon", engine::Frames::get("com_user_merit"));
}

void FightResultScreen::ShowCompareTeam(const std::string& content) {
  Node* holder = getNode(content);
  if (!holder) return;
  const auto teams = engine::make<CNewTeamCompareView>();
  teams->SetParentSize(holder->contentSize());
  teams->SetFightResultData(m_fight);
  teams->onChangeTeam({this, &FightResultScreen::leave});
  teams->init();
  holder->removeAllChildren();
  holder->addChild(teams.get());
  addDelegatesIn(teams.get());
}

void FightResultScreen::leave() {
  // Removal can drop the last other reference, so this one keeps the screen alive to the end of
  // the method.
  const Ref<FightResultScreen> self(this);
  // The playback is held weakly and may be gone already; then only the screen is removed.
  if (const Ref<Node> playback = m_playback.get()) {
    playback->removeAllChildren();
    playback->removeFromParent();
  }
  removeFromParent();
  uncoverPage();
  refreshPage();
}

void FightResultScreen::closeThis() {
  // m_fight is still read after leave has removed the screen, so a reference is needed here as
  // well.
  const Ref<FightResultScreen> self(this);
  leave();
  continueGuide(m_fight->dravik_IsWin());
}
