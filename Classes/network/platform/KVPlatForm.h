#pragma once
#include <atomic>
#include <string>

class NoticeDialogDelegate;

// The device and the Java side of the app.
class KVPlatForm {
public:
  static std::string GetMacAddress();    // the machine key; both keys never go into a log
  static std::string GetPlatformKey();
  static std::string appVersion();
  static std::string GetSystemVersion();
  static std::string GetIMEI();
  static std::string GetIP();
  static std::string GetPhoneNum();
  static std::string GetNetType();
  static std::string GetOperator();

  // The own account's login for the next start.
  static void saveLoginName(const char* name);
  static void readLoginName(std::string& out);
  static void savePassword(const char* password);
  static void readPassword(std::string& out);

  static void showWebView(const char* url);
  static void showNoticeDialog(NoticeDialogDelegate*);  // its close shows in g_iNoticeDialogOpen only
  static bool removePathName(const char* path);
  static void updateNewVersion(const char* url, const char* message, bool forced);
  static void PlayeVideo();
  static bool CheckEmailFormat(const char* text);  // an address anywhere in the text
};

extern std::atomic<int> g_iNoticeDialogOpen;  // 1 until the first notice was closed
extern std::atomic<int> g_iPlayVideoState;    // 1 while the start video plays, 0 when it has finished

// Called by the Java side, from any thread.
extern "C" void Java_com_zantu_kovaris_KVVideoActivity_playKVVideoComplete(int state);
extern "C" void Java_com_zantu_kovaris_NoticeView_noticeDialogClose();

std::string Md5Helper(const std::string& text);  // 32 upper-case digits

// For scripts that also run where there are such services.
void InAppPurchase(const char* text, int callback);
void InAppInitInstance(int callback);
void CallBackFinishTrans();
void removeAdViewFromScreen();
void addCostDataToTalkingData(const char* item, int count, const char* price);
std::string GetPlatformStr();
bool IsAds();
