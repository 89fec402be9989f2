#include "network/platform/SDKCallbacks.h"
#include "network/platform/Pay.h"
#include "network/platform/SDKHelper.h"
#include "engine/base/Callback.h"

// A receiver that is gone hears nothing; a living one is kept while it is called.
template<class D, class M, class... A> static void report(D* receiver, M member, const A&... arguments) {
  engine::Callback<A...>(receiver, member)(arguments...);
}

static SDKHelper* helper() { return SDKHelper::sharedSDKHelper(); }

void Java_com_zantu_kovaris_sdk_SDKCallbacks_didLogined() { report(helper()->loginDelegate(), &LoginDelegate::didLogined); }

void Java_com_zantu_kovaris_sdk_SDKCallbacks_loginError(const std::string& message) {
  report(helper()->loginDelegate(), &LoginDelegate::loginError, message);
}

void Java_com_zantu_kovaris_sdk_SDKCallbacks_loginCancel() { report(helper()->loginDelegate(), &LoginDelegate::loginCancel); }
void Java_com_zantu_kovaris_sdk_SDKCallbacks_didLogouted() { report(helper()->logoutDelegate(), &LogoutDelegate::didLogout); }
void Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFaile(int code) { report(helper()->payDelegate(), &PayDelegate::didPayFaile, code); }

void Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFinish(bool success) {
  report(helper()->payDelegate(), &PayDelegate::didPayFinish, success);
}

void Java_com_zantu_kovaris_sdk_SDKCallbacks_didLeavePlatform() { report(helper()->payDelegate(), &PayDelegate::didLeavePlatform); }

void Java_com_zantu_kovaris_sdk_SDKCallbacks_StartGetGoldFromTorvane(
    const std::string& receipt, const std::string& data, const std::string& signature,
    const std::string& extra, const std::string& userId, const std::string&) {
  GoldPay::shareGoldPay()->redeem({receipt, data, signature, extra, userId});
}
