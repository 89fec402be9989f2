/*
 * Tests the desktop versions of the platform's services: device id, sign-in, video, updates,
 * notices, web pages and error dialogs. The fixture installs them and replaces the opener of links
 * with one that writes them down, while a driver runs frames and presses the buttons of system
 * dialogs by their titles. Results arrive through a delegate, global state variables or the list
 * of opened links, and many of them only after a button or a frame.
 */
#include "SampleData.h"
#include "engine/app/play/Driver.h"
#include "engine/platform/Url.h"
#include "engine/scene/Stage.h"
#include "engine/ui/SystemDialog.h"
#include "network/platform/KVPlatForm.h"
#include "network/platform/MessageDialogs.h"
#include "network/platform/SDKHelper.h"
#include "network/platform/desktop/Desktop.h"
#include "network/server/ServerListMgr.h"
#include "tests/engine/TestFolder.h"
#include <gmock/gmock.h>

using engine::SystemDialog;

namespace {

struct Desktop : SampleData {
  Desktop() {
    desktop::provide();
    // The comma records the link and then answers true, as if it had been opened.
    engine::setUrlOpener([this](const std::string& url) { return opened.push_back(url), true; });
  }
  // The opener holds this fixture's address and must not outlive it.
  ~Desktop() override { engine::setUrlOpener(nullptr); }

  // Declared before the driver, which is given its path when the members are built.
  TestFolder folder;
  struct : engine::Application { bool launched() override { return true; } } app;
  engine::Driver driver{app, {"test", "", folder.path}};
  std::vector<std::string> opened;
};

struct Login : engine::Object, LoginDelegate {
  void didLogined() override { ++logins; }
  void loginError(std::string) override {}
  void loginCancel() override { ++cancels; }
  int logins = 0, cancels = 0;
};

}

TEST_F(Desktop, KnowsTheDeviceAgainAfterARestart) {
  const std::string machine = KVPlatForm::GetMacAddress();
  EXPECT_EQ(machine.size(), 32u);
  EXPECT_NE(machine, KVPlatForm::GetPlatformKey());
  // Written out and read in again, the settings must yield the same id instead of a new one.
  engine::Settings::flush();
  engine::Settings::reload();
  EXPECT_EQ(KVPlatForm::GetMacAddress(), machine);
}

TEST_F(Desktop, SignsThePublishersAccountInAndOut) {
  SDKHelper* sdk = SDKHelper::sharedSDKHelper();
  const auto page = engine::make<Login>();
  sdk->login(page.get());
  driver.systemButton("取消");
  EXPECT_FALSE(sdk->isLogined());
  sdk->login(page.get());
  // Nothing is reported until a button of the dialog is pressed.
  EXPECT_EQ(page->logins, 0);
  driver.systemButton("登录");
  EXPECT_EQ(page->logins, 1);
  EXPECT_EQ(page->cancels, 1);
  EXPECT_TRUE(sdk->isLogined());
  EXPECT_NE(sdk->nickName(), "");
  EXPECT_NE(sdk->session(), "");
  desktop::setPublisherLogined(false);
  EXPECT_FALSE(sdk->isLogined());
  EXPECT_EQ(sdk->session(), "");
}

TEST_F(Desktop, PlaysNoVideoAndOpensUpdates) {
  KVPlatForm::PlayeVideo();
  EXPECT_EQ(g_iPlayVideoState, 1);
  driver.frame();
  EXPECT_EQ(g_iPlayVideoState, 0);
  KVPlatForm::updateNewVersion("https://store.example/app", "2.0\n\n", true);
  driver.systemButton("更新");
  EXPECT_THAT(opened, testing::ElementsAre("https://store.example/app"));
  EXPECT_TRUE(SystemDialog::newest()) << "a forced update leaves no other way";
}

TEST_F(Desktop, ReportsTheNoticeClosed) {
  g_iNoticeDialogOpen = 1;
  CServerListMgr::get().SetNoticeURL("https://game.example/notice?day=1");
  KVPlatForm::showNoticeDialog(nullptr);
  // A frame alone must not end the waiting; pressing the button does.
  driver.frame();
  EXPECT_EQ(g_iNoticeDialogOpen, 1);
  driver.systemButton("打开");
  EXPECT_EQ(g_iNoticeDialogOpen, 0);
  EXPECT_THAT(opened, testing::ElementsAre("https://game.example/notice?day=1"));
  g_iNoticeDialogOpen = 1;
  CServerListMgr::get().SetNoticeURL("");
  KVPlatForm::showNoticeDialog(nullptr);
  EXPECT_EQ(g_iNoticeDialogOpen, 0) << "no page: nobody waits for its close";
}

TEST_F(Desktop, ShowsPagesWithoutTheirQuery) {
  KVPlatForm::showWebView("https://chat.example/page?Session=secret");
  ASSERT_TRUE(SystemDialog::newest());
  driver.systemButton("关闭");
  EXPECT_THAT(opened, testing::IsEmpty()) << "a session never reaches a command line";
}

TEST_F(Desktop, EndsTheGameAfterAnUnrecoverableError) {
  // Comes first, because hasEnded() must still be false after it.
  RecoverMessageDialog("again", "title");
  driver.systemButton("Ok");
  EXPECT_FALSE(engine::Stage::get().hasEnded());
  UnrecoverMessageDialog("over", "title");
  driver.systemButton("Ok");
  EXPECT_TRUE(engine::Stage::get().hasEnded());
}
