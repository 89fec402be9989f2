/*
 * Appends the fields by which a server knows the player to a request. Fill takes user and session
 * from CNetUser and adds time, platform and version; FillThird uses a fixed user number and the
 * session of CServerLogin. Both end with the same three area fields, and the free functions supply
 * the remaining values and the base addresses.
 */
#include "network/server/KVRequestFiller.h"
#include "engine/base/Clock.h"
#include "network/platform/KVPlatForm.h"
#include "network/server/KVRequest.h"
#include "network/server/NetUser.h"
#include "network/server/ServerListMgr.h"
#include "network/server/ServerLogin.h"

static void addArea(CKVRequest* request, const CNetUser& user) {
  request->AddData("Pt", user.GetPlatformID());
  request->AddData("ServerID", user.GetAreaID());
  request->AddData("GroupID", user.GetGroupID());
}

void KVRequestFiller::Fill(CKVRequest* request) {
  const CNetUser& user = CNetUser::get();
  if (!user.IsLogin()) return;
  request->AddData("Uid", user.GetUserID());
  request->AddData("Session", user.GetSessionID());
  request->AddData("Clinettime", GetClinetTime());
  request->AddData("Platform", GetPlatForm());
  request->AddData("Version", GetGameVersion());
  addArea(request, user);
}

void KVRequestFiller::FillThird(CKVRequest* request) {
  request->AddData("Uid", 20000);
  request->AddData("Session", CServerLogin::get().GetSession());
  addArea(request, CNetUser::get());
}

std::string GetClinetTime() {
  char text[96];
  const tm now = engine::Clock::local();
  // strftime returns the length written, or 0 when the text doesn't fit, which then gives an empty
  // string.
  return {text, std::strftime(text, sizeof text, "%Y/%m/%d %X %A", &now)};
}

std::string GetPlatForm() { return "android"; }

std::string GetGameVersion() {
  static std::string version;
  if (version.empty()) version = KVPlatForm::appVersion();
  return version;
}

std::string GetAeraURL() { return CNetUser::get().GetServerDomain(); }
std::string GetConfigAeraURL() { return CServerListMgr::get().GetServerConfig().url; }
