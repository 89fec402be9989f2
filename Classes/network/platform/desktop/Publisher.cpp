#include "network/platform/desktop/Desktop.h"
#include "engine/platform/Url.h"
#include "engine/scene/Touch.h"
#include "engine/ui/SystemDialog.h"
#include "network/platform/JavaMethods.h"
#include "network/platform/SDKCallbacks.h"
#include "ui/MainMenuPort.h"
#include "utils/RandomKey.h"

using desktop::Arguments;
using desktop::text;
using engine::SystemDialog;
using engine::java::Value;

static const char *const kCancel = "取消", *const kClose = "关闭";

static struct { bool logined; std::string name, session; } account;

static std::string ownName() { return "player-" + desktop::keptKey("publisher-key").substr(0, 12); }

void desktop::setPublisherLogined(bool logined) {
  if (logined) account = {true, ownName(), randomKey()};
  else account = {};
}

static Value login(const Arguments&) {
  SystemDialog::show("账号登录", ownName(), {"登录", kCancel}, [](int button) {
    if (button != 0) return Java_com_zantu_kovaris_sdk_SDKCallbacks_loginCancel();
    desktop::setPublisherLogined(true);
    Java_com_zantu_kovaris_sdk_SDKCallbacks_didLogined();
  });
  return {};
}

static Value logout(const Arguments&) {
  engine::java::post([] {
    desktop::setPublisherLogined(false);
    Java_com_zantu_kovaris_sdk_SDKCallbacks_didLogouted();
  });
  return {};
}

static void showUserCenter() {
  SystemDialog::show("用户中心", account.name, {"退出登录", kClose}, [](int button) {
    if (button == 0) logout({});
  });
}

static Value openUserCenter(const Arguments&) {
  if (account.logined) showUserCenter();
  return {};
}

// Players of any account leave the game by it.
static struct : engine::KeyReceiver {
  void keyMenu() override {
    if (MainMenuPort::running() && !SystemDialog::newest()) showUserCenter();
  }
} menuKey;

void desktop::providePublisher() {
  engine::Keys::get().add(&menuKey);
  SdkMethods::login.provide(login);
  SdkMethods::FBlogin.provide(login);
  SdkMethods::logout.provide(logout);
  SdkMethods::TorvaneLoginFinish.provide([](const Arguments& a) {
    account = {true, text(a, 0), text(a, 2)};
    return Value();
  });
  SdkMethods::isLogined.provide([](const Arguments&) { return account.logined; });
  SdkMethods::nickName.provide([](const Arguments&) { return account.name; });
  SdkMethods::userId.provide([](const Arguments&) { return account.name; });
  SdkMethods::session.provide([](const Arguments&) { return account.session; });
  SdkMethods::getCountryCode.provide([](const Arguments&) { return std::string("CN"); });
  SdkMethods::getSharecode.provide([](const Arguments&) { return ownName(); });
  SdkMethods::openUserCenter.provide(openUserCenter);
  SdkMethods::ShowNotice.provide([](const Arguments& a) {
    SystemDialog::show("公告", text(a, 0), {kClose}, nullptr);
    return Value();
  });
  SdkMethods::openHyperlink.provide([](const Arguments& a) {
    engine::openUrl(text(a, 0));
    return Value();
  });
}
