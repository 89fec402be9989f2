/*
 * Drives the team page, its rows, the card picker and the guide through a real menu window, with
 * prepared server replies. A test sets the reply first, then opens or taps something, and lets
 * time pass so that the request goes out and its answer takes effect. Results are read from the
 * player's teams, the profile, the nodes on screen and the recorded requests. Places in a team
 * count from 0 in the code but from 1 in the seq of requests and replies.
 */
#include "MenuWindow.h"
#include "engine/base/Text.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerMark.h"
#include "scene/sublayer/bag/GameObjListView.h"
#include "scene/sublayer/team/MyGroupView.h"
#include "ui/UIMessger.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct TeamPages : Answered<> {
  // False when another submenu is current, so tests that leave the page check this before they use
  // it.
  CMyGroupView* page() { return as<CMyGroupView>(menu().GetCurrentSubMenu()); }
  void pass() {                          // the door closes, and opens
    d.step(1);
    settle();
  }
  // The second of waiting puts the page in place before it is dereferenced; without it page()
  // could still find the submenu before it.
  CMyGroupView& openTeam() {
    open(E_GAMEGROUPVIEW);
    d.step(1);
    return *page();
  }
  CGameObjListView* openPicker(CUIMessger::Values values) {
    features.cardPicker(CUIMessger::with(values).get());
    d.step(0.1);
    return as<CGameObjListView>(menu().GetCurrentSubMenu());
  }
  void answerWith(const std::string& reply) { answer("/kv_w_ninjalist", reply); }
  // Keeps the order and the duplicates of the requests, so the size tells whether a double tap was
  // sent twice.
  std::vector<std::string> changes() const {  // that the server was asked for
    std::vector<std::string> bodies;
    for (const Request& request : other.requests())
      if (request.path == "/kv_w_ninjalist") bodies.push_back(request.body);
    return bodies;
  }
  static CTeamCard& place(int team, int index) { return *player().dravik_GetTeamByIndex(team)->dravik_GetTeamCardByIndex(index); }
  static std::string weaponIn(int place, int guid) {
    return format("<ninjalist><ninja><seq>%d</seq><weaponid>%d</weaponid></ninja></ninjalist>", place, guid);
  }
};

TEST_F(TeamPages, AChosenWeaponIsAskedForOnceAndThePageIsWhereItWas) {
  const IGameCardBase* weapon = player().dravik_GetNotUsedObjByIndex<CPlayerWeapon>(0);
  const int guid = weapon->dravik_GetGUID();
  // A scroll offset that a freshly built page would not have, so that the last check can tell
  // whether it was restored.
  openTeam().GetTableView().setScrolled({0, 500});
  d.tap({"sprite_weaponicon", "", "烽子"});
  d.step(0.1);
  EXPECT_EQ(profile().m_selectTeamId, 0);
  answerWith("<KOVARIS code='0'><teamid>0</teamid>" + weaponIn(3, guid) + "</KOVARIS>");
  // The point is kept because the second tap must hit the same spot without looking for a button
  // that is on its way out.
  Point button;
  d.reach({"sprite_btn_upgrade", "", weapon->dravik_GetName()}, button);
  d.tapAt(button);
  d.tapAt(button);                       // the door is closing already
  pass();
  ASSERT_EQ(changes().size(), 1u);
  EXPECT_THAT(changes()[0], HasSubstr("Cmd=2301&Seq=3&OldID=0&NewID=" + std::to_string(guid) + "&TeamId=0"));
  // Seq 3 of the reply is index 2 here.
  EXPECT_EQ(place(0, 2).dravik_GetCard(CTeamCard::Weapon)->dravik_GetGUID(), guid);
  EXPECT_EQ(page()->GetTableView().scrolled().y, 500);
}

TEST_F(TeamPages, AnswersCountForTheTeamThatTheyNameWhereverThePlayerIs) {
  const int guid = player().dravik_GetNotUsedObjByIndex<CPlayerWeapon>(0)->dravik_GetGUID();
  const auto weapon = [](int team) {
    const IGameCardBase* card = place(team, 0).dravik_GetCard(CTeamCard::Weapon);
    return card ? card->dravik_GetGUID() : 0;
  };
  // The reply is set before the request is sent, and the picker replaces the team page before
  // settle() delivers the answer. So each answer arrives when no team page is there to handle it.
  const auto change = [&](const std::string& reply) {
    answerWith(reply);
    openTeam();
    TeamRequests::change({2301, 0, 1, guid, 0}, false);
    openPicker({});                      // the team page has gone
    settle();
  };
  const int attack = profile().m_attactlow, first = weapon(0);
  const std::string worth = "<usernum><AttackLow>7</AttackLow></usernum>";
  change("<KOVARIS code='30003'>" + weaponIn(1, guid) + "</KOVARIS>");
  EXPECT_EQ(d.text("label_tiptext"), "该卡牌已在队伍中。");
  // Neither an answer for team 7 nor a reply that is no XML may touch team 0, which keeps its
  // first weapon.
  change("<KOVARIS code='0'><teamid>7</teamid>" + worth + weaponIn(1, guid) + "</KOVARIS>");
  change("not found");
  EXPECT_EQ(weapon(0), first);
  // Team 1 gets the weapon, but the attack of 7 in the same reply is not taken over. The answer
  // for team 0 below does set it, and its weapon id 0 empties the hand.
  change("<KOVARIS code='0'><teamid>1</teamid>" + worth + weaponIn(1, guid) + "</KOVARIS>");
  EXPECT_EQ(weapon(1), guid);
  EXPECT_EQ(profile().m_attactlow, attack);
  change("<KOVARIS code='0'><teamid>0</teamid>" + worth + weaponIn(1, 0) + "</KOVARIS>");
  EXPECT_EQ(weapon(0), 0);
  EXPECT_EQ(profile().m_attactlow, 7);
}

TEST_F(TeamPages, TheTickFollowsTheTeamThatFights) {
  openTeam();
  d.tap("ctrl_secondTeam");
  answerWith("<KOVARIS code='0'><activeid>1</activeid></KOVARIS>");
  d.tap("btn_active");
  // The shown team changes while the request is under way, so the tick must come from the activeid
  // in the answer and not from the open tab.
  d.tap("ctrl_firstTeam");               // before the answer
  settle();
  EXPECT_TRUE(d.node("sprite_gou2"));
  EXPECT_FALSE(d.node("sprite_gou1"));
  answerWith("<KOVARIS code='0'><activeid>5</activeid></KOVARIS>");
  d.tap("btn_active");
  settle();
  EXPECT_EQ(profile().m_activeTeamId, 1);
}

TEST_F(TeamPages, AnEmptyTeamDoesNotGoOutToFight) {
  openTeam();
  d.tap("ctrl_secondTeam");
  // Leaves the second team with four places and no ninja in them. It is done with the page already
  // open, so the button has to look at the team as it is when tapped.
  player().dravik_GetTeamByIndex(1)->dravik_InitSize(4);
  d.tap("btn_active");
  settle();
  d.expect("label_tiptext", "请先选择一名忍者。");
  EXPECT_TRUE(changes().empty());
}

// A row keeps nothing of what it showed before.
TEST_F(TeamPages, ARowShowsFourKindsOfThings) {
  openTeam();
  const auto row = make<CMyGroupCardView>();
  row->SetParentSize({634, 316});
  row->SetGroupView(page());
  row->init();
  // Gives one digit for each part in the order of the list. "11000" means that the ninja info and
  // the weapon icon show and the other three are hidden.
  const auto shown = [&](int index) {
    row->SetIndex(index);
    row->InitUI();
    std::string all;
    for (const char* part : {"node_ninjainfo", "sprite_weaponicon", "sprite_noninja", "layer_suit", "layer_tip"}) {
      bool visible = true;
      // A part counts as visible only if it and all its parents below the row are visible, since a
      // hidden parent hides it too. The row's own flag is left out.
      for (const Node* node = row->getNode(part); node != row.get(); node = node->parent()) visible = visible && node->isVisible();
      all += visible ? '1' : '0';
    }
    return all;
  };
  // Guid 0 takes the ninja out of the second place, so that index 1 shows an empty one.
  player().dravik_GetTeamByIndex(0)->dravik_GetTeamCardByIndex(1)->dravik_SetGameCard(0, CTeamCard::Ninja);
  EXPECT_EQ(shown(0), "11000");
  EXPECT_EQ(shown(1), "00100");
  EXPECT_EQ(shown(5), "00010");
  EXPECT_EQ(shown(6), "00001");
  // The same row goes back to index 0 after the other kinds, which fails if a part of them is left
  // on.
  EXPECT_EQ(shown(0), "11000");
}

// ---- the card picker

TEST_F(TeamPages, ThePickerListsWhatTheTeamDoesNotWear) {
  const auto rows = [&](int kind, int all, int team) {
    // Drops the picker of the previous count, so that each count comes from a new one.
    menu().SetCurrentSubMenuType(E_SUBMENUNULL);
    CGameObjListView* picker = openPicker({{"viewtype", kind}, {"viewall", all}, {"teamid", team}, {"maxselected", 1}});
    int cards = 0;
    while (picker->cardAt(cards)) ++cards;
    return cards;
  };
  const int marks = player().dravik_GetObjCount<CPlayerMark>();
  EXPECT_EQ(rows(e_obj_marks, 1, 0), marks);
  // Without viewall the marks worn by the given team are left out: three for team 0, one for team
  // 1.
  EXPECT_EQ(rows(e_obj_marks, 0, 0), marks - 3);
  EXPECT_EQ(rows(e_obj_marks, 0, 1), marks - 1);
  EXPECT_EQ(rows(99, 1, 0), 0);
  EXPECT_FALSE(d.node("label_tiptext"));
}

TEST_F(TeamPages, BackTellsThePageThatAskedOfItsOwnMessage) {
  // With maxselected 0 the taps on a card neither select it nor close the picker.
  openPicker({{"viewtype", e_obj_weapon}, {"maxselected", 0}, {"from", E_GAMEGROUPVIEW}, {"teamid", 1}, {"offsety", 300}});
  d.tap("sprite_btn_upgrade");           // none can be taken
  d.tap("sprite_btn_upgrade");
  ASSERT_TRUE(as<CGameObjListView>(menu().GetCurrentSubMenu()));
  d.tap("btn_back");
  pass();
  ASSERT_TRUE(page());
  // Going back hands over teamid as the tab and offsety as the scroll position, while "select"
  // stays -1 because no card was chosen.
  EXPECT_EQ(page()->getCurTabType(), 1);
  EXPECT_EQ(page()->GetTableView().scrolled().y, 300);
  EXPECT_EQ(page()->initData("select"), -1);

  // Here the sender is the picker itself, so back falls through to the team page.
  openPicker({{"from", E_GAMEOBJLISTVIEW}});
  d.tap("btn_back");
  pass();
  EXPECT_TRUE(page()) << "where nobody else can be told";
}

// ---- the guide

TEST_F(TeamPages, TheGuideGivesAWeaponOnlyToAnEmptyHand) {
  CUserGuideManager& guide = CUserGuideManager::get();
  for (const bool armed : {false, true}) {
    const int weapon = player().dravik_GetObjByIndex<CPlayerWeapon>(0)->dravik_GetGUID();
    place(0, 0).dravik_SetGameCard(armed ? weapon : 0, CTeamCard::Weapon);
    profile().m_level = 5;
    guide.prepare();
    // Skips ahead to step 5, 17. The loop also ends when the guide has no step left, hence the
    // null check below.
    while (GuideStep* step = guide.CheckUserGuide()) {
      if (step->is(5, 17)) break;
      guide.MoveCurrentStep();
    }
    // The page is built again after the guide has reached the step, since it may already be the
    // current submenu from the round before.
    menu().SetCurrentSubMenuType(E_SUBMENUNULL);
    openTeam();
    const GuideStep* step = guide.CheckUserGuide();
    EXPECT_EQ(step && step->is(5, 17) && step->action.closeMask, !armed);
    // The guide is shared by the whole program, so the step must not linger into the next round.
    guide.CancelUserGuide();
  }
}

}
