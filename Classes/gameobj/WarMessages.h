#pragma once
#include <string>
#include <vector>

class XmlElement;

// A fight between players of two countries, as the war tells of it.
struct WarMessage {
  WarMessage() = default;
  explicit WarMessage(const XmlElement& message);
  bool operator<(const WarMessage& other) const { return id < other.id; }

  int id = 0;
  std::string fromNick, toNick;
  int fromCountry = 0, toCountry = 0;
  int killCount = 0;                     // in the news only
  int fromOfficer = 0, toOfficer = 0;
  int type = 0;
  int score = 0, power = 0, isWin = 0;   // in the player's own messages only
};

// Messages of one kind, oldest first. When there are too many of them, the newest few stay.
class WarMessageList {
public:
  static constexpr size_t kMost = 50, kKept = 5;

  bool trim();                           // whether there were too many
  int merge(const XmlElement& list);     // how many are new
  bool CheckMsgInList(int id) const;
  int highestId() const { return m_highestId; }  // the server is asked for what comes after it

  size_t size() const { return m_messages.size(); }
  const WarMessage& fromOldest(int index) const { return m_messages.at(size_t(index)); }
  const WarMessage& fromNewest(int index) const { return m_messages.at(m_messages.size() - 1 - size_t(index)); }

private:
  std::vector<WarMessage> m_messages;
  int m_highestId = 0;
};
