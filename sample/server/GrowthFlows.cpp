#include "Flows.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>

// ---- strengthening ninjas with stones

static constexpr int kSmallStone = 7, kBigStone = 8;

static int strengthLevels() { return int(World::ids("ninjastrength").size()) / 2; }

// What extra stones add, in percent: more on the way up, as the chances fall.
static double addedBy(int stone, int level) { return (stone == kBigStone ? 5 : 2.5) - level * 0.125; }
static int mostAdded(int level) { return 20 + level; }

static int tellStrengthLimits(Call& call) {
  for (int level = 0; level < strengthLevels(); ++level)
    for (int stone : {kSmallStone, kBigStone})
      call.values["star_list"] += engine::format("<star star_now=\"%d\" stone_level=\"%d\" stone_added_percent=\"%g\" max_percent=\"%d\"/>\n",
                                                 level, stone - kSmallStone + 1, addedBy(stone, level), mostAdded(level));
  return 0;
}

static int strengthen(Call& call) {
  Role& role = *call.role;
  Record* ninja = role.card(call.number("ReadyCard"));
  const int stone = call.number("StarStoneID"), stones = call.number("StarStoneNum");
  const int extra = call.number("StarStoneExtID"), extras = extra ? call.number("StarStoneExtNum") : 0;
  const auto isStone = [](int id) { return id == kSmallStone || id == kBigStone; };
  if (!ninja || numberIn(*ninja, "type") != Role::Ninja || !isStone(stone) || stones < 1 || stones > 4 || extras < 0 || (extra && !isStone(extra)))
    return kUnknownThing;
  const int level = numberIn(*ninja, "starlevel"), row = level + 1 + (stone == kBigStone ? strengthLevels() : 0);
  if (level >= strengthLevels()) return kStrengthAtTop;
  if (role.number(consumableField(stone)) < stones + (extra == stone ? extras : 0) || (extra && role.number(consumableField(extra)) < extras)) return kNoStones;
  if (!role.pay("silver", World::number("ninjastrength", row, "m_needsilver"))) return kNoSilver;
  role.add(consumableField(stone), -stones);
  if (extra) role.add(consumableField(extra), -extras);

  const double chance = World::number("ninjastrength", row, "m_stroneratio" + std::to_string(stones))
                      + std::min<double>(extras * addedBy(extra, level), mostAdded(level));
  const bool success = World::random(1, 100) <= chance;
  const int fallen = World::number("ninjastrength", row, "m_cuttolevel");
  const int reached = success ? level + 1 : std::min(level, fallen);
  (*ninja)["starlevel"] = std::to_string(reached);
  call.tell("success", success);
  call.tell("dropped", reached < level);
  call.tell("reached", reached);
  call.tell("stones_left", role.number(consumableField(stone)));
  call.values["extras_left"] = extra ? engine::format("extPropLeft=\"%d\"", role.number(consumableField(extra))) : "";
  return 0;
}

const Flows growthFlows = {{"kv_w_star-1", strengthen}, {"kv_w_star-3", tellStrengthLimits}};
