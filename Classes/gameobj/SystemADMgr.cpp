/*
 * Fetches bulletins from the server, keeps those that HasSaved does not report, and remembers seen
 * ones for each account in a local file. LoadNotice sends the request and onHttpRequestCompleted
 * rebuilds m_bulletins from the reply. LoadLocalCache brings m_saved in line with the file, and
 * SaveLocalNotice updates the file first and then m_saved.
 */
#include "gameobj/SystemADMgr.h"
#include "Features.h"
#include "engine/base/Log.h"
#include "engine/platform/Xml.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/files/RoleFile.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "utils/XmlFields.h"
#include <iterator>
#include <tinyxml.h>

static constexpr int kBulletins = 100;  // request type

void CSystemADMgr::LoadNotice() {
  RequestForm(this, CPlayerDataMgr::get().lifetime()).common().command(2100).type(kBulletins).background().sendToArea("/kv_r_bulletin");
}

static constexpr XmlField<ADData> fields[] = {
  {"begintime", &ADData::beginTime}, {"endtime", &ADData::endTime}, {"id", &ADData::id},
  {"type", &ADData::type}, {"cycle", &ADData::cycle},
};

void CSystemADMgr::onHttpRequestCompleted(CKVRequest* request) {
  if (request->GetRequestType() != kBulletins) return;
  const XmlReply reply(request->GetResponseData());
  if (!reply.succeeded()) return;
  m_serverTime = reply.root().child("servertime").number(m_serverTime);
  const XmlElement list = reply.root().child("bulletinlist");
  // A reply without a list keeps the bulletins already held, though the server time has been taken
  // over by now.
  if (!list) return;
  m_bulletins.clear();
  for (const XmlElement& element : list.children("bulletin")) {
    ADData bulletin;
    readFields(element, fields, bulletin);
    bulletin.content = element.child("content").text();
    // A bulletin that still has the default id is dropped. When an id comes twice, the later entry
    // replaces the earlier one.
    if (bulletin.id != ADData().id && !HasSaved(bulletin.id)) m_bulletins[bulletin.id] = bulletin;
  }
}

void CSystemADMgr::GetNotice(int position, ADData& bulletin) const {
  // The position counts through m_bulletins in its own order and is not an id. Outside the range,
  // bulletin stays as the caller passed it.
  if (position >= 0 && position < GetNoticeCount()) bulletin = std::next(m_bulletins.begin(), position)->second;
}

// ---- The file: for each account a row of slots; slot k, counted from 1, holds k once bulletin k has been seen.

static RoleFile seenFile() { return {"ADMsg.xml", "UsersAD"}; }
static std::string uid() { return CNetUser::get().GetUserID(); }

// A new slot holds 0, which LoadLocalCache reads as not seen.
static TiXmlElement* addSlot(TiXmlElement& user) {
  TiXmlElement* slot = engine::addElement(user, "bulletin");
  slot->SetAttribute("id", 0);
  return slot;
}

static void addUser(RoleFile& file, int slots) {
  TiXmlElement* user = file.addAccount(uid());
  while (user && slots-- > 0) addSlot(*user);
}

// Adds the slots that are missing, unless the id is far from what servers use.
static TiXmlElement* slotOf(TiXmlElement& user, int id) {
  if (id < 1 || id > 1000) return nullptr;
  TiXmlElement* slot = nullptr;
  for (int i = 0; i < id; ++i) {
    // Slots are found by counting, so gaps must be filled: for id 3 in a row with one slot, the
    // walk passes that slot and adds two.
    slot = slot ? slot->NextSiblingElement("bulletin") : user.FirstChildElement("bulletin");
    if (!slot) slot = addSlot(user);
  }
  return slot;
}

void CSystemADMgr::createDefault() {
  RoleFile file = seenFile();
  file.create();
  file.open();
  addUser(file, GetNoticeCount());
  file.save();
}

void CSystemADMgr::LoadLocalCache() {
  RoleFile file = seenFile();
  const TiXmlElement* user = file.open() ? file.account(uid()) : nullptr;
  int position = 0;
  for (const XmlElement& slot : XmlElement(user).children("bulletin")) {
    ++position;
    // The slot's place gives the id, and its value only tells whether it was seen. Slots holding
    // 1, 0, 3 put 1 and 3 into m_saved and take 2 out; ids past the last slot are not touched.
    if (slot.attribute("id").number() != 0) m_saved.insert(position);
    else m_saved.erase(position);
  }
}

// The first bulletin ever only makes the file, and an account's first one only its entry.
void CSystemADMgr::SaveLocalNotice(int id) {
  RoleFile file = seenFile();
  if (!file.open()) return createDefault();
  TiXmlElement* user = file.account(uid());
  // slotOf gives null for an id outside 1 to 1000, and then no slot changes.
  if (!user) addUser(file, GetNoticeCount());
  else if (TiXmlElement* slot = slotOf(*user, id)) slot->SetAttribute("id", id);
  file.save();
  // Runs even when no slot was written, so such an id is remembered in memory alone.
  m_saved.insert(id);
}

void CSystemADMgr::openProvokeNoticeLua() {
  constexpr char script[] = "ui_layer/ui_borderWarTip.lua";
  engine::log("openProvokeNoticeLua___%s", script);
  features.runScript(script);
}
