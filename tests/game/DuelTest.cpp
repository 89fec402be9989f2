/*
 * Tests the rules of duels and plunder on the game's data alone, then the pages that show them.
 * The rules work on prepared XML replies, the player's profile and the tables. For the pages,
 * answer() sets what the server replies to a path, open() brings up a page, and the driver passes
 * time and taps. A reply must be set before the step that asks for it, and a later one for the
 * same path takes its place.
 */
#include "MenuWindow.h"
#include "engine/base/Clock.h"
#include "gameobj/FightStakes.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/MarkMerge.h"
#include "gameobj/OpponentPages.h"
#include "scene/dlg/duel/PlunderPreView.h"
#include "ui/CellScrollView.h"
#include <limits>

using namespace engine;

namespace {

// ---- the rules

TEST(DuelPages, TurnOverAndBeginAnew) {
  OpponentPages pages;
  const auto read = [&](const std::string& list) { pages.read(XmlReply("<KOVARIS code='0'>" + list + "</KOVARIS>")); };
  // The cases run in order on one object: a page replaces the former list and moves on by one, an
  // empty page 3 keeps 3 as the next, page 1 begins anew, and a reply without a list goes back to
  // 1.
  const struct { const char* list; int next; unsigned count; } cases[] = {
    {"<userlist page='1'><user/><user/></userlist>", 2, 2},
    {"<userlist page='2'><user/></userlist>", 3, 1},
    {"<userlist page='3'/>", 3, 0},      // the same page is asked for again
    {"<userlist page='1'><user/></userlist>", 2, 1},
    {"", 1, 0},
  };
  for (const auto& expected : cases) {
    read(expected.list);
    EXPECT_EQ(pages.next(), expected.next) << expected.list;
    EXPECT_EQ(pages.count(), expected.count) << expected.list;
  }
  read("<userlist page='1'><user><nick>竹影</nick></user></userlist>");
  EXPECT_EQ(pages.at(0)->nick, "竹影");
  EXPECT_FALSE(pages.at(-1) || pages.at(1));
  pages.read(XmlReply("<KOVARIS code='10009'/>"));
  EXPECT_EQ(pages.next(), 2);
  EXPECT_EQ(pages.count(), 0u);
  // The reply names no page, so the second argument counts as its page: 2, and 3 comes next.
  pages.read(XmlReply("<KOVARIS code='0'><userlist><user/></userlist></KOVARIS>"), pages.next());
  EXPECT_EQ(pages.next(), 3) << "a list that does not count its pages goes on";
}

struct Duel : SampleData {};

TEST_F(Duel, StakesNeverExceedWhatThePlayerHas) {
  profile().m_level = 16;
  profile().m_silver = 5000;
  CFightData opponent;
  opponent.level = 4;
  opponent.coin = 1010;
  EXPECT_EQ(FightStakes::ofDuel(opponent).won.silver, 50);
  EXPECT_EQ(FightStakes::ofDuel(opponent).lost.silver, -100);
  opponent.level = 9999;
  EXPECT_EQ(FightStakes::ofDuel(opponent).won.silver, 0);
  EXPECT_EQ(FightStakes::ofPlunder().lost.silver, -180);
  profile().m_silver = 80;
  // The 180 of before is more than the player owns now, so the loss stops at 80.
  EXPECT_EQ(FightStakes::ofPlunder().lost.silver, -80);
}

TEST_F(Duel, TheChanceDependsOnTheDifferenceOfLevels) {
  profile().m_level = 40;
  const auto row = [](int id) { return tableRow<Struct_Plunderinfo>(id).m_prodesc; };
  // With equal texts the checks below could not tell the rows apart.
  ASSERT_NE(row(1), row(320));
  EXPECT_EQ(plunderChance(40), row(1));
  EXPECT_EQ(plunderChance(41), row(1));
  EXPECT_EQ(plunderChance(20), row(320));
  EXPECT_EQ(plunderChance(2000000000), "");
  // The difference between 2 and the smallest int does not fit an int, and must still lead to a
  // row.
  profile().m_level = std::numeric_limits<int>::min();
  EXPECT_EQ(plunderChance(2), row(2));
}

TEST_F(Duel, AMarkGoesThroughItsStates) {
  auto& fragments = CPlayerMarkFragmentsMgr::get();
  const MarkMerge merge(3);
  ASSERT_EQ(merge.fragments(), (std::vector<int>{23, 24, 25, 26, 27}));
  const auto read = [&](int held, const char* merges) {
    std::string list;
    // A count of 0 still marks a fragment as held: four leave the mark incomplete, all five make
    // it ready.
    for (int i = 0; i < held; ++i) list += "<chip><id>" + std::to_string(23 + i) + "</id><count>0</count></chip>";
    fragments.dravik_InitPlayerMarksFromXMl(XmlReply("<r><chiplist>" + list + "</chiplist><markmerge>" + merges + "</markmerge></r>").root());
  };
  read(4, "");
  EXPECT_EQ(merge.state(), MarkMerge::Incomplete);
  read(5, "");
  EXPECT_EQ(merge.state(), MarkMerge::Ready);
  // Frozen before the reply is read, so that the 1800 seconds run from a known moment.
  Clock::freeze(1e9);
  read(5, "<mark><id>3</id><resttime>1800</resttime></mark>");
  fragments.countDown();
  EXPECT_EQ(merge.state(), MarkMerge::Merging);
  Clock::advance(1800);                  // the machine sleeps
  fragments.countDown();
  EXPECT_EQ(merge.state(), MarkMerge::Finished);
  EXPECT_EQ(MarkMerge(0).state(), MarkMerge::Incomplete);
}

// ---- the pages

struct DuelWindow : Answered<> {};

TEST_F(DuelWindow, TheBonusRunsOutWithoutMovingTheList) {
  std::string people;
  for (int i = 0; i < 20; ++i) people += "<user><nick>竹影</nick></user>";
  answer("/kv_r_pk", "<KOVARIS code='0'><userlist addrate='1.9' resttime='3725'>" + people + "</userlist></KOVARIS>");
  open(E_FIGHTLISTEVIEW);
  auto* list = find<CellScrollView>();
  list->setScrolled({0, 400}, 0);
  d.step(0.1);
  const std::string before = d.text("label_merit_resttime");
  // 3725 seconds are 62 minutes and 5 seconds; the last digit is left open, as some time has
  // passed.
  EXPECT_EQ(before.substr(0, 4), "62:0");
  // The rate of 1.9 is cut to 1, not rounded.
  EXPECT_EQ(d.text("label_merit_times"), "1");
  d.step(1.1);
  EXPECT_LT(d.text("label_merit_resttime"), before);
  EXPECT_EQ(list->scrolled().y, 400);
}

TEST_F(DuelWindow, TheMarksOpenAfterARefusal) {
  answer("/kv_r_markchip", "<KOVARIS code='10009'/>");
  open(E_MARKLSTVIEW);
  EXPECT_TRUE(d.node("label_tiptext"));
  d.tap("sprite_btn_markd");             // nothing covers it
  d.step(0.5);
  EXPECT_TRUE(d.node("label_markdesc"));
}

TEST_F(DuelWindow, WhoHasLostTheFragmentLeavesTheList) {
  answer("/kv_w_pvp", "<KOVARIS code='100001'/>");
  answer("/kv_r_pk", "<KOVARIS code='0'><userlist><user><id>7</id></user></userlist></KOVARIS>");
  open(E_PLUNDERLISTVIEW);
  // Takes effect when the list is next asked for, which the refused fight brings about, so user 7
  // is gone then.
  answer("/kv_r_pk", "<KOVARIS code='0'/>");
  menu().GetCurrentSubMenu()->fightAgain();  // nobody was chosen
  EXPECT_FALSE(d.node("ctrl_fight"));
  EXPECT_TRUE(d.node("sprite_btn_plunder"));
  CFightData target;
  target.userId = "7";
  CPlunderPreView::open(target, 18);
  d.step(0.1);
  d.tap("ctrl_fight");
  settle();
  EXPECT_FALSE(d.node("sprite_btn_plunder"));
  EXPECT_TRUE(d.node("ctrl_fight"));
}

}
