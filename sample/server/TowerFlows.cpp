// The bell towers: seven floors each, one tower after the other.
#include "Award.h"
#include "Cast.h"
#include "Fight.h"
#include "Flows.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>

// Lets a player climb the towers floor by floor, pays for newly won floors, ranks the climbers and
// hands out rewards for steps. The stored number of a tower is the floor to climb next, and
// progress() also derives from it which towers are open. The list of towers, the right to fight
// and the sum of steps all rest on progress(), while climb() moves the number on after a win.
// Ranking and rewards then work with steps() alone.
static constexpr int kFloors = 7, kDone = 8;
static constexpr int kWrongFloor = 140001, kNotReached = 140003, kTaken = 140004;

static int towers() { return int(World::ids("rushtower").size()); }

static std::string field(int tower) { return "tower." + std::to_string(tower); }

// The floor to climb next, kDone after the last; 0 for a tower that is closed.
static int progress(const Role& role, int tower) {
  // Without a stored number a tower is open only if it is the first or the one before it is done.
  // With tower 1 at 8 and nothing stored for the others, tower 2 gives 1 and tower 3 gives 0.
  const int stored = role.number(field(tower));
  return !stored && (tower == 1 || role.number(field(tower - 1)) == kDone) ? 1 : stored;
}

// Counts the floors won, one less than the next floor; max keeps a closed tower from counting as
// -1. Tower 1 at 8 and tower 2 at 3 make 7 + 2 = 9.
static int steps(const Role& role) {
  int sum = 0;
  for (int tower = 1; tower <= towers(); ++tower) sum += std::max(progress(role, tower) - 1, 0);
  return sum;
}

static int showTowers(Call& call) {
  int open = 0;
  for (int tower = 1; tower <= towers() && progress(*call.role, tower); ++tower) {
    ++open;
    const int told = std::min(progress(*call.role, tower), tower == towers() ? kFloors : kDone);  // the last boss always waits
    call.values["towers"] += element("dup", element("chapid", tower) + element("process", told)) + "\n";
  }
  call.tell("open", open);
  return 0;
}

// The boss of the last tower can always be challenged again, for practice: only a new floor brings something.
static bool canFight(const Role& role, int tower, int floor) {
  const int next = progress(role, tower);
  return floor == next || (tower == towers() && next == kDone && floor == kFloors);
}

static int climb(Call& call) {
  Role& role = *call.role;
  const int tower = call.number("Chap"), floor = call.number("Round");
  if (tower < 1 || tower > towers() || floor < 1 || !canFight(role, tower, floor)) return kWrongFloor;
  // The table numbers the floors through all towers, from 1: floor 3 of tower 2 is row 1 * 7 + 3 =
  // 10.
  const int row = (tower - 1) * kFloors + floor;
  // isNew has to be read before the win is stored below, as that moves progress() on.
  const bool isNew = progress(role, tower) == floor, isBoss = floor == kFloors;
  const auto value = [row](const char* column) { return World::number("towerfloor", row, column); };
  const Fight fight(teamOf(role), {npcsOf("towerfloor", row, 7, isBoss)});
  Award award(role);
  if (fight.isWon() && isNew) {
    award.amount("exp", value("m_addexp")).amount("coin", value("m_addsilver"));
    for (int i = 1; isBoss && i <= 4; ++i) award.shown(World::number("rushtower", tower, "m_fill_id" + std::to_string(i)));
    award.card(Role::Weapon, World::number("chestbox", value("m_chestid"), "m_equipid"));
    // Winning floor 7 stores 8, which is kDone, and so opens the next tower too.
    role.set(field(tower), floor + 1);
  }
  call.values["fight"] = fight.text();
  call.values["award"] = award.text();
  return 0;
}

// ---- who has climbed highest

namespace {

struct Climber {
  std::string uid, nick;
  int level, steps, ninja, stars, newlife;
};

}

// The others' steps are made up from their level: level 20 gives 14, and up to level 6 they are
// left out. The player is added last and even with no steps; as the sort is stable, he stands
// behind others with equally many.
static std::vector<Climber> climbers(const Role& self) {
  std::vector<Climber> all;
  for (const Record& person : Cast::people()) {
    const auto value = [&](const char* name) { return numberIn(person, name); };
    const int level = value("level"), done = std::clamp(level - 6, 0, towers() * kFloors), leader = Cast::ninjas(person).front();
    if (done) all.push_back({person.at("uid"), person.at("nick"), level, done, leader, value("starlevel"), value("newlife")});
  }
  const Team team = teamOf(self);
  const Fighter leader = team.fighters.empty() ? Fighter{} : team.fighters.front();
  all.push_back({self.record().at("uid"), self.record().at("nick"), self.number("level"), steps(self), leader.id, leader.stars, 0});
  std::stable_sort(all.begin(), all.end(), [](const Climber& a, const Climber& b) { return a.steps > b.steps; });
  return all;
}

static int showRanks(Call& call) {
  const std::vector<Climber> all = climbers(*call.role);
  for (size_t i = 0; i < all.size(); ++i) {
    const Climber& who = all[i];
    const std::string rank = std::to_string(i + 1);
    if (who.uid == call.role->record().at("uid")) call.values["rank"] = rank;
    call.values["ranks"] += engine::format(
      "<item rank='%s' uid='%s' nick='%s' level='%d' step_num='%d' firstninja='%d' firstninjastar='%d' newlife='%d'/>\n",
      rank, who.uid, engine::escapeXml(who.nick), who.level, who.steps, who.ninja, who.stars, who.newlife);
  }
  call.tell("steps", steps(*call.role));
  return 0;
}

static int takeReward(Call& call) {
  Role& role = *call.role;
  const int id = call.number("AwardID"), taken = role.number("tower_awards");
  const int needed = World::number("tower_reward", id, "m_pass_num");
  // The rewards taken are bits of one int, which is why ids end at 31. Ids 1 and 3 taken make 2 +
  // 8 = 10. A reward for which the table asks no steps counts as unknown.
  if (id < 1 || id > 31 || !needed) return kUnknownThing;
  if (steps(role) < needed) return kNotReached;
  if (taken >> id & 1) return kTaken;
  role.set("tower_awards", taken | 1 << id);
  Award award(role);
  for (int i = 1; i <= 3; ++i) award.shown(World::number("tower_reward", id, "m_pass_drop" + std::to_string(i) + "_description"));
  call.values["award"] = award.text();
  return 0;
}

static const GameFlows flows = {
  {"kv_r_dup-7000", showTowers}, {"kv_r_dup-7001", showRanks}, {"kv_w_dup-3100", climb}, {"kv_w_dup-3101", takeReward},
};
