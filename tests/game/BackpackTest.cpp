/*
 * Tests the backpack page, the rules for what a ninja can be used for, and the card book. The
 * fixture opens a tab as a fresh page and reads the player's cards by their data id. Several tests
 * change those cards between a question and its confirmation, or between two openings, as the game
 * may do meanwhile. What counts is that an action keeps to the card it was asked for and that a
 * page comes back where it was left.
 */
#include "MenuWindow.h"
#include "ScriptWindow.h"
#include "engine/ui/Control.h"
#include "gameobj/CardBook.h"
#include "gameobj/FuncOpenMgr.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerNinja.h"
#include "scene/sublayer/bag/GameBookCardView.h"
#include "scene/sublayer/bag/MyBackpackView.h"
#include "ui/UIMessger.h"

using namespace engine;

namespace {

struct Backpack : ScriptWindow<Answered<>> {
  // The message has to be set before the page is shown, as it carries the place to scroll to. The
  // reference is good only while this page is open.
  CMyBackpackView& openTab(int tab, CUIMessger* message = nullptr) {
    ISubMenu* page = features.backpack.make(tab);
    page->SetInitMessager(message);
    // The backpack must not count as the current page here, since a test may open it twice in a
    // row.
    menu().SetCurrentSubMenuType(E_SUBMENUNULL);
    menu().ChangeToSub(page, E_BACKPACKVIEW);
    d.step(2);
    return *getMyBackpackView();
  }
  static CPlayerNinja* ninja(int id) { return player().dravik_GetObjByDataID<CPlayerNinja>(id); }
  // A player without such a stack has 0 pieces, not an error.
  static int pieces(int id) {
    const auto* stack = player().dravik_GetObjByDataID<CPlayerNinjaPiece>(id);
    return stack ? stack->dravik_getCount() : 0;
  }
};

constexpr int kStrong = 41, kItsPieces = 27;

TEST_F(Backpack, SplitsTheNinjaThatItAskedAbout) {
  *player().dravik_GetObjectList(e_obj_ninja) = {ninja(7), ninja(kStrong), ninja(36)};
  openTab(e_obj_ninja);
  d.tap("spr_btn_split");
  player().dravik_RemoveObjByIndex(0, e_obj_ninja);  // the rows move on
  run("getMyBackpackView():ReFreshData()");
  d.tap("leftButton");
  settle();
  EXPECT_FALSE(ninja(kStrong));
  EXPECT_EQ(player().dravik_GetObjCount<CPlayerNinja>(), 1);
  EXPECT_EQ(pieces(kItsPieces), 40);
  EXPECT_TRUE(d.node("leftButton")) << "tells what came of it";
}

TEST_F(Backpack, KeepsANinjaThatHasJoinedATeamMeanwhile) {
  *player().dravik_GetObjectList(e_obj_ninja) = {ninja(kStrong)};
  openTab(e_obj_ninja);
  d.tap("spr_btn_split");
  // Joins the team while the question is open. Confirming has to check again and send nothing.
  ninja(kStrong)->dravik_SetInUse(true, 1);
  answer("/kv_x_small_activity", "");
  d.tap("leftButton");
  settle();
  EXPECT_TRUE(ninja(kStrong));
  EXPECT_TRUE(other.requests().empty());
}

TEST_F(Backpack, OnlyANewCardCostsPieces) {
  constexpr int willow = 1;
  openTab(e_obj_ninjapiece);
  // A refusal, a bare success and a success with only coins bring no new card, so the 12 pieces
  // must stay.
  for (const char* reply : {"<KOVARIS code='10009'/>", "<KOVARIS code='0'/>",
                            "<KOVARIS code='0'><award><coin>5</coin></award></KOVARIS>"}) {
    answer("/kv_w_comm", reply);
    d.tap({"sprite_btn_merge", "", "柳丝碎片"});
    settle();
    d.step(2);
    d.tapAt({300, 300});                 // closes the reward
    d.step(2);
    // This ninja arrives after the merge has been answered and must not be taken for its result,
    // which would cost the pieces belatedly.
    CardNetData found;                   // somewhere else
    found.m_dataid = 7;
    found.m_type = kRewardNinja;
    player().dravik_AddObjFromNetCardData(found);
    EXPECT_EQ(pieces(willow), 12) << reply;
  }
  EXPECT_EQ(other.requests().size(), 3u);
}

TEST_F(Backpack, IsWhereItWasAfterACardHasGrown) {
  Point button;
  CMyBackpackView& page = openTab(e_obj_weapon);
  ASSERT_TRUE(d.reach({"sprite_btn_upgrade", "", "苇叶刀"}, button));
  // Read before the tap, because the page is replaced by the upgrade. The same number has to
  // travel there as "offsety" and back in the message.
  const int place = int(page.GetTableView().scrolled().y);
  EXPECT_GT(place, 0);
  d.tapAt(button);
  d.step(1);
  ASSERT_EQ(menu().GetCurrentSubMenuType(), E_UPGRADEVIEW);
  EXPECT_EQ(menu().GetCurrentSubMenu()->initData("offsety"), place);

  for (const int from : {E_UPGRADEVIEW, E_STRENGTHVIEW}) {
    CMyBackpackView& again = openTab(e_obj_weapon, CUIMessger::with({{"from", from}, {"offsety", place}}).get());
    EXPECT_EQ(again.GetTableView().scrolled().y, place);
    // The button of the open tab is disabled, which shows that the right tab is open again.
    EXPECT_FALSE(again.members.find<Control>("ctrl_weapon")->enabled());
  }
}

TEST_F(Backpack, ScriptsFindOnlyAnOpenOne) {
  run("assert(getMyBackpackView() == nil)");
  openTab(e_obj_petpiece);
  // Its end must not clear the global view, which still belongs to the page opened above.
  delete features.backpack.make(0);      // one that nobody opened
  run("getMyBackpackView():ReFreshData()");
}

TEST_F(Backpack, TellsWhatCanBeDoneWithANinja) {
  // The strong ninja can do all three at first, loses "inherit" at life 4, and can do nothing
  // while in a team. The others show that each ability is decided by itself: 36 can only inherit,
  // and 7 can do anything but be split.
  struct { int id, life; bool inTeam; const char* can; } cases[] = {
    {kStrong, 0, false, "soul inherit split "}, {kStrong, 4, false, "soul split "}, {kStrong, 0, true, ""},
    {36, 3, false, "inherit "}, {7, 0, false, "soul inherit "}};
  for (const auto& each : cases) {
    CPlayerNinja& card = *ninja(each.id);
    // Both values are set in each case, as the same ninja comes up three times and keeps what the
    // last case gave it.
    card.dravik_SetReincarnationLevel(each.life);
    card.dravik_SetInUse(each.inTeam, 1);
    std::string can;
    if (card.canTrainSoul()) can += "soul ";
    if (card.canInherit()) can += "inherit ";
    if (card.canSplit()) can += "split ";
    EXPECT_EQ(can, each.can) << each.id << " in life " << each.life;
  }
}

TEST_F(Backpack, AClosedFeatureSaysSo) {
  folder.write("home/funcOpenConfig.xml", "<functionConfig><functions><func><id>1</id><opend>0</opend></func></functions></functionConfig>");
  // The search paths have to include the folder before the table is read again, or the closed
  // entry would not be found.
  std::vector<std::string> paths = Files::searchPaths();
  paths.push_back(folder.path);
  Files::setSearchPaths(paths);
  CFuncOpenMgr::get().InitDataFromXml();
  openTab(e_obj_ninja);
  d.tap("spr_btn_change_attr");
  EXPECT_EQ(d.text("label_tiptext"), "此处尚未开放，敬请期待。");
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_BACKPACKVIEW);
}

// ---- the card book

TEST_F(Backpack, TheBookKnowsWhatThePlayerHas) {
  // Owning the card with data id 46 must mark this entry too.
  constexpr int changed = 24;            // a ninja with two ids
  EXPECT_FALSE(BookEntry::at(e_obj_ninja, changed).owned);
  CardNetData later;
  later.m_dataid = 46;
  later.m_type = kRewardNinja;
  player().dravik_AddObjFromNetCardData(later);
  EXPECT_TRUE(BookEntry::at(e_obj_ninja, changed).owned);

  const int armour = player().dravik_GetObjByIndex<CPlayerArmor>(0)->dravik_GetDataID();
  // Armour is listed among the weapons, so an entry with the id of the player's armour must count
  // as owned.
  for (int i = 0; i < BookEntry::count(e_obj_weapon); ++i) {
    const BookEntry entry = BookEntry::at(e_obj_weapon, i);
    EXPECT_TRUE(entry.owned || entry.id != armour);
  }
}

TEST_F(Backpack, AnEntryOfTheBookKeepsNothingOfTheOneBefore) {
  const auto entry = make<CGameBookCardView>();
  entry->SetParentSize({158, 164});
  entry->init();
  Node& frame = entry->members.at("sprite_iconframe");
  EXPECT_EQ(frame.children().size(), 1u);
  // The same object is filled a second time. With no card at this index, the icon of the first
  // filling has to be removed and the frame hidden.
  entry->SetIndex(9999);                 // a gap in the table
  entry->InitUI();
  EXPECT_EQ(frame.children().size(), 0u);
  EXPECT_FALSE(frame.isVisible());
}

}
