/*
 * Tests the arena page, its dialogs and its exchange against a server whose answers are built as
 * XML in each case. A test sets the reply for the list, opens the page, and then changes replies,
 * gold or the clock while the page stays open. What the player may do follows from the latest list
 * reply and from countdowns that run on between replies. Counting the requests per path shows
 * whether a tap or a countdown really reached the server.
 */
#include "MenuWindow.h"
#include "engine/base/Clock.h"
#include "engine/scene/Sprite.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "scene/dlg/arena/ArenaAwardRuleDialogView.h"
#include "scene/dlg/arena/ArenaRankDialogView.h"
#include "scene/dlg/arena/DialogArenaGetReward.h"
#include "scene/sublayer/arena/ArenaListView.h"
#include "ui/CellScrollView.h"

using namespace engine;

namespace {

// The content is put in as it is, without escaping, so that calls can be nested to build a tree.
// Plain text with "<" or "&" in it would break the reply.
std::string element(const std::string& name, const std::string& content) { return "<" + name + ">" + content + "</" + name + ">"; }

// The arena before a server that answers what each case says.
struct Arena : Answered<> {
  // The code is the game's own and travels in the body under HTTP status 200. A reply that is lost
  // on the way has to be set with answer() instead.
  void reply(const char* path, const std::string& content, int code = 0, double delay = 0) {
    answer(path, {200, "<KOVARIS code='" + std::to_string(code) + "'>" + content + "</KOVARIS>", delay});
  }
  // Ten players from the last rank to the first, who is the player.
  void replyList(const std::string& my) {
    std::string people;
    for (int rank = 10; rank > 0; --rank)
      people += element("user", element("rank", std::to_string(rank)) + element("host", std::to_string(rank == 1))
                                  + element("ninja", "9999"));
    reply("/kv_r_sport", element("sport", element("my", my)) + element("oppe", people));
  }
  // Hides the open() functions of MenuWindow, so other pages and openings without the extra second
  // need the qualified name.
  void open() {
    MenuWindow::open(E_ARENAVIEW);
    d.step(1);
  }
  // Holds only while the arena is the current sub menu.
  CArenaListView& page() { return *as<CArenaListView>(menu().GetCurrentSubMenu()); }
  CellScrollView& list() { return *find<CellScrollView>(&page()); }
};

// Has no resttime, which counts as ready to fight. Tests append further fields to it, such as a
// cool-down or the time until the reward.
const std::string kReady = "<todayresttime>3</todayresttime><todayall>5</todayall><rank>1</rank>";

TEST_F(Arena, WhoMayFightFollowsFromEachReply) {
  // 3661 seconds are one hour, one minute and one second, hence 01:01:01. A negative rest counts
  // as over, so that fight is sent, and its tip comes from the server's refusal 160002. With no
  // fights left, the 60 seconds of rest are not shown at all.
  struct { std::string my; ARENA_STATE state; std::string time, tip; int fights; } cases[] = {
    {kReady + "<resttime>3661</resttime>", kArenaCoolingDown, "01:01:01", "", 0},
    {kReady + "<resttime>-5</resttime>", kArenaReady, "", "现在不能挑战。", 1},
    {"<todayresttime>0</todayresttime><resttime>60</resttime>", kArenaNoFightsLeft, "", "今日挑战次数已用完。", 0},
  };
  reply("/kv_w_sport", "", 160002);
  replyList(kReady);
  open();
  for (const auto& each : cases) {
    SCOPED_TRACE(&each - cases);
    replyList(each.my);
    page().LoadList()->busy();
    settle();
    EXPECT_EQ(page().GetArenaState(), each.state);
    EXPECT_EQ(d.node("label_time") ? d.text("label_time") : "", each.time);
    // The counter runs on through all cases, so each one compares with its own start.
    const int before = sent("/kv_w_sport");
    list().setScrolled({0, 600}, 0);
    d.step(0.1);
    d.tap("btn_fight");
    settle();
    d.step(0.1);
    EXPECT_EQ(d.node("label_tiptext") ? d.text("label_tiptext") : "", each.tip);
    EXPECT_EQ(sent("/kv_w_sport") - before, each.fights);
    // Lets the tip go away; the next case looks it up by the same name and would read the old text
    // as its own.
    d.step(4);
  }
}

TEST_F(Arena, ANewDayBringsNewFightsToAnOpenPage) {
  replyList("<todayresttime>0</todayresttime>");
  open();
  replyList(kReady);
  list().setScrolled({0, 600}, 0);
  d.step(0.1);
  // The page still believes that no fights are left. The first tap therefore sends no fight but
  // brings the new state, and the second one fights; the numbers are totals.
  for (const int fights : {0, 1}) {
    d.tap("btn_fight");
    settle();
    EXPECT_EQ(page().GetArenaState(), kArenaReady);
    EXPECT_EQ(sent("/kv_w_sport"), fights);
  }
}

TEST_F(Arena, TheRewardComesWhileTheMachineSleeps) {
  replyList("<rewardtimeleft>3600</rewardtimeleft>");
  open();
  const int asked = sent("/kv_r_sport");
  // Two hours pass in one jump, past the 3600 seconds and without a frame in between. The next
  // step has to notice it and ask for the list exactly once more.
  Clock::advance(2 * 60 * 60);
  d.step(1.1);
  settle();
  EXPECT_EQ(sent("/kv_r_sport"), asked + 1);
}

TEST_F(Arena, ShowsTheNextVipLevelWhileThereIsOne) {
  replyList(kReady);
  open();
  // Levels count from 0, so the last one is the number of rows less one. One below it the next
  // badge is the highest; at the highest the same badge stays and label_max_vip joins it.
  const int highest = rowCount<Struct_Vipinfo>() - 1;
  for (int level : {highest - 1, highest}) {
    player().dravik_SetVipLevel(level);
    page().SetArenaState(kArenaReady);
    EXPECT_EQ(as<Sprite>(d.node("sprite_next_viplevel"))->frame(), CGameObjElement::vipBadge(highest)) << level;
    EXPECT_EQ(bool(d.node("label_max_vip")), level == highest);
  }
}

TEST_F(Arena, AListThatIsLostBehindAFightCanBeAskedForAgain) {
  replyList(kReady);
  open();
  reply("/kv_w_sport", "");
  answer("/kv_r_sport", Reply{503, ""});
  list().setScrolled({0, 600}, 0);
  d.step(0.1);
  d.tap("btn_fight");
  settle();
  ASSERT_TRUE(d.node("ctrl_retry"));
  // The retry is still waiting for its answer when the fight is passed and left. The arena must
  // come back in sight all the same, with nothing of the fight over it.
  reply("/kv_r_sport", element("sport", element("my", kReady)), 0, 2);  // and this one takes long
  d.tap("ctrl_retry");
  d.tap("ctrl_pass");
  d.step(1);
  d.tap("btn_back");
  d.step(1);
  EXPECT_TRUE(page().isVisible());
  EXPECT_FALSE(d.node("btn_back"));
}

TEST_F(Arena, TheCoolDownIsPaidForWhenItEndsMeanwhile) {
  replyList(kReady + "<resttime>3</resttime>");
  reply("/kv_w_sportpack", "", 0, 0.3);
  // Paying leaves 1 of the 11, so the price is 10. It is taken even though the cool-down has run
  // out by itself by then.
  profile().m_gold = 11;
  open();
  d.tap("btnCancel");
  d.tap("leftButton");
  d.step(3);
  EXPECT_EQ(page().GetArenaState(), kArenaReady);
  settle();
  d.step(1);
  EXPECT_EQ(profile().m_gold, 1);
  EXPECT_FALSE(d.node("btnCancel"));
  d.tap("ctrl_exchange");                // nothing covers the page
  settle();
  EXPECT_EQ(sent("/kv_x_sport_ext"), 1);
}

TEST_F(Arena, TheCoolDownNeedsMoreGoldThanItsPrice) {
  replyList(kReady + "<resttime>300</resttime>");
  // Exactly the price of 10 is refused before anything is sent; with 11, as in the test above, the
  // payment goes through.
  profile().m_gold = 10;
  open();
  d.tap("btnCancel");
  d.tap("leftButton");
  d.expect("label_tiptext", "元宝不足。");
  settle();
  EXPECT_EQ(sent("/kv_w_sportpack"), 0);
  EXPECT_EQ(profile().m_gold, 10);
}

TEST_F(Arena, TheRewardIsThereWhenItsTimeHasCome) {
  replyList(kReady + "<rewardtimeleft>3</rewardtimeleft><timeleft>59</timeleft>");
  open();
  EXPECT_EQ(d.text("label_resttime"), "00:00:02");
  EXPECT_FALSE(d.node("btn_getreward"));
  list().setScrolled({0, 20}, 0);
  // Set before the last two seconds run out, as the page asks for the list by itself at zero.
  // Without rewardtimeleft in the reply the button appears, and the reload must keep the list
  // scrolled at 20.
  replyList(kReady + "<timeleft>59</timeleft>");
  d.step(2);
  settle();
  EXPECT_EQ(sent("/kv_r_sport"), 2);
  EXPECT_EQ(d.text("label_overtime"), "00:00:59");
  EXPECT_TRUE(d.node("btn_getreward"));
  EXPECT_EQ(list().scrolled().y, 20);
  replyList(kReady + "<dayrewardstat>1</dayrewardstat>");
  page().LoadList();
  settle();
  EXPECT_FALSE(d.node("btn_getreward"));
  EXPECT_TRUE(d.node("node_already_get"));
}

TEST_F(Arena, WhatIsSoldOutCannotBeBoughtUntilThereIsMore) {
  // A limit of -1 means none, and otherwise the smaller one counts: 5 for the day with 1 in total
  // shows 1, while -1 for the day with 0 in total shows 0. A reply without the item puts it back
  // to 5.
  struct { const char *day, *total, *shown; bool sells; } cases[] = {
    {"0", "-1", "0", false}, {"2", "-1", "2", true}, {"-1", "0", "0", false}, {"5", "1", "1", true}, {nullptr, nullptr, "5", true}};
  // Every row has nodes of these names, so the text picks the row that is meant.
  const Spot count("label_exchange_count", "", "提神茶"), button("btn_exchange", "", "提神茶");
  replyList(kReady);
  reply("/kv_x_sport_ext", "");
  open();
  d.tap("ctrl_exchange");
  for (const auto& each : cases) {
    SCOPED_TRACE(&each - cases);
    const std::string item = each.day ? element("id", "1") + element("dayget", each.day) + element("totalget", each.total) : "";
    reply("/kv_x_sport_ext", element("renown", element("ritem", item)));
    page().LoadExchangeList();
    settle();
    EXPECT_EQ(d.text(count), each.shown);
    EXPECT_EQ(!d.node(button)->shader(), each.sells);
    // Listing and buying share one path, so the reply is exchanged between them. Buying is refused
    // with code 47.
    reply("/kv_x_sport_ext", "", 47);
    const int before = sent("/kv_x_sport_ext");
    d.tap(button);
    settle();
    EXPECT_EQ(sent("/kv_x_sport_ext") - before, each.sells);
  }
}

TEST_F(Arena, TheDoorOpensAfterARefusal) {
  // Even when the list is refused the page has to open, with the ranks in reach but nobody to
  // fight.
  reply("/kv_r_sport", "", 160017);
  MenuWindow::open(E_ARENAVIEW);
  EXPECT_EQ(d.text("label_tiptext"), "正在发奖，请稍后挑战。");
  d.step(1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_ARENAVIEW);
  EXPECT_TRUE(d.node("ctrl_rank"));
  EXPECT_FALSE(d.node("btn_fight"));
}

TEST_F(MenuWindow, ArenaDialogsTellOfRanksAndRewards) {
  auto* rules = MenuWindow::open<CArenaAwardRuleDialogView>(menu());
  d.step(0.1);
  EXPECT_EQ(d.text("label_award_7"), "第1001至5000名：2000银币、50声望");
  expectPicture("arena-rules");
  rules->removeFromParent();

  MenuWindow::open<CArenaRankDialogView>(menu());
  settle();
  EXPECT_TRUE(d.node("\"云上客\""));
  expectPicture("arena-lucky");
  d.tap("btnDialogClose");
  d.step(0.1);

  // Modes 0 and 5 look alike and show the second number, mode 2 shows the first, and mode 1 shows
  // neither.
  struct { int mode; const char *shown, *label, *text; } cases[] = {
    {0, "node_fight", "label_renown", "30"}, {5, "node_fight", "label_renown", "30"},
    {1, "node_fight_lose", nullptr, ""}, {2, "node_reward", "label_coin", "800"}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.mode);
    MenuWindow::open<CDialogArenaGetReward>(menu())->InitUI("800", "30", each.mode);
    d.step(0.1);
    // strcmp gives 0 for equal names, so this demands the expected group and rules out the other
    // two.
    for (const char* group : {"node_fight", "node_fight_lose", "node_reward"}) EXPECT_EQ(bool(d.node(group)), !strcmp(group, each.shown));
    EXPECT_EQ(each.label ? d.text(each.label) : "", each.text);
    d.tap("btn_ok");
    d.step(0.1);
    EXPECT_FALSE(d.node("btn_ok"));
  }
}

}
