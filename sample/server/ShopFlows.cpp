/*
 * Lists the shop and carries out purchases, the use of consumables, the opening of chests and the
 * invitation code. The table at the end ties commands to functions, which return 0 or the code of
 * a refusal and leave in call.values what the reply shows. Both kinds of purchase go through pay()
 * first, then add to the role, then through tellBought(). Checks come before changes, so that a
 * refused command takes nothing from the player.
 */
#include "Award.h"
#include "Flows.h"
#include "ShopFlows.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>

static std::string goodsText(const Role& role, int id) {
  static const char* const columns[][2] = {
    {"propid", "m_id"}, {"prop_name", "m_namestr"}, {"prop_icon", "m_icon"}, {"prop_show", "m_consumedesc"}, {"prop_yuanbao", "m_needgold"},
    {"prop_yinzi", "m_needsilver"}, {"prop_function", "m_consumetype"}, {"prop_function_value1", "m_para1"},
    {"prop_function_value3", "m_para3"}, {"prop_order", "m_id"}};
  return element("goods", rowText("consumeinfo", id, columns) + element("bagnum", role.number(consumableField(id)))) + "\n";
}

static std::string packageText(int id) {
  static const char* const columns[][2] = {
    {"package_id", "m_id"}, {"package_name", "m_giftname"}, {"package_icon", "m_icon"}, {"package_yuanbao", "m_price_gold"},
    {"package_yinzi", "m_price_silver"}, {"package_show", "m_giftdesc"}, {"package_function", "m_gifttype"},
    {"package_function_value2", "m_para2"}};
  return element("packages", rowText("giftinfo", id, columns)) + "\n";
}

// The values grow by one element for each row. Goods need the role because they also tell how many
// of them the player has; packages are alike for everyone.
static int listShop(Call& call) {
  for (int id : World::ids("consumeinfo")) call.values["goods"] += goodsText(*call.role, id);
  for (int id : World::ids("giftinfo")) call.values["packages"] += packageText(id);
  call.values["recruits"] = recruitsText(*call.role);
  return 0;
}

// Takes the price of count pieces in both currencies, or nothing at all. At 20 gold and 500
// silver, a player with 400 silver gets kNoSilver and keeps his gold, because silver is checked
// before gold is taken. The second pay() can then no longer fail. What has no price counts as not
// for sale.
static int pay(Call& call, const std::string& table, int id, const char* gold, const char* silver, int count) {
  const int goldCost = World::number(table, id, gold) * count, silverCost = World::number(table, id, silver) * count;
  if (goldCost + silverCost <= 0) return kUnknownThing;
  if (call.role->number("silver") < silverCost) return kNoSilver;
  if (!call.role->pay("gold", goldCost)) return kNoGold;
  call.role->pay("silver", silverCost);
  call.tell("cost_gold", goldCost);
  call.tell("cost_silver", silverCost);
  return 0;
}

static int tellBought(Call& call, int type, const std::string& ids, int count) {
  call.tell("bought_type", type);
  call.values["bought"] = ids;
  call.tell("bought_count", count);
  // Commands 1700 and 1701 thus share one reply file; by default each would look for one with its
  // own number.
  call.reply = "kv_w_shopbuy";
  return 0;
}

static int buyGoods(Call& call) {
  // A count of 0 or less buys one piece, and 5000 buys 999.
  const int id = call.number("Goodsid"), count = std::clamp(call.number("Count"), 1, 999);
  if (const int code = pay(call, "consumeinfo", id, "m_needgold", "m_needsilver", count)) return code;
  call.role->add(consumableField(id), count);
  return tellBought(call, 1, std::to_string(id), count);
}

// What a pack holds: so many cards, each drawn out of a range of ids; or consumables, for which 0 stands.
static const struct { int pack, cardType, first, last, count; } packs[] = {
  {1, Role::Ninja, 7, 14, 1}, {2, Role::Ninja, 100016, 100016, 5}, {3, Role::Weapon, 1, 20, 3}, {4, Role::Armour, 32, 47, 3},
  {5, Role::Accessory, 54, 65, 3}, {6, Role::Ninjutsu, 1, 20, 3}, {19, 0, 7, 7, 10}, {20, 0, 8, 8, 10}, {22, Role::Mark, 1, 4, 3},
};

// Pack 3 gives three weapons, each drawn by itself from ids 1 to 20, so an id can come twice; pack
// 19 gives ten of consumable 7. The pack must be in the table above as well as have a price in
// giftinfo.
static int buyPack(Call& call) {
  // Indexed by Role::CardType, with 0 for consumables. Weapon, armour and accessory share 3; the
  // last two are not in sequence, as a mark is told as 5 and a ninjutsu as 4.
  static const int resultTypes[] = {1, 2, 3, 3, 3, 5, 4};  // by card type
  const int id = call.number("Packageid");
  const auto pack = std::find_if(std::begin(packs), std::end(packs), [=](const auto& each) { return each.pack == id; });
  if (pack == std::end(packs)) return kUnknownThing;
  if (const int code = pay(call, "giftinfo", id, "m_price_gold", "m_price_silver", 1)) return code;
  if (!pack->cardType) {
    call.role->add(consumableField(pack->first), pack->count);
    return tellBought(call, resultTypes[0], std::to_string(pack->first), pack->count);
  }
  // Three lists divided by "|", in step with each other: the second entry of each belongs to the
  // second card. Consumables return before this, so for them the reply falls back on its own text.
  std::string ids, &seqs = call.values["card_seqs"], &camps = call.values["card_camps"];
  for (int i = 0; i < pack->count; ++i) {
    Record& card = call.role->addCard(pack->cardType, World::random(pack->first, pack->last));
    card["attri"] = std::to_string(World::random(1, 5));
    ids += (i ? "|" : "") + card["id"];
    seqs += (i ? "|" : "") + card["seq"];
    camps += (i ? "|" : "") + card["attri"];
  }
  return tellBought(call, resultTypes[pack->cardType], ids, pack->count);
}

static int useGoods(Call& call) {
  Role& role = *call.role;
  const int id = call.number("Goodsid"), value = World::number("consumeinfo", id, "m_para1");
  const int function = World::number("consumeinfo", id, "m_consumetype");
  static const char* const fields[] = {"energy", "attacks", "silver"};  // by function, from 1
  // The function is checked first because pay() already uses up the thing: with function 4 the
  // player keeps it. The check also keeps the index into fields within 0 to 2.
  if (function < 1 || function > int(std::size(fields)) || !role.pay(consumableField(id), 1)) return kUnknownThing;
  role.add(fields[function - 1], value);
  // For silver the reply tells the gain, for the others the new total, as energy_now or
  // attacks_now.
  if (function == 3) call.tell("silver_gained", value);
  else call.tell(std::string(fields[function - 1]) + "_now", role.number(fields[function - 1]));
  call.tell("left", role.number(consumableField(id)));
  return 0;
}

// A bronze chest holds a weapon, a silver one a ninja.
static int openChest(Call& call) {
  constexpr int silverChest = 10;
  Role& role = *call.role;
  const int id = call.number("Goodsid");
  // Takes the chest before anything is drawn, so without one there is no card.
  if (!role.pay(consumableField(id), 1)) return kUnknownThing;
  const bool isNinja = id == silverChest;
  const int thing = isNinja ? World::random(7, 14) : World::random(1, 20);
  Record& card = role.addCard(isNinja ? Role::Ninja : Role::Weapon, thing);
  // The same 3 stands in the text for the reply below; the two must change together.
  if (isNinja) card["attri"] = "3";
  const char* found = isNinja ? "ninjaid='%d' ninjabagid='%s' ninjaattr='3'" : "equipid='%d' equipbagid='%s'";
  call.values["found"] = engine::format(found, thing, card["seq"]);
  call.tell("left", role.number(consumableField(id)));
  return 0;
}

// There is one code, good once for each player.
static int takeInvite(Call& call) {
  constexpr int taken = 280001, unknown = 280004;
  // The code is compared first, so a wrong one is unknown even to a player who has already used
  // the right one.
  if (call.sent("Code") != "TINGYU2016") return unknown;
  if (call.role->number("invited")) return taken;
  call.role->set("invited", 1);
  call.values["award"] = Award(*call.role).amount("cash", 88).amount("coin", 8000).text();
  return 0;
}

static const GameFlows flows = {
  {"kv_r_shoplist-1600", listShop}, {"kv_r_shoplist-1601", listShop},
  {"kv_w_shopbuy-1700", buyGoods}, {"kv_w_shopbuy-1701", buyPack}, {"kv_w_propuse-1800", useGoods},
  {"kv_w_propuse-1801", openChest},
  {"kv_w_invitecode-1", takeInvite},
};
