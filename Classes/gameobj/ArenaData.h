#pragma once
#include "gameobj/Countdown.h"
#include <map>
#include <optional>
#include <string>
#include <vector>

class XmlElement;

// The arena is a ladder of players, which the server keeps.

enum ARENA_STATE { kArenaCoolingDown = 0, kArenaReady = 1, kArenaNoFightsLeft = 2 };

struct CTeamMate {
  int ninja = 0, star = 0;
};

// A place in the list of ranks, and what it brings each day.
struct CArenaRankData {
  std::string nick;
  int level = 0, rank = 0;
  int host = 0;                          // 1 for the player's own place
  int rewardCoin = 0, rewardRenown = 0;
  std::vector<CTeamMate> teamMates;
};

// A place near the player's own one.
struct COpponentData : CArenaRankData {
  int ninja = 0;                         // who leads the team mates
  int star = 0, newLife = 0, country = 0;
  int winExp = 0, winCoin = 0, failExp = 0, failCoin = 0;
};

// What the server tells of the player. Times are in seconds.
struct CArenaInfo {
  int rank = 0, renown = 0;
  int fightsLeft = 0, fightsOfDay = 0;
  int coolDown = 0;                      // until the next fight
  int restBatter = 0, restPack = 0;
  Countdown rewardWait;                  // until the day's reward can be taken
  Countdown claimTime;                   // in which it can
  int rewardClaimed = 0;

  ARENA_STATE state() const;
  bool tickReward();                     // once a second; true when a countdown has just ended
};

// How often something can still be had for renown. -1: without a limit.
struct CArenaExchgInfo {
  int id = 0, dayLeft = -1, totalLeft = -1;

  int left() const { return totalLeft != -1 ? totalLeft : dayLeft; }
  bool isAvailable() const { return left() > 0 || left() == -1; }
};

// Elements that are missing give nothing.
std::vector<COpponentData> readOpponents(const XmlElement& list);  // by rank
std::vector<CArenaRankData> readArenaRanks(const XmlElement& list);
CArenaInfo readArenaInfo(const XmlElement& my);
std::map<int, CArenaExchgInfo> readArenaExchange(const XmlElement& list);
CArenaExchgInfo untouchedExchange(int id);  // as its table has it

std::optional<int> arenaFightsOfNextVipLevel();  // how many more there are each day; none at the highest level
