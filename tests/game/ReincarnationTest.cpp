/*
 * Tests the rebirth of a ninja and the training of its potential, partly through the pages and
 * partly on the classes behind them. Reincarnation looks up ninjas of the sample player, opens the
 * page with a target and a material already chosen, and compares what the player owns after the
 * server has answered. Potential needs no page: it feeds short replies to a PotentialTraining and
 * reads its state.
 */
#include "MenuWindow.h"
#include "gameobj/NewLife.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PotentialTraining.h"
#include "gameobj/TradeMgr.h"
#include "scene/sublayer/growth/ReincarnationView.h"
#include "strings/UiText.h"
#include "ui/UIMessger.h"

namespace {

struct Reincarnation : MenuWindow {
  // The sample player owns several ninjas with the same data id, so the level tells them apart: 23
  // at level 60 is the target, 23 at level 1 the material. It returns null when none fits, which
  // the callers check first.
  CPlayerNinja* ninja(int id, int level) {
    for (int i = 0; i < player().dravik_GetObjCount<CPlayerNinja>(); ++i) {
      auto* each = player().dravik_GetObjByIndex<CPlayerNinja>(i);
      if (each->dravik_GetDataID() == id && each->dravik_GetLevel() == level) return each;
    }
    return nullptr;
  }
  int balls() const { return CTradeMgr::get().GetConsumItemCountByID(REINCARNATION_BALL_ID); }
  // Opens the page as the card list would after a choice, with both cards passed by GUID. The
  // temporary message lives until open() has returned.
  void openWith(CPlayerNinja* target, CPlayerNinja* material) {
    open(E_REINCARNATIONVIEW, CUIMessger::with({{"from", E_GAMEOBJLISTVIEW}, {"meterial", 1}, {"selectedCard", target->dravik_GetGUID()},
                                                {"select", material->dravik_GetGUID()}}).get());
  }
  bool owns(CPlayerNinja* card) { return player().dravik_GetObjectByID(card->dravik_GetGUID(), e_obj_ninja); }
};

// The second card was chosen first; then the player took the balls.
TEST_F(Reincarnation, PaidWithBallsTheChosenCardStays) {
  CPlayerNinja *target = ninja(23, 60), *material = ninja(23, 1);
  ASSERT_TRUE(target && material);
  openWith(target, material);
  const int before = balls();
  // The material card is still selected at this moment. Taking the balls must replace it, or the
  // player would pay twice.
  d.tap("btn_select_balls");
  d.tap("btn_start");
  settle();
  EXPECT_TRUE(owns(material));
  EXPECT_EQ(balls(), before - 3);
  EXPECT_EQ(target->dravik_GetReincarnationLevel(), 1);
  // Rebirth puts the ninja back from level 60 to level 1, in exchange for its first life.
  EXPECT_EQ(target->dravik_GetLevel(), 1);
}

TEST_F(Reincarnation, ARefusalChangesNothing) {
  CPlayerNinja *target = ninja(23, 60), *stranger = ninja(1, 1);
  ASSERT_TRUE(target && stranger);
  openWith(target, stranger);            // the server knows that this is another ninja
  d.tap("btn_start");
  d.expect("label_tiptext", "转生材料不足。");
  EXPECT_TRUE(owns(stranger));
  EXPECT_EQ(target->dravik_GetLevel(), 60);
}

TEST_F(Reincarnation, TheMaterialThatIsMissingLivesAsOftenAsTheNinja) {
  // From 9 on, all lives share one text, so 9 and 11 give the same; 0 asks for a card that has not
  // been reborn.
  const struct { int life; const char* material; } cases[] = {{0, "未转生"}, {2, "二转"}, {3, "三转"}, {8, "八转"}, {9, "同转"}, {11, "同转"}};
  for (const auto& each : cases)
    EXPECT_NE(menuText(CReincarnationView::GetNoMeterialErrorId(each.life)).find(each.material), std::string::npos) << each.life;
}

TEST_F(Reincarnation, TheComparisonLeavesTheNinjaAlone) {
  CPlayerNinja* target = ninja(20, 60);
  ASSERT_TRUE(target);
  // Works on a copy: its attack grows with the third life while its level stays 60, and the target
  // still has life 0.
  const CPlayerNinja reborn = NewLife::compared(*target, 3);
  EXPECT_GT(reborn.dravik_GetAttackMin(), target->dravik_GetAttackMin());
  EXPECT_EQ(reborn.dravik_GetLevel(), 60);
  EXPECT_EQ(target->dravik_GetReincarnationLevel(), 0);
}

struct Potential : SampleData {
  PotentialTraining training;
  static XmlReply reply(const std::string& content) { return XmlReply("<r code=\"0\">" + content + "</r>"); }
  void offer(int ways) {
    std::string list;
    for (int i = 1; i <= ways; ++i) list += "<cost cost_id=\"" + std::to_string(i) + "\"/>";
    training.read(reply("<cost_list>" + list + "</cost_list>").root());
  }
};

TEST_F(Potential, AnyNumberOfWaysCanBeChosenFrom) {
  // The ways are shown in pairs, and turning the page keeps the side that was chosen. Starting on
  // the second side, 4 ways give 3 and then 1 again. With 5 the last pair has a single way, so the
  // choice falls back to 4, a first side, and goes on to 0.
  const struct { int ways; std::vector<int> afterNext; } cases[] = {
    {0, {0, 0}}, {1, {0, 0}}, {2, {1, 1}}, {4, {3, 1}}, {5, {3, 4, 0}}, {6, {3, 5, 1}}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.ways);
    training = {};
    offer(each.ways);
    training.choose(true);
    for (int expected : each.afterNext) {
      training.chooseNextPair();
      EXPECT_EQ(training.chosen(), expected);
      EXPECT_EQ(training.way() != nullptr, each.ways > 0);
    }
  }
}

TEST_F(Potential, LimitsHoldTheBallsAndNotTheNinja) {
  // Limits that can't be divided by: 0 must give a share of 0, and -4 must not let the chakra fall
  // below 0.
  training.read(reply("<attack limit_att=\"10\" add_att=\"8\"/><defense limit_def=\"0\" add_def=\"5\"/><chakra limit_ckr=\"-4\" add_ckr=\"2\"/>").root());
  EXPECT_EQ(training[PotentialTraining::Defence].share(), 0);
  EXPECT_EQ(training[PotentialTraining::Chakra].value, 0);
  training.readChanges(reply("<add_num att=\"5\" def=\"0\" ckr=\"0\"/>").root());
  EXPECT_TRUE(training.isPending() && training.isImproved());
  CPlayerNinja ninja;
  training.saveTo(ninja);
  // 8 from before and 5 from the change make 13, although the limit is 10. The ninja gets the
  // whole sum, while the share that is drawn stops at 1.
  EXPECT_EQ(ninja.getAttack_add(), 13);
  EXPECT_EQ(training[PotentialTraining::Attack].share(), 1);
  EXPECT_FALSE(training.isPending());
}

// Nothing has changed, so no effect runs whose end the page could wait for.
TEST_F(Reincarnation, APotentialSavedWithoutChangesLeavesThePageUsable) {
  features.trainPotential(ninja(20, 60), E_REINCARNATIONVIEW);
  d.step(0.6);
  settle();
  // Made visible by hand, since no training has taken place that would offer something to save.
  menu().GetCurrentSubMenu()->showNode("btn_save", true);
  d.tap("btn_save");
  settle();
  d.tap("btn_back");
  d.step(0.6);
  // Back must lead to the page that was named when the training was opened.
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_REINCARNATIONVIEW);
}

}
