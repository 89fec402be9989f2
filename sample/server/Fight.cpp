#include "Fight.h"
#include "Role.h"
#include "World.h"
#include "engine/base/Text.h"
#include <algorithm>
#include <cstdlib>

namespace {

struct Side {
  explicit Side(const Team& team) : team(team) {
    for (const Fighter& fighter : team.fighters) values.push_back(World::random(fighter.low, fighter.high));
  }
  bool stands() const { return first < team.fighters.size(); }
  const Fighter& fighter() const { return team.fighters[first]; }
  int& value() { return values[first]; }
  void fall() { ++first, fresh = true; }

  const Team& team;
  std::vector<int> values;               // what each can still give
  int hurt = 0;                          // what each has lost to the other side's pet
  size_t first = 0;                      // who fights
  bool fresh = true;                     // and has not fought before
};

}

static bool happens(double chance) { return World::random(1, 100) <= chance * 100; }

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
  other.hurt = std::clamp(World::number("petinfo", side.team.pet, "m_pet_skillatt"), 0, std::max(weakest - 1, 0));
  for (int& value : other.values) value -= other.hurt;
}

// What the other one loses when this one's element overcomes its element.
static int restrain(const Side& side, Side& other) {
  const int camp = side.fighter().camp;
  if (World::number("ninjafiveprop", camp, "m_limitedid") != other.fighter().camp) return 0;
  if (!happens(World::fraction("ninjafiveprop", camp, "m_invokeratio"))) return 0;
  const int lost = int(other.value() * World::fraction("ninjafiveprop", camp, "m_limitedval"));
  other.value() -= lost;
  return lost;
}

static std::string useSkill(Side& side, const char* list, const char* value) {
  const int skill = side.fighter().ninjutsu;
  if (!side.fresh || !skill || !happens(0.4)) return "";
  const int bonus = World::number("ninjutsuinfo", skill, "m_attackvalue");
  side.value() += bonus;
  return element(list, element("skill", element("cardid", skill) + element(value, bonus) + element("chakra", 10)));
}

static std::string playRound(Side& attackers, Side& defenders, bool isFirst) {
  std::string text = element("AttackNinja", attackers.fighter().id) + element("DefenseNinja", defenders.fighter().id)
    + element("Attack", attackers.value() + (isFirst ? attackers.hurt : 0))
    + element("Defense", defenders.value() + (isFirst ? defenders.hurt : 0))
    + element("AttackAttri", attackers.fighter().camp) + element("DefenseAttri", defenders.fighter().camp);
  if (isFirst) text += element("AttPetSkillHurt", defenders.hurt) + element("DefpetSkillHurt", attackers.hurt);
  if (const int lost = restrain(attackers, defenders)) text += element("CauseLimit", 1) + element("LimitVal", lost);
  else if (const int own = restrain(defenders, attackers)) text += element("CauseLimit", -1) + element("LimitVal", own);
  text += useSkill(attackers, "skills", "chakraattack") + useSkill(defenders, "defense_skills", "chakraeffval");
  attackers.fresh = defenders.fresh = false;

  int &attack = attackers.value(), &defence = defenders.value();
  if (std::abs(attack - defence) * 10 < std::max(attack, defence)) attack = defence;
  text += element("FinalAttack", attack) + element("FinalDefense", defence);
  const int left = attack - defence;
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
  m_won = attack.stands();
  m_text = "<fight><preview type=\"0\" result=\"" + std::to_string(m_won) + "\" defensecountry=\"" + std::to_string(defenders.country)
         + "\" defensenick=\"" + engine::escapeXml(defenders.nick) + "\" defenselevel=\"" + std::to_string(defenders.level) + "\"/>"
         + element("guard", guard) + element("killer", killer) + element("roundlist", rounds) + "</fight>";
}

// ---- who fights

Team teamOf(const Role& role) {
  Team team{{}, role.number("pet"), role.number("country")};
  for (int slot = 1; slot <= role.teamSize(); ++slot) {
    const int which = role.number("active_team");
    const Record* ninja = role.equipped(which, slot, Role::InNinja);
    if (!ninja) continue;
    const Record* ninjutsu = role.equipped(which, slot, Role::InNinjutsu);
    const Strength strength = role.strength(which, slot);
    team.fighters.push_back({numberIn(*ninja, "id"), numberIn(*ninja, "seq"), numberIn(*ninja, "level"), numberIn(*ninja, "attri"),
                             strength[0], strength[1], ninjutsu ? numberIn(*ninjutsu, "id") : 0, numberIn(*ninja, "starlevel")});
  }
  return team;
}

Fighter fighterOf(int ninja, bool knowsNinjutsu) {
  const auto value = [ninja](const char* column) { return World::number("ninjainfo", ninja, column); };
  return {ninja, 0, value("m_level"), ninja % 5 + 1, value("m_npc_defensemin"), value("m_npc_defensemax"),
          knowsNinjutsu ? value("m_ninjutsu1") : 0};
}

std::vector<Fighter> npcsOf(const std::string& table, int row, int most, bool knowNinjutsu) {
  std::vector<Fighter> fighters;
  for (int i = 1; i <= most; ++i)
    if (const int ninja = World::number(table, row, "m_npc" + std::to_string(i))) fighters.push_back(fighterOf(ninja, knowNinjutsu));
  return fighters;
}
