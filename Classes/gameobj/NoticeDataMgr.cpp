/*
 * Fetches the player's fight, friend and system notices and keeps them in three lists. A request
 * carries the command of its list; the reply is matched by that command to the functions that
 * empty and fill the list. The read overloads build on each other, from the fields that notices
 * share to those of one kind. Notices with status 0 raise one count for the three lists as they
 * are added.
 */
#include "gameobj/NoticeDataMgr.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "strings/UiText.h"
#include "utils/XmlFields.h"
#include <algorithm>

// They go out with the request and pick the list when the reply comes, so both sides must use the
// same value.
enum { kFightList = 1800, kFriendList = 1801, kSystemList = 1802 };  // commands

static void read(const XmlElement& msg, NoticeInfo& info) {
  static constexpr XmlField<NoticeInfo> fields[] = {
    {"ID", &NoticeInfo::ID}, {"iTime", &NoticeInfo::iTime}, {"iStatus", &NoticeInfo::iStatus}};
  readFields(msg, fields, info);
}

static void read(const XmlElement& msg, PlayerNoticeInfo& info) {
  static constexpr XmlField<PlayerNoticeInfo> fields[] = {
    {"subtype", &PlayerNoticeInfo::subtype}, {"fromninja", &PlayerNoticeInfo::fromninja},
    {"firstninjastar", &PlayerNoticeInfo::firstninjastar}, {"newlife", &PlayerNoticeInfo::newlife},
    {"fromcountry", &PlayerNoticeInfo::fromcountry}, {"fromlevel", &PlayerNoticeInfo::fromlevel}};
  static constexpr XmlField<PlayerNoticeInfo, std::string> texts[] = {
    {"fromnick", &PlayerNoticeInfo::fromnick}, {"fromuid", &PlayerNoticeInfo::fromuid}};
  // The cast picks the overload for the base. Without it this function would call itself without
  // end.
  read(msg, static_cast<NoticeInfo&>(info));
  readFields(msg, fields, info);
  readFields(msg, texts, info);
}

static void read(const XmlElement& msg, CFightNoticeInfo& info) {
  static constexpr XmlField<CFightNoticeInfo> fields[] = {
    {"iCoin", &CFightNoticeInfo::iCoin}, {"iTakeRes", &CFightNoticeInfo::iTakeRes},
    {"iChipid", &CFightNoticeInfo::iChipid}, {"result", &CFightNoticeInfo::result}};
  // Fills the player's fields, and through that overload the common ones, before those of the
  // fight.
  read(msg, static_cast<PlayerNoticeInfo&>(info));
  readFields(msg, fields, info);
}

static void read(const XmlElement& msg, CFriendNoticeInfo& info) {
  read(msg, static_cast<PlayerNoticeInfo&>(info));
  info.text = msg.child("text").text();
}

static void read(const XmlElement& msg, CSystemNoticeInfo& info) {
  // A system notice comes from no player, so it goes straight to the common fields.
  read(msg, static_cast<NoticeInfo&>(info));
  info.text = msg.child("text").text();
}

template<class Info> void CNoticeDataMgr::add(const XmlElement& msg, List<Info>& list) {
  if (!msg) return;
  list.push_back(std::make_shared<Info>());
  // The type of the list decides at compile time which read is called. A new kind of notice needs
  // its own overload, or the one for its base would silently leave its fields at their defaults.
  read(msg, *list.back());
  if (list.back()->iStatus == 0) ++m_newCount;
}

void CNoticeDataMgr::addFightInfoFromXML(const XmlElement& msg) { add(msg, m_fights); }
void CNoticeDataMgr::addFriendInfoFromXML(const XmlElement& msg) { add(msg, m_friends); }
void CNoticeDataMgr::addSystemInfoFromXML(const XmlElement& msg) { add(msg, m_system); }

// Answers the list's end when no notice has the id, so callers must compare before they use it.
template<class List> static auto find(List& list, int id) {
  return std::find_if(list.begin(), list.end(), [id](const auto& info) { return info->ID == id; });
}

template<class List> static void removeFirst(List& list, int id) {
  const auto found = find(list, id);
  if (found != list.end()) list.erase(found);
}

void CNoticeDataMgr::removeFightNoticeInfo(int id) { removeFirst(m_fights, id); }
void CNoticeDataMgr::removeFriendNoticeInfo(int id) { removeFirst(m_friends, id); }
void CNoticeDataMgr::removeSystemNoticeInfo(int id) { removeFirst(m_system, id); }

// Marks the notice in the list without telling the server; an unknown id does nothing.
void CNoticeDataMgr::readSystemNoticeInfo(int id) {
  const auto found = find(m_system, id);
  if (found != m_system.end()) (*found)->iStatus = 1;
}

std::string CNoticeDataMgr::GetTimeStampText(int time) const {
  constexpr struct { int seconds, text; } units[] = {{86400, 279}, {3600, 280}, {60, 281}};
  // The floor of 60 seconds makes a new notice, or one ahead of this clock, one minute old. It
  // also ensures that the search below finds a unit, as its result is used unchecked.
  const auto elapsed = std::max<std::int64_t>(std::int64_t(engine::Clock::now()) - time, 60);
  // The units run from long to short and the first that fits wins: 7300 seconds are less than a
  // day but reach an hour, so 7300 / 3600 gives 2 with text 280.
  const auto& unit = *std::find_if(std::begin(units), std::end(units), [=](const auto& each) { return elapsed >= each.seconds; });
  return engine::cutUtf8(engine::format(menuText(unit.text), elapsed / unit.seconds), 31);
}

static void request(int list) {
  // Static, because the reply comes after this function has returned. The three lists share it,
  // which is why replies are told apart by command.
  static CNoticeDataHelper receiver;  // takes the replies until the player logs out
  RequestForm(&receiver, CPlayerDataMgr::get().lifetime()).common().command(list).add("Page", 1).background().sendToArea("/kv_r_msg");
}

void CNoticeDataHelper::requestFightNoticeInfo() { request(kFightList); }
void CNoticeDataHelper::requestFriendNoticeInfo() { request(kFriendList); }
void CNoticeDataHelper::requestSystemNoticeInfo() { request(kSystemList); }

void CNoticeDataHelper::requestAllNoticeInfo() {
  // The replies add to the count, so it starts again from 0 before they are asked for.
  CNoticeDataMgr::get().SetNewsMsgCount(0);
  requestFightNoticeInfo();
  requestFriendNoticeInfo();
  requestSystemNoticeInfo();
}

void CNoticeDataHelper::onHttpRequestCompleted(CKVRequest* request) {
  // A further list needs a row here besides its command; without one its reply is dropped at the
  // lookup.
  static constexpr struct {
    int command;
    void (CNoticeDataMgr::*reset)();
    void (CNoticeDataMgr::*add)(const XmlElement&);
  } lists[] = {
    {kFightList, &CNoticeDataMgr::resetFightNoticeInfo, &CNoticeDataMgr::addFightInfoFromXML},
    {kFriendList, &CNoticeDataMgr::resetFriendNoticeInfo, &CNoticeDataMgr::addFriendInfoFromXML},
    {kSystemList, &CNoticeDataMgr::resetSystemNoticeInfo, &CNoticeDataMgr::addSystemInfoFromXML},
  };
  CNoticeDataMgr& messages = CNoticeDataMgr::get();
  const int command = request->GetCMD();
  const auto list = std::find_if(std::begin(lists), std::end(lists), [=](const auto& each) { return each.command == command; });
  if (list == std::end(lists)) return;
  const XmlReply reply(request->GetResponseData());
  // Leaves before the reset, so a damaged reply keeps the notices that are there.
  if (reply.isDamaged()) return;
  (messages.*list->reset)();  // a refusal leaves it empty
  const XmlElement items = reply.root().child("msglist");
  if (!reply.succeeded() || !items) return;
  for (const XmlElement& item : items.children("msg")) (messages.*list->add)(item);
  // The other two lists raise the count without showing it; the system list, asked for last,
  // brings it to view.
  if (list->command == kSystemList) messages.showCount();
}
