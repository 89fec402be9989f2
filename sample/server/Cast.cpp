#include "Cast.h"
#include "Role.h"
#include "engine/base/Text.h"
#include <algorithm>
#include <sstream>

const std::deque<Record>& Cast::people() {
  static const std::deque<Record> all = readStart("cast", "people");
  return all;
}

const Record* Cast::find(const std::string& field, const std::string& value) {
  for (const Record& person : people())
    if (person.at(field) == value) return &person;
  return nullptr;
}

std::vector<const Record*> Cast::everybody() {
  std::vector<const Record*> all;
  for (const Record& person : people()) all.push_back(&person);
  return all;
}

std::vector<const Record*> Cast::citizens(int country) {
  std::vector<const Record*> all;
  for (const Record& person : people())
    if (numberIn(person, "country") == country) all.push_back(&person);
  std::stable_sort(all.begin(), all.end(), [](const auto* a, const auto* b) { return numberIn(*a, "level") > numberIn(*b, "level"); });
  return all;
}

Cast::Ranking Cast::ranking(const std::vector<const Record*>& people, double pointsOfLevel, const Role& player, int ownPoints) {
  Ranking all{{ownPoints, &player.record()}};
  for (const Record* person : people) all.push_back({int(numberIn(*person, "level") * pointsOfLevel), person});
  std::stable_sort(all.begin(), all.end(), [](const auto& a, const auto& b) { return a.first > b.first; });
  return all;
}

std::vector<int> Cast::ninjas(const Record& person) {
  std::istringstream ids(person.at("ninjas"));
  std::vector<int> all;
  for (int id; ids >> id;) all.push_back(id);
  return all;
}

Team Cast::team(const Record& person) {
  Team team{{}, 0, numberIn(person, "country"), person.at("nick"), numberIn(person, "level")};
  for (int ninja : ninjas(person)) {
    const Strength strength = strengthOf(ninja, team.level);
    team.fighters.push_back({ninja, 0, team.level, ninja % 5 + 1, strength[0], strength[1]});
  }
  return team;
}

std::string Cast::text(const Record& person) {
  const std::vector<int> team = ninjas(person);
  Strength sum{};
  for (int ninja : team) {
    const Strength each = strengthOf(ninja, numberIn(person, "level"));
    for (size_t i = 0; i < sum.size(); ++i) sum[i] += each[i];
  }
  return element("user", element("id", person.at("uid")) + element("nick", engine::escapeXml(person.at("nick")))
      + element("level", person.at("level")) + element("country", person.at("country")) + element("coin", person.at("silver"))
      + element("attacklow", sum[0]) + element("attackhigh", sum[1]) + element("defenselow", sum[2]) + element("defenseHigh", sum[3])
      + element("firstninja", team.front()) + element("firstninjastar", person.at("starlevel"))
      + element("newlife", person.at("newlife"))) + "\n";
}
