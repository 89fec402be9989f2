/*
 * Checks the dialogs that show a reward, from the chest that opens to the last thing in the row. A
 * test fills a FightReward, gives any cards in it to the player, and opens a CDialogShowBox itself
 * or through the menu. The fixture finds the open dialog among the menu's children, reads its name
 * label and dismisses it, which brings up the next one until none is left. Cards have to reach the
 * player before the dialogs open, because a card that he does not own is shown without a name or
 * stars.
 */
#include "MenuWindow.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/TtfLabel.h"
#include "engine/script/ScriptHost.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/TradeMgr.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

struct RewardDisplay : MenuWindow {
  // Counts guid up from 1, so that two cards of the same type and dataId can still be told apart.
  CardNetData card(int type, int dataId) {
    CardNetData data;
    data.m_type = type;
    data.m_dataid = dataId;
    data.m_guid = ++guid;
    return data;
  }
  // Null when no dialog is open. If there are several, the last child wins, because each match
  // replaces the one before.
  static CDialogShowBox* top() {
    CDialogShowBox* found = nullptr;
    for (const auto& child : menu().children())
      if (auto* box = as<CDialogShowBox>(child.get())) found = box;
    return found;
  }
  static std::string name() { return top()->members.at<TtfLabel>("label_cardname").text(); }
  // The Ref keeps the box alive even if the click takes it out of the menu. The animation is
  // reported as finished first, since a tap while the chest opens does not lead on to the next
  // dialog.
  static void dismiss() {
    const Ref<CDialogShowBox> box(top());
    box->completedAnimationSequenceNamed("showbox");
    box->OnClicked();
  }
  // The names of all dialogs in turn.
  std::vector<std::string> shown(const FightReward& reward, int mask = kRewardsAll) {
    const auto box = make<CDialogShowBox>();
    box->SetRewardData(reward);
    box->SetShowType(mask);
    box->CheckFirstShow();
    box->open(6);
    std::vector<std::string> names;
    // The name has to be read before dismiss(), which is the loop's step. An empty reward still
    // opens one dialog, so it gives one empty name and not an empty list.
    for (; top(); dismiss()) names.push_back(name());
    return names;
  }
  std::vector<bool> stars() {
    std::vector<bool> lit;
    for (int i = 1; i <= 5; ++i) lit.push_back(top()->getNode("sprite_star" + std::to_string(i))->isVisible());
    return lit;
  }
  int guid = 0;
};

TEST_F(RewardDisplay, ShowsOneThingAfterTheOther) {
  FightReward reward;
  reward.m_carddatas = {card(kRewardNinja, 55), card(kRewardEquipment, 1)};
  reward.m_prolist = {{7, 3}};
  reward.m_gold = 500;
  reward.m_silver = 5000;
  player().dravik_AddDataFromReward(reward);
  EXPECT_THAT(shown(reward), ElementsAre("青筠", testing::_, "星石*3", "元宝*500", "银币*5000"));
  EXPECT_THAT(shown(reward, kRewardsCards), testing::SizeIs(2));

  FightReward mixed;
  mixed.m_silver = 5000;
  mixed.m_soul = 20;
  EXPECT_THAT(shown(mixed), ElementsAre("银币*5000")) << "silver ends the row";
  mixed.m_silver = 0;
  EXPECT_THAT(shown(mixed), ElementsAre("魂晶*20"));
  EXPECT_THAT(shown(FightReward()), ElementsAre("")) << "once, with nothing in it";
}

TEST_F(RewardDisplay, DescribesEveryKind) {
  renewPlayer();                         // who owns nothing
  FightReward reward;
  reward.m_carddatas = {card(kRewardNinja, 55), card(kRewardPet, 1), card(kRewardNinjutsu, 999999)};
  player().dravik_AddDataFromReward(reward);
  menu().ShowCommonBox(&reward);
  d.step(0.4);
  expectPicture("reward_chest");
  // Hidden while the chest opens, and visible again by the time the second card is shown.
  EXPECT_FALSE(menu().GetCurrentSubMenu()->isVisible());
  d.tapAt({10, 10});
  EXPECT_EQ(name(), "青筠") << "not before the chest has opened";
  d.step(1.3);
  expectPicture("reward_ninja");
  EXPECT_THAT(stars(), ElementsAre(true, true, true, false, false));
  EXPECT_EQ(d.text("label_cardtype"), "忍者");

  d.tapAt({10, 10});
  d.step(1.7);
  expectPicture("reward_pet");
  EXPECT_EQ(d.text("label_cardtype"), "灵兽");
  EXPECT_EQ(top()->members.at<Sprite>("sprite_star1").frame(), Frames::get("com_big_star_blue"));
  EXPECT_TRUE(menu().GetCurrentSubMenu()->isVisible());

  dismiss();
  EXPECT_EQ(name(), "") << "the player does not have it";
  EXPECT_THAT(stars(), ElementsAre(false, false, false, false, false));
  dismiss();
  EXPECT_FALSE(top());
}

TEST_F(RewardDisplay, TellsOnceWhenTheFirstDialogCloses) {
  ScriptHost::start([](lua_State*) { return 0; });
  ScriptHost::get()->runText("calls = 0 function closed() calls = calls + 1 end");
  ScriptHost::get()->pushGlobal("closed");
  // Turns the function on top of the script's stack into a number, which the menu takes as its
  // handler.
  const int handler = ScriptHost::get()->keep(-1);
  FightReward reward;
  // Two things make two dialogs, so a handler that was called at every closing would count to 2.
  reward.m_prolist = {{7, 1}, {8, 1}};
  menu().ShowCommonBoxForCallBack(&reward, handler);
  menu().SetInFight(true);
  dismiss();
  dismiss();
  EXPECT_FALSE(top());
  EXPECT_TRUE(ScriptHost::get()->runText("assert(calls == 1)"));
  ScriptHost::stop();
}

TEST_F(RewardDisplay, ComesWithSealsOrSmallOverARun) {
  FightReward reward;
  reward.m_carddatas = {card(kRewardNinja, 55)};
  player().dravik_AddDataFromReward(reward);
  const auto open = [&](bool seal) {
    const auto box = make<CDialogShowBox>();
    // The two modes exclude each other here: one flag is set to the opposite of the other.
    box->SetForRunLevel(!seal);
    box->SetForJieYin(seal);
    box->SetRewardData(reward);
    box->SetShowType(kRewardsCards);
    box->SetCurrShowType(kRewardsCards);
    box->open(6);
  };
  open(true);
  d.step(0.9);
  expectPicture("reward_seal");
  d.step(2);
  d.tapAt({10, 10});
  EXPECT_FALSE(top());

  open(false);
  EXPECT_TRUE(menu().GetCurrentSubMenu()->isVisible());
  d.step(0.6);
  expectPicture("reward_small");
  EXPECT_EQ(d.text("label_itemname"), "青筠");
  d.tapAt({10, 10});
  EXPECT_FALSE(top());
}

TEST_F(RewardDisplay, DrawsTheLampsPrize) {
  const auto open = [&](const FightReward& reward) {
    const auto box = make<CDialogShowBox>();
    box->SetRewardData(reward);
    box->SetShowRandomProp(true);
    box->CheckFirstShow();
    box->open(6);
    // Closes the first dialog, so that for a prop the draw is on top when open() returns.
    dismiss();
  };
  FightReward soul;
  soul.m_prolist = {{32, 1}};
  open(soul);
  d.step(0.3);
  expectPicture("prize_draw");
  const auto lit = [&](int slot) { return top()->getNode("sprite_hl_" + std::to_string(slot))->isVisible(); };
  EXPECT_TRUE(lit(3));
  // These are 3.4 seconds: 14 steps of 0.15, 3 of 0.4, and 0.1 to spare. Seventeen steps from slot
  // 1 come to 18, and less two laps of eight that is slot 2.
  d.step(0.15 * 14 + 0.4 * 3 + 0.1);     // two laps of eight, then slowly to the second
  EXPECT_TRUE(lit(2));
  EXPECT_FALSE(lit(3));
  dismiss();                             // does not wait for the end
  expectPicture("prize");
  EXPECT_NE(d.text("label_result_card_name"), "");
  dismiss();
  EXPECT_FALSE(top());

  FightReward silver;
  silver.m_silver = 2000;
  // Needs one dismissal fewer than the prop, for silver is told in a tip and not in a prize
  // dialog.
  open(silver);
  dismiss();
  EXPECT_FALSE(top());
  EXPECT_EQ(d.text("label_tiptext"), "魂灯亮起，获得2000银币！");
}

}
