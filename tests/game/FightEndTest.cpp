/*
 * Checks the victory and defeat screens that close a fight: the figures for each kind of fight,
 * the award cards, the advice after a defeat, the team comparison and the way back to the menu.
 * The fixture fills the shared fight result store, and end() opens a screen above a playback layer
 * and a hidden page. expectLeft() then confirms that screen and layer are gone and a page is
 * visible again. Pages that write to a log show which of their hooks the screen has called.
 */
#include "MenuWindow.h"
#include "engine/platform/Files.h"
#include "engine/scene/Sprite.h"
#include "gameobj/AwardCards.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/FightResultData.h"
#include "scene/dlg/fight/NewResultFailView.h"
#include "scene/dlg/fight/NewResultWinView.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include <gmock/gmock.h>
#include <set>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct FightEnd : MenuWindow {
  // Writes each hook call into the fixture's log through a reference, so the entries can still be
  // read after the menu has replaced the page.
  struct Page : PlainPage {
    explicit Page(std::vector<std::string>& log) : log(log) { m_runDoor = false; }
    void onStepNext() override { log.push_back("guide"); }
    void fightAgain() override { log.push_back("again"); }
    void backAfterFight() override { log.push_back("back"); }
    std::vector<std::string>& log;
  };

  FightEnd() {
    profile().m_name = "雨后青筠";
    profile().m_level = 32;
    // The store is a singleton that outlives a single test, so it is emptied before this test's
    // values go in.
    fight.dravik_Clear();
    fight.dravik_SetEnemyName("黑衣人");
    fight.SetEnemyLevel(30);
    reward.m_exp = 120;
    reward.m_silver = 860;
    // The two costs differ so that a screen reading the wrong one is noticed: a stage shows -3,
    // while a plunder, an arena fight and a duel show -1.
    reward.m_bodyvalue = -3;
    reward.m_fightvalue = -1;
    reward.m_merit = 25;
  }

  void giveTeams(const std::vector<int>& mine, const std::vector<int>& enemys) {
    // The comma expression sets the id in the one fixture ninja and then yields that ninja, so
    // level, stars and other fields set beforehand go along with every id. The attack values are
    // calculated only after both teams are in.
    for (const int id : mine) fight.dravik_pushMyNinja(&(ninja.m_dataid = id, ninja));
    for (const int id : enemys) fight.dravik_pushEnemyNinja(&(ninja.m_dataid = id, ninja));
    fight.dravik_CalcAttackVal();
  }

  // As the playback opens it, over a page that it has hidden.
  template<class Screen> Weak<Screen> end(int type) {
    fight.dravik_SetFightType(type);
    // The screen class decides the outcome: the win view stands for a victory, any other class for
    // a defeat.
    fight.dravik_SetFightResult(std::is_same_v<Screen, CNewResultWinView>);
    const auto shown = make<Layer>();
    menu().addChild(shown.get(), 6);
    playback = shown.get();
    // Hidden here so that expectLeft() can tell whether leaving the screen has shown it again.
    menu().GetCurrentSubMenu()->setVisible(false);
    const auto screen = make<Screen>();
    screen->SetResultData(&fight);
    // Hands over the layer that has to disappear together with the screen.
    screen->SetToClose(shown.get());
    screen->init();
    menu().addChild(screen.get(), 7);
    d.frame();
    // Returned as a weak reference, since a strong one in the test would keep the screen alive and
    // expectLeft() could not see it go.
    return screen.get();
  }
  // The weak references turn false only when the nodes are destroyed, so this fails for a screen
  // or playback layer that is merely hidden.
  template<class Screen> void expectLeft(const Weak<Screen>& screen) {
    d.frame();
    EXPECT_FALSE(screen);
    EXPECT_FALSE(playback);
    EXPECT_TRUE(menu().GetCurrentSubMenu()->isVisible());
  }
  std::vector<std::string> texts(const std::vector<const char*>& labels) {
    std::vector<std::string> all;
    for (const char* label : labels) all.push_back(d.text(label));
    return all;
  }

  CFightResultData& fight = CFightResultData::get();
  // Refers into the store, so a change made here shows in the next screen. It is initialized from
  // the member above and has to stay declared after it.
  FightReward& reward = *fight.dravik_GetRewardData();
  FightNinjaData ninja;
  Weak<Layer> playback;
  std::vector<std::string> log;
};

CardNetData wonCard(int type, int id) {
  CardNetData card;
  card.m_type = type;
  card.m_dataid = id;
  return card;
}

// ---- victory

TEST_F(FightEnd, EachKindOfVictoryTellsWhatItBrought) {
  // Set once for all kinds of fight; each screen picks what it needs. The figure 10 for "feat",
  // for example, appears both in the country war and in the boss fight.
  const std::map<std::string, int> figures = {{"feat", 10}, {"kills", 4}, {"fromrank", 1204}, {"torank", 986}, {"renown_delta", 30}};
  for (const auto& [name, value] : figures) fight.dravik_AddExtData(name, value);
  fight.dravik_AddExtString("plundertip", "对方的印记碎片藏得太严实了。");
  reward.m_carddatas = {wonCard(kRewardNinja, 24)};

  // Gold differs between two kinds that share a layer: the duel shows the merit of 25, the stage
  // shows 0. The won ninja is named by the tower, but not by the script fight, though both use the
  // tower layer.
  const struct { int type; const char* layer; std::vector<const char*> labels; std::vector<std::string> shown; } cases[] = {
    {FT_GameRound, "round_layer_content", {"label_round_getexp", "label_round_getsilver", "label_round_getgold", "label_round_needbdoy"}, {"+160", "+1060", "0", "-3"}},
    {FT_TOWER, "tower_layer_content", {"label_tower_getexp", "label_tower_getsilver", "label_tower_fragname"}, {"+120", "+860", "听檐"}},
    {FT_COUNTRYWAR, "cw_layer_content", {"label_cw_feats", "label_cw_countinuekill", "label_cw_getsilver"}, {"10", "4", "+860"}},
    {FT_PLUNDER, "plunder_layer_content", {"label_plunderinfo", "label_plunder_needbdoy", "btn_plunder_plunderagain"}, {"对方的印记碎片藏得太严实了。", "-1", "再夺一次"}},
    {FT_ARENA, "areana_layer_content", {"label_ar_order", "label_ar_neworder", "label_ar_arcoin", "label_ar_fightval"}, {"1204", "986", "+30", "-1"}},
    {FT_FIGHT, "round_layer_content", {"label_round_getexp", "label_round_getgold", "label_round_needbdoy"}, {"+120", "+25", "-1"}},
    {FT_BOSS, "wb_layer_content", {"label_wb_feats", "label_wb_getexp"}, {"10", "+120"}},
    {kFightUnknown, "normal_layer_content", {"label_normal_getexp", "label_normal_getsilver"}, {"+120", "+860"}},
    {kFightOwnCountry, "normal_layer_content", {"label_normal_getexp"}, {"+120"}},
    {kFightScript, "tower_layer_content", {"label_tower_getexp", "label_tower_fragname"}, {"+120", ""}},
  };
  // Every screen gets this stage, but only FT_GameRound adds its reward: 120 + 40 gives "+160" and
  // 860 + 200 gives "+1060". The others stay at "+120" and "+860".
  Struct_Roundinfo stage;
  stage.m_addexp = 40;
  stage.m_addsilver = 200;
  for (const auto& one : cases) {
    SCOPED_TRACE(one.type);
    fight.dravik_SetFightType(one.type);
    const auto screen = make<CNewResultWinView>();
    screen->dravik_SetRoundInfoData(stage);
    screen->SetResultData(&fight);
    screen->init();
    menu().addChild(screen.get(), 7);
    d.frame();
    EXPECT_TRUE(d.node(one.layer));
    EXPECT_EQ(texts(one.labels), one.shown);
    // These two kinds offer cards, and the way back appears only after one has been picked.
    EXPECT_EQ(bool(d.node("btn_back")), one.type != FT_GameRound && one.type != FT_FIGHT);
    expectPicture(("victory-" + std::to_string(one.type)).c_str());
    screen->removeFromParent();
  }
}

TEST_F(FightEnd, ThePickedCardShowsWhatWasWon) {
  reward.m_carddatas = {wonCard(kRewardNinja, 24)};
  const auto screen = end<CNewResultWinView>(FT_GameRound);
  EXPECT_FALSE(d.node("btn_back"));
  EXPECT_FALSE(d.node("label_itemname2"));
  d.tap("btn_round_select2");
  // Stops in the middle of the turn for the first picture; the next step lets the turn finish.
  d.step(0.35);
  expectPicture("cards-turning");
  d.step(1.2);
  expectPicture("cards");
  EXPECT_EQ(d.text("label_itemname2"), "听檐");
  // The buttons of the other cards go away with the first choice, so there is no second one.
  EXPECT_FALSE(d.node("btn_round_select1"));
  // The fourth star without a fifth means that the card shows exactly four.
  EXPECT_TRUE(d.node("sprite_item2_star04"));
  EXPECT_FALSE(d.node("sprite_item2_star05"));
  d.tap("btn_back");
  expectLeft(screen);
}

TEST_F(FightEnd, TheOtherCardsShowWhatMightHaveBeen) {
  const Struct_Roundinfo stage = tableRow<Struct_Roundinfo>(2);  // promises a copper chest
  const auto names = [](const AwardCards& cards) {
    std::set<std::string> names;
    for (const auto& card : cards) names.insert(card.m_drop_value_name);
    return names;
  };
  fight.dravik_SetFightType(FT_GameRound);
  // Leaves the item as the thing won, with no silver beside it.
  reward.m_silver = 0;
  reward.m_prolist = {{9, 1}};
  // The other cards are drawn, so one deal proves little; thirty make a rare duplicate likely to
  // show up.
  for (int i = 0; i < 30; ++i) {
    // The last argument is the picked place counted from one: 3 puts the prize into cards[2], 1
    // into cards[0]. Here the prize is the very chest that the stage promises, which must not be
    // dealt a second time.
    const AwardCards cards = dealAwardCards(fight, stage, 3);
    EXPECT_EQ(cards[2].m_drop_value_name, "铜宝箱");
    EXPECT_EQ(names(cards).size(), 3u) << "all different";
  }
  // Now something else is won, so the promised chest has to turn up among the cards not picked.
  reward.m_prolist = {{7, 1}};
  for (int i = 0; i < 30; ++i) {
    const AwardCards cards = dealAwardCards(fight, stage, 1);
    EXPECT_EQ(cards[0].m_drop_value_name, "星石");
    EXPECT_TRUE(names(cards).count("铜宝箱"));
    EXPECT_EQ(names(cards).size(), 3u);
  }
  fight.dravik_SetFightType(FT_FIGHT);
  const AwardCards duel = dealAwardCards(fight, stage, 1);
  EXPECT_EQ(duel[1].m_drop_value_type3, 6u);
  EXPECT_EQ(duel[2].m_drop_value_type3, 6u);

  // Takes the 6 that the duel's other cards carry out of every row, ids running from 1 up to and
  // including the row count. With no candidate left the card stays empty, with type 0.
  for (int id = 1; id <= rowCount<Struct_FillDropData>(); ++id) {
    auto row = tableRow<Struct_FillDropData>(id);
    row.m_drop_value_type3 = 0;
    put(row);
  }
  EXPECT_EQ(dealAwardCards(fight, stage, 1)[1].m_drop_value_type1, 0u) << "nothing to draw";
}

TEST_F(FightEnd, APlunderLeadsOnInItsPage) {
  menu().ChangeToSub(new Page(log), E_PLUNDERLISTVIEW);
  // Lets the page change finish, because end() hides whichever page is current.
  d.frame(2);
  auto screen = end<CNewResultWinView>(FT_PLUNDER);
  d.tap("btn_plunder_plunderagain");
  expectLeft(screen);
  EXPECT_THAT(log, ElementsAre("again"));

  // With a fragment won there is no reason to plunder again, so the button is missing and only the
  // way back remains. The log is not cleared in between and therefore holds both calls.
  reward.m_markchip = 1;
  screen = end<CNewResultWinView>(FT_PLUNDER);
  expectPicture("victory-fragment");
  EXPECT_FALSE(d.node("btn_plunder_plunderagain"));
  EXPECT_EQ(d.text("label_plunder_fragname"), tableRow<Struct_Markinfo>(1).m_markname);
  d.tap("btn_back");
  expectLeft(screen);
  EXPECT_THAT(log, ElementsAre("again", "back"));
}

// ---- defeat

TEST_F(FightEnd, ADefeatAdvisesByLevel) {
  const std::vector<std::string> all = {"btn_newlife", "btn_cuilian", "btn_weapon", "btn_pray", "btn_upgrade"};
  // The levels lie on both sides of each threshold: a third piece of advice comes at 51, a fourth
  // at 101 and the fifth at 150.
  for (const auto& [level, count] : std::map<int, int>{{50, 2}, {51, 3}, {100, 3}, {101, 4}, {149, 4}, {150, 5}}) {
    SCOPED_TRACE(level);
    profile().m_level = level;
    reward.m_fightvalue = 0;
    // Only level 51 is an arena fight, whose cost was just set to 0; the other levels lose the -3
    // of a stage and show the icon.
    const auto screen = end<CNewResultFailView>(level == 51 ? FT_ARENA : FT_GameRound);
    expectPicture(("defeat-" + std::to_string(level)).c_str());
    std::vector<std::string> shown;
    // Going through the places first yields the buttons in the order of their places. The place is
    // asked from the screen itself, since d.node() finds no background for an unused place.
    for (int place = 1; place <= 5; ++place)
      for (const std::string& button : all)
        if (d.node(button) && d.node(button)->position() == screen->getNode("spr_bk_btn" + std::to_string(place))->position()) shown.push_back(button);
    // Advice is added at the front of the list: level 50 shows btn_pray and btn_upgrade, level 51
    // puts btn_weapon before them.
    EXPECT_EQ(shown, std::vector<std::string>(all.end() - count, all.end()));
    EXPECT_EQ(bool(d.node("spr_bk_btn4")), count > 3);
    EXPECT_EQ(bool(d.node("sprite_bodyicon")), level != 51) << "it cost nothing";
    screen->removeFromParent();
  }
}

TEST_F(FightEnd, ADefeatShowsWhatKindOfStrengthItCost) {
  for (int type : {int(FT_GameRound), int(FT_FIGHT), int(FT_PLUNDER), int(kFightUnknown)}) {
    const auto screen = end<CNewResultFailView>(type);
    const auto* sign = as<Sprite>(d.node("sprite_bodyicon"));
    // Stops here if the icon is missing, as the next line dereferences it.
    ASSERT_TRUE(sign);
    EXPECT_EQ(sign->frame(), Frames::get(type == FT_GameRound ? "com_text_body" : "com_text_fight")) << type;
    screen->removeFromParent();
  }
}

TEST_F(FightEnd, AdviceOpensItsPage) {
  features.backpack.set([this](int tab) { return log.push_back("tab " + std::to_string(tab)), new Page(log); });
  const std::pair<const char*, SUBMENUTYPE> pages[] = {{"btn_upgrade", E_BACKPACKVIEW}, {"btn_pray", E_STOREITEMSVIEW}, {"btn_weapon", E_BACKPACKVIEW},
                                                       {"btn_cuilian", E_STRENGTHVIEW}, {"btn_newlife", E_REINCARNATIONVIEW}};
  for (const auto& [button, page] : pages) {
    settle();                            // pages may ask for the player's real level
    // All five buttons exist only from level 150 on.
    profile().m_level = 150;
    const auto screen = end<CNewResultFailView>(FT_ARENA);
    d.tap(button);
    d.step(0.6);
    EXPECT_EQ(menu().GetCurrentSubMenuType(), page) << button;
    expectLeft(screen);
  }
  // Two buttons lead to the backpack, and they differ only in the tab: btn_upgrade opens 0,
  // btn_weapon opens 1.
  EXPECT_THAT(log, ElementsAre("tab 0", "tab 1"));
}

// ---- the teams side by side

TEST_F(FightEnd, ComparesTheTeamsByWhoAttacked) {
  // Has to precede giveTeams(), which pushes this ninja with changing ids.
  ninja.m_attackvalue = 1200;
  ninja.m_level = 16;
  ninja.m_attri = 2;
  ninja.m_starlevel = 7;
  ninja.m_newlife = 3;
  giveTeams({55, 24, 33, 18, 36}, {201, 999999, 202});
  const auto open = [this] {
    const auto screen = end<CNewResultWinView>(kFightUnknown);
    d.tap("btn_normal_teamcompare");
    d.step(0.2);
    return screen;
  };
  auto screen = open();
  expectPicture("compared");
  EXPECT_EQ(d.text({"label_myattack", "", "青筠"}), "1200");
  // Rows pair the teams by place: own ninja 24 is second and stands beside the second enemy,
  // 999999, which has no name to show.
  EXPECT_EQ(d.text({"label_enemyname", "", "听檐"}), "") << "nobody knows this one";
  EXPECT_TRUE(d.find("\"焰织\""));
  EXPECT_FALSE(d.node({"label_enemylevel", "", "焰织"}));
  d.tap("btn_back");
  expectLeft(screen);

  // The comparison takes the roles from the store, so this must be set before the screen is opened
  // again.
  fight.dravik_SetAttackType(1);
  screen = open();
  EXPECT_EQ(d.text({"label_myname", "", "青筠"}), tableRow<Struct_Ninjainfo>(201).m_ninjaname);
  EXPECT_LT(d.node("sprite_defenseicon")->position().x, d.node("sprite_attackicon")->position().x) << "the player defended";
  d.tap("\"调整阵容\"");
  d.step(1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_GAMEGROUPVIEW);
  expectLeft(screen);
}

// ---- the guide

TEST_F(FightEnd, TheGuideGoesOnInThePageThatKnowsTheStep) {
  folder.write("home/userguideConfig.xml", "<Config><steplevel No='1'><Steps><step><condition><stepNo>23</stepNo></condition></step></Steps></steplevel>"
                                           "<steplevel No='5'><Steps><step><condition><stepNo>15</stepNo></condition></step></Steps></steplevel></Config>");
  auto paths = Files::searchPaths();
  // First in the list, so that the guide file written above is found before any other of the same
  // name.
  paths.insert(paths.begin(), folder.path);
  Files::setSearchPaths(paths);
  const auto fightIn = [&](SUBMENUTYPE page, int level, bool won, const char* way = "btn_back") {
    menu().ChangeToSub(new Page(log), page);
    d.frame(2);
    // The level selects the guide step in the file, 23 for level 1 and 15 for level 5, so it is
    // set before the file is read.
    profile().m_level = level;
    CUserGuideManager::get().ReadConfig();
    // Drops what opening the page may have logged; the result then holds only what leaving the
    // screen caused.
    log.clear();
    if (won) end<CNewResultWinView>(kFightUnknown);
    else end<CNewResultFailView>(kFightUnknown);
    d.tap(way);
    return log;
  };
  // Step 15 goes on in the fight list even after a defeat, but not in the plunder list. Step 23
  // goes on in the chapter page, and only after a victory.
  EXPECT_THAT(fightIn(E_FIGHTLISTEVIEW, 5, false), ElementsAre("guide"));
  EXPECT_THAT(fightIn(E_PLUNDERLISTVIEW, 5, true), IsEmpty());
  EXPECT_THAT(fightIn(E_SUBCHAPTERVIEW, 1, true), ElementsAre("guide"));
  EXPECT_THAT(fightIn(E_SUBCHAPTERVIEW, 1, false), IsEmpty()) << "not after a defeat";
  EXPECT_THAT(fightIn(E_FIGHTLISTEVIEW, 5, false, "btn_pray"), IsEmpty()) << "another page is about to open";
}

}
