// Days of play, and the gold lottery: each of its levels is played once and gives back more than was put in.
#include "Flows.h"
#include "Moments.h"
#include "World.h"

static constexpr const char* kTable = "wealthactivity";

static int nextLevel(const Role& role) { return role.number("lottery") + 1; }  // the role counts those that it has played

static void countDay(Role& role) {
  const int last = role.number("login.last");
  if (isStill(last, today())) return;
  role.add("login.days", 1);
  role.set("login.row", last == today() - 1 ? role.number("login.row") + 1 : 0);
  role.set("login.last", today());
}

static int tellActivities(Call& call) {
  Role& role = *call.role;
  countDay(role);
  const int level = nextLevel(role);
  call.tell("lottery", World::number(kTable, level, "m_needgold") ? level : -1);
  call.tell("days", role.number("login.days"));
  call.tell("row", role.number("login.row"));
  return 0;
}

static int playLottery(Call& call) {
  Role& role = *call.role;
  const int level = nextLevel(role), investment = World::number(kTable, level, "m_needgold");
  if (call.number("SubID") != level || !investment) return kUnknownThing;
  if (!role.pay("gold", investment)) return kNoGold;
  const int returned = World::random(World::number(kTable, level, "m_minget"), World::number(kTable, level, "m_maxget"));
  role.add("gold", returned);
  role.add("lottery", 1);
  call.tell("returned", returned);
  return 0;
}

static const GameFlows flows = {{"kv_r_activity-9100", tellActivities}, {"kv_w_activity-9100", playLottery}};
