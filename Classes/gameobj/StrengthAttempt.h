#pragma once
#include "gameobj/ItemKinds.h"
#include <algorithm>
#include <map>
#include <string>

class CPlayerNinja;
class XmlElement;

// What one extra stone adds to the chance, in percent, and what all of them together may add.
struct CStrengthData {
  double primaryRatio = 0;               // a small stone
  double advanceRatio = 0;               // a big one
  int maxRatioLimit = 0;
};

// An attempt to strengthen a ninja: the stones that the player puts in, the chance that they buy and the price.
// Stones are SMALL_STONE_ITEM_ID or BIG_STONE_ITEM_ID.
class StrengthAttempt {
public:
  static constexpr int kMostStones = 4;
  static int highestLevel();
  static bool isStone(int item) { return item == SMALL_STONE_ITEM_ID || item == BIG_STONE_ITEM_ID; }

  CPlayerNinja* ninja = nullptr;         // without one, all chances are 0
  int stone = SMALL_STONE_ITEM_ID;
  int stones = 1;

  int level() const;
  int nextLevel() const { return std::min(level(), highestLevel() - 1) + 1; }  // the top stays the top
  bool atTop() const { return level() >= highestLevel(); }
  int price() const;                     // in silver, whether it succeeds or not
  int chance() const;                    // without extra stones
  bool hasStones() const;

  // Extra stones never exceed what the player owns and what still adds to the chance.
  int extraStone() const { return m_extraStone; }  // 0 for none
  int extraStones() const { return m_extraStones; }
  void setExtraStone(int stone);         // another one begins at 0
  void setExtraStones(int count);
  int freeExtraStones() const;           // what the player owns besides those put in already
  int usefulExtraStones() const;
  double extraChance() const;
  float extraShare() const;              // of what extra stones may add at most, 0 to 1
  std::string extraText() const;         // "22.5%"

  void readLimits(const XmlElement& list);  // as the server tells them
  CStrengthData limits() const;          // at the ninja's level

private:
  double extraPerStone() const;
  double room() const;                   // what extra stones may add before the chance is full

  std::map<int, CStrengthData> m_limits;  // by strength level
  int m_extraStone = 0, m_extraStones = 0;
};
