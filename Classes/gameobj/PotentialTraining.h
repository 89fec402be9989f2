#pragma once
#include <array>
#include <string>
#include <vector>

class CPlayerNinja;
class XmlElement;

// A way to train, and what it costs.
struct CostListData {
  int cost_id = 0;
  std::string name;
  int type = 0;
  int need_miyao = 0;                    // potions
  int need_golden = 0;
};

// What the server keeps of a ninja's potential. A training changes the values; only saving makes that last.
class PotentialTraining {
public:
  struct Value {
    int limit = 0, value = 0;            // the value within the limit
    int change = 0;
    float share() const { return limit > 0 ? float(value) / float(limit) : 0; }
  };
  enum { Attack, Defence, Chakra, Count };

  const Value& operator[](int which) const { return m_values[size_t(which)]; }
  void read(const XmlElement& reply);
  void readChanges(const XmlElement& reply);
  bool isPending() const { return m_pending; }
  bool isImproved() const;               // by changes of which none is for the worse
  void saveTo(CPlayerNinja&);

  // Ways come in pairs, one paid in potions alone and one in gold too. Nothing changes where one of them is missing.
  int chosen() const { return m_chosen; }  // from 0
  bool choseGold() const { return m_chosen % 2; }
  void choose(bool gold) { choose(m_chosen - m_chosen % 2 + gold); }
  void chooseNextPair();
  const CostListData* way() const { return at(m_chosen); }  // null when there are none
  const CostListData* way(bool gold) const { return at(m_chosen - m_chosen % 2 + gold); }

private:
  const CostListData* at(int index) const { return size_t(index) < m_ways.size() ? &m_ways[size_t(index)] : nullptr; }
  void choose(int index) { if (at(index)) m_chosen = index; }

  std::array<Value, Count> m_values;
  std::vector<CostListData> m_ways;
  int m_chosen = 0;
  bool m_pending = false;
};
