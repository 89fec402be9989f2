/*
 * Checks how cards grow, first by the rules alone and then on the pages. The rule tests change
 * rows of the sample tables and compare the choice of material, the values by level, the use of
 * extra stones and the pace of a held button with worked numbers. The page tests prepare the
 * server's answer, tap through feeding or strengthening and let time pass. They then compare
 * cards, silver and the number of requests sent, so that nothing is paid twice or after the player
 * has stopped.
 */
#include "MenuWindow.h"
#include "engine/base/Text.h"
#include "engine/ui/Control.h"
#include "gameobj/LevelValues.h"
#include "gameobj/MaterialChoice.h"
#include "gameobj/NewLife.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerMark.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/StrengthAttempt.h"
#include "gameobj/TradeMgr.h"
#include "scene/sublayer/growth/HeldSteps.h"
#include <climits>

using namespace engine;

namespace {

// ---- rules

struct GrowthRules : SampleData {
  // Adds the weapon to the player's cards, from which the choice of material is offered. The guid
  // tells it from others of the same row.
  static CPlayerWeapon* addWeapon(int guid, int row) {
    CardNetData data;
    data.m_guid = guid;
    data.m_dataid = row;
    auto* weapon = new CPlayerWeapon;
    weapon->dravik_InitFromNetData(data);
    player().dravik_AddObj(weapon);
    return weapon;
  }
  // The quality has to occur in the table, since the loop ends with a match and nothing else.
  static int rowOfQuality(unsigned quality) {
    for (int id = 1;; ++id)
      if (tableRow<Struct_Equipmentinfo>(id).m_quality == quality) return id;
  }
};

TEST_F(GrowthRules, ThirtyPlainCardsAtMostAreFed) {
  const int plain = rowOfQuality(2), rare = rowOfQuality(4);
  CPlayerWeapon* eater = addWeapon(1, plain);
  // A card in use must not be offered as food.
  addWeapon(2, plain)->dravik_SetInUse(true, 1);
  IGameCardBase* precious = addWeapon(3, rare);
  for (int guid = 10; guid < 50; ++guid) addWeapon(guid, plain);

  MaterialChoice materials;
  materials.offerFor(eater);
  // The 40 plain ones and the rare one. The eater itself and the weapon in use are left out.
  EXPECT_EQ(materials.offered().size(), 41u);
  materials.addPlainOnes();
  // 40 plain cards are there, but the choice is full at 30.
  EXPECT_EQ(materials.chosen().size(), 30u);
  EXPECT_FALSE(materials.isChosen(precious));
  // All chosen cards have the row and the level of the eater, so each is worth what it would be
  // worth itself.
  EXPECT_EQ(materials.exp(), 30 * eater->dravik_ExpCost());
  materials.add(precious);
  EXPECT_FALSE(materials.isChosen(precious)) << "one too many";
  // With one place free the rare card is accepted, so it was the number that kept it out, not its
  // quality.
  materials.remove(materials.chosen().front());
  materials.add(precious);
  EXPECT_TRUE(materials.isChosen(precious));
  materials.clear();
  materials.add(eater);
  EXPECT_EQ(materials.silver(), 0) << "nobody eats himself";
}

TEST_F(GrowthRules, ARebornNinjaIsWorthMoreAtEachLevel) {
  auto row = tableRow<Struct_Ninjainfo>(1);
  row.m_quality = 3, row.m_attackmin = 100, row.m_attackmin_upgrade = 10, row.m_chakrasmax = 9, row.m_chakrasmax_upgrade = 1;
  put(row);
  auto life = tableRow<Struct_Newlifeprop>(3);
  // The row used for this ninja of quality 3 at his first rebirth. It adds half of the basic
  // value.
  life.m_newlife_times_basis = 0.5f;
  put(life);
  CardNetData data;
  data.m_dataid = 1, data.m_reincarnationLevel = 1, data.m_attackPotentialValue = 7;
  CPlayerNinja ninja;
  ninja.dravik_InitFromNetData(data);
  // 100 * 1.5 = 150, and the potential of 7 is added afterwards.
  EXPECT_EQ(valuesAtLevel(ninja, 1)[0], 157);
  // Two levels add 10 each before the factor: 120 * 1.5 + 7 = 187.
  EXPECT_EQ(valuesAtLevel(ninja, 3)[0], 187);
  // (9 + 2) * 1.5 = 16.5, which is cut to 16.
  EXPECT_EQ(valuesAtLevel(ninja, 3)[5], 16);
  life.m_newlife_times_basis = 0.7f;     // a little less than 0.7
  put(life);
  // 100 * 1.7 + 7. Since the float lies just below 0.7, cutting an exact product would lose one
  // and give 176.
  EXPECT_EQ(valuesAtLevel(ninja, 1)[0], 177);

  ninja.dravik_SetReincarnationLevel(INT_MAX);
  // Out of range on both sides, the result has to stop at the smallest int rather than wrap round.
  EXPECT_EQ(valuesAtLevel(ninja, INT_MIN)[0], INT_MIN);
  EXPECT_EQ(NewLife::after(ninja), NewLife::kLast);
}

struct Strengthening : SampleServer {};

TEST_F(Strengthening, ExtraStonesAddOnlyWhatStillHelps) {
  login();
  settle();
  // Makes 7 and 8 known as goods of the shop before their counts are set below.
  CTradeMgr::get().LoadConsumInfo("<KOVARIS code='0'><shoplist><goods><propid>7</propid></goods><goods><propid>8</propid></goods></shoplist></KOVARIS>");
  auto row = tableRow<Struct_Ninjastrength>(1);
  CPlayerNinja ninja;
  // With a chance of 80 there is room for 20 more: three stones of 7.5 give 22.5, shown as 20,
  // which is 20 / 30 of the most allowed. With a chance of 40 the limit of 30 takes four stones.
  // Two owned give 15, half of it. Of stone 7 a single one counts, though five are owned. A limit
  // of 0 or a chance of 100 leaves nothing to add.
  static const struct { unsigned chance; int most, owned, stone; int useful; const char* text; float share; } cases[] = {
    {80, 30, 9, 8, 3, "20%", 20 / 30.f}, {40, 30, 10, 8, 4, "30%", 1}, {40, 30, 2, 8, 2, "15%", 0.5f},
    {40, 30, 5, 7, 1, "7.5%", 0.25f}, {40, 0, 10, 8, 0, "0%", 0}, {100, 30, 10, 8, 0, "0%", 0}};
  for (const auto& each : cases) {
    SCOPED_TRACE(testing::Message() << each.chance << " " << each.most << " " << each.owned);
    // The chance with four stones, the number the attempt uses below.
    row.m_stroneratio4 = each.chance;
    put(row);
    const XmlReply limits(format("<star_list><star star_now='0' stone_level='1' stone_added_percent='7.5' max_percent='%d'/>"
                                 "<star star_now='0' stone_level='2' stone_added_percent='7.5' max_percent='99'/></star_list>", each.most));
    CTradeMgr::get().SetConsumItemCountByID(each.stone, each.owned);
    StrengthAttempt attempt;
    attempt.ninja = &ninja;
    attempt.stones = 4;
    attempt.readLimits(limits.root());
    // The limits and the kind of stone are set before the number, because the 1000 asked for is
    // cut down by them.
    attempt.setExtraStone(each.stone);
    attempt.setExtraStones(1000);
    EXPECT_EQ(attempt.extraStones(), each.useful);
    EXPECT_EQ(attempt.extraText(), each.text);
    EXPECT_FLOAT_EQ(attempt.extraShare(), each.share);
  }
}

TEST(HeldSteps, AShortPressIsOneStepAndALongOneGetsFaster) {
  HeldSteps held;
  held.press();
  // No step comes while the press is still short. The release then tells that it was one.
  EXPECT_EQ(held.advance(0.4f), 0);
  EXPECT_TRUE(held.release());
  EXPECT_FALSE(held.release()) << "a button tells more than once that it was let go";
  held.press();
  const auto during = [&held](float seconds) {
    int steps = 0;
    // 1/64 is exact in a float, so the sum of the steps doesn't drift.
    for (float time = 0; time < seconds; time += 1 / 64.f) steps += held.advance(1 / 64.f);
    return steps;
  };
  // Still within the delay before a held button starts to repeat.
  EXPECT_EQ(during(0.6f), 0);
  const int first = during(0.9f), second = during(1);
  EXPECT_GT(first, 5);
  EXPECT_GT(second, 4 * first);
  // The steps were already made while the button was held, so letting go must not add another one.
  EXPECT_FALSE(held.release());
  EXPECT_EQ(during(1), 0);
}

// ---- pages

struct GrowthPages : Answered<> {
  void answerWith(const std::string& reply) {
    // Feeding and strengthening use different addresses. Both get the reply, so the tests needn't
    // care which one a page asks.
    for (const char* path : {"/kv_w_strengthen", "/kv_w_star"}) answer(path, reply);
  }
  void pass(float seconds = 1) {
    // Goes in small steps and settles after each, so that an answer arriving midway is handled
    // before more time passes.
    for (; seconds > 0; seconds -= 0.1f) d.step(0.1f), settle();
  }
  // The last tap sends the request, so the answer has to be prepared before the call. The eater is
  // returned to let a test look at its new level.
  template<class Card> Card* feed() {    // a spare card eats another one
    auto* eater = player().dravik_GetNotUsedObjByIndex<Card>(0);
    features.upgrade(eater, E_BACKPACKVIEW);
    pass();
    d.tap("sprite_icon");
    d.tap("BtnUpgrade");
    return eater;
  }
  int attempts() const {
    const auto requests = other.requests();
    // Requests that carry ReadyCard are counted as attempts at strengthening. Others that the
    // pages send don't matter.
    return int(std::count_if(requests.begin(), requests.end(), [](const Request& sent) { return sent.body.find("ReadyCard") != std::string::npos; }));
  }
  static int silver() { return profile().m_silver; }
};

TEST_F(GrowthPages, RefusedFeedingTakesNothing) {
  const int cards = player().dravik_GetObjCount(e_obj_weapon), before = silver();
  answerWith("<KOVARIS code='20002'/>");
  feed<CPlayerWeapon>();
  pass(0.3f);
  EXPECT_EQ(d.text("label_tiptext"), "所选材料不存在。");
  EXPECT_EQ(player().dravik_GetObjCount(e_obj_weapon), cards);
  EXPECT_EQ(silver(), before);
  answerWith("<KOVARIS code='0' eatexp='100000'/>");
  d.tap("BtnUpgrade");                   // the choice still stands
  // The eaten card and the silver go after the server has agreed, and the page takes its time to
  // show the meal first.
  pass(2.8f);
  EXPECT_EQ(player().dravik_GetObjCount(e_obj_weapon), cards - 1);
  EXPECT_LT(silver(), before);
}

TEST_F(GrowthPages, AFedMarkShowsItselfAtOnce) {
  const int cards = player().dravik_GetObjCount(e_obj_marks);
  answerWith("<KOVARIS code='0' eatexp='100000'/>");
  const auto* mark = feed<CPlayerMark>();
  pass(1);
  EXPECT_EQ(player().dravik_GetObjCount(e_obj_marks), cards) << "the player still sees it eat";
  pass(1.8f);
  EXPECT_EQ(player().dravik_GetObjCount(e_obj_marks), cards - 1);
  EXPECT_GT(mark->dravik_GetLevel(), 1);
  EXPECT_EQ(d.text("label_barlevel"), std::to_string(mark->dravik_GetLevel()));
}

TEST_F(GrowthPages, TheNextAttemptGetsNoMoreExtraStones) {
  answerWith("<KOVARIS code='0' levelSuccess='0' currentLevel='0' propLeft='20' extPropLeft='20'><star_list>"
           "<item star_now='0' max_percent='30' stone_level='1' stone_added_percent='2'/></star_list></KOVARIS>");
  CTradeMgr::get().SetConsumItemCountByID(SMALL_STONE_ITEM_ID, 20);
  auto* ninja = player().dravik_GetObjByIndex<CPlayerNinja>(0);
  ninja->dravik_SetStrengthLevel(0);
  features.strengthen(ninja, E_DEFAULTMENU);
  pass();
  // Opens the choice of extra stones, confirms it and adds one stone.
  for (const char* button : {"btn_extra", "btnConfirm", "btn_extra_more"}) d.tap(button);
  for (int attempt = 0; attempt < 2; ++attempt) {
    d.tap("button_strength");
    settle();
    // With the added & the search also matches at the end of the body, and a number such as 10
    // isn't taken for 1.
    const std::string sent = other.requests().back().body + "&";
    EXPECT_NE(sent.find("StarStoneExtNum=1&"), std::string::npos) << sent;
    // Lets the page finish showing the failure, after which the button starts the next attempt.
    // That one must again send one stone, not two.
    menu().GetCurrentSubMenu()->update(3);
  }
  EXPECT_EQ(attempts(), 2);
}

struct AutomaticStrengthening : GrowthPages {
  // The base class has the player ready before this member is set, so the constructor can use it.
  CPlayerNinja* ninja = player().dravik_GetObjByIndex<CPlayerNinja>(0);

  AutomaticStrengthening() {             // each attempt fails, and the next one follows
    answerWith("<KOVARIS code='0' levelSuccess='0' currentLevel='0' propLeft='20'/>");
    ninja->dravik_SetStrengthLevel(0);
    features.strengthen(ninja, E_DEFAULTMENU);
    pass();
    d.tap("btn_auto");
    d.tap("button_strength");
    settle();
  }
  void showResult() {
    // Three seconds at once end the show of the last result. If the automatic mode is still on,
    // the next attempt is sent by this.
    menu().GetCurrentSubMenu()->update(3);
    settle();
  }
};

TEST_F(AutomaticStrengthening, GoesOnUntilTheLevelIsReached) {
  // The first attempt was sent and paid in the constructor, so this silver is what is left after
  // it.
  const int left = silver(), price = int(tableRow<Struct_Ninjastrength>(1).m_needsilver);
  showResult();
  EXPECT_EQ(attempts(), 2);
  answerWith("<KOVARIS code='0' levelSuccess='1' currentLevel='1' propLeft='19'/>");
  // Shows the second failure and sends the third attempt, which gets the new answer. The next call
  // shows that success and must not send a fourth.
  showResult();
  showResult();
  EXPECT_EQ(attempts(), 3);
  // The second and the third attempt, both at the price of row 1, as the level was still 0 for
  // each.
  EXPECT_EQ(silver(), left - 2 * price) << "failures cost as much";
  EXPECT_EQ(ninja->dravik_GetStrengthLevel(), 1);
  EXPECT_TRUE(d.node("button_strength"));
}

TEST_F(AutomaticStrengthening, EndsWhenThePlayerLeaves) {
  menu().ChangeToSub(E_BACKPACKVIEW);
  // The current page is the backpack now, so the time passes there and no further attempt may
  // follow.
  showResult();
  EXPECT_EQ(attempts(), 1);
}

TEST_F(AutomaticStrengthening, EndsWhenThePlayerCancels) {
  // Either button stops the automatic mode. At the end of the loop it is started again, so the
  // second button also meets a running one.
  for (const char* button : {"button_strength3", "btn_auto"}) {
    const int before = attempts();
    d.tap(button);
    EXPECT_TRUE(d.node("button_strength"));
    showResult();
    EXPECT_EQ(attempts(), before) << "nothing more is paid";
    d.tap("btn_auto");
    d.tap("button_strength");
    settle();
    EXPECT_EQ(attempts(), before + 1);
  }
}

TEST_F(AutomaticStrengthening, EndsWithARefusal) {
  answerWith("<KOVARIS code='190009'/>");
  // Shows the failure of the first attempt and sends the second, which is refused. After that
  // there must be no third.
  showResult();
  showResult();
  EXPECT_EQ(attempts(), 2);
  d.tap("btn_num2");                     // nothing covers the page
  EXPECT_FALSE(as<Control>(d.node("btn_num2"))->enabled());
  EXPECT_TRUE(d.node("button_strength"));
}

}
