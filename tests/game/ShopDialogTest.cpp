/*
 * Follows purchases from the dialog through the requests to the purse and the callbacks. Each test
 * sets the stock, the money and the server's answers first, then opens the dialog, taps the button
 * and waits for the answers to settle. The requests received tell whether the game bought, used or
 * refused by itself, and outcome collects what the callbacks report.
 */
#include "MenuWindow.h"
#include "gameobj/TradeMgr.h"

using namespace engine;

namespace {

// Dialogs of the shop, before a server that answers what each case says.
struct ShopDialogs : Answered<> {
  // Cuts the first six characters off each path, so "/kv_w_shopbuy" becomes "shopbuy ". The
  // requests pile up throughout a test, so a loop compares only what lies beyond the length it
  // noted before.
  std::string asked() {
    std::string paths;
    for (const Request& request : other.requests()) paths += request.path.substr(6) + " ";
    return paths;
  }

  std::string outcome;
  CTradeMgr& shop = CTradeMgr::get();
};

const std::string kSold = "<r code='0'><shopbuy costyb='20'/><retobj type='1' id='3' count='1'/></r>";
const std::string kUsed = "<r code='0'><propuse left='0' ap='40'/></r>";
const std::string kRefused = "<r code='10006'/>";

TEST_F(ShopDialogs, WhatRanShortIsBoughtAndUsed) {
  // With neither item in stock, one is bought for 20 and used at once: gold goes from 100 to 80
  // and energy from 5 to 40. A sale counts even without the goods in its answer, but not without
  // the shopbuy element. If only the use is refused, the gold is gone and the energy stays at 5.
  struct { int small, big, gold; std::string sale, use, sent, outcome; int goldAfter, energy; } cases[] = {
    {0, 0, 100, kSold, kUsed, "shopbuy propuse ", "bought", 80, 40},
    {1, 0, 100, "", kUsed, "propuse ", "bought", 100, 40},
    {0, 2, 100, "", kUsed, "propuse ", "bought", 100, 40},
    {0, 0, 10, kRefused, "", "shopbuy ", "cancelled", 10, 5},
    {0, 0, 100, "<r code='0'><shopbuy costyb='20'/></r>", kUsed, "shopbuy propuse ", "bought", 80, 40},
    {0, 0, 100, "<r code='0'/>", "", "shopbuy ", "cancelled", 100, 5},
    {0, 0, 100, kSold, "<r code='10009'/>", "shopbuy propuse ", "cancelled", 80, 5},
  };
  size_t before = 0;
  for (const auto& each : cases) {
    SCOPED_TRACE(&each - cases);
    shop.SetConsumItemCountByID(SMALL_ENERGY_ITEM_ID, each.small);
    shop.SetConsumItemCountByID(BIG_ENERGY_ITEM_ID, each.big);
    profile().m_gold = each.gold;
    profile().m_bodyvalue = 5;
    answer("/kv_w_shopbuy", each.sale);
    answer("/kv_w_propuse", each.use);
    outcome = "";
    // The word is appended, so a callback that ran twice, or both of them, would show in outcome.
    const auto tell = [this](const char* what) { return Callback<>::of(nullptr, [=] { outcome += what; }); };
    ASSERT_TRUE(shop.ShowBuyDialog(kConsumableEnergy, tell("bought"), tell("cancelled")));
    d.step(0.1);
    EXPECT_EQ(bool(d.node("label_use")), each.small + each.big > 0);
    d.tap("btnBuy");
    settle();
    EXPECT_EQ(asked().substr(before), each.sent);
    before = asked().size();
    EXPECT_EQ(outcome, each.outcome);
    EXPECT_FALSE(d.node("btnBuy"));
    EXPECT_EQ(profile().m_gold, each.goldAfter);
    EXPECT_EQ(profile().m_bodyvalue, each.energy);
  }
  EXPECT_EQ(shop.GetConsumItemCountByID(SMALL_ENERGY_ITEM_ID), 1) << "it is kept when its use was refused";
}

// The server has sold the goods, and its answer was lost on the way.
TEST_F(ShopDialogs, AGatewaysErrorPageIsNoRefusal) {
  shop.SetConsumItemCountByID(SMALL_ENERGY_ITEM_ID, 0);
  profile().m_gold = 100;
  answer("/kv_w_shopbuy", "<html><body><h1>502 Bad Gateway</h1></body></html>");
  answer("/kv_w_propuse", kUsed);
  shop.ShowBuyDialog(kConsumableEnergy, Callback<>::of(nullptr, [this] { outcome += "bought"; }));
  d.step(0.1);
  d.tap("btnBuy");
  settle();
  // An unreadable answer tells neither success nor failure: no tip appears and no callback runs
  // until the retry brings a real one.
  EXPECT_FALSE(d.node("label_tiptext"));
  EXPECT_EQ(outcome, "");
  answer("/kv_w_shopbuy", kSold);
  d.tap("ctrl_retry");
  settle();
  EXPECT_EQ(outcome, "bought");
  EXPECT_EQ(profile().m_gold, 80);
  const auto sent = other.requests();
  EXPECT_EQ(sent[0].key, sent[1].key) << "the same purchase";
}

TEST_F(ShopDialogs, APackNeedsOneOfItsPricesInFull) {
  Struct_Giftinfo* pack = shop.GetGiftByIDForLua(SMALL_WEAPON_GIFTPACK_ITEM_ID);
  // The purse holds 100 gold and 400 silver. A price of 200 gold or 400 silver can be paid with
  // the silver, while 500 silver is too much. A price of 0 is no offer, so a pack with two zeros
  // is not asked for.
  const struct { unsigned gold, silver; bool asks; } cases[] = {{0, 500, false}, {0, 400, true}, {200, 500, false}, {200, 400, true}, {0, 0, false}};
  profile().m_gold = 100;
  profile().m_silver = 400;
  // The server refuses each purchase, so the purse is the same for every case.
  answer("/kv_w_shopbuy", kRefused);
  for (const auto& each : cases) {
    const size_t before = asked().size();
    pack->m_price_gold = each.gold;
    pack->m_price_silver = each.silver;
    shop.ShowBuyDialog(kGiftpackWeapon, {}, Callback<>::of(nullptr, [&] { outcome += "."; }));
    d.step(0.1);
    d.tap("btnBuy");
    settle();
    EXPECT_EQ(asked().size() > before, each.asks) << each.gold << " " << each.silver;
  }
  // One dot for each of the five cases: the cancel callback runs once, whether the game or the
  // server said no.
  EXPECT_EQ(outcome, ".....");
}

}
