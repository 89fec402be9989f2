#pragma once
#include <cstdint>
#include <string>
#include <vector>

// A consumable of the shop list, which is also the player's stock of them.
struct ConsumeInfo {
  std::uint32_t m_id = 0;
  std::string m_namestr;
  std::string m_icon;
  std::uint32_t m_needgold = 0;      // 0: not sold for gold
  std::uint32_t m_needsilver = 0;    // 0: not sold for silver
  std::string m_consumedesc;
  std::uint32_t m_consumetype = 0;
  std::uint32_t m_bagnum = 0;        // how many the player owns
  int order = 0;                     // in the shop
  float m_para1 = 0;
  float m_para2 = 0;
  float m_para3 = 0;
  float m_para4 = 0;
  float m_para5 = 0;
};

// What the last purchase cost and brought.
struct Struct_RetObj {
  int m_retType = 0;                 // 1 consumable, 2 ninja, 3 equipment, 4 ninjutsu, 5 and 6 mark
  int m_costGold = 0;
  int m_costSilver = 0;
  int m_retID = 0;
  int m_retCount = 0;
  std::vector<int> ids;              // of cards that differ; else all are m_retID
  std::vector<int> bagIds;           // of cards
  std::vector<int> attributes;
};

// What the last use of a consumable brought.
struct Struct_Useconsume {
  int m_remainConsume = 0;           // how many are left
  int m_addSilver = 0;
  int m_addAp = 0;                   // the player's energy now; 0: as before
  int m_addSp = 0;                   // the attack count now; 0: as before
};
