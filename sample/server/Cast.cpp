/*
 * Supplies the made-up people who fill the world around the player: lists, rankings, their teams
 * for fights and their description for the client. The people are read once and afterwards shared
 * as pointers by all who ask. A person's record holds a level, a growth and a list of ninjas, and
 * from these the strength of each fighter is worked out anew whenever it is needed. Nothing here
 * changes a person.
 */
#include "Cast.h"
#include "Role.h"
#include "engine/base/Text.h"
#include <algorithm>
#include <sstream>

// Read at the first call and kept until the program ends, so pointers to these records stay valid.
const std::deque<Record>& Cast::people() {
  static const std::deque<Record> all = readStart("cast", "people");
  return all;
}

// The first match wins. The field has to exist in the records, as at() throws for a missing one.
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

// Highest level first; people of equal level keep the order in which they were read.
std::vector<const Record*> Cast::citizens(int country) {
  std::vector<const Record*> all;
  for (const Record& person : people())
    if (numberIn(person, "country") == country) all.push_back(&person);
  std::stable_sort(all.begin(), all.end(), [](const auto* a, const auto* b) { return numberIn(*a, "level") > numberIn(*b, "level"); });
  return all;
}

// Points are the level times the factor, cut to a whole number: level 31 at 1.5 gives 46. The
// player is entered first and the sort is stable, so he comes before others with equal points. The
// result points into the player's record, so the role has to outlive it.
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

// All are at the person's own level, and have grown like the leader.
static Strength strength(const Record& person, int ninja) {
  // Builds a temporary card record, so that a made-up person's ninja is measured by the same
  // function as a card.
  return strengthOf({{"type", std::to_string(Role::Ninja)}, {"id", std::to_string(ninja)}, {"level", person.at("level")},
                     {"starlevel", person.at("starlevel")}, {"newlife", person.at("newlife")}});
}

static Strength ownStrength(const Record& person) { return strengthOfPlayer(numberIn(person, "level")); }

Team Cast::team(const Record& person) {
  Team team{{}, 0, numberIn(person, "country"), person.at("nick"), numberIn(person, "level")};
  const std::vector<int> ninjas = Cast::ninjas(person);
  for (int ninja : ninjas) {
    // The number from 1 to 5 depends on the ninja's id alone, so it is the same in every fight: an
    // id ending in 7 gives 3.
    team.fighters.push_back({ninja, 0, team.level, ninja % 5 + 1, 0, 0});
    // Arming needs the size of the whole team, which is why it is taken from the list and not from
    // the fighters added so far.
    arm(team.fighters.back(), strength(person, ninja), ownStrength(person), int(ninjas.size()));
  }
  return team;
}

std::string Cast::text(const Record& person) {
  // Adds up the person's own strength and that of all ninjas; the first four values are the lower
  // and upper attack and the lower and upper defence.
  Strength sum = ownStrength(person);
  const std::vector<int> team = ninjas(person);
  for (int ninja : team) sum += strength(person, ninja);
  return element("user", element("id", person.at("uid")) + element("nick", engine::escapeXml(person.at("nick")))
      + element("level", person.at("level")) + element("country", person.at("country")) + element("coin", person.at("silver"))
      + element("attacklow", sum[0]) + element("attackhigh", sum[1]) + element("defenselow", sum[2]) + element("defenseHigh", sum[3])
      + element("firstninja", team.front()) + element("firstninjastar", person.at("starlevel"))
      + element("newlife", person.at("newlife"))) + "\n";
}
