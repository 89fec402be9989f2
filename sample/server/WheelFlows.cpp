// The reward wheel: prizes, ranking, and packs for ranks and for points.
#include "Award.h"
#include "Cast.h"
#include "Count.h"
#include "Flows.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>

static constexpr int kPointsOfSpin = 10, kJackpot = 12000, kJackpotOfSpin = 5;
static constexpr int kTooFewPoints = 270007;  // text of the game

// Read from the table at each call; a missing row reads as 0 and would make every spin free.
static int price() { return World::number("normalconfig", 67, "m_configval"); }
static int freeSpins(Role& role) { return Count(role, "wheel").ofToday() ? 0 : 1; }
// Grows by 5 with each spin of this player since the mark left by the last win: 340 spins in total
// and a mark of 300 give 12000 + 5 * 40 = 12200.
static int jackpot(Role& role) { return kJackpot + kJackpotOfSpin * (Count(role, "wheel").total() - role.number("wheel.jackpot_won_at")); }

// Reads the role as it stands, so call it once spins and points are booked. It assigns info and
// drops whatever was there; further elements can only be appended afterwards.
static void tell(Call& call) {
  Role& role = *call.role;
  call.values["info"] = element("lasttime", kWeek - now() % kWeek) + element("per_jifeng", kPointsOfSpin)
                      + element("bigcash", jackpot(role))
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
  // Each slot takes its percentage off the number until nothing is left: with 30, 50 and 20, a 45
  // becomes 15, then -35, and the second slot wins.
  int luck = World::random(1, 100);
  for (int id : World::ids("wheelconfig"))
    if ((luck -= World::number("wheelconfig", id, "m_wheel_percent")) <= 0) return id;
  // Reached when the percentages add up to less than the number drawn.
  return 1;
}

// The rarest slot sometimes stands for the jackpot, once in a thousand spins. The next one begins to grow then.
static Award prizeOf(Role& role, int slot) {
  constexpr int rarest = 8, chance = 20;
  if (slot != rarest || World::random(1, chance) > 1) return Award(role).drop(World::number("wheelconfig", slot, "m_wheel_drop"));
  // Read before the mark moves, since afterwards jackpot() gives the bare 12000.
  const int gold = jackpot(role);
  role.set("wheel.jackpot_won_at", Count(role, "wheel").total());
  return Award(role).amount("cash", gold);
}

static int spin(Call& call, int times) {
  Role& role = *call.role;
  // Worked out before the spins are counted, because counting uses up the free one. At a price of
  // 20, ten spins cost 180 with the free one and 200 without.
  const int cost = price() * (times - freeSpins(role));
  if (!role.pay("gold", cost)) return kNoGold;
  Count(role, "wheel").add(times);
  // Buying packs spends the first tally only; the second keeps the week's ranking.
  for (const char* points : {"wheel_points", "wheel.score"}) role.add(points, kPointsOfSpin * times);
  for (int i = 0; i < times; ++i) {
    const int prize = drawPrize();
    call.values["awards"] += engine::format("<award_item item_id=\"%d\">", prize)
                           + prizeOf(role, prize).text() + "</award_item>\n";
  }
  // After the prizes, so that jackpot and points are current; the cost follows because tell()
  // assigns info.
  tell(call);
  call.values["info"] += element("cost", cost);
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

static Cast::Ranking ranking(const Role& role) { return Cast::ranking(Cast::everybody(), 20, role, role.number("wheel.score")); }

// Who has not played this week has none.
static int rankOf(const Role& role) {
  const Cast::Ranking all = ranking(role);
  const auto isPlayer = [&](const auto& each) { return each.second == &role.record(); };
  // A player with points who is missing from the list gets the place after its last: a list of 20
  // gives 21.
  return role.number("wheel.score") ? int(std::find_if(all.begin(), all.end(), isPlayer) - all.begin()) + 1 : 0;
}

static int showRanking(Call& call) {
  const int own = rankOf(*call.role);
  int rank = 0;
  // A player without points is left out, and as the rank rises only for printed lines, nobody
  // below loses a place.
  for (const auto& [points, who] : ranking(*call.role))
    if (own || who != &call.role->record())
      call.values["players"] += element("item", element("rank", ++rank) + element("nick", engine::escapeXml(who->at("nick"))) + element("score", points)) + "\n";
  call.tell({{"rank", own}, {"score", call.role->number("wheel.score")}});
  for (int id : World::ids("wheelpackconfig")) call.values["packs"] += packText(id);
  return 0;
}

static void giveRankPrize(Role& role, int rank) {
  const auto packs = World::ids("wheelpackconfig", [rank](int id) {
    const auto number = [id](const char* column) { return World::number("wheelpackconfig", id, column); };
    return number("m_pack_wheel_type") == ForRank && number("m_pack_wheel_param1") <= rank && rank <= number("m_pack_wheel_param2");
  });
  if (packs.empty()) return;
  const std::string name = World::text("wheelpackconfig", packs.front(), "m_pack_wheel_name");
  // Drops are tied to a pack by name: each row whose description equals the pack's name is given.
  for (int drop : World::ids("dropinfo", [&](int id) { return World::text("dropinfo", id, "m_dropdesc") == name; })) Award(role).drop(drop);
  role.set("wheel.news", engine::format("上周转盘排行，你名列第%d，获得%s。", rank, name));
  // endWheelWeek() has already stored the new week, so the news carries the week in which the
  // prize is given.
  role.set("wheel.news_week", role.number("wheel.week"));
}

void endWheelWeek(Role& role) {
  const int week = now() / kWeek;
  const int last = role.number("wheel.week");
  if (isStill(last, week)) return;
  role.set("wheel.week", week);
  if (!last) return;                     // points from before there were weeks
  // The rank is read from wheel.score, so the prize must be settled before the points are cleared
  // below.
  if (const int rank = rankOf(role)) giveRankPrize(role, rank);
  for (const char* points : {"wheel_points", "wheel.score"}) role.set(points, 0);
}

static int buyPack(Call& call) {
  const auto number = [&](const char* column) { return World::number("wheelpackconfig", call.number("GiftId"), column); };
  // Checked before paying: in a rank pack the first parameter is a rank, not a price. An unknown
  // id reads as type 0 and is turned away here too.
  if (number("m_pack_wheel_type") != ForPoints) return kUnknownThing;
  if (!call.role->pay("wheel_points", number("m_pack_wheel_param1"))) return kTooFewPoints;
  call.values["award"] = Award(*call.role).drop(number("m_pack_wheel_param2")).text();
  return 0;
}

static const GameFlows flows = {{"kv_r_wheel-1401", show}, {"kv_w_wheel-1400", spinOnce}, {"kv_w_wheel-1401", spinTenTimes},
                                {"kv_r_fwheel_rank", showRanking}, {"kv_w_wheel_gift-2", buyPack}};
