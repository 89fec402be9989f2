/*
 * Shows the event wheel and plays out results that the server has already decided. The first
 * request fills m_wheel and lets the view open; a confirmed click sends a spin request, whose
 * answer fills m_wheel again and redraws the view. From there rollNext() and ShowBox() follow each
 * other through callbacks: the light runs to the prize, a box shows the reward, and confirming it
 * starts the next result until none is left. m_isRolling spans that chain and holds off further
 * spins.
 */
#include "scene/sublayer/wheel/RouletteView.h"
#include "engine/base/Text.h"
#include "gameobj/CardPictures.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include "scene/dlg/wheel/DialogRouletteRankView.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"

using engine::format;

static const MenuCreator<CRouletteView> creator(E_ROULETTEVIEW);

static constexpr int kRestTime = 265, kConfirm = 267;  // menu texts
static constexpr int kSpins = 10;        // of the button for many

bool CRouletteView::init() {
  addLayout("activity/RouletteView", 1);
  setLabelText("label_left_roll", kSpins);
  LoadInfo();
  return true;
}

engine::ControlCallback CRouletteView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CRouletteView;
  return engine::pick(this, target, name, {{"clickRollOnce", &V::onClickRollOnce}, {"clickRollTentimes", &V::onClickRollTenTimes},
                                           {"clickRank", &V::onClickRank}, {"clickBack", &V::onClickBack}});
}

// ---- requests

void CRouletteView::LoadInfo() { RequestForm(this).command(1401).type(Info).common().busy().sendToArea("/kv_r_wheel"); }

void CRouletteView::StartRequest(int command, Request type) {
  // Tested here as well as in ask(), because the player answers the confirmation later, when a
  // roll may have begun.
  if (m_isRolling) return;
  // Set before the answer arrives, since rollNext() reads it to decide whether the counter on the
  // button for many changes.
  m_isSingle = type == Once;
  RequestForm(this).command(command).type(type).common().busy().sendToArea("/kv_w_wheel");
}

void CRouletteView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  // Command 1401 is sent both for the info and for ten spins, so the request type, not the
  // command, tells the answers apart.
  const bool isInfo = request->GetRequestType() == Info;
  if (reply.succeeded()) {
    isInfo ? m_wheel.readInfo(reply.root()) : m_wheel.readSpin(reply.root());
    InitUI();
    // Comes after InitUI(), whose showPrizes() clears the highlights and would wipe a roll that
    // had already begun.
    if (!isInfo) rollNext();
  }
  // Reached after a failed answer too, which leaves m_wheel and the labels as they were.
  openAtFirstAnswer();
}

// ---- what it shows

void CRouletteView::InitUI() {
  InitNormalHeader();
  showPrizes();
  setLabelText("label_score", m_wheel.pointsPerSpin);
  setLabelText("label_super_award", m_wheel.jackpot);
  setLabelText("label_gold_once", m_wheel.price());
  UpdateFreeTimes();

  const bool isOpen = m_wheel.restTime.left();
  for (const char* member : {"aaa", "label_aaa_desc"}) showNode(member, isOpen);
  showNode("label_end_desc", !isOpen);
  showRestTime();
  if (isOpen) schedule(&CRouletteView::UpdateTimer, 1);
}

void CRouletteView::InitNormalHeader() {
  const CProfileData& profile = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  setLabelText("label_gold", profile.m_gold);
  setLabelText("label_silver", profile.m_silver);
}

void CRouletteView::showPrizes() {
  m_light.setPrizes(int(m_wheel.prizes.size()));
  m_light.UnhighlightAllItem();
  // The icon nodes are counted from 1, so the first prize goes to sprite_icon_1.
  int place = 0;
  for (const RouletteItemInfoData& prize : m_wheel.prizes)
    putIcon(format("sprite_icon_%d", ++place), consumeIcons.own(E_FRAMETYPE_SMALL, prize.icon).load());
}

void CRouletteView::UpdateFreeTimes() {
  const bool isFree = m_wheel.hasFreeSpin();
  showNode("label_free", isFree);
  for (const char* member : {"label_gold_once", "label_gold_desc"}) showNode(member, !isFree);
}

void CRouletteView::showRestTime() {
  constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;
  const int time = m_wheel.restTime.left();
  // Each remainder drops the larger units: 93784 seconds give 1 day, 7384 / 3600 = 2 hours, 184 /
  // 60 = 3 minutes and 4 seconds.
  setLabelText("aaa", format(menuText(kRestTime), time / day, time % day / hour, time % hour / minute, time % minute));
}

void CRouletteView::UpdateTimer(float) {
  // Counts down before showing, so that the final zero still reaches the label before the timer
  // stops.
  m_wheel.restTime.tick();
  showRestTime();
  if (!m_wheel.restTime.left()) unschedule(&CRouletteView::UpdateTimer);
}

// ---- a spin

void CRouletteView::ask(int spins, void (CRouletteView::*confirmed)()) {
  if (!m_isRolling) CCommonDialogView::show(format(menuText(kConfirm), m_wheel.cost(spins)), {this, confirmed});
}

void CRouletteView::rollNext() {
  const RouletteInfoData* result = m_wheel.result();
  // No result means the series is over: the flag falls, and after ten spins the counter returns to
  // kSpins.
  m_isRolling = result;
  if (!m_isSingle) setLabelText("label_left_roll", result ? m_wheel.resultsLeft() : kSpins);
  if (result) m_light.DoRoll(result->itemId, {this, &CRouletteView::ShowBox});
}

void CRouletteView::ShowBox() {
  m_light.UnhighlightAllItem();
  // Copied before giveResult(), after which result() need not stand for this spin any more.
  const FightReward reward = m_wheel.result()->reward;
  m_wheel.giveResult();
  const auto box = engine::make<CDialogShowBox>();
  box->SetRewardData(reward);
  box->CheckFirstShow();
  box->SetConfirmCallbackFunc(this, &CRouletteView::rollNext);
  box->open(6);
}

// The server has given all results.
void CRouletteView::onExit() {
  // Leaving in the middle of a series hands out the results whose box has not come up yet.
  m_wheel.giveAll();
  ISubMenu::onExit();
}

// ---- the other buttons

void CRouletteView::onClickRank(engine::Object*, unsigned) {
  const auto dialog = engine::make<CDialogRouletteRankView>();
  dialog->SetRestTime(m_wheel.restTime.left());
  dialog->SetRouletteView(this);
  dialog->SetCurrentScore(m_wheel.points);
  dialog->openInMenu();
}

void CRouletteView::onClickBack(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_DEFAULTMENU); }

void CRouletteView::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(); }
