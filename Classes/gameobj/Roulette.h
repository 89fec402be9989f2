#pragma once
#include "gameobj/Countdown.h"
#include "gameobj/FightReward.h"
#include <string>

// A prize on the reward wheel.
struct RouletteItemInfoData {
  std::string icon;
  int id = 0;
};

// What a spin brings.
struct RouletteInfoData {
  FightReward reward;
  int itemId = 0;                        // the prize at which the wheel stops, from 1
};

// The reward wheel as the server tells it. The results of a spin reach the player one by one; none may be left over.
class Roulette {
public:
  Roulette();
  void readInfo(const XmlElement& reply);
  void readSpin(const XmlElement& reply);  // the gold is paid at once

  int price() const { return m_price; }  // of one spin
  int cost(int spins) const;
  bool hasFreeSpin() const { return freeSpins > 0; }

  const RouletteInfoData* result() const;  // the next one; null after the last
  int resultsLeft() const { return int(m_results.size() - m_given); }
  void giveResult();
  void giveAll() { while (result()) giveResult(); }

  std::vector<RouletteItemInfoData> prizes;
  Countdown restTime;                    // to the end of the event
  int pointsPerSpin = 10;
  int jackpot = 0;
  int freeSpins = 0;
  int points = 0;                        // of the player

private:
  int m_price;
  std::vector<RouletteInfoData> m_results;
  size_t m_given = 0;
};
