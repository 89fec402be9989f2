#include "Fight.h"
#include "Role.h"
#include "World.h"

static std::vector<int> drawValues(const std::vector<Fighter>& team) {
  std::vector<int> values;
  for (const Fighter& fighter : team) values.push_back(World::random(fighter.low, fighter.high));
  return values;
}

static std::string teamText(const std::vector<Fighter>& team, const std::vector<int>& values) {
  std::string text;
  for (size_t i = 0; i < team.size(); ++i)
    text += element("ninja", element("id", team[i].id) + element("bagid", team[i].seq) + element("low", team[i].low)
      + element("high", team[i].high) + element("end", values[i]) + element("level", team[i].level) + element("attri", team[i].camp));
  return element("ninjalist", text);
}

static std::string skillText(int id, int value) {
  return element("skills", element("skill", element("cardid", id) + element("chakraattack", value) + element("chakra", 10)));
}

Fight::Fight(const std::vector<Fighter>& attackers, const std::vector<Fighter>& defenders) {
  const std::vector<int> attacks = drawValues(attackers), defences = drawValues(defenders);
  std::string rounds;
  size_t a = 0, d = 0;
  for (int attack = 0, defence = 0; a < attackers.size() && d < defenders.size();) {
    const bool isFresh = attack == 0;
    if (attack == 0) attack = attacks[a];
    if (defence == 0) defence = defences[d];
    const int skill = isFresh && World::random(1, 3) == 1 ? attackers[a].ninjutsu : 0;
    const int bonus = World::number("ninjutsuinfo", skill, "m_attackvalue"), last = attack + bonus;
    rounds += element("round", element("AttackNinja", attackers[a].id) + element("DefenseNinja", defenders[d].id)
      + element("Attack", attack) + element("Defense", defence)
      + element("AttackAttri", attackers[a].camp) + element("DefenseAttri", defenders[d].camp)
      + element("FinalAttack", last) + element("FinalDefense", defence) + (skill ? skillText(skill, bonus) : "")) + "\n";
    if (last >= defence) ++d;
    if (last <= defence) ++a;
    const int left = last - defence;
    attack = left > 0 ? left : 0;
    defence = left < 0 ? -left : 0;
  }
  m_won = d == defenders.size() && a < attackers.size();
  m_text = "<fight><preview type=\"0\" result=\"" + std::to_string(m_won) + "\"/>" + element("guard", teamText(defenders, defences))
         + element("killer", teamText(attackers, attacks)) + element("roundlist", rounds) + "</fight>";
}
