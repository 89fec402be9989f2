/*
 * Turns the war's XML messages into records and keeps them by id without doubles. merge() never
 * shortens the list, so the caller has to call trim() as well.
 */
#include "gameobj/WarMessages.h"
#include "utils/XmlFields.h"
#include <algorithm>

// Ties tags to number members; the two nicks are text and are read in the constructor.
static constexpr XmlField<WarMessage> kNumbers[] = {
  {"id", &WarMessage::id}, {"fromcountry", &WarMessage::fromCountry}, {"tocountry", &WarMessage::toCountry},
  {"killnum", &WarMessage::killCount}, {"fromofficer", &WarMessage::fromOfficer}, {"toofficer", &WarMessage::toOfficer},
  {"msgtype", &WarMessage::type}, {"score", &WarMessage::score}, {"powernum", &WarMessage::power}, {"iswin", &WarMessage::isWin}};

WarMessage::WarMessage(const XmlElement& message) : fromNick(message.child("fromnick").text()), toNick(message.child("tonick").text()) {
  readFields(message, kNumbers, *this);
}

bool WarMessageList::trim() {
  if (m_messages.size() <= kMost) return false;
  // With 51 messages the oldest 46 go. m_highestId stays as it is.
  m_messages.erase(m_messages.begin(), m_messages.end() - kKept);
  return true;
}

int WarMessageList::merge(const XmlElement& list) {
  const size_t before = size();
  for (const XmlElement& element : list.children("warmsg")) {
    // Also catches an id that comes twice in one reply, since each message is added before the
    // next is checked.
    if (CheckMsgInList(element.child("id").number())) continue;
    m_messages.emplace_back(element);
    m_highestId = std::max(m_highestId, m_messages.back().id);
  }
  // fromOldest(), fromNewest() and trim() rely on this order.
  std::sort(m_messages.begin(), m_messages.end());
  return int(size() - before);
}

bool WarMessageList::CheckMsgInList(int id) const {
  return std::any_of(m_messages.begin(), m_messages.end(), [=](const WarMessage& each) { return each.id == id; });
}
