#pragma once
#include <string>

struct CFightData;

// What a fight against another player brings and costs.
struct FightStakes {
  struct Outcome { int silver = 0, exp = 0, merit = 0; } won, lost;

  static FightStakes ofDuel(const CFightData& opponent);
  static FightStakes ofPlunder();        // the same against everybody
};

std::string plunderChance(int targetLevel);  // of a fragment, in words
