#include "Award.h"
#include "Count.h"
#include "Fight.h"
#include "Flows.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>

static constexpr int kFreeFights = 10;   // of a stage, each day
static constexpr int kBonusTime = 30 * 60;  // in which a new chapter brings twice the experience

static int round(int id, const char* column) { return World::number("roundinfo", id, column); }

static bool isFight(int content) { return round(content, "m_round_boss") != 0; }

static std::vector<int> contentsOf(int chapter, int stage) {
  return World::ids("roundinfo", [=](int id) { return round(id, "m_storyid") == chapter && round(id, "m_stage_id") == stage; });
}

// The player's place in a stage; its fields are those of the stage's element in replies.
struct Stage {
  Stage(Role& role, int chapter, int stage)
      : role(role), name("stage." + std::to_string(chapter) + "." + std::to_string(stage) + "."), contents(contentsOf(chapter, stage)),
        fights(role, name + "fights") {
    const std::pair place(chapter, stage), current(role.number("chapter"), role.number("stage"));
    isReached = place <= current;
    position = place < current ? int(contents.size()) : std::max(role.number(name + "pos"), 1);
    times = role.number(name + "times");
  }
  void save() const {
    role.set(name + "pos", position);
    role.set(name + "times", times);
  }
  // Fights stay open, but what has been explored is done with.
  bool isOpen(int at) const {
    return isReached && at >= 1 && at <= std::min(position, int(contents.size())) && (at == position || isFight(contents[size_t(at) - 1]));
  }
  int freeFights() const { return std::max(kFreeFights - fights.ofToday(), 0); }
  std::string attributes() const {
    return engine::format(" pos=\"%d\" pos_time=\"%d\" pk_boss_times=\"%d\"", position, times, freeFights());
  }

  // What stands there has been won or found. True when nothing comes after it.
  bool pass(int content) {
    if (!isFight(content) && ++times < round(content, "m_limit_times")) return false;
    times = 0;
    if (position == int(contents.size())) return true;
    ++position;
    return false;
  }

  Role& role;
  const std::string name;
  const std::vector<int> contents;
  Count fights;
  bool isReached;
  int position, times;
};

// Seconds that are left of it; it begins when the player first opens the chapter.
static int bonusLeft(Role& role, int chapter) {
  const std::string field = "bonus." + std::to_string(chapter);
  if (chapter != role.number("chapter")) return 0;
  if (!role.number(field)) role.set(field, now() + kBonusTime);
  return secondsUntil(role.number(field));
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
  call.tell("bonus", bonusLeft(role, chapter));
  call.tell({{"reached", role.number("stage")}, {"last", chapter < current ? count : role.number("stage")}});
  return 0;
}

// Beyond the first chapter elites know ninjutsu. A boss has a pet where players have long had one, too.
static Team enemies(int content) {
  constexpr int elite = 2, boss = 3, pets = 4, firstWithPets = 5;
  const int chapter = round(content, "m_storyid"), kind = chapter > 1 ? round(content, "m_round_boss") : 0;
  return {npcsOf("roundinfo", content, 15, kind >= elite), kind == boss && chapter >= firstWithPets ? chapter % pets + 1 : 0};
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

// Energy, and gold for fights beyond the free ones.
static int pay(Call& call, const Stage& stage, int content) {
  const int cost = isFight(content) && !stage.freeFights() ? round(content, "m_npc_kill_needmoney") : 0;
  if (stage.role.number("energy") < round(content, "m_needpower")) return kNoEnergy;
  if (!stage.role.pay("gold", cost)) return kNoGold;
  call.tell("cost", cost);
  stage.role.pay("energy", round(content, "m_needpower"));
  return 0;
}

static Award rewardOf(Role& role, int chapter, int content) {
  Award award = isFight(content) ? Award(role).drop(round(content, "m_dropid")) : findSomething(role, content);
  const int exp = round(content, "m_addexp");
  if (bonusLeft(role, chapter) > 0) award.amount("exp", exp);
  role.addExp(exp);                      // the client knows these two from its own table
  role.add("silver", round(content, "m_addsilver"));
  return award;
}

static int playStage(Call& call) {
  Role& role = *call.role;
  const int chapter = call.number("ChapID"), stageId = call.number("StageID"), position = call.number("Pos");
  Stage stage(role, chapter, stageId);
  if (!stage.isOpen(position)) return kUnknownThing;
  const int content = stage.contents[size_t(position) - 1];
  if (const int code = pay(call, stage, content)) return code;
  call.tell("energy_left", role.number("energy"));

  bool isDone = true;
  if (isFight(content)) {
    const Fight fight(teamOf(role), enemies(content));
    stage.fights.add();
    call.values["fight"] = fight.text();
    isDone = fight.isWon();
  }
  call.values["award"] = (isDone ? rewardOf(role, chapter, content) : Award(role)).text();
  if (isDone && position == stage.position && stage.pass(content)) moveOn(role, chapter, stageId);
  stage.save();
  call.values["progress"] = stage.attributes();
  return 0;
}

static const GameFlows flows = {{"kv_w_pve-2", showChapter}, {"kv_w_pve-3", playStage}};
