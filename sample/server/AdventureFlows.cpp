// Passed chapters, whose way can be walked again and gets harder each time; and the noodle house.
#include "Award.h"
#include "Fight.h"
#include "Flows.h"
#include "Moments.h"
#include "World.h"
#include <algorithm>

// Texts the client shows when a call is refused: kNoMeal by eat, kNoProgress by walkOn and goBack
// when the request does not fit the stored place.
static constexpr int kNoMeal = 10015, kNoProgress = 40001;

static int content(int id, const char* column) { return World::number("roundinfo", id, column); }
static int highestLevel() { return World::number("normalconfig", 59, "m_configval"); }

namespace {

// Where the player stands in a chapter; rounds are its stages, and sub-rounds what a stage holds.
struct Place {
  // Each field is stored under the chapter's own prefix, such as "hard.3.level". Values below 1
  // are raised to 1, so a chapter that was never walked again starts at level, round and sub-round
  // 1.
  Place(Role& role, int chapter) : role(role), chapter(chapter), name("hard." + std::to_string(chapter) + ".") {
    const auto stored = [&](const char* field) { return std::max(role.number(name + field), 1); };
    level = stored("level"), round = stored("round"), sub = stored("sub"), found = stored("found");
  }
  void save() const {
    role.set(name + "level", level);
    role.set(name + "round", round);
    role.set(name + "sub", sub);
    role.set(name + "found", found);
  }
  // Searches the whole table for the row of this chapter, stage and sub-round. The 0 tells moveOn
  // that a stage or the chapter has ended.
  int at(int stage, int number) const {  // the row of the table; 0 for none
    const std::vector<int> rows = World::ids("roundinfo", [&](int id) {
      return content(id, "m_storyid") == chapter && content(id, "m_stage_id") == stage && content(id, "m_subroundid") == number;
    });
    return rows.empty() ? 0 : rows.front();
  }
  // Tries the next sub-round, then the first one of the next stage, then the next level. After
  // sub-round 3 of 3 in stage 2 it goes to stage 3, sub-round 1; if that has no row, the level
  // rises and the stage is 1 again. This changes the object alone, so the caller has to save.
  bool moveOn() {                        // true at the end of the chapter
    ++sub;
    if (at(round, sub)) return false;
    ++round, sub = found = 1;
    if (at(round, sub)) return false;
    ++level, round = 1;
    return true;
  }
  std::string text() const {
    return element("chap", element("id", chapter) + element("hardLevel", level) + element("roundid", round)
                             + element("subroundid", sub) + element("maxround", round)) + "\n";
  }

  Role& role;
  const int chapter;
  const std::string name;
  int level, round, sub, found;         // found: how far the player was before he went back
};

}

static int showProgress(Call& call) {
  // The role's "chapter" is the one not yet passed: with 4 there, the chapters 1 to 3 are told.
  for (int chapter = 1; chapter < call.role->number("chapter"); ++chapter) call.values["hard"] += Place(*call.role, chapter).text();
  return 0;
}

// The request has to name the level, round and sub-round that are stored, so one sent from an
// outdated view is refused. Finishing the highest level raises the level beyond it, which closes
// the chapter here.
static bool standsAt(const Call& call, const Place& place) {
  return place.chapter >= 1 && place.chapter < call.role->number("chapter") && place.level <= highestLevel()
      && call.number("Type") == place.level && call.number("CurTime") == place.round && call.number("CurSubTime") == place.sub;
}

static Team opponents(int row, int level) {
  Team team{npcsOf("roundinfo", row, 15, true)};
  for (Fighter& fighter : team.fighters) {
    // Each level adds a fifth of the table's strength: 100 becomes 120 at level 1 and 200 at level
    // 5.
    fighter.low += fighter.low * level / 5;
    fighter.high += fighter.high * level / 5;
  }
  return team;
}

// The award's type tells the client which of its signs to show.
static Award findSomething(Role& role, int row) {
  static const struct { int type; const char *name, *column; } finds[] = {
    {2, "coin", "m_addsilver"}, {3, "exp", "m_addexp"}, {4, "action", "m_addpower"}, {5, "cash", "m_addgold"},
  };
  const int drawn = World::random(0, int(std::size(finds)));
  // A draw of 4, one past the last entry of finds, stands for a consumable; it must be handled
  // before finds is indexed.
  if (drawn == int(std::size(finds))) return Award(role, 1).consumable(World::random(7, 8), 1);
  return Award(role, finds[drawn].type).amount(finds[drawn].name, std::max(content(row, finds[drawn].column), 1));
}

static void rewardChapter(Award& award, int chapter, int level) {
  // The columns are numbered by level and are read up to 15, so level 17 gets the reward of level
  // 15.
  const std::string number = std::to_string(std::min(level, 15));
  const auto reward = [&](const char* column) { return World::number("storyinfo", chapter, column + number); };
  award.amount("exp", reward("m_reward_exp_")).amount("coin", reward("m_reward_silver_")).drop(reward("m_drop_"));
}

// What was rolled back brings nothing the second time.
static int walkOn(Call& call) {
  call.reply = "kv_w_adventure";
  Role& role = *call.role;
  Place place(role, call.number("CurChapter"));
  // The place is checked before the energy is paid, so a refused request costs nothing.
  if (!standsAt(call, place)) return kNoProgress;
  const int row = place.at(place.round, place.sub);
  if (!role.pay("energy", content(row, "m_needpower"))) return kNoEnergy;
  call.tell("energy_left", role.number("energy"));

  // Going back from sub-round 4 sets found to 4 and sub to 1; sub-rounds 1 to 3 are then old, and
  // 4 is new again. Old ones still cost energy and must still be won.
  const bool isFight = content(row, "m_npc1") != 0, isNew = place.sub >= place.found;
  bool isDone = true;
  // findSomething gives its find to the role at once, so it may run only for a new sub-round
  // without a fight.
  Award award = isFight || !isNew ? Award(role) : findSomething(role, row);
  if (isFight) {
    const Fight fight(teamOf(role), opponents(row, place.level));
    call.values["fight"] = fight.text();
    isDone = fight.isWon();
    const int exp = content(row, "m_addexp"), silver = content(row, "m_addsilver");
    if (isDone && isNew) award.amount("exp", exp).amount("coin", silver).drop(content(row, "m_dropid"));
  }
  // Taken before moveOn, which may raise the level: the chapter's reward belongs to the level just
  // finished.
  const int level = place.level;
  // A lost fight stops before moveOn, so the player stays where he is, with the energy spent.
  if (isDone && place.moveOn()) rewardChapter(award, place.chapter, level);
  place.save();
  call.values["award"] = award.text();
  return showProgress(call);
}

static int goBack(Call& call) {
  call.reply = "kv_w_adventure";
  Place place(*call.role, call.number("CurChapter"));
  if (!standsAt(call, place)) return kNoProgress;
  // The maximum keeps the farthest point when he goes back twice: with found at 4, going back from
  // sub-round 2 leaves it at 4. The stage itself stays the same.
  place.found = std::max(place.found, place.sub);
  place.sub = 1;
  place.save();
  call.tell("energy_left", call.role->number("energy"));
  return showProgress(call);
}

// ---- the noodle house serves at noon and in the evening, to each player one bowl

static int eat(Call& call) {
  const int time = timeOfDay();
  // Both ends count, so a bowl is served at 14:00:00 sharp and refused one second later.
  const auto isWithin = [=](int from, int to) { return time >= from * 3600 && time <= to * 3600; };
  const int hour = isWithin(12, 14) ? 12 : isWithin(18, 20) ? 18 : 0;
  // Gives each meal of each day its own number: day 100 has 2412 at noon and 2418 in the evening.
  // One stored number is therefore enough to tell whether this meal was eaten.
  const int meal = today() * 24 + hour;
  Role& role = *call.role;
  if (!hour || role.number("meal") == meal) return kNoMeal;
  // Raises a field to the most that the player's level allows, and leaves it alone if it holds
  // that much or more.
  const auto fill = [&](const char* field, const char* most) {
    const int full = World::number("playerlevel", role.number("level"), most);
    if (role.number(field) >= full) return;
    role.set(field, full);
    role.set("meal", meal);              // who was full may come again
  };
  fill("energy", "m_own_strengval");
  fill("attacks", "m_own_fightcount");
  return 0;
}

static const GameFlows flows = {
  {"kv_r_adventure-1400", showProgress}, {"kv_w_adventure-2605", walkOn}, {"kv_w_adventure-2606", walkOn},
  {"kv_w_adventure-2607", goBack}, {"kv_w_adventure-2608", goBack}, {"kv_w_ramen-1", eat},
};
