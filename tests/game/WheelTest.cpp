/*
 * Plays the wheel page against prepared server replies and compares gold, item counts and label
 * texts before and after. A reply must be set before the page opens or a button is tapped, because
 * that action sends the request it answers. The wheel tests therefore start with openWheel, and
 * roll sets its reply, taps a spin button and confirms the question. Time moves only through
 * explicit steps, so a test decides how far a spin has got. The last test leaves the wheel out and
 * puts a pack dialog on the menu itself.
 */
#include "MenuWindow.h"
#include "engine/base/Clock.h"
#include "gameobj/TradeMgr.h"
#include "scene/dlg/reward/OfficialPackDialogView.h"

using namespace engine;

namespace {

// The slot becomes the item_id that is looked up among the wheel ids, and the amount goes to prop
// 3, the item that noodles() counts.
std::string result(int slot, int noodles) {
  return "<award_item item_id='" + std::to_string(slot) + "'><award type='0'><cardlist dropid='0'/><proplist><prop><id>3</id><num>"
       + std::to_string(noodles) + "</num></prop></proplist></award></award_item>";
}

struct Wheel : Answered<> {
  // 90061 seconds are 86400 + 3600 + 60 + 1, so a remaining time that is led by days starts with
  // 1. The second icon is a path on purpose.
  const std::string info = "<KOVARIS code='0'><info><lasttime>90061</lasttime><freetimes>1</freetimes></info><wheelconf>"
                     "<wheel icon='props_003' id='1'/><wheel icon='../props/props_003' id='2'/></wheelconf></KOVARIS>";

  void openWheel() {
    answer("/kv_r_wheel", info);
    open(E_ROULETTEVIEW);
  }
  void roll(const char* button, const std::string& results, const std::string& told = "") {
    answer("/kv_w_wheel", "<KOVARIS code='0'>" + told + "<award_list>" + results + "</award_list></KOVARIS>");
    d.tap(button);
    d.tap("leftButton");
    settle();
  }
  static int noodles() { return CTradeMgr::get().GetConsumItemCountByID(3); }
};

TEST_F(Wheel, WhoLeavesDuringTenSpinsGetsAllResultsOnce) {
  openWheel();
  const int before = noodles(), gold = profile().m_gold;
  // The amounts 1, 10 and 100 make each sum tell which results have been given.
  roll("btn_roll_tentimes", result(1, 1) + result(2, 10) + result(1, 100));
  // Gold is taken as soon as the reply is in, while the items wait for the wheel to stop.
  EXPECT_EQ(profile().m_gold, gold - 40) << "one was free";
  EXPECT_EQ(noodles(), before);
  EXPECT_EQ(d.text("label_left_roll"), "3");
  d.tap("btn_roll_once");
  EXPECT_FALSE(d.node("leftButton")) << "busy";
  d.step(5);
  EXPECT_EQ(noodles(), before + 1);
  d.tapAt(Stage::get().size().centre());
  d.step(0.5);
  EXPECT_EQ(d.text("label_left_roll"), "2");
  // Leaving hands out the two open results, 10 + 100. Giving the first one again would end at 112.
  d.tap("btn_back");
  d.step(1);
  EXPECT_EQ(noodles(), before + 111);
}

TEST_F(Wheel, ASpinCostsWhatTheAnswerSays) {
  openWheel();
  const int gold = profile().m_gold;
  roll("btn_roll_once", result(1, 1), "<info><cost>3</cost></info>");
  EXPECT_EQ(profile().m_gold, gold - 3) << "though one was free when the page opened";
}

TEST_F(Wheel, AResultOutsideTheWheelIsGivenAtOnce) {
  openWheel();
  const int before = noodles();
  // No field has this id, so there is nothing to stop on. The item must be there without a further
  // step of time.
  roll("btn_roll_once", result(2000000000, 1));
  EXPECT_EQ(noodles(), before + 1);
}

TEST_F(Wheel, ASpinWithoutResultsCostsNothing) {
  openWheel();
  const int gold = profile().m_gold;
  roll("btn_roll_once", "");
  EXPECT_EQ(profile().m_gold, gold);
  // The question appears again, so the empty reply has not left the page busy.
  d.tap("btn_roll_once");
  EXPECT_TRUE(d.node("leftButton"));
}

TEST_F(Wheel, TheTimeRunsFromTheReplyOn) {
  openWheel();
  EXPECT_EQ(d.text("aaa").substr(0, 1), "1");
  const std::string before = d.text("aaa");
  d.step(1.1);
  EXPECT_NE(d.text("aaa"), before);
  EXPECT_TRUE(d.node("sprite_icon_2")->children().empty()) << "icons are no paths";
}

TEST_F(Wheel, TheRankingIsSortedAndMayLackPacks) {
  // Rank 2 comes first and rank 1 has no nick, which is shown as "none". Only one pack exists, for
  // rank 1.
  answer("/kv_r_fwheel_rank", "<KOVARIS code='0'><rank><item><rank>2</rank><nick>二</nick></item><item><rank>1</rank><nick/></item></rank>"
            "<wheelpackage><wheel id='1' name='A' icon='props_003' desc='B'/></wheelpackage></KOVARIS>");
  openWheel();
  d.tap("btn_rank");
  settle();
  d.frame(2);
  EXPECT_GT(d.node("\"none\"")->toWorld({}).y, d.node("\"二\"")->toWorld({}).y);
  // Buttons without a pack must neither send a request nor open a dialog.
  const size_t asked = other.requests().size();
  d.tap("btnScoreAward1");
  d.tap("btnRankAward4");
  EXPECT_EQ(other.requests().size(), asked);
  EXPECT_FALSE(d.node("btnGet"));
  d.tap("btnRankAward1");
  EXPECT_EQ(d.text("label_content"), "B");
}

TEST_F(Wheel, APackCountsDownAndStaysUntilItMayBeClaimed) {
  const auto pack = make<COfficialPackDialogView>();
  pack->SetRestTime(3601);
  pack->init();
  menu().AddDialog(pack.get());
  d.frame();
  EXPECT_EQ(d.text("label_timer"), "01:00:01");
  d.step(2.1);
  EXPECT_EQ(d.text("label_timer"), "00:59:59");
  Clock::advance(3000);                  // the machine sleeps
  d.step(1);
  // 3599 seconds were left. The 3000 of the clock and the 1 of the step leave 598, so the
  // countdown follows the clock and not the frames.
  EXPECT_EQ(d.text("label_timer"), "00:09:58");
  d.tap("btnGet");
  EXPECT_EQ(d.text("label_tiptext"), "你还不能领取这份奖励。");
  pack->SetCanGet(true);
  d.tap("btnGet");
  // The pointer still holds the dialog after it has left the menu, so its parent can be asked.
  EXPECT_FALSE(pack->parent());
}

}
