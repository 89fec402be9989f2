/*
 * Plays the lottery page through its button, against a loopback server whose reply names the gold
 * that a round returns. The fixture sets level, gold and progress before it opens the page. A tap
 * sends the round and moves the progress on at once, but the profile's gold waits until the digits
 * have stopped or the page is removed, so the tests step the time before they look at it.
 */
#include "MenuWindow.h"
#include "scene/sublayer/activity/LotteryView.h"
#include "scene/sublayer/activity/RollDigit.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::HasSubstr;

namespace {

struct Lottery : Answered<> {
  CLotteryView* view = nullptr;

  Lottery() {
    willReturn("70");
    profile().m_level = 16;
    profile().m_gold = 1000;
    player().dravik_SetLotteryProgress(1);
    view = open<CLotteryView>(*menu().GetSubContentNode());
  }
  void willReturn(const std::string& gold) { answer("/kv_w_activity", "<KOVARIS code='0'><caishen recash='" + gold + "'/></KOVARIS>"); }
  std::vector<Request> rounds() const { return other.requests(); }
  void confirm() {
    d.tap("btn_confirm");
    settle();
  }
};

TEST_F(Lottery, CreditsTheGainWhenTheCounterStops) {
  confirm();
  EXPECT_THAT(rounds().back().body, HasSubstr("ActType=3&ActID=3&SubID=1"));
  EXPECT_EQ(player().dravik_GetLotteryProgress(), 2);
  d.step(1);
  confirm();                             // nothing, while it rolls
  EXPECT_EQ(rounds().size(), 1);
  EXPECT_EQ(profile().m_gold, 1000);
  d.step(8);
  // The first round stakes 50 and returns 70: 1000 - 50 + 70 = 1020. The next stake is 100.
  EXPECT_EQ(profile().m_gold, 1020);
  EXPECT_EQ(d.text("label_havegold"), "1020");
  EXPECT_EQ(d.text("label_resttime"), "6");
  EXPECT_EQ(d.text("label_investgold"), "100");
}

TEST_F(Lottery, CreditsTheGainOnceWhenItIsLeft) {
  confirm();
  d.step(1);
  view->removeFromParent();
  EXPECT_EQ(profile().m_gold, 1020);
}

TEST_F(Lottery, GoesOnAfterARoundWithoutAGain) {
  // None of these exceeds the stake, so the gold stays, yet the third request carries SubID=3: the
  // progress moves on without a gain.
  for (const char* amount : {"0", "50", "-3"}) {
    willReturn(amount);
    confirm();
    d.step(8);
    EXPECT_EQ(profile().m_gold, 1000) << amount;
  }
  EXPECT_THAT(rounds().back().body, HasSubstr("SubID=3"));
}

TEST_F(Lottery, ShowsTheLowestDigitsOfAFortune) {
  willReturn("1234567");
  confirm();
  d.step(30);
  EXPECT_EQ(profile().m_gold, 1000 + 1234567 - 50);
}

TEST_F(Lottery, TellsWhatIsMissing) {
  // In the first row both level and gold are too low, and the level is what is told. A progress of
  // -1 and one of 0 both mean that no round is left.
  const struct { int level, gold, progress; const char* tip; } cases[] = {
    {9, 0, 1, "等级不足，暂时不能投资。"}, {16, 0, -1, "所有投资都已完成。"}, {16, 1000, 0, "所有投资都已完成。"}};
  for (const auto& each : cases) {
    profile().m_level = each.level;
    profile().m_gold = each.gold;
    player().dravik_SetLotteryProgress(each.progress);
    confirm();
    EXPECT_EQ(d.text("label_tiptext"), each.tip);
    d.step(3);
  }
  EXPECT_TRUE(rounds().empty());
}

TEST_F(Lottery, ADigitThatShowsItsTargetMakesAFullTurn) {
  const auto digit = Ref(CRollDigit::create(7, "counter_", {60, 84}));
  menu().addChild(digit.get());
  // Target and start are the same, so the digit differs from 7 on the way only if it really turns.
  digit->RollToNumber(7, 1);
  d.step(0.5);
  EXPECT_NE(digit->GetCurrentDigit(), 7);
  d.step(3);
  EXPECT_EQ(digit->GetCurrentDigit(), 7);
}

}
