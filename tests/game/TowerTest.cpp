/*
 * Plays the tower pages: the map of towers, the floors of one tower, a lost fight and the reward
 * dialog. Progress is either sent as a reply to the page or read straight into the player with
 * reach(), which must happen before a floor page opens. Taps then go to the nodes, and the tests
 * look at greyed icons, dialogs, sounds, requests and the player's silver.
 */
#include "MenuWindow.h"
#include "scene/dlg/tower/TowerRankDlg.h"
#include "scene/sublayer/tower/TowerFloorView.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::HasSubstr;

namespace {

struct Towers : Answered<> {
  // Reading and writing have separate paths, and both get the same body, so one call covers
  // whichever the page asks.
  void answerWith(const std::string& body) {
    for (const char* path : {"/kv_r_dup", "/kv_w_dup"}) answer(path, body);
  }
  static void reach(const std::string& towers) {  // as replies tell it: "<dup><chapid>1</chapid><process>8</process></dup>..."
    player().dravik_ReadChapterProcessFromXML(XmlReply("<r><duplist maxchap='9'>" + towers + "</duplist></r>").root());
  }
  static std::string tower(int id, int progress) {
    return "<dup><chapid>" + std::to_string(id) + "</chapid><process>" + std::to_string(progress) + "</process></dup>";
  }
  // The page needs its tower before it goes into the menu. The wait lets the change of pages run
  // before the replies are delivered.
  void openFloors(int id) {
    auto* page = new CTowerFloorView;
    page->SetTowerID(id);
    menu().ChangeToSub(page, E_TOWERFLOORVIEW);
    d.step(0.6);
    settle();
  }
  // The picture is the first child of the icon node, and its shader tells whether it is grey. The
  // name is built with one leading 0, so this fits single-digit floors.
  bool isGrey(int floor) {
    return d.node("node_icon0" + std::to_string(floor))->children().front()->shader() == Shaders::get("greysprite");
  }
};

TEST_F(Towers, APageThatIsRefusedOpensAndHasAWayBack) {
  answerWith("<KOVARIS code='140009'/>");
  open(E_TOWERVIEW);
  EXPECT_EQ(d.text("label_tiptext"), "钟楼配置有误。");
  d.step(1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_TOWERVIEW);
  // With the reply refused there is no tower to open, so a tap on the map must bring up no dialog.
  d.tapAt({200, 700});
  EXPECT_FALSE(d.node("ctrl_enter"));
  // Counted before and after the tap, because opening the page may have played the same sound.
  const auto clicks = [&] { return std::count(d.sounds().begin(), d.sounds().end(), "sound/button6.mp3"); };
  const auto before = clicks();
  d.tap("btn_back");
  EXPECT_EQ(clicks(), before + 1) << "its own, and no other one";
  d.step(1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_DEFAULTMENU);
}

TEST_F(Towers, OnlyReachedTowersInSightOpen) {
  answerWith("<KOVARIS code='0'><duplist maxchap='1'>" + tower(1, 7) + "</duplist></KOVARIS>");
  open(E_TOWERVIEW);
  d.step(1);
  // Moves the map by the given offset, taps where the icon then lies and puts the map back. The
  // dialog is cleared each time, or the next call would find the old one and report a tower as
  // open.
  const auto opens = [&](const char* name, Point scrolled = {}) {
    Node* icon = d.node(name)->parent();
    Node* map = icon->parent();
    map->setPosition(map->position() + scrolled);
    d.tapAt(icon->parent()->toWorld(icon->position()));
    const bool opened = d.node("ctrl_enter");
    menu().ClearDialogLayer();
    map->setPosition(map->position() - scrolled);
    return opened;
  };
  EXPECT_TRUE(opens("\"听雨钟楼\""));
  EXPECT_FALSE(opens("\"潮音钟楼\"")) << "closed";
  EXPECT_FALSE(opens("\"听雨钟楼\"", {0, 300})) << "hidden by the bar above";
}

TEST_F(Towers, FloorsAreClimbedOneAfterTheOther) {
  // Progress is the floor to fight next: at 4, floors 1 to 3 are beaten, 4 is coloured and 5 to 7
  // are grey. At 8 all seven are beaten, and at 0 the tower is not in the reply, so every floor is
  // grey.
  const struct { int progress, beaten, coloured; } cases[] = {{1, 0, 1}, {4, 3, 4}, {8, 7, 7}, {0, 0, 0}};
  for (const auto& at : cases) {
    reach(at.progress ? tower(1, at.progress) : "");
    openFloors(1);
    d.step(1);
    for (int floor = 1; floor <= 7; ++floor) {
      EXPECT_EQ(bool(d.node("sprite_beat" + std::to_string(floor))), floor <= at.beaten) << at.progress << " " << floor;
      EXPECT_EQ(isGrey(floor), floor > at.coloured) << at.progress << " " << floor;
    }
    // Leaves the floor page, so that the next case opens a new one with its own progress.
    menu().ChangeToSub(E_DEFAULTMENU);
    d.step(2);
  }
}

TEST_F(Towers, ALostFightLeadsNowhere) {
  reach(tower(1, 8) + tower(2, 3));
  openFloors(2);
  d.step(1);
  d.tap("btnctrl_03");
  answerWith("<KOVARIS code='0'><fight><preview type='0' result='0'/></fight><award><coin>70</coin></award></KOVARIS>");
  d.tap("ctrl_fight");
  settle();
  EXPECT_THAT(other.requests().front().body, HasSubstr("Chap=2&Round=3"));
  EXPECT_EQ(profile().m_silver, 186070);
  // Progress stays on floor 3, so the next floor is not opened by a fight with result 0.
  EXPECT_EQ(player().dravik_GetChapterProcess(2), 3);
}

TEST_F(Towers, RewardsAreTakenOnce) {
  // The award is 2147483650, which is 2^31 + 2 and too large for a signed 32-bit number. The
  // reward already taken must still be recognised from it.
  answerWith("<KOVARIS code='0'><player><step_num>10</step_num><rank>12</rank><award>2147483650</award></player></KOVARIS>");
  menu().addChild(CTowerRankDlg::create());
  settle();
  d.tap("ctrl_reward");
  // Taken after the dialog has loaded, so that its own request does not count.
  const size_t before = other.requests().size();
  d.tap({"btn_scale_sprite", "", "素汤面"});  // taken
  d.tap({"btn_scale_sprite", "", "银宝箱"});  // too high
  settle();
  EXPECT_EQ(other.requests().size(), before);

  const int silver = profile().m_silver;
  answerWith("<KOVARIS code='0'><award><coin>5000</coin></award></KOVARIS>");
  d.tap({"btn_scale_sprite", "", "铜宝箱"});
  settle();
  d.step(1);
  EXPECT_THAT(other.requests().back().body, HasSubstr("AwardID=2"));
  EXPECT_EQ(profile().m_silver, silver + 5000);
  d.tapAt({300, 300});
  d.step(1);
  // The second tap on the same reward must send nothing, although the dialog has not been loaded
  // again.
  d.tap({"btn_scale_sprite", "", "铜宝箱"});
  settle();
  EXPECT_EQ(other.requests().size(), before + 1);
  EXPECT_FALSE(d.node({"label_get_title", "", "铜宝箱"}));
}

}
