#pragma once
#include <string>
#include <vector>

class XmlElement;

// What the player gets to know of another one: a friend, an opponent.
struct CFightData {
  std::string userId, nick;
  int country = 0, level = 0, coin = 0;
  int attackLow = 0, attackHigh = 0, defenseLow = 0, defenseHigh = 0, chakraLow = 0, chakraHigh = 0;  // of the whole team
  int firstNinja = 0, firstNinjaStar = 0, newLife = 0;  // who leads it
};

using CPlunderData = CFightData;         // one who may have a fragment that the player lacks

std::vector<CFightData> readPlayers(const XmlElement& parent);  // its "user" elements
