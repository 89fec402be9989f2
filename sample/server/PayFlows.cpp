/*
 * Sells packs of gold: lists them, numbers an order, delivers it when the store's receipt comes,
 * and hands out one award after the first payment. An order lives in the player's record as
 * order.N.item, written by takeOrder(), and order.N.delivered, set by redeemReceipt();
 * checkOrder() and raiseVipLevel() only read these. An order has to be taken before a receipt can
 * match it, and the award waits for has_paid, which the receipt sets.
 */
#include "Award.h"
#include "Flows.h"
#include "World.h"
#include <algorithm>
#include <cstdlib>

// Codes of payments.
enum { kInProgress = 250006, kNoSuchOrder = 250007, kAwardTaken = 250010, kNothingPaid = 250011 };

static std::string field(int order, const char* name) { return "order." + std::to_string(order) + "." + name; }

static int listPacks(Call& call) {
  for (int id : World::ids("iapiteminfo")) {
    const auto value = [id](const char* column) { return World::number("iapiteminfo", id, column); };
    call.values["packs"] += element("recharge", element("recharge_id", id) + element("recharge_rmb", value("m_needmoney") * 100)
      + element("recharge_yuanbao", value("m_goldnum")) + element("recharge_yuanbao_give", value("m_freegoldnum")));
  }
  return 0;
}

static int takeOrder(Call& call) {
  const int item = call.number("ItemId");
  if (World::number("iapiteminfo", item, "m_goldnum") <= 0) return kUnknownThing;
  int order = 1;                         // of all players: the store knows an order by its number alone
  // Each order raises one role's count, so the sum over all roles leads to a fresh number: after 2
  // and 3 orders the next is 6.
  for (const Record& role : call.players.roles()) order += numberIn(role, "orders");
  call.role->add("orders", 1);
  call.role->set(field(order, "item"), item);
  call.tell("order", order);
  return 0;
}

// Counts anew from the delivered orders, so a repeated call comes to the same level. Gold that a
// pack gives on top doesn't count.
void raiseVipLevel(Role& role) {
  constexpr int steps[] = {60, 300, 680, 1280, 3000, 6000, 10000, 20000, 40000, 70000, 110000, 160000};
  int gold = role.number("gold_before");  // bought by those who don't begin with nothing
  for (const auto& [name, item] : role.record()) {
    // From order.6.item this leaves "order.6.", under which the delivered mark of the same order
    // is looked up.
    const std::string order = name.substr(0, name.rfind('.') + 1);
    if (order.rfind("order.", 0) == 0 && name == order + "item" && role.number(order + "delivered"))
      gold = saturatedSum(gold, World::number("iapiteminfo", std::atoi(item.c_str()), "m_goldnum"));
  }
  // The level is the number of steps reached: 300 gold has reached 60 and 300, which gives 2. A
  // higher level from before stays.
  const auto next = std::upper_bound(std::begin(steps), std::end(steps), gold);
  role.set("vip", std::max(role.number("vip"), int(next - std::begin(steps))));
}

// The store's receipt says that an order was paid. It may come again, and delivers once.
int redeemReceipt(Call& call) {
  Record* player = call.players.role({{"uid", call.sent("role_id")}, {"area", call.sent("sid")}});
  // An unknown player and an order he never took both end as item 0.
  const int order = call.number("app_extra2"), item = player ? numberIn(*player, field(order, "item")) : 0;
  if (!item) return kNoSuchOrder;
  Role role(call.players, *player);
  // A repeated receipt is answered with success too, but adds no gold.
  if (role.number(field(order, "delivered"))) return 0;
  role.set(field(order, "delivered"), 1);
  role.add("gold", World::number("iapiteminfo", item, "m_goldnum") + World::number("iapiteminfo", item, "m_freegoldnum"));
  role.set("has_paid", 1);
  return 0;
}

static int checkOrder(Call& call) {
  const int order = call.number("DealNo");
  if (!call.role->number(field(order, "item"))) return kNoSuchOrder;
  return call.role->number(field(order, "delivered")) ? 0 : kInProgress;
}

static int takeFirstAward(Call& call) {
  Role& role = *call.role;
  if (!role.number("has_paid")) return kNothingPaid;
  if (role.number("first_award")) return kAwardTaken;
  role.set("first_award", 1);
  Award award(role);
  for (const char* drop : {"m_dropid1", "m_dropid2", "m_dropid3"}) award.drop(World::number("firstpurchase", 1, drop));
  call.values["award"] = award.text();
  return 0;
}

static const GameFlows flows = {
  {"kv_r_readconf_new-1", listPacks}, {"kv_w_tu_payorder-2400", takeOrder}, {"kv_r_tu_checkorder-2401", checkOrder},
  {"kv_w_paypack-1", takeFirstAward},
};
