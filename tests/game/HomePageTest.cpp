/*
 * Drives the main menu's home page by drags, taps and stepped time, then reads back rotations,
 * label texts, team cards and logged requests. HomeWindow supplies the sample server and the menu.
 * HomePage adds the reading helpers, TeamStrip narrows them to the row of cards, and
 * ScriptedHomePage runs script code on the same page. Tests for a new player enter again and
 * cancel the guide before they check the page. A changed profile is checked after time has been
 * stepped or the menu opened again.
 */
#include "MenuWindow.h"
#include "ScriptWindow.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/Sprite.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/SystemADMgr.h"
#include "scene/sublayer/home/ActiveCardView.h"
#include "scene/sublayer/home/DefaultMainMenu.h"
#include "ui/UIMessger.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

struct HomePage : HomeWindow {
  float turn(const char* layer) { return d.node(layer)->rotation(); }
  // Takes the centre in the node's own coordinates and converts it to world coordinates, so a
  // building that has turned with the town is hit where it stands now.
  Point middle(const char* member) {
    const Node& node = *d.node(member);
    return node.toWorld(node.contentSize().centre());
  }
  std::vector<std::string> asked() {     // the paths of the requests that were answered
    std::vector<std::string> paths;
    for (const std::string& line : d.logged())
      if (const size_t at = line.find("url:http"); line.rfind("POST completed", 0) == 0) paths.push_back(line.substr(line.find('/', at + 11)));
    return paths;
  }
};

struct ScriptedHomePage : ScriptWindow<HomeWindow> {};

// ---- the town

TEST_F(HomePage, TheTownTurnsUnderTheFingerUpToItsBorders) {
  d.drag({300, 700}, {400, 700});
  const float turned = turn("layer_building");
  // With 90 of the 100 units counting, 9 degrees means a tenth of a degree per unit.
  EXPECT_NEAR(turned, 9, 0.1);           // the first 10 units only begin the drag
  EXPECT_NEAR(turn("layer_near"), turned, 0.01);
  // Farther layers turn less: at 9 degrees this one stands at 3.6 and the background at 0.45.
  EXPECT_NEAR(turn("layer_mid"), turned * 0.4, 0.01);
  EXPECT_NEAR(turn("layer_bg"), turned * 0.05, 0.01);
  d.step(0.5);                           // the surface glides on, the town does not
  EXPECT_FLOAT_EQ(turn("layer_building"), turned);
  d.drag({300, 1000}, {400, 1000});      // on the team
  EXPECT_FLOAT_EQ(turn("layer_building"), turned);

  // Each drag of 500 units would add about 49 degrees, so three go far past the border and what is
  // read is the limit itself.
  for (int i = 0; i < 3; ++i) d.drag({100, 700}, {600, 700}, 0.5);
  const float right = turn("layer_building");
  EXPECT_GE(right, 37);
  EXPECT_LT(right, 40);
  for (int i = 0; i < 3; ++i) d.drag({600, 700}, {100, 700}, 0.5);
  EXPECT_LE(turn("layer_building"), -37);
  expectPicture("town-turned");
}

TEST_F(HomePage, ABuildingOpensWhenItIsTapped) {
  const Point tree = d.node("btn_tree")->toWorld({130, 235});  // in its crown
  const int finger = d.press(tree);
  d.step(0.1);
  EXPECT_FLOAT_EQ(d.node("btn_tree")->scale(), 1.1f);
  // Moving 31 units before letting go gives up the tap: the building shrinks back to its size and
  // no page opens.
  d.move(finger, tree + Point{31, 0});
  d.release(finger);
  d.step(0.1);
  EXPECT_FLOAT_EQ(d.node("btn_tree")->scale(), 1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_DEFAULTMENU);

  d.drag({600, 700}, {500, 700});        // where it stands now, not where it stood
  d.tapAt(middle("btn_tree"));
  d.step(0.5);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_MONEYTREEVIEW);
}

TEST_F(HomePage, WhatIsClosedTellsWhy) {
  enterAsNewPlayer();
  CUserGuideManager::get().CancelUserGuide();
  d.tap("btn_continue");
  d.tapAt(middle("btn_tree"));
  EXPECT_EQ(d.text("label_tiptext"), "6级后可摇动摇钱树。");
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_DEFAULTMENU);
  expectPicture("home-closed");
  EXPECT_TRUE(d.node("node_leveltip1"));
  EXPECT_EQ(d.text("label_leveltip1"), "10级开放");
}

// ---- the team

void collect(Node* node, std::vector<CActiveCardView*>& cards) {
  // Parents come before children and children in their order, so an index into the result serves
  // as the place in the strip.
  if (auto* card = as<CActiveCardView>(node)) cards.push_back(card);
  for (const auto& child : node->children()) collect(child.get(), cards);
}

struct TeamStrip : HomePage {
  std::vector<CActiveCardView*> cards() {
    std::vector<CActiveCardView*> all;
    collect(d.node("node_viewgroup"), all);
    return all;
  }
  std::vector<std::string> levels() {    // "+" to fill, "x" locked
    std::vector<std::string> all;
    for (CActiveCardView* card : cards()) {
      const Frame* back = card->members.at<Sprite>("sprite_backview").frame();
      // A visible level decides first; the frame behind it matters only for places without a
      // ninja. An unknown frame becomes "?", which makes a comparison fail visibly.
      const bool ninja = card->members.at("node_levelinfo").isVisible();
      all.push_back(ninja ? card->members.at<BitmapLabel>("label_levelvalue").text()
                    : back == Frames::get("small_icon_frame_clickadd") ? "+" : back == Frames::get("small_icon_frame_nosprite") ? "x" : "?");
    }
    return all;
  }
  // The point is in the card's own coordinates. The cards are collected anew for each tap, and
  // place has to be below their number.
  void tapCard(int place) { d.tapAt(cards()[place]->toWorld({52, 56})); }
};

TEST_F(TeamStrip, ShowsTheTeamInUse) {
  const std::vector<std::string> attackers = levels();
  ASSERT_EQ(attackers.size(), 5u);
  EXPECT_EQ(attackers[0], "18");
  d.tap("btn_next");
  d.step(0.3);
  // The strip has moved on by one, so the first place shows what the second held before.
  const std::vector<std::string> moved = levels();
  EXPECT_EQ(moved[0], attackers[1]);

  profile().m_activeTeamId = 1;
  // Opened again so that the page is built with the other team, whose first ninja then gives the
  // expected level.
  openMenu();
  const int level = player().dravik_GetTeamByIndex(1)->dravik_GetTeamCardByIndex(0)->dravik_GetCard(CTeamCard::Ninja)->dravik_GetLevel();
  EXPECT_EQ(levels()[0], std::to_string(level));
  EXPECT_NE(levels(), attackers);
}

TEST_F(TeamStrip, AnEmptyPlaceAsksForANinjaAndALockedOneTellsWhenItOpens) {
  // Keeps the message alive after the callback has returned, as it is read only later.
  Ref<CUIMessger> asked;
  features.cardPicker.set([&](CUIMessger* what) {
    asked = what;
    return plainPage();
  });
  enterAsNewPlayer();
  d.tap("btn_continue");
  CUserGuideManager::get().CancelUserGuide();
  EXPECT_THAT(levels(), ElementsAre("1", "+", "+", "x"));
  tapCard(3);
  EXPECT_EQ(d.text("label_tiptext"), "玩家5级开放该位置");
  tapCard(1);
  ASSERT_TRUE(asked);
  // Places count from 0, so the second card sends 1; oldid is 0 because nobody stands there yet.
  EXPECT_EQ(asked->dravik_GetData("Seq"), 1);
  EXPECT_EQ(asked->dravik_GetData("cmd"), 2300);
  EXPECT_EQ(asked->dravik_GetData("eqiuptype"), 8);
  EXPECT_EQ(asked->dravik_GetData("oldid"), 0);
}

// As the page to choose a ninja comes back: the server changes the team, then the page asks how the player stands.
TEST_F(TeamStrip, TheChosenNinjaJoinsTheTeam) {
  enterAsNewPlayer();
  d.tap("btn_continue");
  CUserGuideManager::get().CancelUserGuide();
  const auto message = make<CUIMessger>();
  message->AddData("from", E_GAMEOBJLISTVIEW);
  message->AddData("cmd", 2300);
  message->AddData("Seq", 1);
  message->AddData("select", player().dravik_GetNotUsedObjByIndex<CPlayerNinja>(0)->dravik_GetGUID());
  // Makes the picker the page that is being left, so that the change to the home page looks like a
  // return from it.
  menu().SetCurrentSubMenuType(E_GAMEOBJLISTVIEW);
  menu().ChangeToSub(E_DEFAULTMENU, message.get());
  d.step(0.6);
  settle();
  // Seq 1 names the second place, so the first "+" turns into the level of the new ninja.
  EXPECT_THAT(levels(), ElementsAre("1", "1", "+", "x"));
}

// ---- marks and buttons

TEST_F(HomePage, TheWarMarkFollowsTheBulletins) {
  // Steps a second before looking, to give the page time to update the mark.
  const auto shown = [&] {
    d.step(1);
    return d.node("sprite_notify_war") != nullptr;
  };
  EXPECT_FALSE(shown()) << "the war has not opened for this level";
  profile().m_level = 20;
  EXPECT_TRUE(shown());
  // The level stays at 20 here, so the mark goes out for want of bulletins alone. The script's
  // tips then light it again, and level 19 hides it in spite of them.
  CSystemADMgr::renew();
  EXPECT_FALSE(shown());
  RefreshActivityTips(true);             // scripts know of something
  EXPECT_TRUE(shown());
  profile().m_level = 19;
  EXPECT_FALSE(shown());
}

TEST_F(ScriptedHomePage, IsAtHand) {
  run(R"(
    local home = GetMainMenu():GetCurrentSubMenu()
    home:onStepNext()
    home:onStepNextForLua(nil, nil)
    assert(home.__CKVNetDelegate__ and home.__GuideStepDelegate__)
    RefreshActivityTips(true)
  )");
}

TEST_F(HomePage, AsksForTheWarOnlyUntilItHasAnAnswer) {
  const auto count = [&](const char* path) {
    const auto paths = asked();
    return std::count(paths.begin(), paths.end(), path);
  };
  EXPECT_EQ(count("/kv_r_wheel"), 1);
  EXPECT_EQ(count("/kv_r_warnew"), 1);
  // Leaving and coming back asks for the wheel a second time, while the war's answer from the
  // first visit is kept.
  menu().ChangeToSub(E_GAMEROUND);
  d.step(1);
  menu().ChangeToSub(E_DEFAULTMENU);
  d.step(1);
  settle();
  EXPECT_EQ(count("/kv_r_wheel"), 2);
  EXPECT_EQ(count("/kv_r_warnew"), 1);
}

}
