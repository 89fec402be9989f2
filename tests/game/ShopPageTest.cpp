/*
 * Opens the shop page at a given tab and checks its rows, countdowns and buttons against the shop
 * data behind them. Most of the work runs through openShop(), which lets time pass and answers
 * arrive before a test looks at the screen. Several tests change the data or the server's answers
 * while the page is open, since the rows have to follow.
 */
#include "MenuWindow.h"
#include "engine/base/Clock.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/TradeMgr.h"
#include "scene/sublayer/shop/StoreItemsView.h"
#include <atomic>
#include <climits>

using namespace engine;

namespace {

struct ShopPage : Answered<> {
  // Without goods the tab opens at its top. The second step gives the page time to show what the
  // answers have brought.
  void openShop(int tab, int goods = -1) {
    features.store(tab, goods);
    d.step(0.6);
    settle();
    d.step(0.6);
  }
  std::string left(const char* recruit) { return d.text(Spot("label_remind", "", recruit)); }

  CTradeMgr& shop = CTradeMgr::get();
};

TEST_F(ShopPage, OpensAtTheGoodsThatWereAskedFor) {
  openShop(kTabGoods, POTENTIAL_MEDICINE_ID);
  EXPECT_TRUE(d.node("\"潜能药\""));
  EXPECT_FALSE(d.node("\"小钱袋\""));
  d.tap("ctrl_vip");
  d.tap("ctrl_weapon");
  d.step(0.1);
  EXPECT_TRUE(d.node("\"新手忍者包\"")) << "another tab begins at its top";
  EXPECT_FALSE(d.node("\"VIP 0\""));
}

TEST_F(ShopPage, OpensWithoutAShopListAndFillsWhenItComes) {
  shop.SetStatus(CTradeMgr::NotLoaded);
  // Both answers are useless at first, so the page has to open with no list at all.
  answer("/kv_r_shoplist", "not found");
  answer("/kv_r_mainpage", "<r code='5'/>");
  openShop(kTabRecruits);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_STOREITEMSVIEW);
  d.tap("ctrl_armors");                  // nothing happens yet
  EXPECT_FALSE(d.node("label_havecount"));
  // From here on requests go to the sample server, so the repeated one can succeed.
  CNetUser::get().SetDomain(server.url().c_str());
  d.step(10);                            // it is asked for again
  settle();
  d.step(0.1);
  d.tap("ctrl_armors");
  EXPECT_TRUE(d.node("label_havecount"));
}

// A new shop list may come while an answer is out; what was bought then stands elsewhere.
TEST_F(ShopPage, AnswersBelongToTheGoodsNotToTheRow) {
  openShop(kTabGoods);
  // Atomic because the answer waits for it on another thread while the test sets it.
  std::atomic<bool> listed{false};
  answer("/kv_w_propuse", "");
  // The answer is held back until the new list is in, which fixes the order that matters: request,
  // list, answer.
  other.on("/kv_w_propuse", [&](auto&) {
    while (!listed) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return Reply{200, "<r code='0'><propuse left='2'/></r>"};
  });
  d.tap(Spot("sprite_btn_useit", "", "小钱袋"));
  // The new list puts item 9 first and the purse, item 1, second. The late answer of 2 must go to
  // the purse and leave the 7 of item 9 alone.
  ASSERT_TRUE(shop.LoadConsumInfo("<r code='0'><shoplist><goods><propid>9</propid><bagnum>7</bagnum></goods><goods><propid>1</propid>"
                                  "<prop_order>1</prop_order><bagnum>3</bagnum></goods></shoplist></r>"));
  listed = true;
  settle();
  EXPECT_EQ(shop.GetConsumItemCountByID(9), 7);
  EXPECT_EQ(shop.GetConsumItemCountByID(SMALL_COIN_ITEM_ID), 2);
  d.step(1);
  EXPECT_EQ(d.text("label_havecount"), "2") << "the rows follow the list";
}

TEST_F(ShopPage, AFreeDrawIsBookedOnceAndCountsDown) {
  openShop(kTabRecruits);
  const int gold = profile().m_gold;
  EXPECT_EQ(left("六星：极少"), "本次免费");
  d.tap(Spot("sprite_btn_getit", "", "二星：大量"));
  settle();
  // The first draw costs nothing, the second 200. The count stays at 1 after both, so a paid draw
  // is not booked as a free one.
  for (const int paid : {0, 200}) {
    d.tap("btn_pray_one");
    settle();
    d.step(4);
    d.tapAt({343, 300});
    d.step(1);
    EXPECT_EQ(profile().m_gold, gold - paid);
    EXPECT_EQ(CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(kRecruitMain)->state().drawCount, 1);
  }
  d.tap(Spot("closeButton", "PrayDialogView"));
  const auto recruit = CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(kRecruitMain);
  // Days appear only from an hour upwards, and seconds are dropped: 3750 is one hour and 150
  // seconds, shown as 1 hour and 2 minutes. The odd 30 seconds keep the minute from changing
  // during the step below.
  const struct { int seconds; std::string text; } cases[] = {
    {2 * 86400 + 3750, "免费倒计时：2天1小时2分"}, {3750, "免费倒计时：0天1小时2分"}, {150, "免费倒计时：2分"}, {-5, "本次免费"}};
  for (const auto& each : cases) {
    Struct_NinjaRecruit state = recruit->state();
    state.nextFreeTime = std::int64_t(Clock::now()) + each.seconds;
    // The countdown depends on the time alone and must hold even for an absurd count.
    state.drawCount = INT_MIN;
    recruit->SetNinjaRecruit(state);
    d.step(1.1);
    // Only the beginning is compared, because the label may go on after it.
    EXPECT_EQ(left("二星：大量").substr(0, each.text.size()), each.text);
  }
}

TEST_F(ShopPage, TicketDrawsAreCountedByTheServersDay) {
  openShop(kTabRecruits);
  const auto state = [] { return CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(kRecruitTickets)->state(); };
  Struct_NinjaRecruit yesterday = state();
  // The game believes that today's draws are used up, as if the day had changed only on the
  // server.
  yesterday.drawCount = yesterday.dailyLimit;
  CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(kRecruitTickets)->SetNinjaRecruit(yesterday);
  shop.SetConsumItemCountByID(CONSUM_PRAY_CARD_ID, 99);
  d.tap(Spot("sprite_btn_getit", "", "招募令×10"));
  settle();
  // The server's count replaces the game's own; adding to it would give one more than the limit.
  EXPECT_EQ(state().drawCount, 1);
}

TEST_F(ShopPage, FunctionsOfGoodsLeadWhereTheyBelong) {
  std::string led;
  features.strengthenWith.set([&](int stone, SUBMENUTYPE back) { led = std::to_string(stone) + " " + std::to_string(back); return plainPage(); });
  features.activityScript.set([&](const char* name, const char*) { led = name; return plainPage(); });
  // For function 7 the value picks the stone: 1 gives stone 7 and 2 gives stone 8. Numbers that
  // lead nowhere, even one too large for an int, leave the player in the shop.
  const struct { unsigned function; float value; const char* led; SUBMENUTYPE page; } cases[] = {
    {7, 1, "7 8", E_STRENGTHVIEW}, {7, 2, "8 8", E_STRENGTHVIEW}, {5, 0, "", E_REINCARNATIONVIEW}, {12, 0, "", E_POTENTIALVIEW},
    {14, 0, "ShowSecretShopView", E_ACTIVITYSUBMENUVIEW}, {16, 0, "ShowAttributeDanView", E_ACTIVITYSUBMENUVIEW},
    {4, 0, "", E_STOREITEMSVIEW}, {11, 0, "", E_STOREITEMSVIEW}, {17, 0, "", E_STOREITEMSVIEW}, {4000000000, 0, "", E_STOREITEMSVIEW},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.function);
    led = "";
    openShop(kTabGoods);
    // The pointer leads to the shop's own entry, so the row on screen acts on the changed function
    // when it is tapped.
    ConsumeInfo* purse = shop.GetConsumByIDForLua(SMALL_COIN_ITEM_ID);
    purse->m_consumetype = each.function;
    purse->m_para1 = each.value;
    d.tap(Spot("sprite_btn_useit", "", "小钱袋"));
    d.step(1);
    EXPECT_EQ(led, each.led);
    EXPECT_EQ(menu().GetCurrentSubMenuType(), each.page);
  }
}

TEST_F(ShopPage, TheGuideLeadsToTheButtonForGold) {
  openShop(kTabRecruits);
  profile().m_level = 25;
  CUserGuideManager& guide = CUserGuideManager::get();
  // Skips ahead to the step under test; the loop also ends if the guide runs out of steps.
  while (GuideStep* step = guide.CheckUserGuide()) {
    if (step->is(25, 11)) break;
    guide.MoveCurrentStep();
  }
  menu().GetCurrentSubMenu()->onStepNext();
  d.tap("btn_continue");
  d.tapAt({343, 700});                   // under the mask
  EXPECT_FALSE(d.node("btn_pray_one"));
  d.tap("ctrl_purchase");
  // The tap on the right button completes the last step, so no further one is waiting.
  EXPECT_FALSE(guide.CheckUserGuide());
}

}
