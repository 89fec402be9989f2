/*
 * Plays the story pages as a player would, by tapping and swiping, and compares the screen with
 * the profile and chapter data behind it. Answers to the play request are prepared with answerWith
 * before the tap, since play waits for the network itself. A playable answer opens a reward wheel,
 * which locks the section list until its reward has been taken. Progress written directly into the
 * section list has to be followed by RefreshTable, or the page still shows the old rows.
 */
#include "MenuWindow.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/LockForSection.h"
#include "gameobj/RoundEventMgr.h"
#include "scene/dlg/story/DialogRunLevelTurnView.h"
#include "scene/sublayer/story/SectionListView.h"
#include "scene/sublayer/story/SubChapterView.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct StoryPages : Answered<HomeWindow> {
  StoryPages() {
    enterAsNewPlayer();
    CUserGuideManager::get().CancelUserGuide();
    d.tap("btn_continue");
  }
  static bool isLocked() { return CLockForSection::get().IsLock(); }
  // Sets how far the player has come, not what is selected; call it before the page that shows it
  // is opened or moved on.
  static void reach(int chapter, int stage) {
    story().dravik_SetCurrentChapter(chapter);
    story().dravik_SetCurrentSection(stage);
  }
  void pass() {                          // the door closes, and opens
    settle();
    d.step(1);
    settle();
    d.step(1);
  }
  void openMap(int chapter = 1) {
    features.chapters(chapter);
    pass();
  }
  CSubChapterView& openChapter() {
    openMap();
    d.tap("chapter_container1");
    pass();
    return page();
  }
  // The cast is not checked, so the chapter page must be the current sub menu.
  static CSubChapterView& page() { return *as<CSubChapterView>(menu().GetCurrentSubMenu()); }
  void answerWith(const std::string& body) { answer("/kv_w_pve", body); }
  // Finds the button through the content's name, because each row has a button of the same member
  // name.
  void play(const char* content) {
    d.tap({"sprite_move", "", content});
    settle();
  }
};

// Builds a successful answer; attributes in progress complete the pve element, and an empty award
// leaves the reward out.
static std::string played(const std::string& progress, const std::string& award = "<award type='5'><coin>40</coin></award>") {
  return "<KOVARIS code='0'><pve curchapter='1' curstage='1' curaction='50' " + progress + "/>" + award + "</KOVARIS>";
}

TEST_F(StoryPages, ASwipeTurnsThePagesOfTheMap) {
  reach(6, 3);
  openMap();
  // A swipe must cover a fifth of the width: one unit less does nothing, exactly a fifth turns the
  // page. Moving left shows the next page, moving right the one before.
  const float width = Stage::get().size().width, fifth = width / 5;
  const auto shown = [&] { return d.node("label_chapter1") ? d.text("label_chapter1") : ""; };
  const auto swipe = [&](float way) {
    d.drag({width / 2, 500}, {width / 2 + way, 500});
    d.step(1);
    return shown();
  };
  EXPECT_EQ(swipe(1 - fifth), "檐雨镇") << "too short";
  EXPECT_EQ(swipe(fifth + 1), "檐雨镇") << "nothing lies before it";
  EXPECT_EQ(swipe(-fifth), "归铃路");
  // Six chapters fill the first page, so the seventh stands alone on the second.
  EXPECT_FALSE(d.node("chapter_container2")) << "there is no eighth chapter";
  // The player has reached chapter 6, so chapter 7 is grey and a tap on it must not send a
  // request.
  EXPECT_EQ(d.node("sprite_chapter1")->shader(), Shaders::get("greysprite"));
  d.tap("chapter_container1");
  EXPECT_EQ(HttpClient::get().openRequests(), 0u) << "not reached yet";
  EXPECT_EQ(swipe(fifth), "檐雨镇");
  EXPECT_FALSE(d.node("sprite_chapter1")->shader());
  openMap(7);
}

TEST_F(StoryPages, AStepTurnsTheWheelAndIsGivenOnce) {
  openChapter();
  answerWith(played("pos='2' pos_time='0' pk_boss_times='10'"));
  const int silver = profile().m_silver;
  // The answer is already in when this returns, but its reward waits for the wheel.
  play("出门送信");
  EXPECT_TRUE(isLocked());
  d.step(1);
  d.tapAt({300, 300});
  EXPECT_EQ(profile().m_silver, silver) << "it still turns";
  d.step(0.4);
  // The award brings 40 silver and the round itself 100. The label announces the sum before the
  // profile gets it.
  EXPECT_EQ(d.text("label_silver"), "140");
  // Whole turns are removed, leaving only the angle at which the wheel came to rest.
  EXPECT_NEAR(std::fmod(d.node("sprite_table")->rotation(), 360), 144, 0.1) << "silver lies under the pointer";
  d.tapAt({300, 300});
  // The second tap must not pay again, so the silver below grows by 140 and not by 280.
  d.tapAt({300, 10});
  d.step(1);
  EXPECT_EQ(profile().m_silver, silver + 140);
  EXPECT_EQ(profile().m_exp, 22);
  // Energy is taken from curaction in the answer, not calculated from the cost.
  EXPECT_EQ(profile().m_bodyvalue, 50);
  EXPECT_FALSE(d.node("\"出门送信\"")) << "the list has moved on";
  EXPECT_FALSE(isLocked());
}

TEST_F(StoryPages, TheMapShowsWhatTheTeamIsWorthNow) {
  answer("/kv_r_mainpage", "<KOVARIS code='0'><user><attactlow>71</attactlow><attacthigh>90</attacthigh></user></KOVARIS>");
  openMap();
  EXPECT_EQ(d.text("label_maxattack"), "71-90");
}

TEST_F(StoryPages, ANewChapterWaitsForTheWheel) {
  openChapter();
  answerWith("<KOVARIS code='0'><pve curchapter='2' curstage='1' pos='1'/><award type='3'><cash>5</cash></award></KOVARIS>");
  play("出门送信");
  // Even after three seconds the new chapter must not open by itself; the tap that takes the
  // reward starts the change of page.
  d.step(3);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_SUBCHAPTERVIEW);
  const int gold = profile().m_gold;
  d.tapAt({300, 300});
  pass();
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_GAMEROUND);
  EXPECT_FALSE(d.node("sprite_chapter2")->shader());
  EXPECT_EQ(profile().m_gold, gold + 5);
}

TEST_F(StoryPages, WhatClosesTheWheelGivesItsReward) {
  openChapter();
  play("出门送信");
  const int silver = profile().m_silver;
  // Removing the dialogs from outside skips the closing tap, yet the reward must still be paid and
  // the list unlocked. No answer was scripted, so only the round's own 100 silver is a certain
  // lower bound.
  menu().ClearDialogLayer();
  EXPECT_GE(profile().m_silver, silver + 100);
  EXPECT_FALSE(isLocked());
}

TEST_F(StoryPages, RefusedAndEmptyAnswersLeaveTheListUsable) {
  openChapter();
  const int energy = profile().m_bodyvalue;
  // Success without content and two error codes each have to end the same way: unlocked, with a
  // message, and with neither energy nor progress spent.
  for (const char* body : {"<KOVARIS code='0'/>", "<KOVARIS code='40004'/>", "<KOVARIS code='10009'/>"}) {
    answerWith(body);
    play("出门送信");
    EXPECT_FALSE(isLocked()) << body;
    EXPECT_TRUE(d.node("label_tiptext") || d.node("labelTitle")) << body << " tells nothing";
    menu().ClearDialogLayer();
  }
  EXPECT_EQ(profile().m_bodyvalue, energy);
  EXPECT_EQ(d.text({"label_progress", "", "出门送信"}), "0/2");
}

TEST_F(StoryPages, AFightWithoutTeamsAlsoEnds) {
  openChapter();
  // Stage 1 stands at position 2 with ten boss fights left, which opens the second content. The
  // answer then carries neither teams nor an award.
  story().dravik_GetSelectedChapterSectionList()[0] = {1, 2, 0, 10};
  page().GetSectionListView()->RefreshTable();
  answerWith(played("pos='2' pk_boss_times='9'", ""));
  play("巷口小贼");
  EXPECT_FALSE(isLocked());
  d.tap("btn_back");
  d.step(1);
  EXPECT_TRUE(d.node("\"巷口小贼\""));
}

TEST_F(StoryPages, ALostAnswerIsAskedForAgain) {
  openChapter();
  answer("/kv_w_pve", {503, ""});
  play("出门送信");
  // The lock outlasts the failed answer, so nothing else can be played before the retry.
  EXPECT_TRUE(isLocked());
  answerWith(played("pos='1' pos_time='1'"));
  d.frame(2);
  d.tap("ctrl_retry");
  settle();
  d.step(2);
  d.tapAt({300, 300});
  // The reward is given once, though the request was sent twice.
  EXPECT_EQ(profile().m_exp, 22);
  EXPECT_FALSE(isLocked());
}

TEST_F(StoryPages, ChecksWhatAContentNeedsBeforeItAsks) {
  openChapter();
  // Tells whether a tap reached the server by comparing the number of requests before and after.
  const auto asks = [&](const char* content) {
    const size_t before = other.requests().size();
    play(content);
    menu().ClearDialogLayer();
    return other.requests().size() > before;
  };
  // A refusal opens no wheel and changes no amounts, so the checks below do not disturb each
  // other.
  answerWith("<KOVARIS code='10009'/>");
  // The first content costs 2 energy, so 1 is too little and 2 is just enough.
  profile().m_bodyvalue = 1;
  EXPECT_FALSE(asks("出门送信"));
  profile().m_bodyvalue = 2;
  EXPECT_TRUE(asks("出门送信"));
  EXPECT_THAT(other.requests().back().body, HasSubstr("ChapID=1&StageID=1&Pos=1&WastCashBoss=0"));
  profile().m_bodyvalue = 60;
  // There is energy enough, but the second content is not open while the first is unfinished.
  EXPECT_FALSE(asks("巷口小贼"));
  // Position 3 with no boss fights left: the first content is done and the second can only be
  // fought for gold.
  story().dravik_GetSelectedChapterSectionList()[0] = {1, 3, 0, 0};
  page().GetSectionListView()->RefreshTable();
  EXPECT_FALSE(asks("出门送信")) << "done";

  profile().m_gold = 9;
  EXPECT_FALSE(asks("巷口小贼"));
  EXPECT_EQ(d.text("label_tiptext"), "元宝不足。");
  // With exactly 10 gold the price is shown for confirmation and the request says WastCashBoss=1.
  // The refusal then leaves the gold as it was.
  profile().m_gold = 10;
  d.tap({"sprite_move", "", "巷口小贼"});
  EXPECT_THAT(d.text("labelDescription"), HasSubstr("10"));
  d.tap("leftButton");
  settle();
  EXPECT_THAT(other.requests().back().body, HasSubstr("Pos=2&WastCashBoss=1"));
  EXPECT_EQ(profile().m_gold, 10);
}

TEST_F(StoryPages, AFightCostsWhatTheAnswerSays) {
  openChapter();
  story().dravik_GetSelectedChapterSectionList()[0] = {1, 2, 0, 0};
  page().GetSectionListView()->RefreshTable();
  profile().m_gold = 100;
  // The dialog still names 10, but the answer reports a cost of 0, and that is what counts: the
  // gold stays at 100.
  answerWith(played("pos='2' pk_boss_times='9' cost='0'", ""));  // free since midnight
  play("巷口小贼");
  EXPECT_THAT(d.text("labelDescription"), HasSubstr("10"));
  d.tap("leftButton");
  settle();
  EXPECT_EQ(profile().m_gold, 100);
}

TEST_F(StoryPages, TheBonusCountsDown) {
  CSubChapterView& chapter = openChapter();
  // The difference is measured on the open page, so the reference must not outlive it.
  const int left = chapter.dravik_getLeftTime();
  ASSERT_GT(left, 1700);
  const std::string shown = d.text({"label_left_time", "", "出门送信"});
  d.step(1);
  EXPECT_NE(d.text({"label_left_time", "", "出门送信"}), shown);
  EXPECT_LT(chapter.dravik_getLeftTime(), left);
}

TEST_F(StoryPages, StagesOpenOneAfterTheOther) {
  openChapter();
  d.tap("\"屋脊追逐\"");
  EXPECT_EQ(story().dravik_GetSelectedSection(), 1) << "closed";
  // Moves from content 1 to content 6 of the same stage.
  page().MoveOn({StoryAdvance::Content, 1, 6});
  d.step(2);
  EXPECT_TRUE(d.node("\"当铺里的贼窝\""));
  // The new progress has to be set before MoveOn, which then shows the stage just opened.
  reach(1, 2);
  page().MoveOn({StoryAdvance::Stage});
  d.frame();
  EXPECT_TRUE(d.node("\"翻上屋顶\""));
  d.tap("\"无声的清晨\"");
  EXPECT_TRUE(d.node("\"出门送信\""));
}

struct LevelUp : StoryPages {
  void open(int from, int to) {
    menu().addChild(features.levelUp(from, to), 6);
    d.frame();
  }
};

TEST_F(LevelUp, ClosesWhenTheServerHasToldTheNewState) {
  std::atomic<bool> told{false};
  answer("/kv_r_mainpage", "<KOVARIS code='0'/>");
  // Holds the answer back until the test sets told. Calling settle earlier would wait for an
  // answer that cannot come.
  other.on("/kv_r_newbie_pay", [&](auto&) {
    while (!told) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return Reply{200, "<KOVARIS code='0'><on_off>0</on_off></KOVARIS>"};
  });
  CLockForSection::get().Lock();
  open(9, 10);
  d.step(1);
  // Too early: the tap must not close the dialog, which still shows its level after settle. Only
  // the tap after the answer closes it and releases the lock.
  d.tapAt({100, 100});
  told = true;
  settle();
  EXPECT_EQ(d.text("label_levelto"), "10");
  EXPECT_TRUE(isLocked());
  d.tapAt({100, 100});
  EXPECT_FALSE(d.node("label_levelto"));
  EXPECT_FALSE(isLocked());
}

TEST_F(LevelUp, SeveralAreToldInTheirOrderAndTheirButtonsWaitForTheServer) {
  std::atomic<bool> told{false};
  answer("/kv_r_mainpage", "<KOVARIS code='0'/>");
  other.on("/kv_r_newbie_pay", [&](auto&) {
    while (!told) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return Reply{200, "<KOVARIS code='0'><on_off>0</on_off></KOVARIS>"};
  });
  // Queues two level-ups, 4 to 5 and 5 to 6; the second may appear only after the first is
  // finished.
  for (int from : {4, 5}) {
    auto* event = new CLevelUpMsg(E_ROUNDMSG_LEVELUP);
    event->SetData(from, from + 1);
    CRoundEventMgr::get().AddMsg(event);
  }
  const SUBMENUTYPE page = menu().GetCurrentSubMenuType();
  d.step(1);
  EXPECT_EQ(d.text("label_levelto"), "5");
  // Before the answer the button must do nothing; afterwards it opens the group page, with the
  // next level-up shown there.
  d.tap("btn_newninja");
  told = true;
  settle();
  EXPECT_EQ(menu().GetCurrentSubMenuType(), page);
  EXPECT_EQ(d.text("label_levelto"), "5");
  d.tap("btn_newninja");
  d.step(1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_GAMEGROUPVIEW);
  EXPECT_EQ(d.text("label_levelto"), "6");
}

TEST_F(LevelUp, OffersWhatTheLevelBrings) {
  // Returns one digit per button, new ninja first and level award second, so "10" means only the
  // first is offered. The closing tap keeps one dialog's buttons out of the next result.
  const auto offers = [&](int from, int to) {
    open(from, to);
    std::string shown;
    for (const char* button : {"btn_newninja", "btn_levelaward"}) shown += d.node(button) ? "1" : "0";
    settle();
    d.step(1);
    d.tapAt({100, 100});
    return shown;
  };
  EXPECT_EQ(offers(1, 2), "00");
  EXPECT_EQ(offers(4, 5), "10");
  // Level 20 brings an award; the ninja button depends on whether the level table allows more team
  // members than at 19.
  EXPECT_EQ(offers(19, 20), player().dravik_GetPlayerLevelInfo(20).m_teammemcount > player().dravik_GetPlayerLevelInfo(19).m_teammemcount ? "11" : "01");
}

}
