/*
 * Keeps one page of proposed people and the number of the page to ask for next.
 */
#include "gameobj/OpponentPages.h"
#include "utils/XmlReader.h"
#include <algorithm>

void OpponentPages::read(const XmlReply& reply, int untold) {
  const XmlElement list = reply.succeeded() ? reply.root().child("userlist") : XmlElement();
  m_people = readPlayers(list);
  // If page 1 comes back while m_next is 4, m_next drops to 1 and the line below makes it 2; an
  // empty page does not advance it.
  if (reply.succeeded() && list.attribute("page").number(untold) == 1) m_next = 1;  // the server may have begun anew
  if (!m_people.empty()) ++m_next;
}

void OpponentPages::readFound(const XmlReply& reply) {
  m_people = reply.succeeded() ? readPlayers(reply.root()) : std::vector<CFightData>();
  if (m_people.size() > 1) m_people.resize(1);
}

void OpponentPages::remove(const std::string& userId) {
  const auto found = std::find_if(m_people.begin(), m_people.end(), [&](const CFightData& person) { return person.userId == userId; });
  if (found != m_people.end()) m_people.erase(found);
}
