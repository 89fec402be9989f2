#pragma once
#include "engine/base/Object.h"
#include "network/platform/SDKDelegates.h"
#include <map>
#include <string>

// The publisher's services: login, store, user centre and what is reported to them. Outcomes
// come later, to the receiver named last for their kind.
class SDKHelper : public LogoutDelegate {
public:
  static SDKHelper* sharedSDKHelper();

  void didLogout() override;             // back to the login scene
  virtual ~SDKHelper() = default;

  void login(LoginDelegate*);
  void FBlogin(LoginDelegate*);
  void HasLoginFromCPP(const char* userName, const char* publisherId, const char* token);
  void logout(LogoutDelegate*);          // null: the helper itself
  bool isLogined();
  std::string nickName();
  std::string userId();
  std::string session();

  void pay(std::map<std::string, std::string>& order, PayDelegate*, int level);

  void setRoleInfo(const char* serverId, const char* userId);
  void setRoleInfo();                    // of whoever plays
  void levelUp(int level);
  void setDataeyeEvent(const std::string& name, const std::string& value);

  void openUserCenter();
  void openNotice(const char* text);
  void openApplicationLinkInMarketStore(const char* link);
  void openFacebookShare(const char* first, const char* second, const char* third);
  void showInterstitialAd();
  void doPromoter();
  std::string getCountryCode();
  std::string getSharecode();

  LoginDelegate* loginDelegate() const { return m_login.get(); }
  LogoutDelegate* logoutDelegate() const { return m_logout.get(); }
  PayDelegate* payDelegate() const { return m_pay.get(); }

private:
  SDKHelper() : m_logout(this) {}

  engine::Weak<LoginDelegate> m_login;
  engine::Weak<LogoutDelegate> m_logout;
  engine::Weak<PayDelegate> m_pay;
};

// For scripts.
void openHyperlink(const char* link);
std::string getCountryCode();
void FacebookShare(const char* first, const char* second, const char* third);
std::string getSharecode();
