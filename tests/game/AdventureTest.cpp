/*
 * Plays chapter runs against prepared server answers and checks requests, rewards and labels as
 * time goes on. A test enters a run, sets the answer, taps for the next step and then moves the
 * clock to see what is shown when. The player's data changes as soon as the answer is in, while
 * the page tells of it later, so many checks come in pairs. The rest covers the chapter list, the
 * dialog at a chapter's end and the meals that refill the player.
 */
#include "MenuWindow.h"
#include "TimeOfDay.h"
#include "engine/base/Text.h"
#include "engine/scene/Sprite.h"
#include "gameobj/HardRun.h"
#include "gameobj/TradeMgr.h"
#include "scene/dlg/adventure/ChapterCompleteView.h"
#include <climits>
#include <gmock/gmock.h>

using namespace engine;
using testing::HasSubstr;

namespace {

struct Adventure : Answered<> {
  void openRun() {
    open(E_GAMELEVELLIST);
    d.step(1);
    d.tap("\"檐雨镇\"");
    pass();
  }
  // Time has to pass on both sides of settle(): first for the page to change, then for what the
  // answers bring.
  void pass() {
    d.step(0.6);
    settle();
    d.step(1);
  }
  // Must be called before the tap that sends the request. The status is that of HTTP; a refusal by
  // the game is a body with a code other than 0 under status 200.
  void answerWith(const std::string& body, int status = 200) {
    answer("/kv_w_adventure", {status, body});
  }
  // Lets no extra time pass after the answer, so the run is still playing when this returns.
  // Callers step the clock themselves before they tap again or look for the reward.
  void next() {
    d.tap("Control_Next");
    settle();
  }
};

// Builds the answer to a step in chapter 1. The subround decides the progress shown: 2 gives 20%
// and 3 gives 40%, so those already passed count 20% each. The 50 in curaction comes back as the
// "50/76" of label_curpower.
static std::string run(const std::string& award, int sub = 2) {
  return "<KOVARIS code='0'><curaction>50</curaction><chaplist><chap><id>1</id><hardLevel>1</hardLevel><roundid>1</roundid><subroundid>"
       + std::to_string(sub) + "</subroundid></chap></chaplist>" + award + "</KOVARIS>";
}

TEST_F(Adventure, AStepIsGivenAtOnceAndShownAfterTheRun) {
  openRun();
  answerWith(run("<award type='2'><cardlist dropid='0'/><coin>40</coin></award>"));
  next();
  EXPECT_THAT(other.requests().front().body, HasSubstr("Cmd=2605&Type=1"));
  EXPECT_THAT(other.requests().front().body, HasSubstr("CurChapter=1&CurTime=1&CurSubTime=1"));
  // The 40 coins are in this sum already, before the run has been played. The same sum is expected
  // after the reward is shown, so showing it must not pay a second time.
  EXPECT_EQ(profile().m_silver, 186040);
  next();                                // it still runs
  EXPECT_EQ(other.requests().size(), 1u);
  d.step(1.2);
  EXPECT_EQ(d.text("label_rewardvalue"), "40");
  d.step(1.5);
  EXPECT_EQ(d.text("label_levelstate"), "20%");
  EXPECT_EQ(d.text("label_bossname"), "偷铃小贼");
  EXPECT_EQ(d.text("label_curpower"), "50/76");
  EXPECT_EQ(profile().m_silver, 186040);
  next();
  EXPECT_EQ(other.requests().size(), 2u);
}

TEST_F(Adventure, ThingsComeOutOfABox) {
  openRun();
  // Read before the step, so that the check below holds for whatever stock the player starts with.
  const int stones = CTradeMgr::get().GetConsumItemCountByID(7);
  answerWith(run("<award type='1'><cardlist dropid='0'/><proplist><prop><id>7</id><num>2</num></prop></proplist></award>", 3));
  next();
  d.step(4);
  EXPECT_EQ(d.text("label_cardname"), "星石*2");
  d.tapAt({300, 300});
  d.step(1);
  EXPECT_FALSE(d.node("label_cardname"));
  EXPECT_EQ(CTradeMgr::get().GetConsumItemCountByID(7), stones + 2);
  EXPECT_EQ(d.text("label_levelstate"), "40%");
}

TEST_F(Adventure, EveryAnswerLetsThePlayerGoOn) {
  openRun();
  // A refusal and an empty success both have to free the button again: two taps must send two
  // requests for each body.
  for (const char* body : {"<KOVARIS code='40001'/>", "<KOVARIS code='0'/>"}) {
    answerWith(body);
    const size_t before = other.requests().size();
    next();
    next();
    EXPECT_EQ(other.requests().size(), before + 2) << body;
  }
  // Server error, empty body and unreadable body all count as lost, and each leads to ctrl_retry.
  const std::pair<const char*, int> lost[] = {{"", 503}, {"", 200}, {"nonsense", 200}};
  for (const auto& [body, status] : lost) {
    answerWith(body, status);
    next();
    // Set before the retry is tapped, so that the repeated request meets a plain refusal and is
    // not lost again.
    answerWith("<KOVARIS code='40001'/>");
    d.frame(2);
    d.tap("ctrl_retry");
    settle();
  }
  const size_t before = other.requests().size();
  d.tap("ctrl_rollback");
  d.tap("leftButton");
  settle();
  EXPECT_THAT(other.requests().back().body, HasSubstr("Cmd=2607"));
  next();
  // One request is the 2607 sent after the confirmed rollback, the other is the step that has to
  // be possible after it.
  EXPECT_EQ(other.requests().size(), before + 2);
}

TEST_F(Adventure, WhoIsTiredIsOfferedNoodles) {
  openRun();
  answerWith("");
  // A step needs 2 of this value: with 1 the offer opens and nothing is sent, with 2 the request
  // goes out.
  profile().m_bodyvalue = 1;
  next();
  EXPECT_TRUE(d.node("btnBuy"));
  EXPECT_EQ(other.requests().size(), 0u);
  d.tap("btnClose");
  profile().m_bodyvalue = 2;
  next();
  EXPECT_EQ(other.requests().size(), 1u);
}

TEST_F(Adventure, NewLevelsWaitForTheEndOfAStep) {
  openRun();
  answerWith(run("<award type='3'><cardlist dropid='0'/><exp>2300</exp></award>"));
  next();
  d.step(0.5);
  EXPECT_FALSE(d.node("label_levelto"));
  d.step(2.5);
  EXPECT_EQ(d.text("label_levelto"), "17");
}

TEST_F(Adventure, NewLevelsAreNotLostWithThePage) {
  openRun();
  answerWith(run("<award type='3'><cardlist dropid='0'/><exp>2300</exp></award>"));
  next();
  // Leaves the page while the step is still being played. The news of level 17 has to appear all
  // the same, over the next page.
  menu().ChangeToSub(E_DEFAULTMENU);
  d.step(1);
  EXPECT_EQ(d.text("label_levelto"), "17");
}

TEST_F(Adventure, TheHighestDifficultyIsTheLast) {
  openRun();
  answerWith("<KOVARIS code='0'><chaplist><chap><id>1</id><hardLevel>16</hardLevel><roundid>1</roundid><subroundid>1</subroundid></chap></chaplist>"
             "<award type='2'><cardlist dropid='0'/><coin>40</coin></award></KOVARIS>");
  next();
  d.step(2);
  // The reward of the last step is still shown; only afterwards does the page give way to the
  // chapter list.
  EXPECT_EQ(d.text("label_rewardvalue"), "40");
  d.step(3);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_GAMELEVELLIST);
}

TEST_F(Adventure, ThePurseFollowsThePlayer) {
  openRun();
  // Changed behind the page's back, with no call that tells it; two frames must be enough for the
  // label to follow.
  profile().m_gold = 1234;
  d.frame(2);
  EXPECT_EQ(d.text("label_goldvalue"), "1234");
}

TEST_F(Adventure, AnAbsurdDefenceIsHeldInRange) {
  auto opponent = tableRow<Struct_Ninjainfo>(1);
  // Beyond INT_MAX, which is 2147483647. A bare conversion to a 32-bit int would give -294967296,
  // a negative defence, so the value has to be cut to INT_MAX.
  opponent.m_npc_defensemin = 4000000000u;
  put(opponent);
  Struct_Roundinfo place;
  place.m_npc1 = opponent.m_id;
  EXPECT_EQ(HardRun::defenceOf(place), INT_MAX);
}

TEST_F(Adventure, ChaptersOpenWhenTheyArePassed) {
  open(E_GAMELEVELLIST);
  d.step(1);
  d.tap("\"盐灯渡口\"");
  d.step(1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_GAMELEVELLIST);
  EXPECT_FALSE(d.node("\"归铃路\"")) << "only full rows are shown";
}

TEST_F(Adventure, TheLastOfAChapterIsClaimedOnce) {
  // A node, so that it can be the target of the callback. The dialog gets a plain pointer, and the
  // local variable keeps the object alive until the test ends.
  struct Claims : Node { int count = 0; void claim() { ++count; } };
  const auto claims = make<Claims>();
  const auto end = make<CChapterCompleteView>();
  end->SetRoundInfo(3, 0, 0, 2);
  end->SetCallBackFunc(claims.get(), &Claims::claim);
  end->init();
  menu().AddDialog(end.get());
  d.step(0.1);
  EXPECT_EQ(d.text("label_exp"), "450");
  EXPECT_EQ(d.text("label_complete"), "第三章“盐灯渡口”通关！");
  EXPECT_EQ(d.text("label_hardlevel"), "“盐灯渡口”的难度三已开启，奖励更加丰厚。");
  d.tap("ctrl_getaward");
  EXPECT_EQ(claims->count, 1);
  // With the button gone after the first tap, a second claim cannot be made.
  EXPECT_FALSE(d.node("ctrl_getaward"));
}

// ---- noodles

TEST_F(Adventure, MealsAreServedTwiceADay) {
  const struct { int hour; bool noon, evening; } times[] = {{13, true, false}, {15, false, false}, {19, false, true}};
  for (const auto& time : times) {
    const TimeOfDay clock(time.hour);
    open(E_RAMENVIEW);
    d.step(1);
    // Set anew for each hour, as a meal in the round before has filled both values. At 13 and 19
    // they rise from 5 to 76 and from 1 to 11; at 15 they stay.
    profile().m_bodyvalue = 5;
    profile().m_fightcount = 1;
    const auto isLit = [&](const char* board) { return as<Sprite>(d.node(board))->frame() == Frames::get("ramen_timein"); };
    EXPECT_EQ(isLit("sprite_board1"), time.noon) << time.hour;
    EXPECT_EQ(isLit("sprite_board2"), time.evening) << time.hour;
    d.tap("ctrl_eat");
    settle();
    EXPECT_EQ(d.text("label_tiptext"), time.noon || time.evening ? "一碗热面下肚，体力和斗志全满！" : "还没到下一顿的时间。");
    EXPECT_EQ(profile().m_bodyvalue, time.noon || time.evening ? 76 : 5);
    EXPECT_EQ(profile().m_fightcount, time.noon || time.evening ? 11 : 1);
    d.tap("btn_back");
    d.step(2);
  }
}

}
