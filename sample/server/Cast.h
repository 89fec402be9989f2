#pragma once
#include "Fight.h"
#include "Players.h"
#include <vector>

// The made-up players of the sample world, for those who are alone in it: friends, opponents, people to plunder. They
// stand in starts/cast.json; the first of their ninjas leads the team.
namespace Cast {

const std::deque<Record>& people();
const Record* find(const std::string& field, const std::string& value);  // null when nobody has it
std::vector<const Record*> everybody();
std::vector<const Record*> citizens(int country);  // the strongest first
std::vector<int> ninjas(const Record& person);
Team team(const Record& person);         // as it fights
std::string text(const Record& person);  // the "user" element of replies

using Ranking = std::vector<std::pair<int, const Record*>>;  // points and who has them, the best first
Ranking ranking(const std::vector<const Record*>&, double pointsOfLevel, const Role& player, int ownPoints);

}
