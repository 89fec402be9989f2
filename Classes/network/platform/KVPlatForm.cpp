/*
 * Answers questions about the device and passes requests for dialogs, video, updates and deletion
 * to the Java side. The login is kept in settings whose names start with the machine key; the
 * password takes the way through the sealed settings. Dialog and video report their end through
 * two atomic flags, which Java callbacks set and the game can poll.
 */
#include "network/platform/KVPlatForm.h"
#include "Md5.h"
#include "engine/base/Log.h"
#include "engine/platform/Settings.h"
#include "network/files/ClientSettings.h"
#include "network/files/SecretSettings.h"
#include "network/platform/JavaMethods.h"
#include "network/server/ServerListMgr.h"
#include <regex.h>

// Atomic, because the Java side may write them from another thread while the game reads them.
std::atomic<int> g_iNoticeDialogOpen{1};
std::atomic<int> g_iPlayVideoState{0};

std::string KVPlatForm::GetMacAddress() { return JavaMethods::getMachineKey.call<std::string>(); }
std::string KVPlatForm::GetPlatformKey() { return JavaMethods::getPlatformKey.call<std::string>(); }

std::string KVPlatForm::appVersion() {
  const std::string version = JavaMethods::getVersionName.call<std::string>();
  engine::logTag("KVPlatform", "appVersion: %s", version.c_str());
  return version;
}

// The following details are not collected on this platform; callers get an empty text.
std::string KVPlatForm::GetSystemVersion() { return ""; }
std::string KVPlatForm::GetIMEI() { return ""; }
std::string KVPlatForm::GetIP() { return ""; }
std::string KVPlatForm::GetPhoneNum() { return ""; }
std::string KVPlatForm::GetNetType() { return ""; }
std::string KVPlatForm::GetOperator() { return ""; }

// The machine key is part of the setting's name, so a login is found again only while that key
// stays the same.
void KVPlatForm::saveLoginName(const char* name) { engine::Settings::setText(GetMacAddress() + "username", name); }

void KVPlatForm::readLoginName(std::string& out) { out = engine::Settings::text(GetMacAddress() + "username"); }
// Unlike the login name, this is sealed, and the setting's name takes part in the sealing.
void KVPlatForm::savePassword(const char* password) { SecretSettings::setText(GetMacAddress() + "pwd", password); }
void KVPlatForm::readPassword(std::string& out) { out = SecretSettings::text(GetMacAddress() + "pwd"); }

void KVPlatForm::showWebView(const char* url) {
  if (url) JavaMethods::showWebUrl.call(url);
}

void KVPlatForm::showNoticeDialog(NoticeDialogDelegate*) {
  std::string url = CServerListMgr::get().GetNoticeURL();
  // The server's address comes first; the configured one is used only when the server names none.
  if (url.empty()) url = ClientSettings::load().noticeUrl;
  if (url.empty()) g_iNoticeDialogOpen = 0;  // the loading scene waits for a close
  else JavaMethods::showNoticeDialog.call(url);
}

// False for a null path, and also when the Java method is missing, as that answers an empty value.
bool KVPlatForm::removePathName(const char* path) { return path && JavaMethods::deleteFolder.call<bool>(path); }

void KVPlatForm::updateNewVersion(const char* url, const char* message, bool forced) {
  JavaMethods::updateNewVersion.call(url, message, forced);
}

void KVPlatForm::PlayeVideo() {
  // Set before the call: the video's end may be reported from another thread, and a later 1 would
  // overwrite that 0.
  g_iPlayVideoState = 1;
  JavaMethods::playGameStartVideo.call();
}

bool KVPlatForm::CheckEmailFormat(const char* text) {
  regex_t address;
  if (regcomp(&address, "[A-Z0-9a-z._%+-]+@[A-Za-z0-9.-]+\\.[A-Za-z]{2,4}", REG_EXTENDED | REG_NOSUB) != 0) return false;
  const bool found = regexec(&address, text, 0, nullptr, 0) == 0;
  // Reached only after a successful regcomp, whose memory it releases.
  regfree(&address);
  return found;
}

// The Java side's number is stored as it comes.
void Java_com_zantu_kovaris_KVVideoActivity_playKVVideoComplete(int state) { g_iPlayVideoState = state; }
void Java_com_zantu_kovaris_NoticeView_noticeDialogClose() { g_iNoticeDialogOpen = 0; }

std::string Md5Helper(const std::string& text) { return md5Digits(text); }

// These do nothing here and exist so that shared scripts find them.
void InAppPurchase(const char*, int) {}
void InAppInitInstance(int) {}
void CallBackFinishTrans() {}
void removeAdViewFromScreen() {}
void addCostDataToTalkingData(const char*, int, const char*) {}
std::string GetPlatformStr() { return "Android"; }
bool IsAds() { return false; }
