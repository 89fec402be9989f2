#pragma once
#include <cstddef>
#include <vector>

class XmlElement;

// The rules of the money tree.
struct MoneyTreeConfig {
  int timesPerDay = 0;
  int lowMultiple = 0, topMultiple = 0;  // of the silver that a swing brings
  int shakeCost = 0;                     // gold, when the free swings are used up
  int freeShakes = 0;                    // a day
  int startSilver = 0;                   // what a swing brings at least

  void read(const XmlElement&);
};

struct MoneyTreePlayerInfo {
  int usedTimes = 0, freeTimes = 0;      // today
  int latestSilver = 0;
  int cash = -1, coin = -1;              // gold and silver after the latest swing; -1 before the first
  long latestTimest = 0;

  void read(const XmlElement&);
};

// The silver of the player's swings of today, which begins and ends when the server says so. It is kept in a file with an
// entry for each player of the device.
class MoneyTreeHistory {
public:
  void ReadXMLFile(int timesPerDay, int usedTimes);
  // Answers how many swings have been added; those before it that are not known count as well, with no silver.
  int record(int swing, int silver, int timesPerDay);

  int count() const { return int(m_silver.size()); }
  int silverOf(int swing) const { return m_silver.at(size_t(swing) - 1); }
  std::vector<int> known() const;        // the swings whose silver is

private:
  void WriteXMLFile(int timesPerDay) const;

  std::vector<int> m_silver;
};
