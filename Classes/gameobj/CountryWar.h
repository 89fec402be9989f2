#pragma once
#include "gameobj/Countdown.h"
#include <array>
#include <ctime>
#include <string>

class XmlElement;

enum WarPhase { kNoWar, kWarDeclared, kWarUnderWay };

// Up to three countries on one side of the war, -1 for none.
struct CountryWarUnion {
  std::array<int, 3> countries{-1, -1, -1};
  int first() const { return countries[0]; }
  bool isEmpty() const { return countries == CountryWarUnion().countries; }
};

// What the server tells of the war to everybody in the player's country.
struct WarPreview {
  WarPreview() = default;
  explicit WarPreview(const XmlElement& preview);

  WarPhase phase = kNoWar;
  Countdown restTime;                    // until it begins
  int country = 0;                       // the player's
  CountryWarUnion allies, enemies;
};

// The three ways to buy automatic attacks; the later two with revivals.
struct AutoBuy {
  int cost1 = 0, cost2 = 0, cost3 = 0;
  int times2 = 0, times3 = 0;
};

// The war as the player sees it.
struct WarData : WarPreview {
  void read(const XmlElement& reply);    // what the reply lacks stays as it was
  void countToEnd();                     // the rest time is now that until the end

  int maxAlive = 0, restAlive = 0;
  int curPower = 0, totalPower = 0, thisTimePower = 0;  // merit, in all and of this war
  int score = 0, scoreRank = 0;
  int kills = 0, killRank = 0;
  int attacked = 0, attackedRank = 0, attackedMerit = 0;
  int autoWar = 0;                       // not 0 while the player's team attacks by itself
  int myCountryKills = 0, enemyKills = 0;
  Countdown coolDown;                    // until the next attack
  int coolDownPrice = 0;                 // in gold
  std::time_t end = 0;                   // if the server has told it
  AutoBuy autoBuy;
};

// One place of a ranking.
struct UserRankData {
  UserRankData() = default;
  UserRankData(const XmlElement& user, const char* ranked);  // the name of what the ranking is about

  int rank = 0;
  std::string uid = "0", nick;
  int value = 0;
  int country = 0;
};
