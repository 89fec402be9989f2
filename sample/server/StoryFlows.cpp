#include "Award.h"
#include "Fight.h"
#include "Flows.h"
#include "World.h"
#include <algorithm>
#include <ctime>

static constexpr int kFreeFights = 10;   // of a stage, each day
static constexpr int kBonusTime = 30 * 60;  // in which a new chapter brings twice the experience

static int round(int id, const char* column) { return World::number("roundinfo", id, column); }

static std::vector<int> contentsOf(int chapter, int stage) {
  return World::ids("roundinfo", [=](int id) { return round(id, "m_storyid") == chapter && round(id, "m_stage_id") == stage; });
}

static int today() { return int(std::time(nullptr) / (24 * 60 * 60)); }

// The player's place in a stage; its fields are those of the stage's element in replies.
struct Stage {
  Stage(Role& role, int chapter, int stage)
      : role(role), name("stage." + std::to_string(chapter) + "." + std::to_string(stage) + ".") {
    const bool isPassed = chapter < role.number("chapter") || (chapter == role.number("chapter") && stage < role.number("stage"));
    position = isPassed ? int(contentsOf(chapter, stage).size()) : std::max(role.number(name + "pos"), 1);
    times = role.number(name + "times");
    fights = kFreeFights - (role.number(name + "day") == today() ? role.number(name + "fights") : 0);
  }
  void save() const {
    role.set(name + "pos", position);
    role.set(name + "times", times);
    role.set(name + "fights", kFreeFights - fights);
    role.set(name + "day", today());
  }
  std::string attributes() const {
    return " pos=\"" + std::to_string(position) + "\" pos_time=\"" + std::to_string(times)
         + "\" pk_boss_times=\"" + std::to_string(fights) + "\"";
  }

  Role& role;
  const std::string name;
  int position, times, fights;
};

// Seconds that are left of it; it begins when the player first opens the chapter.
static int bonusLeft(Role& role, int chapter) {
  const std::string field = "bonus." + std::to_string(chapter);
  const int now = int(std::time(nullptr));
  if (chapter != role.number("chapter")) return 0;
  if (!role.number(field)) role.set(field, now + kBonusTime);
  return std::max(role.number(field) - now, 0);
}

static int showChapter(Call& call) {
  Role& role = *call.role;
  const int chapter = call.number("ChapID"), current = role.number("chapter");
  if (chapter < 1 || chapter > current) return kUnknownThing;
  int count = 0;
  while (!contentsOf(chapter, count + 1).empty()) {
    ++count;
    call.values["stages"] += "<stage stageid=\"" + std::to_string(count) + "\"" + Stage(role, chapter, count).attributes() + "/>\n";
  }
  call.values["bonus"] = std::to_string(bonusLeft(role, chapter));
  call.values["reached"] = std::to_string(chapter < current ? count : role.number("stage"));
  return 0;
}

// Beyond the first chapter elites know ninjutsu, and the boss of a stage has a pet as well.
static Team enemies(int content) {
  constexpr int elite = 2, boss = 3, pets = 4;
  const int chapter = round(content, "m_storyid"), kind = chapter > 1 ? round(content, "m_round_boss") : 0;
  return {npcsOf("roundinfo", content, 15, kind >= elite), kind == boss ? chapter % pets + 1 : 0};
}

// Where the wheel stops: the award's type, what it brings and the columns of its amount and weight.
static const struct { int type; const char *name, *amount, *weight; } finds[] = {
  {4, "exp", "m_addexp", "m_addexprate"}, {2, "action", "m_addpower", "m_addpowerrate"}, {1, "", "m_chestid", "m_chestrate"},
  {3, "cash", "m_addgold", "m_addgoldrate"}, {5, "coin", "m_addsilver", "m_addsilverrate"},
};

static Award findSomething(Role& role, int content) {
  int total = round(content, "m_norewardrate");
  for (const auto& find : finds) total += round(content, find.weight);
  int drawn = World::random(1, std::max(total, 1));
  for (const auto& find : finds) {
    drawn -= round(content, find.weight);
    if (drawn > 0) continue;
    const int amount = round(content, find.amount);
    if (*find.name) return Award(role, find.type).amount(find.name, amount);
    return Award(role, find.type).card(Role::Weapon, World::number("chestbox", amount, "m_equipid"));
  }
  return Award(role);
}

static void moveOn(Role& role, int chapter, int stage) {
  if (chapter != role.number("chapter") || stage != role.number("stage")) return;
  if (!contentsOf(chapter, stage + 1).empty()) {
    role.add("stage", 1);
  } else if (!contentsOf(chapter + 1, 1).empty()) {
    role.add("chapter", 1);
    role.set("stage", 1);
  }
}

static int playStage(Call& call) {
  Role& role = *call.role;
  const int chapter = call.number("ChapID"), stageId = call.number("StageID"), position = call.number("Pos");
  const std::vector<int> contents = contentsOf(chapter, stageId);
  Stage stage(role, chapter, stageId);
  if (position < 1 || position > int(contents.size()) || position > stage.position) return kUnknownThing;
  const int content = contents[size_t(position) - 1];
  const bool isFight = round(content, "m_round_boss") != 0;
  if (role.number("energy") < round(content, "m_needpower")) return kNoEnergy;
  if (isFight && stage.fights <= 0 && !role.pay("gold", round(content, "m_npc_kill_needmoney"))) return kNoGold;
  role.pay("energy", round(content, "m_needpower"));
  call.values["energy_left"] = std::to_string(role.number("energy"));

  const std::optional<Fight> fight = isFight ? std::optional(Fight(teamOf(role), enemies(content))) : std::nullopt;
  const bool isDone = !fight || fight->isWon();
  if (fight) {
    stage.fights = std::max(stage.fights - 1, 0);
    call.values["fight"] = fight->text();
  }
  Award award = fight ? Award(role) : findSomething(role, content);
  if (isDone) {
    const int exp = round(content, "m_addexp");
    if (fight) award.drop(round(content, "m_dropid"));
    if (bonusLeft(role, chapter) > 0) award.amount("exp", exp);
    role.addExp(exp);
    role.add("silver", round(content, "m_addsilver"));
  }
  call.values["award"] = award.text();
  if (isDone && position == stage.position && (isFight || ++stage.times >= round(content, "m_limit_times"))) {
    stage.times = 0;
    if (stage.position < int(contents.size())) ++stage.position;
    else moveOn(role, chapter, stageId);
  }
  stage.save();
  call.values["progress"] = stage.attributes();
  return 0;
}

const Flows storyFlows = {{"kv_w_pve-2", showChapter}, {"kv_w_pve-3", playStage}};
