/*
 * Plays the guide for new players, from its first tip to the end of its lists, in a window with a
 * home and menu pages. The manager picks a list by the player's level and a step within it, while
 * the page under the mask has to react to the one place left open. Further tests restart the game
 * in the middle of a list, change the level meanwhile, lose fights or run out of fighting spirit.
 * The last ones try the mask by itself, with a listener that writes down the touches it lets
 * through.
 */
#include "MenuWindow.h"
#include "engine/base/WholeFile.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/ScrollView.h"
#include "scene/dlg/duel/FightPreView.h"
#include "scene/dlg/duel/PlunderPreView.h"
#include "scene/dlg/guide/MaskModalLayer.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/UIMessger.h"
#include <filesystem>
#include <regex>
#include <set>

using namespace engine;

namespace {

struct Guide : HomeWindow {
  static CUserGuideManager& guide() { return CUserGuideManager::get(); }
  static int step() {
    // 0 stands for no step to show, whether the guide has ended, was given up or waits.
    const GuideStep* now = guide().CheckUserGuide();
    return now ? now->condition.stepNo : 0;
  }
};

TEST_F(Guide, LeadsANewPlayerThroughTheFirstStepsOnce) {
  enterAsNewPlayer();
  EXPECT_TRUE(d.node("label_tips"));
  expectPicture("guide-tip");
  d.tapAt({100, 1000});                  // anywhere
  EXPECT_FALSE(d.node("label_tips"));
  EXPECT_EQ(step(), 2);
  d.step(0.5);
  expectPicture("guide-mask");

  d.tap("btn_maingroup");
  // The mask covers all but the wanted button, so these two taps must change neither the page nor
  // the step.
  d.tap("btn_tower");
  d.step(0.5);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_DEFAULTMENU);
  EXPECT_EQ(step(), 2);
  d.tap("btn_mainround");
  d.step(1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_GAMEROUND);
  EXPECT_EQ(step(), 3);
  guide().CancelUserGuide();             // the roads follow it to its end

  closeMenu();
  CUserGuideManager::renew();            // the game starts anew
  enter();
  EXPECT_FALSE(d.node("label_tips"));
  CNetUser::get().SetUserID("somebody else");
  // Progress belongs to one player. Another user id starts at the first step, though the device is
  // the same.
  guide().ReadConfig();
  EXPECT_EQ(step(), 1);
}

TEST_F(Guide, GivesUpWhenThePageHasGone) {
  enterAsNewPlayer();
  d.tap("btn_continue");
  profile().m_level = 30;
  guide().prepare();
  closeMenu();
  openMenu();
  d.tap("btn_continue");
  ASSERT_EQ(step(), 3);
  d.step(0.2);
  expectPicture("guide-tower");
  open(E_STOREITEMSVIEW);                // by a script, under the mask
  // The page the step belongs to is gone, but the guide notices this at the next tap and not
  // before.
  d.step(1);
  EXPECT_EQ(step(), 3);
  profile().m_level = 30;                // the shop has asked the server
  d.tapAt({300, 600});
  EXPECT_EQ(step(), 0);
  // Asking for the next step after the guide was given up must do nothing, and the menu must work
  // again.
  guide().dravik_NextStep();
  d.tap("btn_mainpage");
  d.step(1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_DEFAULTMENU);
}

TEST_F(Guide, ThatAnotherLevelBeganCanBeGivenUp) {
  enterAsNewPlayer();
  d.tap("btn_continue");
  ASSERT_EQ(step(), 2);
  profile().m_level = 5;
  // The list of level 1 is broken off, and the check that follows finds the one for level 5.
  guide().CancelUserGuide();
  EXPECT_EQ(step(), 1);
  EXPECT_TRUE(guide().CheckUserGuide()->is(5, 1)) << "the next level has a guide of its own";
}

TEST_F(Guide, OfANewLevelBeginsThoughAnOlderOneWaitsForItsPage) {
  enterAsNewPlayer();
  d.tap("btn_continue");
  profile().m_level = 5;
  guide().CancelUserGuide();
  // The check makes the list of the new level the running one. It has to come before skipTo, which
  // moves within the running list.
  guide().CheckUserGuide();
  guide().skipTo(15);
  ASSERT_TRUE(guide().CheckUserGuide()->is(5, 15));
  // The older list is stuck at step 15. Reaching level 10 must start the newer one and not wait
  // for it.
  profile().m_level = 10;
  EXPECT_TRUE(guide().CheckUserGuide()->is(10, 1));
}

// The dialog that offers tea stands under the mask of the fight's button.
TEST_F(Guide, WithoutFightingSpiritComesBackLater) {
  enterAsNewPlayer();
  d.tap("btn_continue");
  // The steps at which the mask stands over the fight button of these two previews.
  const struct { int level, step; void (*open)(); } cases[] = {
    {5, 14, [] { CFightPreView::open({}); }}, {10, 12, [] { CPlunderPreView::open({}, 16); }}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.level);
    profile().m_level = each.level;
    guide().CancelUserGuide();
    guide().CheckUserGuide();
    guide().skipTo(each.step);
    // Without fighting spirit the tap on the fight button brings up an offer instead of a fight.
    profile().m_fightcount = 0;
    each.open();
    d.step(0.2);
    ASSERT_TRUE(guide().CheckUserGuide()->action.closeMask);
    d.tap("ctrl_fight");
    d.step(0.5);
    profile().m_level = each.level + 1;  // by what a lost fight brings
    ASSERT_TRUE(guide().CheckUserGuide());
    // The same list starts over at its first step, although the player has already reached the
    // next level.
    EXPECT_TRUE(guide().CheckUserGuide()->is(each.level, 1));
    EXPECT_FALSE(guide().CheckUserGuide()->action.closeMask);
    menu().ClearDialogLayer();
  }
}

TEST_F(Guide, GoesOnWithALaterStep) {
  enterAsNewPlayer();
  guide().skipTo(18);
  EXPECT_EQ(step(), 18);
  guide().skipTo(2);
  EXPECT_EQ(step(), 0) << "earlier ones don't come back";
}

// ---- broken off

struct OnAnyDay : Guide {
  // This server keeps its players in the test's own folder, so a test can stop it, change them and
  // start another one.
  std::unique_ptr<SampleWorldServer> world;

  OnAnyDay() { serve(); }
  void serve() {
    world = std::make_unique<SampleWorldServer>(SampleWorldServer::Options{folder.path + "server", "", 0});
    // A new server may have another address, so the client is told after each start.
    CNetUser::get().SetDomain(world->url().c_str());
  }
  void startAgain(int level = 0) {       // 0: as it is
    closeMenu();
    CUserGuideManager::renew();
    if (level > 0) {
      // The old server must be gone before its file is changed, so that the two don't work on it
      // at the same time.
      world.reset();
      std::string players;
      readFile(folder.path + "server/players.json", players);
      // The pattern stops before the closing quote, which therefore stays behind the new number.
      // It replaces the level of every player in the file.
      players = std::regex_replace(players, std::regex("\"level\" : \"[0-9]*"), "\"level\" : \"" + std::to_string(level));
      folder.write("server/players.json", players);
      serve();
    }
    enter();
    d.wait(0.7);
  }

  // Does what the guide says, and closes what comes in between. True when it was a mask that led on.
  bool goOn() {
    // A mask is answered by a tap where its hand points. The comma operators tap, wait and then
    // return true.
    if (const auto* mask = find<CMaskModalLayer>()) return d.tapAt(handOf(*mask)), d.wait(0.7), true;
    // What may stand in the way without a mask: a round to be chosen, the end of a won or lost
    // fight, or a scene that can be skipped.
    const Spot ends[] = {"btn_round_select2", {"btn_back", "NewFightResult_WinView"}, {"btn_back", "NewFightResult_FailView"}, "ctrl_pass"};
    const auto end = std::find_if(std::begin(ends), std::end(ends), [&](const Spot& each) { return d.node(each); });
    // The guide is moving, so the count of fruitless taps starts anew.
    if (d.node("label_tips") || end != std::end(ends)) m_idle = 0;
    if (end != std::end(ends)) d.tap(*end);
    else if (++m_idle < 20) d.tapAt({343, 1210});
    else open(E_DEFAULTMENU);
    d.wait(0.7);
    return false;
  }

private:
  static Point handOf(const Node& mask) {
    for (const auto& child : mask.children())
      if (child->z() == 11) return child->position();
    return {};
  }
  int m_idle = 0;
};

// The level whose list is played, the place in the team it fills and the kind of card that belongs
// there.
struct BrokenOff : OnAnyDay, testing::WithParamInterface<std::tuple<int, int, int>> {};

// The game ends after each mask of a list; the first time the player then comes back on the next level.
TEST_P(BrokenOff, LeadsOnToItsEnd) {
  const auto [level, place, card] = GetParam();
  enterAsNewPlayer();
  startAgain(level);
  std::set<int> seen;
  // Runs until the check finds no step any more. The bound on taps turns a step that can't be
  // passed into a failure instead of an endless loop.
  for (int taps = 0; const GuideStep* now = guide().CheckUserGuide(); ++taps) {
    const int at = now->condition.stepNo;
    // The player is one level higher after the first restart, yet the list that was begun has to
    // go on.
    ASSERT_EQ(now->level(), level);
    ASSERT_LT(taps, 300) << "never gets past " << at;
    // A step enters the set when its mask was tapped for the first time, so the game restarts once
    // for each. The first restart raises the level, the later ones pass 0 and leave it.
    if (goOn() && seen.insert(at).second) startAgain(seen.size() == 1 ? level + 1 : 0);
  }
  EXPECT_TRUE(player().dravik_GetActiveTeam()->dravik_GetTeamCardByIndex(place)->dravik_GetCard(card)) << "what the list is for";
}
INSTANTIATE_TEST_SUITE_P(Guide, BrokenOff, testing::Values(std::tuple(1, 1, CTeamCard::Ninja), std::tuple(5, 0, CTeamCard::Weapon),
                                                           std::tuple(10, 0, CTeamCard::Mark)));

TEST_F(OnAnyDay, GoesOnOnlyWithWhatWasBegunHere) {
  enterAsNewPlayer();
  const std::string file = folder.path + "GuideProgress.xml";
  const auto listAt = [&](int level) {
    startAgain(level);
    const GuideStep* now = guide().CheckUserGuide();
    return now ? now->level() : 0;
  };
  // The list of level 1 was begun, so it goes on at level 2.
  EXPECT_EQ(listAt(2), 1);
  std::string progress;
  // Keeps the progress as it is while the first list is under way, for the older form of the file
  // below.
  readFile(file, progress);
  EXPECT_EQ(listAt(5), 5);
  EXPECT_EQ(listAt(6), 5) << "the older one has given way";
  guide().CancelUserGuide();
  // The list was cancelled, and level 7 brings none of its own.
  EXPECT_EQ(listAt(7), 0);

  // Without the mark that a list was begun here, the file must not bring back the first list.
  // Level 10 still starts its own.
  folder.write("GuideProgress.xml", std::regex_replace(progress, std::regex(" begun=\"[01]\""), ""));
  EXPECT_EQ(listAt(7), 0) << "of older games";
  EXPECT_EQ(listAt(10), 10);
  std::filesystem::remove(file);
  // Neither a file nor a list for level 12 itself, so nothing is shown to a player who has come
  // this far elsewhere.
  EXPECT_EQ(listAt(12), 0) << "another device";
}

// ---- after a defeat

struct Stopped : Answered<Guide> {
  Stopped() { enterAsNewPlayer(), d.tap("btn_continue"); }
  // Where the player stands who opens the page at that step of a list.
  int stepIn(SUBMENUTYPE page, int level, int step) {
    // The level is set first, then the manager reads its state anew and picks the list. skipTo
    // comes after that, and the page is opened last, so that it meets the wanted step.
    profile().m_level = level;
    guide().ReadConfig();
    guide().CheckUserGuide();
    guide().skipTo(step);
    open(page, CUIMessger::with({{"offsety", 900}}).get());  // scrolled, as the player may have left it
    const GuideStep* now = guide().CheckUserGuide();
    // A list of another level counts as 0, so a test can't mistake its step for the expected one.
    return now && now->level() == level ? now->condition.stepNo : 0;
  }
};

TEST_F(Stopped, IsNotPraisedForAFightThatWasLost) {
  EXPECT_EQ(stepIn(E_SUBCHAPTERVIEW, 1, 23), 23);
  EXPECT_FALSE(d.node("label_tips")) << "it can still be won";
  // No fight was won, so the step with the praise is passed over and the next one shows.
  EXPECT_EQ(stepIn(E_TOWERFLOORVIEW, 30, 8), 9);
}

TEST_F(Stopped, IsLedToTheMarkOnlyWhileItCanBeFinished) {
  // With all six fragments, or a merge still running, the guide stays at step 13. If the merge is
  // done or fragment 16 is missing, there is nothing to finish and it goes on at 16.
  const struct { const char *missing, *merge; int step; } cases[] = {
    {"", "", 13}, {"", "<mark><id>1</id><resttime>60</resttime></mark>", 13}, {"", "<mark><id>1</id><resttime>0</resttime></mark>", 16}, {"16", "", 16}};
  for (const auto& each : cases) {
    SCOPED_TRACE(std::string(each.missing) + each.merge);
    std::string fragments;
    for (const std::string id : {"11", "12", "13", "14", "15", "16"})
      if (id != each.missing) fragments += "<chip><id>" + id + "</id><count>1</count></chip>";
    answer("/kv_r_markchip", "<KOVARIS code='0'><cash>10</cash><chiplist>" + fragments + "</chiplist><markmerge>" + each.merge + "</markmerge></KOVARIS>");
    EXPECT_EQ(stepIn(E_MARKLSTVIEW, 10, 13), each.step);
    const Node* button = d.node({"btn_finish", "", "听雨印"});
    // The page was opened scrolled by 900, so at step 13 it has to bring the button back into
    // view. In the other cases the button must be absent or cut off.
    EXPECT_EQ(button && !ScrollView::cutsOff(button), each.step == 13) << "what the hand points at is in sight";
    guide().putOff();                    // the next one begins anew
    open(E_BACKPACKVIEW);
  }
}

// ---- the mask alone

struct Listener : Layer {
  std::string heard;
  // Returning true claims the touch, otherwise the later events of the finger wouldn't come here.
  bool ccTouchBegan(Touch*) override { return heard += "began ", true; }
  void ccTouchMoved(Touch*) override { heard += "moved "; }
  void ccTouchEnded(Touch*) override { heard += "ended "; }
  void ccTouchCancelled(Touch*) override { heard += "cancelled "; }
};

struct Mask : MenuWindow {
  Ref<CMaskModalLayer> mask = make<CMaskModalLayer>();
  Ref<Listener> listener = make<Listener>();

  Mask() {
    // The pictures of the mask come from this sheet, which is loaded before the mask is built. The
    // open place is likewise added before InitMask.
    Frames::addSheet("ccbResources/userguide.plist");
    mask->addDelegate(listener.get());
    mask->AddMaskRect({200, 300}, {0.5f, 0.5f}, {100, 40});
    mask->InitMask();
    menu().addChild(mask.get(), 4);
  }
  std::string slide(Point from, Point to) {
    listener->heard.clear();
    const int finger = d.press(from);
    d.move(finger, to);
    d.release(finger);
    return listener->heard;
  }
};

TEST_F(Mask, LetsOnlyTouchesThroughThatStayInside) {
  EXPECT_EQ(slide({200, 300}, {202, 300}), "began moved ended ");
  // The opening reaches from 150 to 250 and from 280 to 320, but 259 and 323 still pass, so there
  // is some margin around it.
  EXPECT_EQ(slide({259, 323}, {259, 322}), "began moved ended ");
  // 330 is beyond the margin: the listener hears that the touch was cancelled, and no end that
  // would press the button.
  EXPECT_EQ(slide({200, 300}, {200, 330}), "began cancelled ");
  // A finger that comes in from outside isn't announced with a beginning, and its touch is
  // cancelled instead of ended.
  EXPECT_EQ(slide({200, 330}, {200, 300}), "moved cancelled ");
}

}
