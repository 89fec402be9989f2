// The reward wheel: prizes, ranking, and packs for ranks and for points.
#include "Award.h"
#include "Cast.h"
#include "Count.h"
#include "Flows.h"
#include "World.h"
#include "engine/base/Text.h"

static constexpr int kPointsOfSpin = 10, kJackpot = 12000, kJackpotOfSpin = 5, kWeek = 7 * kDay;
static constexpr int kTooFewPoints = 270007;  // text of the game

static int price() { return World::number("normalconfig", 67, "m_configval"); }
static int freeSpins(Role& role) { return Count(role, "wheel").ofToday() ? 0 : 1; }

static void tell(Call& call) {
  Role& role = *call.role;
  call.values["info"] = element("lasttime", kWeek - now() % kWeek) + element("per_jifeng", kPointsOfSpin)
                      + element("bigcash", kJackpot + kJackpotOfSpin * Count(role, "wheel").total())
                      + element("freetimes", freeSpins(role)) + element("jifeng", role.number("wheel_points"));
}

static int show(Call& call) {
  tell(call);
  for (int id : World::ids("wheelconfig"))
    call.values["prizes"] += engine::format("<wheel id=\"%d\" icon=\"%s\"/>", id, World::text("wheelconfig", id, "m_wheel_icon"));
  return 0;
}

// ---- a spin

static int drawPrize() {
  int luck = World::random(1, 100);
  for (int id : World::ids("wheelconfig"))
    if ((luck -= World::number("wheelconfig", id, "m_wheel_percent")) <= 0) return id;
  return 1;
}

static int spin(Call& call, int times) {
  Role& role = *call.role;
  const int cost = price() * (times - freeSpins(role));
  if (!role.pay("gold", cost)) return kNoGold;
  Count(role, "wheel").add(times);
  role.add("wheel_points", kPointsOfSpin * times);
  tell(call);
  call.values["info"] += element("cost", cost);
  for (int i = 0; i < times; ++i) {
    const int prize = drawPrize();
    call.values["awards"] += engine::format("<award_item item_id=\"%d\">", prize)
                           + Award(role).drop(World::number("wheelconfig", prize, "m_wheel_drop")).text() + "</award_item>\n";
  }
  return 0;
}

static int spinOnce(Call& call) { return spin(call, 1); }
static int spinTenTimes(Call& call) { return spin(call, 10); }

// ---- ranking and packs

enum PackType { ForRank = 1, ForPoints };  // which tell from and to which rank; or the price in points and the drop

static std::string packText(int id) {
  const auto number = [id](const char* column) { return World::number("wheelpackconfig", id, column); };
  const int type = number("m_pack_wheel_type"), from = number("m_pack_wheel_param1"), to = number("m_pack_wheel_param2");
  const std::string name = World::text("wheelpackconfig", id, "m_pack_wheel_name");
  const std::string ranks = from == to ? engine::format("第%d名", from) : engine::format("第%d至%d名", from, to);
  const std::string text = type == ForRank ? "活动结束时位列" + ranks + "，\n可获得" + name + "。" : engine::format("%d积分可以兑换。", from);
  return engine::format("<wheel id=\"%d\" name=\"%s\" icon=\"%s\" type=\"%d\" desc=\"%s\"/>\n", id,
                        type == ForRank ? ranks : engine::format("%d积分", from), World::text("wheelpackconfig", id, "m_pack_wheel_icon"), type, text);
}

static int showRanking(Call& call) {
  const int score = Count(*call.role, "wheel").total() * kPointsOfSpin;
  int rank = 0;
  for (const auto& [points, who] : Cast::ranking(Cast::everybody(), 20, *call.role, score)) {
    ++rank;
    if (who == &call.role->record()) call.tell("rank", rank);
    call.values["players"] += element("item", element("rank", rank) + element("nick", engine::escapeXml(who->at("nick"))) + element("score", points)) + "\n";
  }
  call.tell("score", score);
  for (int id : World::ids("wheelpackconfig")) call.values["packs"] += packText(id);
  return 0;
}

static int buyPack(Call& call) {
  const auto number = [&](const char* column) { return World::number("wheelpackconfig", call.number("GiftId"), column); };
  if (number("m_pack_wheel_type") != ForPoints) return kUnknownThing;
  if (!call.role->pay("wheel_points", number("m_pack_wheel_param1"))) return kTooFewPoints;
  call.values["award"] = Award(*call.role).drop(number("m_pack_wheel_param2")).text();
  return 0;
}

const Flows wheelFlows = {{"kv_r_wheel-1401", show}, {"kv_w_wheel-1400", spinOnce}, {"kv_w_wheel-1401", spinTenTimes},
                          {"kv_r_fwheel_rank", showRanking}, {"kv_w_wheel_gift-2", buyPack}};
