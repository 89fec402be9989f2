#pragma once
#include "gameobj/CardNetData.h"
#include <vector>

class XmlElement;

CardNetData readRewardCard(const XmlElement&);

// Scripts may hand over null, which adds nothing.
template<class Record> void pushRecord(std::vector<Record>& list, const Record* record) {
  if (record) list.push_back(*record);
}

// Some consumables of one id.
struct DropProData {
  int m_id = 0;
  int m_count = 0;
};

// What a fight or any other action brings the player.
struct FightReward {
  int m_dropid = -1;
  int m_silver = 0;
  int m_exp = 0;
  int m_gold = 0;
  int m_markchip = 0;    // the mark of one fragment, 0 for none
  int m_bodyvalue = 0;   // energy
  int m_fightvalue = 0;  // attack count
  int m_merit = 0;
  int m_rewardtype = 0;
  int m_soul = 0;        // the player's new total, not an increase
  bool soulGiven = false;  // tells a total of 0 from none
  std::vector<CardNetData> m_carddatas;
  std::vector<DropProData> m_prolist;
  std::vector<CardNetData> m_chipcarddatas;  // pieces

  void addFromXml(const XmlElement& award);  // amounts that it lacks stay as they are
  bool changesSoul() const { return soulGiven || m_soul != 0; }

  // An index outside the list reads as an empty record.
  void dravik_pushCard(const CardNetData* card) { pushRecord(m_carddatas, card); }
  void dravik_pushProp(const DropProData* prop) { pushRecord(m_prolist, prop); }
  void dravik_pushChipCard(const CardNetData* piece) { pushRecord(m_chipcarddatas, piece); }
  int dravik_cardCount() const { return int(m_carddatas.size()); }
  int dravik_propCount() const { return int(m_prolist.size()); }
  int dravik_chipCardCount() const { return int(m_chipcarddatas.size()); }
  CardNetData dravik_getCardData(int index) const;
  DropProData dravik_getPropData(int index) const;
  CardNetData dravik_getChipCardData(int index) const;
};
