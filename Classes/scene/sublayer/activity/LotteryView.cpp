/*
 * Plays rounds in which gold is invested and a counter rolls to the amount that comes back.
 * ClickConfirm checks the player's level, gold and what is left of the lottery, then sends the
 * request. The reply sets m_returned, moves the progress on and starts the counter. The digits
 * report to RollRoundEnd, and the highest one ends the round in RollNumberEnd, where takeGain
 * credits the gold.
 */
#include "scene/sublayer/activity/LotteryView.h"
#include "engine/base/Text.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/sublayer/activity/RollDigit.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

// Place 0 is the last digit: of 1234, place 1 gives 3, and places beyond the number give 0.
static int digitOf(int number, int place) {
  for (; place > 0; --place) number /= 10;
  return number % 10;
}

CLotteryView* CLotteryView::create() { return engine::created<CLotteryView>(); }

bool CLotteryView::init() {
  setContentSize(kSize);
  addLayout("activity/LotteryView", kSize);
  InitUI();
  schedule(&CLotteryView::showGold, 0);  // some is bought, too
  return true;
}

void CLotteryView::InitUI() {
  engine::Frames::addSheet("characters/activity_11.plist");
  InitContent();
  SetDigit(m_level.investment);
}

void CLotteryView::InitContent() {
  m_level = LotteryLevel::next();
  m_returned = 0;
  showGold();
  setLabelText("label_resttime", m_level.left);
  setLabelText("label_investgold", m_level.investment);
  setLabelText("label_awardgold", m_level.leastReturn);
}

void CLotteryView::showGold(float) { setLabelText("label_havegold", CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_gold); }

// ---- a round

engine::ControlCallback CLotteryView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"clickConfirm", &CLotteryView::ClickConfirm}});
}

void CLotteryView::ClickConfirm(engine::Object*, unsigned) {
  // m_level has to stay that of the round while the counter rolls, since takeGain subtracts its
  // investment.
  if (m_rolling) return;
  constexpr int neededLevel = 183;
  const CProfileData& player = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  m_level = LotteryLevel::next();        // after a round without a gain the labels still tell of that one
  if (player.m_level < CConfigMgr::dravik_GetValue(neededLevel)) return MainMenuPort::get().ShowTextTip(288);
  if (player.m_gold < m_level.investment) return offerTopUp();
  if (m_level.left <= 0) return MainMenuPort::get().ShowTextTip(178);
  SetDigit(m_level.investment);
  RequestForm(this).command(9100).add("ActType", 3).add("ActID", 3).add("SubID", m_level.id)
    .common().busy().sendToArea("/kv_w_activity");
}

void CLotteryView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (!reply.succeeded()) return;
  m_returned = reply.root().child("caishen").attribute("recash").number();
  CPlayerDataMgr::get().dravik_SetLotteryProgress(m_level.id + 1);
  RollToNumber(m_returned);
}

// The gain is credited when the counter stops, or when the player doesn't wait for that.
bool CLotteryView::takeGain() {
  // Once this is false, onExit doesn't credit the same gain a second time.
  m_rolling = false;
  // Just the surplus is added: 150 back for 100 invested credits 50, and 100 back credits nothing.
  if (m_returned <= m_level.investment) return false;
  CPlayerDataMgr::get().dravik_AddGold(m_returned - m_level.investment);
  return true;
}

void CLotteryView::onExit() {
  if (m_rolling) takeGain();
  ISubView::onExit();
}

// ---- the counter

void CLotteryView::SetDigit(int number) {
  engine::Node& counter = members.at("layer_middle");
  const engine::Size size = members.at("node_frame").contentSize();
  // For 1234 the places get 4, 3, 2, 1 and 0, the first of them at sprite_digit1.
  for (int place = 0; place < kDigits; ++place) {
    engine::Weak<CRollDigit>& digit = m_digits[size_t(place)];
    if (digit) digit->removeFromParent();
    digit = CRollDigit::create(digitOf(number, place), "counter_", size);
    digit->setPosition(members.at(engine::format("sprite_digit%d", place + 1)).position());
    counter.addChild(digit.get());
  }
}

// The last digit makes one turn, the one before two, and so on; then each goes on to its own number.
void CLotteryView::RollToNumber(int number) {
  if (m_rolling) return;
  m_rolling = true;
  // This is 2 for 350, and at most 4, as the counter has five places.
  m_highest = std::min(int(std::to_string(number).size()), kDigits) - 1;
  // No digit would roll and report back, so the round has to end here.
  if (number <= 0) return RollNumberEnd();
  for (int place = 0; place <= m_highest; ++place) {
    CRollDigit& digit = *m_digits[size_t(place)].get();
    digit.SetIndex(place);
    digit.SetCallbackFunc({this, &CLotteryView::RollRoundEnd});
    digit.RollRound(place + 1, 1);
  }
}

void CLotteryView::RollRoundEnd(CRollDigit* digit) {
  const int target = digitOf(m_returned, digit->GetIndex());
  const bool isLast = digit->GetIndex() == m_highest;
  // A digit already at its target must not be sent there again, which would add a full turn.
  if (digit->GetCurrentDigit() == target) return isLast ? RollNumberEnd() : void();
  // Set anew because CRollDigit drops its callback before calling it. The lower digits finish
  // their second roll without a report.
  if (isLast) digit->SetCallbackFunc({this, &CLotteryView::RollNumberEnd});
  digit->RollToNumber(target, 0.5f);
}

void CLotteryView::RollNumberEnd() {
  if (takeGain()) InitContent();
}
