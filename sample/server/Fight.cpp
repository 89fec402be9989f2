/*
 * Works out a fight between two teams and writes it down as XML while it goes on. Teams come from
 * a role through teamOf, which arms each ninja and gathers its ninjutsu, or are put together of
 * fighters that fighterOf and npcsOf read from the tables. The constructor of Fight wraps each
 * team in a Side, which draws a value for every fighter; then both pets strike, and playRound sets
 * the first of each side against each other until one side has nobody left.
 */
#include "Fight.h"
#include "Role.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace {

// One team during a fight. It refers to the Team, which must outlive it, and values runs parallel
// to the team's fighters. Nobody may ask for fighter() or value() once stands() is false.
struct Side {
  explicit Side(const Team& team) : team(team) {
    for (const Fighter& fighter : team.fighters) values.push_back(World::random(fighter.low, fighter.high));
  }
  bool stands() const { return first < team.fighters.size(); }
  const Fighter& fighter() const { return team.fighters[first]; }
  int& value() { return values[first]; }
  // Whoever comes next has not fought yet and so may use a skill.
  void fall() { ++first, fresh = true; }

  const Team& team;
  std::vector<int> values;               // what each can still give
  int hurt = 0;                          // what each has lost to the other side's pet
  size_t first = 0;                      // who fights
  bool fresh = true;                     // and has not fought before
};

}

// Chances count in thousandths: 0.25 succeeds for draws up to 250, 0 never does.
static bool happens(double chance) { return World::random(1, 1000) <= std::lround(chance * 1000); }

static std::string teamText(const Side& side) {
  std::string ninjas;
  for (size_t i = 0; i < side.values.size(); ++i) {
    const Fighter& ninja = side.team.fighters[i];
    ninjas += element("ninja", element("id", ninja.id) + element("bagid", ninja.seq) + element("low", ninja.low) + element("high", ninja.high)
      + element("end", side.values[i]) + element("level", ninja.level) + element("attri", ninja.camp) + element("starlevel", ninja.stars));
  }
  const int pet = side.team.pet;
  return element("ninjalist", ninjas) + (pet ? element("master_pet", element("id", pet) + element("pet_id", pet)) : "");
}

// Nobody falls by it alone.
static void strikeWithPet(const Side& side, Side& other) {
  if (other.values.empty()) return;
  const int weakest = *std::min_element(other.values.begin(), other.values.end());
  // All lose the same, and the weakest keeps at least 1: a pet of 20 against 50, 8 and 30 takes 7
  // and leaves 43, 1 and 23.
  other.hurt = std::clamp(World::number("petinfo", side.team.pet, "m_pet_skillatt"), 0, std::max(weakest - 1, 0));
  for (int& value : other.values) value -= other.hurt;
}

// What the other one loses when this one's element overcomes its element.
static int restrain(const Side& side, Side& other) {
  const int camp = side.fighter().camp;
  if (World::number("ninjafiveprop", camp, "m_limitedid") != other.fighter().camp) return 0;
  if (!happens(World::fraction("ninjafiveprop", camp, "m_invokeratio"))) return 0;
  // A share of what is left now: 0.25 from the table and 0.25 of the fighter's own take 250 from
  // 500.
  const int lost = int(other.value() * (World::fraction("ninjafiveprop", camp, "m_limitedval") + side.fighter().restraint));
  other.value() -= lost;
  return lost;
}

// One at most, and only when the ninja begins to fight.
static std::string useSkill(Side& side, const char* list, const char* value) {
  if (!side.fresh) return "";
  // Tried in their order; the first that succeeds ends the search.
  for (const Ninjutsu& skill : side.fighter().ninjutsu) {
    if (!happens(skill.chance)) continue;
    side.value() += skill.value;
    return element(list, element("skill", element("cardid", skill.id) + element(value, skill.value) + element("chakra", 10)));
  }
  return "";
}

static std::string playRound(Side& attackers, Side& defenders, bool isFirst) {
  // The first round adds the pets' damage back, since it tells that damage apart: 43 left after a
  // loss of 7 is told as 50.
  std::string text = element("AttackNinja", attackers.fighter().id) + element("DefenseNinja", defenders.fighter().id)
    + element("Attack", attackers.value() + (isFirst ? attackers.hurt : 0))
    + element("Defense", defenders.value() + (isFirst ? defenders.hurt : 0))
    + element("AttackAttri", attackers.fighter().camp) + element("DefenseAttri", defenders.fighter().camp);
  if (isFirst) text += element("AttPetSkillHurt", defenders.hurt) + element("DefpetSkillHurt", attackers.hurt);
  // The defender's element gets its turn only if the attacker's took nothing, so a round has one
  // such loss at most.
  if (const int lost = restrain(attackers, defenders)) text += element("CauseLimit", 1) + element("LimitVal", lost);
  else if (const int own = restrain(defenders, attackers)) text += element("CauseLimit", -1) + element("LimitVal", own);
  text += useSkill(attackers, "skills", "chakraattack") + useSkill(defenders, "defense_skills", "chakraeffval");
  // Before anyone falls, because fall() marks the next one as fresh.
  attackers.fresh = defenders.fresh = false;

  int &attack = attackers.value(), &defence = defenders.value();
  // Less than a tenth of the greater value apart counts as equal: 100 against 91 fells both, while
  // 100 against 90 goes on with 10.
  if (std::abs(attack - defence) * 10 < std::max(attack, defence)) attack = defence;
  text += element("FinalAttack", attack) + element("FinalDefense", defence);
  const int left = attack - defence;
  // The references still mean this round's two fighters, so the values must be written through
  // them before fall() moves on. At least one side falls each round, which brings the fight to its
  // end.
  attack = std::max(left, 0);
  defence = std::max(-left, 0);
  if (left <= 0) attackers.fall();
  if (left >= 0) defenders.fall();
  return element("round", text) + "\n";
}

Fight::Fight(const Team& attackers, const Team& defenders) {
  Side attack(attackers), defence(defenders);
  strikeWithPet(attack, defence);
  strikeWithPet(defence, attack);
  const std::string guard = teamText(defence), killer = teamText(attack);  // what is left after it, as results add it up
  std::string rounds;
  while (attack.stands() && defence.stands()) rounds += playRound(attack, defence, rounds.empty());
  // If the last two fall together, the attackers have lost.
  m_won = attack.stands();
  m_text = "<fight><preview type=\"0\" result=\"" + std::to_string(m_won) + "\" defensecountry=\"" + std::to_string(defenders.country)
         + "\" defensenick=\"" + engine::escapeXml(defenders.nick) + "\" defenselevel=\"" + std::to_string(defenders.level) + "\"/>"
         + element("guard", guard) + element("killer", killer) + element("roundlist", rounds) + "</fight>";
}

// ---- who fights

// A mean of what the pages show: mostly the attack, but defence and chakra count, too. The player stands behind all alike.
void arm(Fighter& fighter, const Strength& ninja, const Strength& player, int ninjas) {
  // Low values stand at 0, 2 and 4, high ones right after them, and end picks which. Sums of 600,
  // 120 and 120 make (2400 + 120 + 120) / 6 = 440. The number of ninjas must not be 0.
  const auto reach = [&](size_t end) {
    const auto value = [&](size_t i) { return ninja[i + end] + player[i + end] / ninjas; };
    return (4 * value(0) + value(2) + value(4)) / 6;
  };
  fighter.low = reach(0);
  fighter.high = reach(1);
}

static Ninjutsu ninjutsuOf(int id, int level, double bonus = 0) {
  const auto value = [id](const char* column) { return World::number("ninjutsuinfo", id, column); };
  // Level 1 has the plain value; 100 with 20 a level makes 140 at level 3.
  return {id, value("m_attackvalue") + value("m_attackvalue_up") * (level - 1), World::fraction("ninjutsuinfo", id, "m_rate") + bonus};
}

static std::vector<Ninjutsu> ninjutsuOf(const Role& role, int team, int slot) {
  // The slot must hold a ninja; teamOf skips empty ones before it asks.
  const Record& ninja = *role.equipped(team, slot, Role::InNinja);
  const double strength = 1 + markEffect(ninja, role.equipped(team, slot, Role::InMark), 4);
  // A factor of 1.5 adds 0.5 to the chance of each skill; the marks' strength raises the values
  // instead.
  double bonus = lifeFactor(ninja, "m_newlife_times_skill") - 1;
  for (const Role::WornSet& set : role.wornSets(team, slot))
    bonus += World::fraction("skill_suit_info", set.id, "m_se_suit_skill_percent" + std::to_string(set.parts));
  std::vector<Ninjutsu> all;
  // Relies on the ninjutsu positions standing right before InNinja. Their order is the one in
  // which useSkill tries them.
  for (int position = Role::InNinjutsu; position < Role::InNinja; ++position)
    if (const Record* card = role.equipped(team, slot, position)) all.push_back(ninjutsuOf(numberIn(*card, "id"), numberIn(*card, "level"), bonus));
  for (Ninjutsu& each : all) each.value = int(each.value * strength);
  return all;
}

// The strongest of the player's pets; the role knows the one that it began with, and those that came later.
static int petOf(const Role& role) {
  const auto strength = [](int id) { return World::number("petinfo", id, "m_pet_skillatt"); };
  int strongest = role.number("pet");
  for (int id : World::ids("petinfo", [&](int each) { return role.number(petField(each)) != 0; }))
    if (strength(id) > strength(strongest)) strongest = id;
  return strongest;
}

Team teamOf(const Role& role) {
  Team team{{}, petOf(role), role.number("country")};
  const int which = role.number("active_team"), ninjas = int(role.ninjas(which).size());
  for (int slot = 1; slot <= role.teamSize(); ++slot) {
    const Record* ninja = role.equipped(which, slot, Role::InNinja);
    if (!ninja) continue;
    // Both ends of the reach are 0 until arm() sets them.
    Fighter fighter{numberIn(*ninja, "id"), numberIn(*ninja, "seq"), numberIn(*ninja, "level"), numberIn(*ninja, "attri"), 0, 0,
                    ninjutsuOf(role, which, slot), numberIn(*ninja, "starlevel"), lifeFactor(*ninja, "m_newlife_times_control") - 1};
    arm(fighter, role.strength(which, slot), role.ownStrength(), ninjas);
    team.fighters.push_back(fighter);
  }
  return team;
}

Fighter fighterOf(int ninja, bool knowsNinjutsu) {
  const auto value = [ninja](const char* column) { return World::number("ninjainfo", ninja, column); };
  // The element follows from the id and lies between 1 and 5: ninja 57 gets 3.
  Fighter fighter{ninja, 0, value("m_level"), ninja % 5 + 1, value("m_npc_defensemin"), value("m_npc_defensemax")};
  if (const int ninjutsu = knowsNinjutsu ? value("m_ninjutsu1") : 0) fighter.ninjutsu = {ninjutsuOf(ninjutsu, 1)};
  return fighter;
}

std::vector<Fighter> npcsOf(const std::string& table, int row, int most, bool knowNinjutsu) {
  std::vector<Fighter> fighters;
  // An empty column is passed over and does not end the list.
  for (int i = 1; i <= most; ++i)
    if (const int ninja = World::number(table, row, "m_npc" + std::to_string(i))) fighters.push_back(fighterOf(ninja, knowNinjutsu));
  return fighters;
}
