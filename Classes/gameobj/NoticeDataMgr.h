#pragma once
#include "Singleton.h"
#include "engine/base/Callback.h"
#include "network/server/KVRequest.h"
#include <memory>
#include <string>
#include <vector>

class XmlElement;

struct NoticeInfo {
  int ID = 0;
  int iTime = 0;           // seconds since 1970
  int iStatus = 0;         // 0 unread
};

struct PlayerNoticeInfo : NoticeInfo {
  int subtype = 0;
  std::string fromnick;
  std::string fromuid;
  int fromninja = 0;       // the first of that player's team
  int firstninjastar = 0;
  int newlife = 0;         // that ninja's reincarnation level
  int fromcountry = 0;
  int fromlevel = 0;
};

struct CFightNoticeInfo : PlayerNoticeInfo {
  int iCoin = 0;           // silver won or lost
  int iTakeRes = 0;        // not 0 when something was taken
  int iChipid = 0;         // what it was about, by subtype
  int result = 0;          // not 0 when the player won
};

struct CFriendNoticeInfo : PlayerNoticeInfo {
  std::string text;
};

struct CSystemNoticeInfo : NoticeInfo {
  std::string text;
};

// The messages of the player's message box. Cells hold the records that they show.
class CNoticeDataMgr : public Singleton<CNoticeDataMgr> {
public:
  template<class Info> using List = std::vector<std::shared_ptr<Info>>;

  const List<CFightNoticeInfo>& getFightNoticeList() const { return m_fights; }
  const List<CFriendNoticeInfo>& getFriendNoticeList() const { return m_friends; }
  const List<CSystemNoticeInfo>& getSystemNoticeList() const { return m_system; }
  void resetFightNoticeInfo() { m_fights.clear(); }
  void resetFriendNoticeInfo() { m_friends.clear(); }
  void resetSystemNoticeInfo() { m_system.clear(); }
  void addFightInfoFromXML(const XmlElement& msg);
  void addFriendInfoFromXML(const XmlElement& msg);
  void addSystemInfoFromXML(const XmlElement& msg);
  void removeFightNoticeInfo(int id);
  void removeFriendNoticeInfo(int id);
  void removeSystemNoticeInfo(int id);
  void readSystemNoticeInfo(int id);

  // Unread messages when the lists came; reading them does not lower it.
  int GetNewMsgCount() const { return m_newCount; }
  void SetNewsMsgCount(int count) { m_newCount = count; }
  void setCountDisplay(const engine::Callback<>& show) { m_showCount = show; }  // the home page, while it is open
  void showCount() const { m_showCount(); }

  std::string GetTimeStampText(int time) const;  // "3 hours ago"

private:
  template<class Info> void add(const XmlElement& msg, List<Info>&);

  List<CFightNoticeInfo> m_fights;
  List<CFriendNoticeInfo> m_friends;
  List<CSystemNoticeInfo> m_system;
  int m_newCount = 0;
  engine::Callback<> m_showCount;
};

// Fetches the messages. It need not outlive its requests.
class CNoticeDataHelper : public CKVNetDelegate {
public:
  void requestFightNoticeInfo();
  void requestFriendNoticeInfo();
  void requestSystemNoticeInfo();
  void requestAllNoticeInfo();
  void onHttpRequestCompleted(CKVRequest*) override;
};
