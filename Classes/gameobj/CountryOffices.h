#pragma once
#include <array>
#include <string>

class XmlElement;
struct Struct_Warconfig;

std::string vacantOffice();              // in place of its holder's name

struct OfficalData {
  int id = 0;                            // 1 to 7
  std::string uid, nick;                 // of the holder; "0" and a text of ours while it is vacant
};

// The seven offices of a country, by index from 0: its head, two managers and four officers.
class CountryOffices {
public:
  static constexpr int kCount = 7;

  void read(const XmlElement& list);     // a missing one changes nothing
  const OfficalData& at(int index) const { return m_offices[size_t(index)]; }
  bool isMine(int index) const { return index == m_held; }
  int held() const { return m_held; }    // by the player; -1 for none
  void take(int index);                  // the player has it now

  static int priceOf(int index);         // in gold, to compete for it
  static std::string titleOf(int index, int country);
  static std::string payOf(int index);   // as the player reads it

private:
  std::array<OfficalData, kCount> m_offices;
  int m_held = -1;
};

// What the merit of the war buys, from index 0; null when there are fewer.
const Struct_Warconfig* findMeritPack(int index);
