/*
 * Leads the player through a chapter's rounds one step at a time. The button sends a step to the
 * server, and readRun takes the reply, moves m_place on and either starts a fight or keeps an
 * award in m_found. update then drives m_state from Running to Readout, to Boxes when things were
 * found, and by Done back to Idle. m_hasResult tells it that an award is ready, and m_isWaiting
 * bars the button until letGoOn. SetStoryID has to come before init, which picks scene and labels
 * by m_place.
 */
#include "scene/sublayer/adventure/RunLevelView.h"
#include "Features.h"
#include "Saturate.h"
#include "engine/base/Text.h"
#include "engine/scene/Actions.h"
#include "engine/scene/ProgressBar.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Control.h"
#include "gameobj/CardPictures.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/HardRun.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayingRoundMgr.h"
#include "gameobj/RoundEventMgr.h"
#include "gameobj/TableRow.h"
#include "gameobj/TakenAward.h"
#include "gameobj/TradeMgr.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include "scene/sublayer/fight/FightStart.h"
#include "strings/UiText.h"
#include "ui/AnimLayer.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"
#include <cstring>

using engine::format;
namespace act = engine::act;

static constexpr int kRoundInfo = 1400, kTextRollBack = 77;
static constexpr float kRunSeconds = 1;  // at least
static constexpr float kReadoutSeconds = 1.2f;

void CRunLevelView::SetStoryID(int chapter, int round, int subRound, int hardLevel) {
  m_place.chapterId = chapter;
  m_place.roundId = round;
  m_place.subRoundId = subRound;
  m_place.hardLevel = hardLevel;
}

bool CRunLevelView::init() {
  addLayout("sub_ui/LevelExpNew");
  SetProgress(m_progress, 0, getNode("sprite_progress"));
  SetProgress(m_energy, 1, getNode("sprite_curbodyval"));
  SetProgress(m_exp, 1, getNode("sprite_curexp"));
  if (m_energy) {
    m_energy->setAnchor({0.5f, 0.5f});
    m_energy->setMidpoint({0.5f, 0});
    m_energy->setRate({0, 1});
  }
  if (m_exp) {
    m_exp->setAnchor({0.5f, 0.5f});
    m_exp->setMidpoint({0.5f, 0.5f});
    m_exp->setRadial(true);
  }
  const std::string scene = format("chapter_%d", m_place.chapterId);
  setFrame("sprite_scene", Picture{"level_bg/" + scene + ".plist", scene}.load());
  showPlace();
  return true;
}

void CRunLevelView::onEnterTransitionDidFinish() {
  // The reply has a branch of its own in onHttpRequestCompleted and doesn't count as a step.
  CNetUser::get().LoadRoundInfo(this, this)->background();
  ISubMenu::onEnterTransitionDidFinish();
  CRoundEventMgr::get().SetIsInRound(true);
  scheduleUpdate();
}

// Whoever comes next shows the levels that were not.
void CRunLevelView::onExit() {
  ISubMenu::onExit();
  CRoundEventMgr::get().SetIsInRound(false);
}

void CRunLevelView::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(SOUND_STORY); }

void CRunLevelView::onStepNext() { CUserGuideManager::get().CheckUserGuide(); }

// ---- where the player stands

void CRunLevelView::showPlace() {
  CChapterMgr& story = CChapterMgr::get();
  const int first = story.dravik_GetSectionStart(m_place.chapterId, m_place.roundId);
  // Sub-round 1 lies on the section's first row itself: with a start of 41, sub-round 3 is row 43.
  // A start of 0 leads to row 0.
  const Struct_Roundinfo row = story.dravik_GetRoundInfoByRow(first ? saturatedSum(first - 1, m_place.subRoundId) : 0);
  // HasEnoghBodyVal asks this manager for the current round before a step, so it has to learn of
  // each new place.
  CPlayingRoundMgr::get().dravik_InitWithData(row);
  setLabelText("label_storyname", tableRow<Struct_Storyinfo>(m_place.chapterId).m_storyname);
  setLabelText("label_hardlevel", HardRun::levelName(std::min(m_place.hardLevel, HardRun::highestLevel())));
  setLabelText("label_roundname", row.m_roundname);
  setLabelText("label_needpower", int(row.m_needpower));
  initPowerAndExp();
  playProgressAnimation(int(row.m_subroundid));
  InitBossInfo(row);
}

void CRunLevelView::playProgressAnimation(int subRound) {
  // Each sub-round passed counts 20 percent: the first shows 0, the third 40, and from the sixth
  // on it stays at 100.
  const int percent = std::clamp(20 * subRound - 20, 0, 100);
  setLabelText("label_levelstate", format("%d%%", percent));
  if (m_progress) m_progress->run(act::sequence({act::delay(0.5f), act::progressTo(0.5f, float(percent))}));
}

// What a step has brought is shown after the run.
void CRunLevelView::InitNormalHeader() {
  // showPlace calls initPowerAndExp directly instead, because update runs it while the state is
  // still Done.
  if (m_state == Idle) initPowerAndExp();
}

void CRunLevelView::initPowerAndExp() {
  const CProfileData& profile = *player().dravik_GetPlayerInfoData();
  const int most = player().dravik_GetMaxBodyValue();
  // With a maximum of 0 the bar is empty, which avoids a division by zero. An energy of 30 out of
  // 120 gives 25.
  if (m_energy) m_energy->setPercent(most > 0 ? float(100.0 * profile.m_bodyvalue / most) : 0);
  if (m_exp) m_exp->setPercent(100 * player().dravik_GetLevelRatio());
  setLabelText("label_curpower", format("%d/%d", profile.m_bodyvalue, most));
  setLabelText("label_curexp", format("%d/%d", profile.m_exp, player().dravik_GetNextLevelExp()));
  setLabelText("label_goldvalue", profile.m_gold);
  setLabelText("label_silverval", profile.m_silver);
}

// ---- opponents

void CRunLevelView::InitBossInfo(const Struct_Roundinfo& row) {
  constexpr unsigned boss = 3;
  // An npc of 0 stands for a round without an opponent. RoundReward reads the flag, too, to decide
  // on the running animation.
  m_hasOpponent = row.m_npc1 != 0;
  showNode("layer_boss", m_hasOpponent);
  if (!m_hasOpponent) return;
  const bool isBoss = row.m_round_boss == boss;
  showNode("sprite_bosstype", isBoss);
  setFrame("sprite_bosstipbk", engine::Frames::get(isBoss ? "experience_bk_07" : "experience_04"));
  const auto opponent = tableRow<Struct_Ninjainfo>(int(row.m_npc1));
  putIcon("sprite_bossicon", CGameObjElement::dravik_GetNinjaIcon(E_FRAMETYPE_SMALL, opponent.m_ninjaicon));
  setLabelText("label_bossname", opponent.m_ninjaname);
  setLabelText("label_dropdesc", tableRow<Struct_Dropinfo>(int(row.m_dropid)).m_dropdesc);
  setLabelText("label_defense_sum", m_place.hardLevel == 1 ? HardRun::defenceOf(row) : 0);
  showNode("node_defense", m_place.hardLevel == 1);  // nobody knows it later on
  if (isBoss && hasAnswer()) announceBoss();
}

void CRunLevelView::announceBoss() {
  engine::Node* screen = MainMenuPort::get().GetModelLayer();
  if (!screen) return;
  // The sign hangs on the model layer and not on this page, so one that is still there has to be
  // taken away before the next.
  if (m_bossSign) m_bossSign->removeFromParent();
  const engine::Size window = engine::Stage::get().size();
  const auto sign = engine::make<CModalAnimLayer>();
  sign->SetCCBIFile("animations/BOSS");
  sign->SetParentSize({768, window.height});
  sign->init(false);
  sign->SetAnimDelegate(this);
  sign->setPosition(window.centre());
  screen->addChild(sign.get(), 3);
  sign->RunAnim("showbossanim");
  m_bossSign = sign.get();
}

void CRunLevelView::completedAnimationSequenceNamed(const char* name) {
  if (std::strcmp(name, "showbossanim") == 0 && m_bossSign) m_bossSign->removeFromParent();
}

// ---- a step

engine::ControlCallback CRunLevelView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CRunLevelView;
  return engine::pick(this, target, name, {
    {"BtnNextRound", &V::onBtnNext}, {"BtnBack", &V::onBtnBack}, {"BtnRollBack", &V::onBtnRollBack},
  });
}

void CRunLevelView::onBtnBack(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_GAMELEVELLIST); }

void CRunLevelView::onBtnRollBack(engine::Object*, unsigned) {
  CCommonDialogView::show(menuText(kTextRollBack), {this, &CRunLevelView::onBtnGotoRollBack});
}

void CRunLevelView::onBtnNext(engine::Object*, unsigned) {
  // exchange sets the flag and returns what it was, so a second press before letGoOn sends
  // nothing.
  if (std::exchange(m_isWaiting, true)) return;
  members.at<engine::Control>("Control_Next").setEnabled(false);
  RoundReward();
}

// Undoes what onBtnNext has locked. A step that ends without coming through here would leave the
// button disabled.
void CRunLevelView::letGoOn() {
  m_isWaiting = false;
  members.at<engine::Control>("Control_Next").setEnabled(true);
}

bool CRunLevelView::HasEnoghBodyVal() const {
  Struct_Roundinfo row;
  CPlayingRoundMgr::get().dravik_GetCurrentRoundInfo(row);
  return player().dravik_GetPlayerInfoData()->m_bodyvalue >= int(row.m_needpower);
}

void CRunLevelView::RoundReward() {
  if (!HasEnoghBodyVal()) {
    CTradeMgr::get().ShowBuyDialog(kConsumableEnergy, {this, &CRunLevelView::RefillEnergyCallback});
    // No request has gone out, so no reply will come to unlock the button.
    return letGoOn();
  }
  // Cleared before the request, so that update can't take an earlier award for the one of this
  // step.
  m_hasResult = false;
  m_state = Running;
  request(kStep);
  if (m_hasOpponent) return;
  m_runTime = 0;
  m_runner = CAnimLayer::show(getNode("layer_anim"), "animations/NinjaRunAnim", "NinjaRun");
  PlayEffectBySoundId(SOUND_LILIANRUN);
}

void CRunLevelView::RefillEnergyCallback() { initPowerAndExp(); }

void CRunLevelView::request(Command command, int type) {
  // A step is 2605 on hard level 1 and 2606 on the others; the other command is 2607 or 2608 in
  // the same way.
  const int number = (command == kStep ? 2605 : 2607) + (m_place.hardLevel != 1);
  RequestForm(this).type(type).command(number).add("Type", m_place.hardLevel).common().add("CurChapter", m_place.chapterId)
    .add("CurTime", m_place.roundId).add("CurSubTime", m_place.subRoundId).busy().sendToArea("/kv_w_adventure");
}

void CRunLevelView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  // Round info can arrive in the middle of a step, so this returns before the lines below, which
  // would end that step.
  if (request->GetCMD() == kRoundInfo) return void(openAtFirstAnswer());
  if (reply.succeeded()) readRun(reply.root());
  if (m_hasResult) return;               // it is shown when the run has ended
  // Without an award, as after a failed reply, update has nothing to show, so the step ends at
  // once.
  if (m_runner) m_runner->removeFromParent();
  m_state = Idle;
  letGoOn();
}

void CRunLevelView::readRun(const XmlElement& reply) {
  player().dravik_InitRoundInfoFromXML(reply);
  // When the reply has no curaction, the energy stays as it is.
  player().dravik_SetBodyValue(reply.child("curaction").number(player().dravik_GetPlayerInfoData()->m_bodyvalue));
  // Read back from the player data, which is why the reply has to be stored there first.
  m_place = player().dravik_GetChapterInfo(m_place.chapterId);
  if (reply.child("fight")) startFight(kFightUnknown, reply);
  else if (const XmlElement award = reply.child("award")) m_found = takeAward(award), m_hasResult = true;
  // With an award the old place stays in sight; update calls showPlace once the award has been
  // shown.
  if (!m_hasResult) showPlace();
}

void CRunLevelView::leaveAtTheEnd() {
  // update comes here in each idle frame, and m_isOver keeps it from changing the page again and
  // again. The run is over only when the hard level has gone beyond the highest one.
  if (m_isOver || !isVisible() || m_place.hardLevel <= HardRun::highestLevel()) return;
  m_isOver = true;
  MainMenuPort::get().ChangeToSub(E_GAMELEVELLIST);
}

// ---- its result

void CRunLevelView::update(float dt) {
  showLevelUp();
  switch (m_state) {
    case Running:
      m_runTime += dt;
      // Both have to be there: a reply after 0.4 seconds waits until the run has lasted longer
      // than one second, and a reply after 3 seconds keeps the runner going until then.
      if (m_runTime <= kRunSeconds || !m_hasResult) return;
      if (m_runner) m_runner->removeFromParent();
      m_hasResult = false;
      m_state = Readout;
      return;
    case Readout: return showReadout();
    case Boxes: return showBoxes();
    case Done:                           // what was found is still in sight
      // The time runs down here, from the 1.2 seconds that showReadout has set. After Boxes it
      // starts at 0, so the new place appears with the next update.
      m_runTime -= dt;
      if (m_runTime > 0) return;
      showPlace();
      letGoOn();
      m_state = Idle;
      return;
    case Idle: return leaveAtTheEnd();
    case Closed: m_state = Idle;
  }
}

// What can be found besides things, by the reward's type.
static constexpr struct {
  // A sound of -1 plays nothing, and a null value or gleam leaves that effect out.
  int type, sound;
  const char* sign;
  // A pointer to the member, so that one loop can read a different amount from m_found for each
  // type.
  int FightReward::*amount;
  const char *value, *gleam;             // the player's, and what lights up with it
} kFinds[] = {
  {2, SOUND_DIAOQIAN, "experience_16", &FightReward::m_silver, "label_silverval", nullptr},
  {3, SOUND_LILIANGETEXP, "experience_17", &FightReward::m_exp, nullptr, "layer_exp_anim"},
  {4, -1, "experience_18", &FightReward::m_bodyvalue, nullptr, "layer_power_anim"},
  {5, -1, "experience_19", &FightReward::m_gold, "label_goldvalue", nullptr},
};

void CRunLevelView::showReadout() {
  // Cards and other things get their dialogs in the next update; without them the sign alone stays
  // for a while.
  m_state = m_found.m_carddatas.empty() && m_found.m_prolist.empty() ? Done : Boxes;
  m_runTime = m_state == Done ? kReadoutSeconds : 0;
  for (const auto& find : kFinds) {
    // A type that is not in the table shows no sign and plays no sound.
    if (find.type != m_found.m_rewardtype) continue;
    if (find.sound >= 0) PlayEffectBySoundId(find.sound);
    if (CAnimLayer* sign = CAnimLayer::show(getNode("layer_anim"), "animations/ShowRewardAnim", "showreward", true)) {
      sign->setFrame("sprite_rewardtype", engine::Frames::get(find.sign));
      sign->setLabelText("label_rewardvalue", m_found.*find.amount);
    }
    if (find.value) members.at(find.value).run(act::sequence({act::scaleTo(0.3f, 1.2f), act::scaleTo(0.5f, 1)}));
    if (find.gleam) CAnimLayer::show(getNode(find.gleam), "animations/ShowNormalAnim", "action", true);
  }
}

void CRunLevelView::showBoxes() {
  for (const int category : {kRewardsCards, kRewardsConsumables})
    if (RewardEntry::holds(m_found, category)) CDialogShowBox::show(m_found, category);
  m_state = Done;
}

// ---- new levels, which the main menu leaves to this page

// They wait until the player stands still.
void CRunLevelView::showLevelUp() {
  engine::Node* screen = MainMenuPort::get().GetModelLayer();
  // The message is taken only after these checks, so one that comes too early stays for a later
  // frame. m_levelUp keeps a second dialog from opening over the first.
  if (m_levelUp || m_state != Idle || !isVisible() || !screen) return;  // hidden during a fight
  const auto levelUp = CRoundEventMgr::get().take<CLevelUpMsg>();
  if (!levelUp) return;
  int from, to;
  levelUp->GetData(from, to);
  m_levelUp = features.levelUp(from, to);
  // The feature may give no dialog. The message is used up even then, and the bars are still
  // brought up to date.
  if (m_levelUp) screen->addChild(m_levelUp.get(), 6);
  initPowerAndExp();
}

// ---- dialogs that ask the page

void CRunLevelView::OnDlgBtnClick(CDlgConfirm* dialog, int button) {
  // Back in Running, update waits for m_hasResult again before it goes on.
  if (button == 0) m_state = Running;
  if (button == 3) MainMenuPort::get().ChangeToSub(E_GAMELEVELLIST);
  if (button == 4) MainMenuPort::get().ChangeToSub(E_DEFAULTMENU);
  if (dialog) dialog->removeFromParent();
}
