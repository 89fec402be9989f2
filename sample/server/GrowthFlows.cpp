/*
 * Spends stones and silver on a try to raise a ninja's star level, and lists what extra stones may
 * add at each level. strengthen() packs the request into an Attempt, asks it whether the numbers
 * make sense and the stones are there, takes the payment, and only then rolls. Every refusal comes
 * before something is taken, so a refused request leaves the player's record as it was.
 */
#include "Flows.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>

// ---- strengthening ninjas with stones

static constexpr int kSmallStone = 7, kBigStone = 8;

// The rows for small stones come first and as many for big ones after them, so half of the rows is
// the number of levels. rowFrom() relies on the same layout.
static int strengthLevels() { return int(World::ids("ninjastrength").size()) / 2; }

// What extra stones add, in percent: more on the way up, as the chances fall.
static double addedBy(int stone, int level) { return (stone == kBigStone ? 5 : 2.5) - level * 0.125; }
// Caps the sum of the extras: at level 4 a big one adds 4.5, so six would bring 27 but count as
// 24.
static int mostAdded(int level) { return 20 + level; }

static int tellStrengthLimits(Call& call) {
  for (int level = 0; level < strengthLevels(); ++level)
    for (int stone : {kSmallStone, kBigStone})
      call.values["star_list"] += engine::format("<star star_now=\"%d\" stone_level=\"%d\" stone_added_percent=\"%g\" max_percent=\"%d\"/>\n",
                                                 level, stone - kSmallStone + 1, addedBy(stone, level), mostAdded(level));
  return 0;
}

// One to four stones, and extra ones that add to the chance.
struct Attempt {
  explicit Attempt(const Call& call)
      : stone(call.number("StarStoneID")), stones(call.number("StarStoneNum")), extra(call.number("StarStoneExtID")),
        extras(extra ? call.number("StarStoneExtNum") : 0) {}
  bool isPossible() const {
    const auto isStone = [](int id) { return id == kSmallStone || id == kBigStone; };
    // One to four also keeps chanceFrom() to the columns m_stroneratio1 to m_stroneratio4.
    return isStone(stone) && stones >= 1 && stones <= 4 && (!extra || isStone(extra)) && extras >= 0;
  }
  bool isOwned(const Role& role) const {
    // Both kinds may be the same stone, taken from one stock: 3 stones and 2 extras of it need 5.
    return role.number(consumableField(stone)) - stones >= (extra == stone ? extras : 0)
        && (!extra || role.number(consumableField(extra)) >= extras);
  }
  void use(Role& role) const {
    role.add(consumableField(stone), -stones);
    if (extra) role.add(consumableField(extra), -extras);
  }
  int rowFrom(int level) const { return level + 1 + (stone == kBigStone ? strengthLevels() : 0); }
  double chanceFrom(int level) const {
    return World::number("ninjastrength", rowFrom(level), "m_stroneratio" + std::to_string(stones))
         + std::min<double>(extras * addedBy(extra, level), mostAdded(level));
  }

  const int stone, stones, extra, extras;
};

static int strengthen(Call& call) {
  Role& role = *call.role;
  Record* ninja = role.card(call.number("ReadyCard"));
  const Attempt attempt(call);
  if (!ninja || numberIn(*ninja, "type") != Role::Ninja || !attempt.isPossible()) return kUnknownThing;
  const int level = numberIn(*ninja, "starlevel"), row = attempt.rowFrom(level);
  if (level >= strengthLevels()) return kStrengthAtTop;
  if (!attempt.isOwned(role)) return kNoStones;
  if (!role.pay("silver", World::number("ninjastrength", row, "m_needsilver"))) return kNoSilver;
  attempt.use(role);

  // The chance may have a fraction: 35.5 wins with rolls up to 35.
  const bool success = World::random(1, 100) <= attempt.chanceFrom(level);
  // m_cuttolevel may take stars away after a failure; the minimum keeps it from adding any.
  const int reached = success ? level + 1 : std::min(level, World::number("ninjastrength", row, "m_cuttolevel"));
  (*ninja)["starlevel"] = std::to_string(reached);
  call.tell({{"success", success}, {"dropped", reached < level}, {"reached", reached},
             {"stones_left", role.number(consumableField(attempt.stone))}});
  call.values["extras_left"] = attempt.extra ? engine::format("extPropLeft=\"%d\"", role.number(consumableField(attempt.extra))) : "";
  return 0;
}

static const GameFlows flows = {{"kv_w_star-1", strengthen}, {"kv_w_star-3", tellStrengthLimits}};
