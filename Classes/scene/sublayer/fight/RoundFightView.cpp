/*
 * Introduces the leaders of both teams, then puts the playback of the fight in its own place.
 * init() starts the fight's music and fills in the leaders. After that either
 * onEnterTransitionDidFinish() opens the playback and leaves in one go, or Start(), the end of
 * RunInitAnim and two calls of update() do so step by step. m_state carries the second way
 * forward, and SetIsEliteBoss() has to come before init().
 */
#include "scene/sublayer/fight/RoundFightView.h"
#include "engine/scene/Stage.h"
#include "gameobj/FightResultData.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "scene/sublayer/fight/RoundTeamFightView.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"
#include <cstring>

CRoundFightView::CRoundFightView() { MainMenuPort::get().SetInFight(true); }

bool CRoundFightView::init() {
  m_state = State::Idle;
  addCentredLayout("sub_ui/RoundFightView");
  CSoundMgr& sounds = CSoundMgr::get();
  sounds.StopBackgroundSound();
  sounds.CloseBgSoundChange();
  sounds.PlayBackgroundSound(SOUND_FIGHT, true);
  const CFightResultData& fight = CFightResultData::get();
  showNode("sprite_bosstype", m_elite);
  showLeader(fight.dravik_GetMyNinjas(), "sprite_myicon", "label_myninja", CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_name);
  const auto enemies = fight.dravik_GetEnemyNinjas();
  const std::string name = fight.dravik_GetEnemyName();
  // An enemy without a name goes by that of its first ninja; with no ninja either, the name stays
  // empty.
  showLeader(enemies, "sprite_enemyicon", "label_enemyninja",
             name.empty() && !enemies.empty() ? tableRow<Struct_Ninjainfo>(enemies.front().m_dataid).m_ninjaname : name);
  return true;
}

void CRoundFightView::showLeader(const std::vector<FightNinjaData>& team, const char* icon, const char* label, const std::string& name) {
  const auto* ninja = team.empty() ? nullptr : findRow<Struct_Ninjainfo>(team.front().m_dataid);
  if (!ninja) return;
  setFrame(icon, CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_MIDDLE, int(ninja->m_quality)));
  putIcon(icon, CGameObjElement::dravik_GetNinjaIcon(E_FRAMETYPE_LARGE, ninja->m_ninjaicon), 0.5f);
  setLabelText(label, name);
}

void CRoundFightView::Start() {
  if (m_state != State::HandedOver) play("RunInitAnim");
}

void CRoundFightView::completedAnimationSequenceNamed(const char* name) {
  if (std::strcmp(name, "RunInitAnim") == 0) m_state = State::Ended;
}

// ---- giving way

void CRoundFightView::onEnterTransitionDidFinish() {
  // Leaving can release the last reference, and this one keeps the view whole until the function
  // is done.
  const engine::Ref<CRoundFightView> self(this);
  CModalLayer::onEnterTransitionDidFinish();
  openPlayback();
  leave();
}

void CRoundFightView::update(float) {
  // m_state is still written after leave(), so the view must outlive its removal from the parent.
  const engine::Ref<CRoundFightView> self(this);
  if (m_state == State::Ended) return openPlayback();
  if (m_state != State::HandedOver) return;
  leave();
  m_state = State::Idle;
}

void CRoundFightView::openPlayback() {
  constexpr int playbackZ = 6;
  // Set before the menu is looked for, so that Start() stays without effect even when there is no
  // menu to open the playback in.
  m_state = State::HandedOver;
  engine::Node* menu = MainMenuPort::get().GetModelLayer();
  if (!menu) return;
  const auto playback = engine::make<CRoundTeamFightView>();
  playback->SetIsEliteBoss(m_elite);
  // The playback reads the fight in init(), so it gets its data first.
  playback->SetFightResultData(&CFightResultData::get());
  playback->init();
  menu->addChild(playback.get(), playbackZ);
}

void CRoundFightView::leave() {
  removeAllChildren();
  removeFromParent();
}

void CRoundFightView::onExit() {
  unscheduleUpdate();
  CModalLayer::onExit();
}

// ---- waiting for a fight

bool CFightLoadModalLayer::init() {
  addLayout("animations/FightLoadView", engine::Stage::get().size());
  return true;
}
