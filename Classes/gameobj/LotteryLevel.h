#pragma once

// The level of the gold lottery that the player plays next. Each is played once.
struct LotteryLevel {
  static LotteryLevel next();

  int id = 0;                            // beyond the last one when all are played
  int left = 0;                          // with this one
  int investment = 0;
  int leastReturn = 0;
};
