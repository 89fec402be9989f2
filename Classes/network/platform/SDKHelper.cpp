#include "network/platform/SDKHelper.h"
#include "Features.h"
#include "engine/scene/Stage.h"
#include "network/platform/JavaMethods.h"
#include "network/server/NetUser.h"
#include "network/server/ServerLogin.h"
#include "ui/MainMenuPort.h"
#include "utils/TextValue.h"

SDKHelper* SDKHelper::sharedSDKHelper() {
  static SDKHelper* const helper = new SDKHelper();
  return helper;
}

void SDKHelper::didLogout() {
  CServerLogin& account = CServerLogin::get();
  if (account.getLastLoginType() == kPublisherLogin) account.SetSession("");
  if (MainMenuPort* menu = MainMenuPort::running()) menu->LogOut();
  else engine::Stage::get().replace(features.loginScene());
}

void SDKHelper::login(LoginDelegate* receiver) {
  m_login = receiver;
  SdkMethods::login.call();
}

void SDKHelper::FBlogin(LoginDelegate* receiver) {
  m_login = receiver;
  SdkMethods::FBlogin.call();
}

void SDKHelper::HasLoginFromCPP(const char* userName, const char* publisherId, const char* token) {
  SdkMethods::TorvaneLoginFinish.call(publisherId, userName, token);
}

void SDKHelper::logout(LogoutDelegate* receiver) {
  m_logout = receiver ? receiver : this;
  SdkMethods::logout.call();
}

bool SDKHelper::isLogined() { return SdkMethods::isLogined.call<bool>(); }
std::string SDKHelper::nickName() { return SdkMethods::nickName.call<std::string>(); }
std::string SDKHelper::userId() { return SdkMethods::userId.call<std::string>(); }
std::string SDKHelper::session() { return SdkMethods::session.call<std::string>(); }

void SDKHelper::setRoleInfo() {
  const CNetUser& user = CNetUser::get();
  setRoleInfo(std::to_string(user.GetAreaID()).c_str(), user.GetUserID().c_str());
}

void SDKHelper::pay(std::map<std::string, std::string>& order, PayDelegate* receiver, int level) {
  m_pay = receiver;
  setRoleInfo();
  const auto text = [&](const char* key) {
    const auto found = order.find(key);
    return found == order.end() ? std::string() : found->second;
  };
  const float fee = TextValue(text("fee").c_str()).number<float>();
  SdkMethods::pay.call(text("dealseq"), text("itemId"), text("subject"), text("type"), text("ptType"), fee, level);
}

void SDKHelper::setRoleInfo(const char* serverId, const char* userId) { SdkMethods::setRoleInfo.call(serverId, userId); }
void SDKHelper::levelUp(int level) { SdkMethods::onLevelUp.call(level); }
void SDKHelper::setDataeyeEvent(const std::string& name, const std::string& value) { SdkMethods::setDataeyeEvent.call(name, value); }

void SDKHelper::openUserCenter() { SdkMethods::openUserCenter.call(); }
void SDKHelper::openNotice(const char* text) { SdkMethods::ShowNotice.call(text); }
void SDKHelper::openApplicationLinkInMarketStore(const char* link) { SdkMethods::openHyperlink.call(link); }

// The Java side wants the second text first.
void SDKHelper::openFacebookShare(const char* first, const char* second, const char* third) {
  SdkMethods::FacebookShare.call(second, first, third);
}

void SDKHelper::showInterstitialAd() { SdkMethods::showInterstitialAd.call(); }
void SDKHelper::doPromoter() { SdkMethods::doPromoter.call(); }
std::string SDKHelper::getCountryCode() { return SdkMethods::getCountryCode.call<std::string>(); }
std::string SDKHelper::getSharecode() { return SdkMethods::getSharecode.call<std::string>(); }

void openHyperlink(const char* link) { SDKHelper::sharedSDKHelper()->openApplicationLinkInMarketStore(link); }
std::string getCountryCode() { return SDKHelper::sharedSDKHelper()->getCountryCode(); }

void FacebookShare(const char* first, const char* second, const char* third) {
  SDKHelper::sharedSDKHelper()->openFacebookShare(first, second, third);
}

std::string getSharecode() { return SDKHelper::sharedSDKHelper()->getSharecode(); }
