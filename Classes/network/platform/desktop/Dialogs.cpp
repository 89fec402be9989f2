#include "network/platform/desktop/Desktop.h"
#include "engine/platform/Url.h"
#include "engine/ui/SystemDialog.h"
#include "network/platform/ConfirmDialog.h"
#include "network/platform/JavaMethods.h"
#include "network/platform/KVPlatForm.h"

using desktop::Arguments;
using desktop::text;
using engine::SystemDialog;
using engine::java::Value;

static const char *const kOpen = "打开", *const kClose = "关闭", *const kUpdate = "更新", *const kLater = "以后";

static std::string hostOf(const std::string& url) {
  const size_t scheme = url.find("://");
  if (scheme == std::string::npos) return "";
  const std::string place = url.substr(scheme + 3, url.find_first_of("/?#", scheme + 3) - scheme - 3);
  return place.substr(place.rfind('@') + 1);
}

// Only names the page: its address may carry a session, which a browser's command line would show.
static Value showWebUrl(const Arguments& arguments) {
  SystemDialog::show("网页", hostOf(text(arguments, 0)), {kClose}, nullptr);
  return {};
}

static Value showNotice(const Arguments& arguments) {
  const std::string url = text(arguments, 0);
  SystemDialog::show("公告", "最新消息在官方网页上，现在去看看吗？", {kOpen, kClose}, [url](int button) {
    if (button == 0) engine::openUrl(url);
    Java_com_zantu_kovaris_NoticeView_noticeDialogClose();
  });
  return {};
}

// There is none: it is over at once.
static Value playStartVideo(const Arguments&) {
  engine::java::post([] { Java_com_zantu_kovaris_KVVideoActivity_playKVVideoComplete(0); });
  return {};
}

static void offerUpdate(const std::string& url, const std::string& message, bool forced) {
  const std::vector<std::string> buttons = forced ? std::vector<std::string>{kUpdate} : std::vector<std::string>{kUpdate, kLater};
  SystemDialog::show("新版本", message, buttons, [=](int button) {
    if (button == 0) engine::openUrl(url);
    if (forced) offerUpdate(url, message, forced);  // an outdated game stays shut
  });
}

void desktop::provideDialogs() {
  JavaMethods::showWebUrl.provide(showWebUrl);
  JavaMethods::showNoticeDialog.provide(showNotice);
  JavaMethods::playGameStartVideo.provide(playStartVideo);
  JavaMethods::updateNewVersion.provide([](const Arguments& a) {
    offerUpdate(text(a, 0), text(a, 1), std::get<bool>(a[2]));
    return Value();
  });
  JavaMethods::showConfirmDialog.provide([](const Arguments& a) {
    if (SystemDialog::isOpen(text(a, 0), text(a, 1))) return Value();  // whoever asks again hears of its answer
    SystemDialog::show(text(a, 0), text(a, 1), std::get<std::vector<std::string>>(a[2]), Java_engine_DialogHandler_didClickButton);
    return Value();
  });
}
