#pragma once
#include "gameobj/FightData.h"

class XmlReply;

// People whom the server proposes page by page, each page in place of the one before.
class OpponentPages {
public:
  int next() const { return m_next; }    // the page to ask for
  void restart() { m_next = 1; }
  // A page; a refusal leaves none of them. One that does not tell its number counts as `untold`.
  void read(const XmlReply&, int untold = 1);
  void readFound(const XmlReply&);       // at most one, whom the player has searched for
  void remove(const std::string& userId);  // the first of that number

  unsigned count() const { return unsigned(m_people.size()); }
  const CFightData* at(int index) const { return index >= 0 && size_t(index) < m_people.size() ? &m_people[size_t(index)] : nullptr; }

private:
  std::vector<CFightData> m_people;
  int m_next = 1;
};
