/*
 * Builds the address of the chat page from the configured base, the logged-in user, the game
 * version and the player's money, then hands it to the platform's web view. The scripts' entry
 * point is the variant that includes the domain.
 */
#include "network/platform/ChatView.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/files/ClientSettings.h"
#include "network/platform/KVPlatForm.h"
#include "network/server/KVRequest.h"
#include "network/server/KVRequestFiller.h"
#include "network/server/NetUser.h"

void ShowChatView() { openChatPage(true); }

void openChatPage(bool withDomain) {
  std::string url = ClientSettings::load().chatUrl;
  if (url.compare(0, 8, "https://") != 0) return engine::log("no https page for the chat");
  const CNetUser& user = CNetUser::get();
  const CProfileData& profile = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  // Only the value is encoded; the name brings its own separator and equals sign.
  const auto add = [&url](const char* name, const std::string& value) { url += name + CKVRequest::UrlEncode(value); };
  // Starts the query, so the configured address must not contain one already. This part has to
  // stay first.
  add("?Uid=", user.GetUserID());
  add("&Session=", user.GetSessionID());
  add("&Platform=", GetPlatForm());
  add("&Version=", GetGameVersion());
  // Whole numbers need no encoding.
  url += engine::format("&Pt=%d&ServerID=%d&GroupID=%d", user.GetPlatformID(), user.GetAreaID(), user.GetGroupID());
  if (withDomain) add("&Domain=", user.GetServerDomain());
  url += engine::format("&Cash=%d&Coin=%d", profile.m_gold, profile.m_silver);
  KVPlatForm::showWebView(url.c_str());
}
