// The money tree.
#include "Count.h"
#include "Flows.h"
#include "World.h"
#include <algorithm>

// Lets the player shake a tree for silver a limited number of times a day, at first free and then
// for gold. The reply to a swing comes from show(), called last so that it counts that swing.
static constexpr int kFree = 3, kPrice = 10, kSilver = 800, kMostTimes = 5;
static constexpr int kNoSwingLeft = 193; // text of the game

static int swingsOfDay(const Role& role) { return World::number("vipinfo", role.number("vip") + 1, "m_vip_fun2_num"); }

static int show(Call& call) {
  const int used = Count(*call.role, "tree").ofToday();
  call.values["rules"] = element("timesperday", swingsOfDay(*call.role)) + element("low_multiple", 1) + element("top_multiple", kMostTimes)
                       + element("shake_cost", kPrice) + element("free_shake", kFree) + element("start_silver", kSilver);
  call.tell("used", used);
  call.tell("free", std::max(kFree - used, 0));
  return 0;
}

static int swing(Call& call) {
  Role& role = *call.role;
  Count swings(role, "tree");
  if (swings.ofToday() >= swingsOfDay(role)) return kNoSwingLeft;
  // Swings 1 to 3 are free; the fourth finds 3 used and costs 10 gold. Failing to pay leaves the
  // count as it was.
  if (swings.ofToday() >= kFree && !role.pay("gold", kPrice)) return kNoGold;
  swings.add();
  role.set("tree_silver", kSilver * World::random(1, kMostTimes));
  role.add("silver", role.number("tree_silver"));
  return show(call);
}

static const GameFlows flows = {{"kv_r_mtree", show}, {"kv_w_mtree", swing}};
