#pragma once

struct CArenaInfo;
struct COpponentData;

// What the player does in the arena. The answers go into the player's data and are shown, wherever the player is by
// then; the arena page, if it is open, loads its list anew.
struct ArenaRequests {
  static void fight(const CArenaInfo& player, const COpponentData&);
  static void takeReward(const COpponentData& ownPlace);
  static void exchange(int id);          // of a row of the exchange
  static void endCoolDown(int price);    // in gold
};
