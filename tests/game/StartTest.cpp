/*
 * Runs the whole game under a driver that advances frames, taps nodes and presses system buttons,
 * against a sample server or one with scripted answers. A test launches the game, waits with until
 * or settle for network work to arrive, then looks at the current scene, the stage or the player's
 * data. The server address and the notice flag are global, so the fixture sets them before a
 * launch and clears the address afterwards.
 */
#include "AppDelegate.h"
#include "SampleWorldServer.h"
#include "engine/app/play/Driver.h"
#include "engine/java/Java.h"
#include "engine/net/HttpClient.h"
#include "engine/scene/Stage.h"
#include "engine/test/LoopbackServer.h"
#include "engine/ui/SystemDialog.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/platform/KVPlatForm.h"
#include "network/server/NetUser.h"
#include "network/server/ServerAddress.h"
#include "network/server/ServerListMgr.h"
#include "scene/LoadInitInfoScene.h"
#include "scene/LoadScene.h"
#include "scene/LoginScene.h"
#include "scene/MainMenu.h"
#include "tests/engine/TestFolder.h"
#include <atomic>
#include <gmock/gmock.h>

using engine::Stage;
using engine::as;

namespace {

// The whole game, from its start.
struct Start : testing::Test {
  Start() { g_iNoticeDialogOpen = 1; }
  // The driver was built on a reference to the app, so it has to go first.
  ~Start() override {
    driver.reset();
    app.reset();
    setServerAddress("");
    engine::java::withdrawAll();
  }

  // The address must be set before the first frame, in which the game may already use it. Before a
  // second launch in one test the driver has to be reset, since replacing the app would leave the
  // old driver with a dangling reference.
  void launch(const std::string& server, int width = 540, int height = 960) {
    setServerAddress(server);
    app = std::make_unique<AppDelegate>();
    const std::string resources = SOURCE_DIR "/sample/res:" BINARY_DIR "/sample";
    driver = std::make_unique<engine::Driver>(*app, engine::Config{"test", resources, folder.path, width, height, true});
    driver->frame();
  }
  // Returns the first child of the running scene if it has the wanted type, otherwise null, so it
  // also serves to ask which screen is shown.
  template<class Scene> static Scene* scene() {
    const auto children = Stage::get().scene()->children();
    return children.empty() ? nullptr : as<Scene>(children[0].get());
  }

  TestFolder folder;
  std::unique_ptr<AppDelegate> app;
  std::unique_ptr<engine::Driver> driver;
};

}

TEST_F(Start, FitsTheDesignToTheScreen) {
  // The tall screen keeps a width of 686 and gets its height from the ratio: 686 * 1920 / 1080 =
  // 1219.555. The two wider ones, with ratios of 1.33 and 1.5, both get 768 by 1024.
  const struct { int width, height; engine::Size design; } cases[] = {{1080, 1920, {686, 1219.555f}}, {768, 1024, {768, 1024}}, {800, 1200, {768, 1024}}};
  for (auto& [width, height, design] : cases) {
    launch("http://127.0.0.1:1", width, height);
    EXPECT_NEAR(Stage::get().size().width, design.width, 0.01);
    EXPECT_NEAR(Stage::get().size().height, design.height, 0.01);
    driver.reset();
  }
}

TEST_F(Start, ShowsAllOfTheGameInAWindowOfAnotherShape) {
  launch("http://127.0.0.1:1");
  Stage& stage = Stage::get();
  const engine::Size design = stage.size();
  // The design keeps its 9:16 shape and is centred. In a window of 1920 by 960 it is 540 wide,
  // leaving (1920 - 540) / 2 = 690 on each side, so it spans 690 to 1230. At 540 by 2000 the bars
  // are 520 high above and below.
  const struct { engine::Size window; engine::Point low, high; } cases[] = {  // where the design's corners lie then, from above
    {{1920, 960}, {690, 960}, {1230, 0}}, {{540, 2000}, {0, 1480}, {540, 520}}, {{1080, 1920}, {0, 1920}, {1080, 0}}};
  for (const auto& [window, low, high] : cases) {
    stage.setFrame(window);
    EXPECT_NEAR(stage.toDesign(low).x, 0, 0.1) << window.width;
    EXPECT_NEAR(stage.toDesign(low).y, 0, 0.1) << window.width;
    EXPECT_NEAR(stage.toDesign(high).x, design.width, 0.1) << window.width;
    EXPECT_NEAR(stage.toDesign(high).y, design.height, 0.1) << window.width;
    EXPECT_NEAR(stage.visibleRect().size.height, design.height, 0.1) << window.width;
  }
}

TEST_F(Start, WaitsForTheNoticeToBeClosed) {
  const SampleWorldServer server;
  launch(server.url());
  driver->step(0.5);
  driver->settle();
  // The list has arrived, yet the loading scene must stay until the notice is closed.
  EXPECT_EQ(CServerListMgr::get().GetServerList().size(), 3u);
  driver->step(1);
  EXPECT_TRUE(scene<CLoadScene>());
  driver->systemButton("关闭");
  driver->frame(2);
  EXPECT_FALSE(scene<CLoadScene>());
}

TEST_F(Start, GoesOnWhenTheServerIsBack) {
  // This server is started only to obtain a port and is stopped again, so the first launch meets a
  // dead address. The second server must take the same port, because the game keeps the address it
  // was given.
  auto server = std::make_unique<SampleWorldServer>();
  const std::string url = server->url();
  server.reset();
  launch(url);
  EXPECT_TRUE(driver->until([&] { return driver->node("ctrl_retry"); }));
  driver->png(BINARY_DIR "/retry.png");
  SampleWorldServer::Options again;
  // The last colon is searched because the scheme contains one too.
  again.port = std::stoi(url.substr(url.rfind(':') + 1));
  server = std::make_unique<SampleWorldServer>(again);
  driver->tap("ctrl_retry");
  EXPECT_TRUE(driver->until([] { return engine::SystemDialog::newest(); })) << "the notice page";
  EXPECT_EQ(driver->node("ctrl_retry"), nullptr);
}

TEST_F(Start, AsksAgainForWhatItCannotRead) {
  engine::LoopbackServer server;
  // The handler runs on the server's side while the test changes the reply, hence the atomic. It
  // holds a bare pointer, so only strings that outlive the requests, such as literals, may be
  // stored.
  std::atomic<const char*> reply{""};
  const auto answer = [&](const engine::Request&) { return engine::Reply{200, reply.load()}; };
  server.on("/area", answer);
  server.on("/kv_r_mainpage", answer);
  launch(server.url());
  // Waits for the retry button caused by the previous answer before changing the reply; the other
  // order could let the pending request receive the new one.
  const auto retryAfter = [&](const char* next) {
    ASSERT_TRUE(driver->until([&] { return driver->node("ctrl_retry"); })) << "before " << next;
    reply = next;
    driver->tap("ctrl_retry");
  };
  // In turn: cut off, refused, without a list, and with an empty list. The first three bring the
  // retry button back; the empty list is valid and leads to the login.
  for (const char* next : {"<K code='0'><serverlist><ser", "<K code='7'/>", "<K code='0'/>", "<K code='0'><serverlist/></K>"}) retryAfter(next);
  EXPECT_TRUE(driver->until([] { return scene<CLoginScene>(); }));

  // Without an area there is nothing to enter: the list is asked for again.
  scene<CLoginScene>()->LoginByOther("session", "7");
  driver->frame();
  EXPECT_TRUE(scene<CLoadScene>());

  // No area was chosen, so the domain for the main page is set by hand.
  CNetUser::get().SetDomain(server.url().c_str());
  reply = "{}";
  Stage::get().replace(CLoadInitInfoScene::scene());
  driver->frame();
  for (const char* next : {"<K code='0'/>", "<K code='0'><user/></K>"}) retryAfter(next);
  EXPECT_TRUE(driver->until([] { return GetMainMenu(); }));
}

TEST_F(Start, AsksOnceBeforeTheBackKeyEndsTheGame) {
  launch("http://127.0.0.1:1");
  // Three presses must open one dialog: a single button press leaves none. Cancel keeps the game
  // running, which the next round checks first, and Ok ends it.
  for (const char* button : {"Cancel", "Ok"}) {
    EXPECT_FALSE(Stage::get().hasEnded());
    for (int impatient = 0; impatient < 3; ++impatient) driver->key(engine::Key::Back);
    driver->systemButton(button);
    EXPECT_FALSE(engine::SystemDialog::newest());
  }
  EXPECT_TRUE(Stage::get().hasEnded());
}

TEST_F(Start, PrefersUpdatedFiles) {
  // Each file contains its own folder's name. Removing the one just found lets the next lookup
  // fall through to the following folder, so the loop proves the whole order of precedence.
  for (const char* place : {"kovaris1/script/", "kovaris1/", "kovaris_res/script/", "kovaris_res/"}) {
    folder.write(place + std::string("x.lua"), place);
  }
  launch("http://127.0.0.1:1");
  for (const char* place : {"kovaris1/script/", "kovaris1/", "kovaris_res/script/", "kovaris_res/"}) {
    EXPECT_EQ(engine::Files::fullPath("x.lua"), folder.path + place + "x.lua");
    std::filesystem::remove(folder.path + place + "x.lua");
  }
}

TEST_F(Start, OpensTheMenuWithThePlayersStateOnly) {
  engine::LoopbackServer server;
  enum State { Silent, Refusing, Answering };
  // The handler reads this while the test changes it. Unlike a missing answer, which offers a
  // retry, a refusal of the main page leads back to the login with the server's message.
  std::atomic<State> state{Silent};
  server.on("/kv_r_mainpage", [&](const engine::Request&) {
    if (state == Refusing) return engine::Reply{200, "<KOVARIS code='7' message='稍后再来'/>"};
    return engine::Reply{200, "<KOVARIS code='0'><user><level>9</level></user><chapinfo currentchap='2' currentstage='3'/></KOVARIS>", 0, state == Silent};
  });
  launch(server.url());
  CNetUser::get().SetDomain(server.url().c_str());
  const auto enter = [&] {
    Stage::get().replace(CLoadInitInfoScene::scene());
    driver->frame();
    EXPECT_TRUE(GetLoadScene());
  };
  const auto inMenu = [] { return GetMainMenu() && !GetLoadScene(); };

  enter();
  EXPECT_TRUE(driver->until([&] { return driver->node("ctrl_retry"); }));
  state = Answering;
  driver->tap("ctrl_retry");
  EXPECT_TRUE(driver->until(inMenu));
  EXPECT_EQ(CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_level, 9);
  EXPECT_EQ(CChapterMgr::get().dravik_GetCurrentChapter(), 2);

  // The script in the update folder takes precedence over the shipped one, and its error must not
  // keep the menu from opening.
  folder.write("kovaris1/script/mainActivity.lua", "error('broken')");
  enter();
  EXPECT_TRUE(driver->until(inMenu));

  state = Refusing;
  enter();
  EXPECT_TRUE(driver->until([] { return scene<CLoginScene>(); }));
  EXPECT_EQ(driver->text("label_tiptext"), "稍后再来");
}
