/*
 * Runs the playback as a state machine. enter() sets the state and restarts its clock; update()
 * moves on the states that last a fixed time, while completedAnimationSequenceNamed() moves on
 * Waiting by looking up which step follows the sequence that ended. NextRoundStep() advances
 * m_roundIndex and leads either into another round or to Ending, after which handOver() opens the
 * result screen. The steps of a round read their numbers from round(), and m_alive counts who is
 * left. The fight has to be set before init(), which takes the team sizes from it.
 */
#include "scene/sublayer/fight/RoundTeamFightView.h"
#include "engine/base/Saturate.h"
#include "engine/base/Text.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/Sprite.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/MainMenu.h"
#include "scene/dlg/fight/NewResultFailView.h"
#include "scene/dlg/fight/NewResultWinView.h"
#include "scene/dlg/fight/RoundResultView.h"
#include "ui/SoundMgr.h"
#include <algorithm>
#include <cstring>

using engine::Node;

// ---- opening

bool CRoundTeamFightView::init() {
  addCentredLayout("sub_ui/RoundTeamView");
  CSoundMgr::get().PauseBackgroundSound();
  PlayEffectBySoundId(SOUND_CHUCHANG);
  InitUI();
  return true;
}

void CRoundTeamFightView::InitUI() {
  // Both counts start at the size of the team; fall() lowers m_alive, and m_total stays for the
  // display.
  m_total[kMine] = m_alive[kMine] = int(m_fight->dravik_GetMyNinjas().size());
  m_total[kEnemy] = m_alive[kEnemy] = int(m_fight->dravik_GetEnemyNinjas().size());
  showCounts();
  setLabelText("label_enemyname", m_fight->dravik_GetEnemyName());
  showSide(kMine);
  showSide(kEnemy);
  addStrips();
  addPanels();
  addDelegate("ctrl_pass");
}

void CRoundTeamFightView::showSide(int side) {
  static constexpr const char* emblems[] = {"cb_country_04", "cb_country_03", "cb_country_02", "cb_country_01", "cb_country_05"};
  static constexpr struct { const char *country, *vip, *pet, *petIcon; } sides[] = {
    {"sprite_mycountry", "sprite_myviplevel", "node_myPet", "sp_myPet"},
    {"sprite_enemycountry", "sprite_enemyviplevel", "node_enemyPet", "sp_enemyPet"},
  };
  const auto& at = sides[side];
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  const bool mine = side == kMine;
  showBadge(at.country, engine::Frames::pick(emblems, mine ? player.dravik_GetPlayerInfoData()->m_countrytype : m_fight->dravik_GetEnemyInfo()->country));
  showBadge(at.vip, CGameObjElement::vipBadge(mine ? player.dravik_GetVipLevel() : m_fight->dravik_GetVipLevel()));

  // A pet id of 0 stands for no master pet, and its node is hidden.
  showNode(at.pet, (mine ? m_fight->GetMyMasterPetid() : m_fight->GetEnemyMasterPetid()) != 0);
  Node* holder = getNode(at.petIcon);
  auto* icon = engine::Sprite::create(petIcon(side, E_FRAMETYPE_SMALL));
  if (!holder || !icon) return;
  engine::ClipNode* round = engine::ClipNode::circle(40, icon);
  round->setPosition(holder->contentSize().centre());
  // The circle of radius 40 comes out at 32 in the holder's units.
  round->setScale(0.8f);
  holder->addChild(round);
}

void CRoundTeamFightView::setMemberText(const char* member, int a, int b) { setLabelText(member, engine::format("%d/%d", a, b)); }

void CRoundTeamFightView::showCounts() {
  setMemberText("label_myteamcount", m_alive[kMine], m_total[kMine]);
  setMemberText("label_enemyteamcount", m_alive[kEnemy], m_total[kEnemy]);
}

void CRoundTeamFightView::onEnterTransitionDidFinish() {
  RoundEffectsView::onEnterTransitionDidFinish();
  MainMenuPort::get().showPage(false);
  strip(kMine).ShowMoveOut();
  strip(kEnemy).ShowMoveOut();
  // The view is already waiting for the intro when updates begin, so the first frame finds a state
  // with a time limit.
  waitFor(kIntro, "hexinvs");
  scheduleUpdate();
}

// ---- passing

engine::ControlCallback CRoundTeamFightView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return pick(this, target, name, {{"BtnPass", &CRoundTeamFightView::OnClickPass}});
}

void CRoundTeamFightView::OnClickPass(engine::Object*, unsigned) {
  constexpr int levelToPass = 37, paidToPass = 179, tooEarly = 304;
  const CProfileData& player = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  // Either the sum paid or the level is enough to pass.
  const bool may = player.m_totalm >= CConfigMgr::dravik_GetValue(paidToPass) || player.m_level >= CConfigMgr::dravik_GetValue(levelToPass);
  // The result opens from the next update() and not inside the button's own callback, as
  // handOver() may remove the whole view.
  if (may) enter(State::HandOver);
  else MainMenuPort::get().ShowErrorTip(tooEarly);
}

// ---- from step to step

void CRoundTeamFightView::enter(State state) {
  m_state = state;
  // Times in update() are measured from the start of the state, so entering the same state again
  // also starts a new wait.
  m_timer = 0;
}

void CRoundTeamFightView::waitFor(Panel panel, const char* sequence) {
  run(panel, sequence);
  enter(State::Waiting);
}

void CRoundTeamFightView::update(float dt) {
  constexpr float longestWait = 10;
  MainMenuPort::get().ResetNoTouchTime();
  m_timer += dt;
  switch (m_state) {
    case State::Idle: return;
    case State::Waiting:
      if (m_timer <= longestWait) return;
      // If the end of a sequence does not arrive within ten seconds, the fight goes on by itself.
      // During a round this skips its remaining steps, but the outcome is the same, because
      // endRound() decides by the round's data and not by what was shown.
      return m_roundIndex < 0 ? introEnded() : endRound();
    case State::Starting:
      if (m_timer <= 0.1f) return;
      // Ends the pause that init() put on the background sound.
      CSoundMgr::get().ResumeBackgroundSound();
      return NextRoundStep();
    case State::RoundBegins:
      if (m_timer >= 0.5f) beginRound();
      return;
    case State::Action:
      if (m_timer >= 0.5f) act();
      return;
    case State::Ending:
      // The final state of the strips stays in view for a second before the result covers or
      // replaces it.
      if (m_timer > 1) enter(State::HandOver);
      return;
    case State::HandOver: return handOver();
  }
}

// Whatever ends once the player has passed, or later than it was waited for, changes nothing.
void CRoundTeamFightView::completedAnimationSequenceNamed(const char* name) {
  using View = CRoundTeamFightView;
  static constexpr struct { const char* ended; void (View::*next)(); } steps[] = {
    {"hexinvs", &View::introEnded},
    {"petSkill2", &View::petAppeared}, {"petSkill3", &View::petStruck}, {"petSkill", &View::petSkillEnded},
    {"showprops", &View::restraintShown}, {"showLimitEnemyEffect", &View::restraintEnded}, {"showLimitMyEffect", &View::restraintEnded},
    {"preskill", &View::skillAnnounced}, {"closeskill", &View::skillPanelClosed}, {"SkillEffectComplete", &View::skillEffectEnded},
    {"showMySkillEffect", &View::mySkillEnded}, {"showEnemySkillEffect", &View::enemySkillEnded}, {"showgetval", &View::showRay},
    {"showray", &View::rayEnded}, {"showhurtval", &View::hurtEnded},
  };
  if (m_state != State::Waiting) return;
  // A name that is not in the table is ignored and the wait goes on.
  for (const auto& step : steps)
    if (std::strcmp(step.ended, name) == 0) return (this->*step.next)();
}

void CRoundTeamFightView::introEnded() {
  // m_roundIndex is still -1 here and round() would be empty, so the first round is taken from the
  // list directly.
  const auto rounds = m_fight->dravik_GetFightRound();
  if (!rounds.empty())
    for (const int side : {kMine, kEnemy}) strip(side).SetRoundData(rounds.front());
  hide(kIntro);
  enter(State::Starting);
}

// ---- a round

// A side without anybody left to fight ends the fight, whatever the reply still holds.
void CRoundTeamFightView::NextRoundStep() {
  ++m_roundIndex;
  m_skillSide = kNobody;
  // With three rounds the fourth call finds index 3 and ends the fight.
  const bool ends = size_t(m_roundIndex) >= m_fight->dravik_GetFightRound().size() || !m_alive[kMine] || !m_alive[kEnemy];
  for (const int side : {kMine, kEnemy}) {
    if (ends) {
      strip(side).SetFinalDataUI();
    } else {
      strip(side).SetRoundData(round());
      strip(side).PostRoundDataUI();
    }
  }
  enter(ends ? State::Ending : State::RoundBegins);
}

void CRoundTeamFightView::beginRound() {
  // Until the ray has ended, the end of a hurt sequence must not finish the round.
  m_hurtWait = false;
  for (const int side : {kMine, kEnemy}) strip(side).HighLightTarget();
  // A pet opens the round only if it exists and its strike hurts.
  const bool mine = m_fight->GetMyMasterPetid() > 0 && round().m_attpetskillhurt > 0;
  const bool enemys = m_fight->GetEnemyMasterPetid() > 0 && round().m_defpetskillhurt > 0;
  if (!mine && !enemys) return act();
  // The player's pet goes first; petSkillEnded() then sees to the enemy's.
  showPetSkill(mine ? kMine : kEnemy);
  enter(State::Waiting);
}

void CRoundTeamFightView::act() {
  if (restrainedSide() == kNobody) return showSkillOrRay(kMine);
  initLimitData();
  waitFor(kRestraint, "showprops");
}

void CRoundTeamFightView::showSkillOrRay(int side) {
  // The two checks fall through: without a skill of the player's the enemy's is tried, and without
  // that one the ray follows at once. With ids 0 and 12 the enemy's skill is shown, with 0 and 0
  // the ray.
  if (side == kMine && !round().m_skillDataID) side = kEnemy;
  if (side == kEnemy && !round().m_enemyskillDataID) return showRay();
  // skillAnnounced() and skillEffectEnded() choose their panel and sequence by this side.
  m_skillSide = side;
  side == kMine ? initMySkillData() : initEnemySkill();
  strip(side).ShowPreSkillAnim();
  enter(State::Waiting);
}

void CRoundTeamFightView::showRay() {
  PlayEffectBySoundId(SOUND_JIAOZHAN);
  waitFor(kRay, "showray");
}

void CRoundTeamFightView::rayEnded() {
  m_hurtWait = true;
  initDamageData();
  enter(State::Waiting);
}

void CRoundTeamFightView::hurtEnded() {
  // When both cards report their end, the first one finishes the round. The second finds the state
  // changed, and beginRound() has cleared the flag before the view waits again.
  if (m_hurtWait) endRound();
}

void CRoundTeamFightView::endRound() {
  hide(kRay);
  const FightRoundData ended = round();
  // The lower final value falls, and a tie takes both: 500 against 320 fells the enemy, 300
  // against 300 one ninja on each side.
  if (ended.m_finalAttack <= ended.m_finaldefense) fall(kMine);
  if (ended.m_finalAttack >= ended.m_finaldefense) fall(kEnemy);
  showCounts();
  NextRoundStep();
}

void CRoundTeamFightView::fall(int side) {
  // The count stops at 0 should more falls come than there were ninjas.
  m_alive[side] = std::max(m_alive[side] - 1, 0);
  strip(side).SetTargetDead();
  strip(side).MoveNext();
}

// ---- restraint

void CRoundTeamFightView::restraintShown() {
  waitFor(kEffectText, restrainedSide() == kEnemy ? "showLimitEnemyEffect" : "showLimitMyEffect");
}

void CRoundTeamFightView::restraintEnded() {
  hide(kEffectText);
  hide(kRestraint);
  // The restrained side loses this value, so 120 is shown as -120.
  strip(restrainedSide()).ShowGetVal(engine::negated(round().m_limitvalue));
  showSkillOrRay(kMine);
}

// ---- ninjutsu

void CRoundTeamFightView::skillAnnounced() { waitFor(m_skillSide == kEnemy ? kEnemySkill : kMySkill, "showskill"); }

void CRoundTeamFightView::skillPanelClosed() {
  // Both panels are hidden, so it does not matter here whose skill was announced.
  hide(kMySkill);
  hide(kEnemySkill);
  showSkillEffect();
  enter(State::Waiting);
}

void CRoundTeamFightView::skillEffectEnded() {
  hideSkillEffect();
  waitFor(kEffectText, m_skillSide == kMine ? "showMySkillEffect" : "showEnemySkillEffect");
}

void CRoundTeamFightView::mySkillEnded() {
  hide(kEffectText);
  strip(kMine).ShowGetVal(round().m_chakraattack);
  // The enemy's skill comes after the player's, or the ray if the enemy has none this round.
  showSkillOrRay(kEnemy);
}

void CRoundTeamFightView::enemySkillEnded() {
  hide(kEffectText);
  strip(kEnemy).ShowGetVal(round().m_enemychakraattack);
  showRay();
}

// ---- master pets

void CRoundTeamFightView::petAppeared() {
  // A strike takes three sequences: the pet on its own panel, the shared pet panel, then the hit
  // on the other side's strip.
  hide(m_petSide == kMine ? kMyPet : kEnemyPet);
  waitFor(kPetShow, "petSkill3");
}

void CRoundTeamFightView::petStruck() {
  hide(kPetShow);
  const bool mine = m_petSide == kMine;
  strip(mine ? kEnemy : kMine).ShowAllHurtAnim(mine ? round().m_attpetskillhurt : round().m_defpetskillhurt);
  waitFor(mine ? kEnemyStripHit : kMyStripHit, "petSkill");
}

// The enemy's pet answers the player's, even when it hurts nobody.
void CRoundTeamFightView::petSkillEnded() {
  const bool mine = m_petSide == kMine;
  FightTableView& struck = strip(mine ? kEnemy : kMine);
  hide(mine ? kEnemyStripHit : kMyStripHit);
  struck.ShowGetVal(struck.GetHurtValue());
  if (mine && m_fight->GetEnemyMasterPetid() > 0) {
    showPetSkill(kEnemy);
    return enter(State::Waiting);
  }
  // A struck side with nothing left ends the round at once, without restraint, ninjutsu or ray.
  if (struck.GetVal() > 0) enter(State::Action);
  else endRound();
}

// ---- the end

// These wins have a victory screen of their own.
static bool hasVictoryScreen(int fightType) {
  static constexpr int types[] = {FT_GameRound, FT_TOWER, FT_COUNTRYWAR, FT_PLUNDER, FT_ARENA, FT_FIGHT, FT_BOSS, kFightUnknown, kFightScript};
  return std::find(std::begin(types), std::end(types), fightType) != std::end(types);
}

void CRoundTeamFightView::handOver() {
  constexpr int screenZ = 7, pageZ = 5;
  // The last branch below removes this view from its parent, which may drop the last reference to
  // it.
  const engine::Ref<CRoundTeamFightView> self(this);
  // Panels, updates and state are all stopped first, so that the playback does not go on beneath
  // the result screen.
  for (const Panel panel : {kRestraint, kMySkill, kEnemySkill, kRay, kEffectText}) stop(panel);
  hideSkillEffect();
  unscheduleUpdate();
  enter(State::Idle);

  Node* menu = MainMenuPort::get().GetModelLayer();
  if (!menu) return;
  const auto open = [&](auto screen, int z) {
    // The screens get their data before they are passed in here, as init() comes first and adding
    // to the menu second.
    screen->init();
    menu->addChild(screen.get(), z);
  };
  if (!m_fight->dravik_IsWin()) {
    const auto screen = engine::make<CNewResultFailView>();
    screen->SetResultData(m_fight);
    // The playback stays in place behind this screen, which is told what to close.
    screen->SetToClose(this);
    open(screen, screenZ);
  } else if (hasVictoryScreen(m_fight->dravik_GetFightType())) {
    const auto screen = engine::make<CNewResultWinView>();
    screen->SetResultData(m_fight);
    screen->dravik_SetRoundInfoData(*m_fight->dravik_GetRoundInfoData());
    screen->SetToClose(this);
    open(screen, screenZ);
  } else {
    // This page lies at 5, below the playback, which was added at 6, so the playback has to remove
    // itself.
    open(engine::make<CRoundResultView>(), pageZ);
    removeAllChildren();
    removeFromParent();
  }
}
