/*
 * Plays the way from the logo and the log-in to the main menu's loading scene against a local
 * server whose replies each test sets. The fixture stores a reply per path, enters a scene, taps
 * its buttons and then compares the request bodies, the labels and the scene that is showing. The
 * account, server list, profile and settings are shared objects that outlive a scene, so entering
 * a scene again stands for another start of the game. Replies have to be set before the step that
 * sends the request.
 */
#include "GameWindow.h"
#include "engine/java/Java.h"
#include "engine/net/HttpClient.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/scene/Touch.h"
#include "engine/test/LoopbackServer.h"
#include "engine/ui/EditBox.h"
#include "engine/ui/SystemDialog.h"
#include "gameobj/RoundEventMgr.h"
#include "network/platform/SDKHelper.h"
#include "network/platform/desktop/Desktop.h"
#include "network/server/NetUser.h"
#include "network/server/ServerAddress.h"
#include "network/server/ServerLogin.h"
#include "scene/AccountDialogs.h"
#include "scene/LoadInitInfoScene.h"
#include "scene/LoginScene.h"
#include "scene/LogoScene.h"
#include "scene/MainMenu.h"
#include "scene/SelectAvatorScene.h"
#include "scene/SelectLoginView.h"
#include "scene/SelectRoleAvatorScene.h"
#include "scene/SelectServerConfigScene.h"
#include "scene/ServerSelector.h"
#include "ui/TimeOutDialogs.h"
#include <filesystem>
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// The scenes before the main menu, with a server that answers what the test says.
struct Login : GameWindow {
  // Sets up what most tests share: three servers and replies that let a log-in succeed. A test
  // then replaces just the replies it is about.
  Login() {
    desktop::provide();
    setServerAddress(server.url());
    CServerListMgr& servers = CServerListMgr::get();
    servers.LoadServerConfig();
    for (const char* name : {"风起", "云涌", "雨落"}) {
      // The list's size plus one gives the ids 1, 2 and 3 if the list starts out empty. The flags
      // set for id 2 make it the server that is shown while none has been played on.
      const int id = int(servers.GetServerList().size()) + 1;
      servers.AddData({id, name, server.url(), 0, id == 2, id == 2, 0, 1});
    }
    CRoundEventMgr::get().Clear();
    reply("/kv_r_version", R"(<K code="1"/>)");
    reply("/kv_w_login2", R"(<K code="0"><login_info><userid>301</userid><session>game</session><hasreg>1</hasreg></login_info></K>)");
    reply("/kv_r_randname", R"(<K code="0"><randname><name>听雨的团子</name></randname></K>)");
  }
  ~Login() override {
    // An empty scene goes up first, and open requests finish while the server still exists, since
    // that member is destroyed only after this body. Then the stored files go and the settings are
    // read again, so that no account reaches the next test.
    Stage::get().replace(Scene::create());
    d.settle();
    HttpClient::get().close();
    setServerAddress("");
    desktop::setPublisherLogined(false);
    java::withdrawAll();
    std::filesystem::remove_all(Files::writablePath());
    Settings::reload();
  }

  void reply(const std::string& path, const std::string& body, bool drop = false) {
    // Captures copies, because the handler runs long after the caller's strings are gone. With
    // drop set the game gets no answer at all, which is something else than an empty one.
    server.on(path, [=](const Request&) { return Reply{200, body, 0, drop}; });
  }
  void session(const std::string& login) { reply("/session", R"(<K code="0">)" + login + "</K>"); }

  template<class View> View* enter() {
    // The result is null when the replies have already led on to a different scene.
    Stage::get().replace(View::scene());
    wait();
    return find<View>();
  }
  // Two rounds, because the answer to one request can send the next: the version check, for
  // instance, comes before the request for a session.
  void wait() { d.settle(), d.frame(), d.settle(), d.frame(); }
  void tap(const char* member) {
    // Waits until there is no chooser or its panel has come to rest, so that the tap aims at a
    // button that stands still.
    d.until([] {                         // the chooser slides in and out
      auto* chooser = find<SelectLoginVIew>();
      return !chooser || !chooser->getNode("fix_node")->runningActions();
    });
    d.tap(member);
    wait();
  }
  // Returns the bodies in the order they came in, counted from the start of the test. A second
  // request to the same path therefore gives a size of 2, and back() is the latest.
  std::vector<std::string> sent(const std::string& path) {
    std::vector<std::string> bodies;
    for (const Request& request : server.requests())
      if (request.path == path) bodies.push_back(request.body);
    return bodies;
  }
  static CServerLogin& account() { return CServerLogin::get(); }
  // Saves the account and then empties the live fields, so a name that shows up later must have
  // been read from storage.
  static void remember(const char* name, const char* password) {
    account().SetUserName(name);
    account().SetPwd(password);
    account().SaveLoginInfo();
    account().SetUserName("");
    account().SetPwd("");
  }

  // The fixture is made anew for each test, and with it the server, its replies and its list of
  // requests.
  LoopbackServer server;
};

}

TEST_F(Login, SignsInWithTheAccountOfTheLastStartAndKeepsIt) {
  remember("rain@example.com", "Umbrella7");
  account().setLastLoginType(kOwnLogin);
  session("<login_info><userid>30</userid><session>account</session></login_info>");
  enter<CLoginScene>();
  // The body is escaped: "@" goes out as %40 and "." as %2E. What follows Machine= is left open.
  EXPECT_THAT(sent("/session").at(0), HasSubstr("Cmd=4&UserName=rain%40example%2Ecom&Password=Umbrella7&Machine="));
  EXPECT_EQ(d.text("label_idname"), "rain@example.com");
  EXPECT_EQ(d.text("label_servername"), "云涌");
  tap("BtnLogin");
  // Two sessions are in play. The one from /session, "account", is handed in here together with
  // the id of the server shown, and the reply brings "game", which CNetUser holds from then on.
  EXPECT_THAT(sent("/kv_w_login2"), ElementsAre("Uin=30&Session=account&Pt=1&ServerID=2&GroupID=0&Cmd=2200"));
  EXPECT_TRUE(find<CLoadInitInfoScene>());
  EXPECT_EQ(CNetUser::get().GetSessionID(), "game");
  EXPECT_EQ(account().GetLastPwd(), "Umbrella7");
}

TEST_F(Login, GoesToTheCountriesWithoutARole) {
  account().setLastLoginType(kPublisherLogin);
  account().SetUserID("30");
  account().SetSession("account");
  // hasreg 0 means that the account has no role on this server. The reply's userid is no id then
  // and must not replace the account's own, which stays "30".
  reply("/kv_w_login2", R"(<K code="0"><login_info><userid>none</userid><hasreg>0</hasreg><first_login>0</first_login></login_info></K>)");
  enter<CLoginScene>();
  tap("BtnLogin");
  EXPECT_TRUE(find<CSelectAvatorScene>());
  EXPECT_EQ(account().GetUserID(), "30");
  EXPECT_FALSE(CNetUser::get().IsFirstLogin());
}

TEST_F(Login, ShowsWhyTheGameRefusesAPlayerAndLetsHimTryAgain) {
  account().setLastLoginType(kPublisherLogin);
  account().SetSession("old");
  reply("/kv_w_login2", R"(<K code="210002"/>)");
  enter<CLoginScene>();
  tap("BtnLogin");
  EXPECT_EQ(d.text("label_tiptext"), "登录已失效，请重新登录。");
  // A refusal has to leave the button usable, so the second tap sends a second request.
  tap("BtnLogin");
  EXPECT_EQ(sent("/kv_w_login2").size(), 2u);
}

TEST_F(Login, SendsAgainWhatGotNoAnswer) {
  // Without an answer the scene stays where it is and shows the time-out dialog; the chooser may
  // come only after the version check has ended.
  reply("/kv_r_version", "", true);
  enter<CLoginScene>();
  EXPECT_FALSE(find<SelectLoginVIew>());
  ASSERT_TRUE(find<CTimeOutDlg>());
  // Set before the tap, since the retry sends the same request at once.
  reply("/kv_r_version", R"(<K code="0"/>)");
  tap("ctrl_retry");
  EXPECT_TRUE(find<SelectLoginVIew>());
}

TEST_F(Login, GoesOnWithoutVersionsAndNamesThatItCannotRead) {
  // Such a body arrives with status 200 but is no XML. It counts as an answer, so the game goes on
  // without a time-out dialog, unlike after a dropped reply.
  for (const char* path : {"/kv_r_version", "/kv_r_randname"}) reply(path, "not found");
  enter<CLoginScene>();
  EXPECT_TRUE(find<SelectLoginVIew>());
  // No log-in has taken place, so the test itself has to tell CNetUser where the game server is
  // before the role scene asks for a name.
  CNetUser::get().SetDomain(server.url().c_str());
  enter<CSelectRoleAvatorScene>();
  EXPECT_EQ(sent("/kv_r_randname").size(), 1u);
  EXPECT_FALSE(find<CTimeOutDlg>());
}

TEST_F(Login, GoesOnWhenThePlayerRefusesAnUpdate) {
  // Offers 1.0.1, which is above the 1.0.0 that the game gives as its version in its /area
  // request. The chooser waits until the player has decided.
  reply("/kv_r_version", R"(<K code="0"><updatechip><version val="1.0.1"/><filelist><file name="1.0.1_new.zip" size="8" val="1"/></filelist></updatechip></K>)");
  enter<CLoginScene>();
  EXPECT_FALSE(find<SelectLoginVIew>());
  tap("btn_cancel");
  EXPECT_TRUE(find<SelectLoginVIew>());
}

TEST_F(Login, SendsPlayersOfAnOldGameToTheStore) {
  account().setLastLoginType(kGuestLogin);
  session("<login_info><userid>40</userid><session>guest</session></login_info>");
  // Enters with a newer version on offer. With force 1 the log-in stops there and no session is
  // asked for; with force 0 the dialog can be put off and the guest signs in as usual.
  const auto offer = [&](const std::string& force) {
    reply("/kv_r_version", "<K code='0'><updateversion><version val='1.1.0'/><cdn>https://store.example</cdn><filelist><file size='1' force='" +
                               force + "'/></filelist></updateversion><notice><content>新的岛屿</content></notice></K>");
    enter<CLoginScene>();
    EXPECT_TRUE(SystemDialog::newest());
  };
  offer("1");
  EXPECT_THAT(sent("/session"), IsEmpty());
  // Takes the first dialog away, so that the one found in the second round belongs to that round.
  SystemDialog::newest()->removeFromParent();
  offer("0");
  EXPECT_TRUE(d.systemButton("以后"));
  tap("BtnLogin");
  EXPECT_THAT(sent("/kv_w_login2"), ElementsAre(HasSubstr("Uin=40&Session=guest")));
}

// The publisher's dialog answers with an account, whose session ends with a log-out.
TEST_F(Login, EntersThroughThePublisher) {
  enter<CLoginScene>();
  tap("ctrl_login_facebook");
  EXPECT_TRUE(d.systemButton("登录"));
  wait();
  EXPECT_THAT(sent("/kv_w_login2").at(0), HasSubstr("Uin=player%2D"));
  EXPECT_EQ(account().getLastLoginType(), kPublisherLogin);
  // The publisher's session is kept in a second place besides the current one.
  EXPECT_EQ(account().getOtherAccountSession(), account().GetSession());
  EXPECT_TRUE(find<CLoadInitInfoScene>());
  SDKHelper::sharedSDKHelper()->logout(nullptr);
  EXPECT_TRUE(d.until([] { return find<CLoginScene>(); }));
  wait();
  // After the log-out the old session must not be used again. The tap opens the publisher's dialog
  // instead, so the number of log-ins stays at 1.
  tap("BtnLogin");
  EXPECT_EQ(sent("/kv_w_login2").size(), 1u);
  EXPECT_TRUE(d.systemButton("取消"));
}

// Only who came through the publisher before is offered to play as a guest.
TEST_F(Login, PlaysAsAGuest) {
  account().setLastLoginType(kPublisherLogin);
  account().setOtherAccountUin("player-1");
  enter<CLoginScene>();
  EXPECT_EQ(d.text("label_idname"), "player-1");
  tap("BtnReg");
  // A refused guest log-in changes nothing: the publisher's name and the log-in type are still
  // there afterwards.
  reply("/session", R"(<K code="7"/>)");
  tap("ctrl_login_guest");
  EXPECT_EQ(d.text("label_idname"), "player-1");
  EXPECT_EQ(account().getLastLoginType(), kPublisherLogin);
  tap("BtnReg");
  // The reply lists the servers this guest has played on. Id 99 is not among the three known ones,
  // and the first entry kept is id 3.
  session("<svrlist><svr><id>3</id></svr><svr><id>99</id></svr></svrlist><login_info><userid>40</userid><session>guest</session></login_info>");
  tap("ctrl_login_guest");
  EXPECT_EQ(d.text("label_idname"), "Guest");
  EXPECT_TRUE(d.until([] { return !find<SelectLoginVIew>(); }));
  EXPECT_EQ(CServerListMgr::get().GetChacheList().at(0).name, "雨落");
  tap("BtnReg");
  // A guest sees the account button under another label and no longer has a guest button.
  EXPECT_EQ(d.text("ctrl_login_account"), "Bind Account");
  EXPECT_FALSE(d.node("ctrl_login_guest"));
  tap("ctrl_close");
  tap("BtnLogin");
  EXPECT_THAT(sent("/kv_w_login2").at(0), HasSubstr("Uin=40&Session=guest"));
}

// After a restart there is no other way back to the guest's role.
TEST_F(Login, FindsTheGuestOfThisDeviceAgain) {
  account().setLastLoginType(kGuestLogin);
  reply("/session", R"(<K code="7"/>)");
  enter<CLoginScene>();
  // The stored log-in type alone is enough to ask for the guest again: command 5 goes out without
  // a name or password.
  EXPECT_THAT(sent("/session").at(0), HasSubstr("Cmd=5&Machine="));
  ASSERT_TRUE(find<SelectLoginVIew>()) << "refused: the player signs in another way";
  tap("ctrl_login_account");
  // This attempt fails, so the stored type has to remain that of a guest. The next start relies on
  // it to ask for the guest's session again.
  reply("/zt_w_login", R"(<K code="10004"/>)");
  as<EditBox>(d.node("sprite_name"))->setText("rain@mail.com");
  as<EditBox>(d.node("sprite_pwd"))->setText("abcdef");
  tap("ctrl_login");
  // Id 1 is already in the list of played servers when the reply names 1 and 3. It is not added
  // twice, so the size becomes 2, and it keeps its place as the recommended one.
  CServerListMgr::get().AddCacheData(CServerListMgr::get().GetServerList()[0]);
  session("<svrlist><svr><id>1</id></svr><svr><id>3</id></svr></svrlist><login_info><userid>40</userid><session>guest</session></login_info>");
  enter<CLoginScene>();
  EXPECT_EQ(d.text("label_idname"), "Guest");
  EXPECT_EQ(CServerListMgr::get().GetChacheList().size(), 2u);
  EXPECT_EQ(CServerListMgr::get().GetRecommendServer().id, 1) << "where he played last";
  tap("BtnLogin");
  EXPECT_THAT(sent("/kv_w_login2").at(0), HasSubstr("Uin=40&Session=guest"));
}

// Otherwise the player would go on with a new account, or none.
TEST_F(Login, AsksAgainForASessionThatItCannotRead) {
  // Three kinds of useless answer: an empty body, XML that breaks off inside a tag, and complete
  // XML without login_info.
  const std::string useless[] = {"", "<K code='0'><login_info><ses", "<K code='0'/>"};
  const std::string useful = "<K code='0'><login_info><userid>50</userid><session>new</session><hasreg>1</hasreg></login_info></K>";
  // The first useless reply meets the request that send makes. Each pass then checks that the
  // dialog is up, sets the next reply and retries, so four requests go out and only the last is
  // answered usefully. A tip would mean that the game took the reply for a refusal. ASSERT_TRUE
  // leaves just this lambda, so the calls after it still run.
  const auto expectRetries = [&](const std::string& path, const std::function<void()>& send) {
    reply(path, useless[0]);
    send();
    for (const std::string& next : {useless[1], useless[2], useful}) {
      EXPECT_FALSE(d.node("label_tiptext")) << path;
      ASSERT_TRUE(find<CTimeOutDlg>()) << path << " before " << next;
      reply(path, next);
      tap("ctrl_retry");
    }
  };
  remember("rain@mail.com", "abcdef");
  account().setLastLoginType(kOwnLogin);
  expectRetries("/session", [&] { enter<CLoginScene>(); });
  EXPECT_EQ(account().GetSession(), "new");

  tap("BtnReg");
  tap("ctrl_login_account");
  expectRetries("/zt_w_login", [&] { tap("ctrl_login"); });
  EXPECT_FALSE(find<CBindAccountScene>());

  tap("BtnReg");
  tap("ctrl_login_account");
  tap("ctrl_create");
  as<EditBox>(d.node("sprite_name"))->setText("reed@mail.com");
  for (const char* box : {"sprite_pwd", "sprite_pwd1"}) as<EditBox>(d.node(box))->setText("abcdef");
  expectRetries("/zt_w_reg", [&] { tap("ctrl_reg"); });
  EXPECT_EQ(account().GetLastName(), "reed@mail.com");

  // The chooser offers guest play only to somebody who came through the publisher, so the type is
  // set before it opens.
  account().setLastLoginType(kPublisherLogin);
  tap("BtnReg");
  expectRetries("/session", [&] { tap("ctrl_login_guest"); });
  EXPECT_EQ(d.text("label_idname"), "Guest");
  expectRetries("/kv_w_login2", [&] { tap("BtnLogin"); });
  EXPECT_TRUE(find<CLoadInitInfoScene>());

  CNetUser::get().SetDomain(server.url().c_str());
  enter<CSelectRoleAvatorScene>();
  expectRetries("/kv_w_reg2", [&] { tap("selector_role_okBtn"); });
  EXPECT_EQ(CNetUser::get().GetSessionID(), "new");
}

TEST_F(Login, RegistersAnAccount) {
  enter<CLoginScene>();
  EXPECT_FALSE(d.node("ctrl_login_guest"));
  tap("ctrl_login_account");
  tap("ctrl_create");
  // Each row breaks a rule, and together they fix the order of the checks. The names have 5 and 31
  // characters. An empty password gets the tip about letters and digits, so characters are checked
  // before length; 30 digits with an empty repetition get the tip about length, so that comes
  // before the comparison of the two passwords.
  const struct { const char *name, *password, *again; const char* tip; } wrong[] = {
    {"a@b.c", "abcdef", "abcdef", "账号长度应为6到29个字符。"},
    {"a-very-long-name-of-30@mail.com", "abcdef", "abcdef", "账号长度应为6到29个字符。"},
    {"rain@mail", "abcdef", "abcdef", "请输入正确的电子邮箱。"},
    {"rain@mail.com", "", "", "密码只能使用字母和数字。"},
    {"rain@mail.com", "abc_def", "abc_def", "密码只能使用字母和数字。"},
    {"rain@mail.com", "abcde", "abcde", "密码长度应为6到29个字符。"},
    {"rain@mail.com", "123456789012345678901234567890", "", "密码长度应为6到29个字符。"},
    {"rain@mail.com", "abcdef", "abcdeF", "两次输入的密码不一致。"},
  };
  const auto fill = [&](const char* name, const char* password, const char* again) {
    as<EditBox>(d.node("sprite_name"))->setText(name);
    as<EditBox>(d.node("sprite_pwd"))->setText(password);
    as<EditBox>(d.node("sprite_pwd1"))->setText(again);
    tap("ctrl_reg");
  };
  for (const auto& input : wrong) {
    fill(input.name, input.password, input.again);
    EXPECT_EQ(d.text("label_tiptext"), input.tip) << input.name << " " << input.password;
  }
  // None of the wrong inputs may reach the server.
  EXPECT_THAT(sent("/zt_w_reg"), IsEmpty());

  // For this code the tip is the text that the server sends along.
  reply("/zt_w_reg", R"(<K code="10002" message="该账号已被使用。"/>)");
  fill("rain@mail.com", "abcdef", "abcdef");
  EXPECT_EQ(d.text("label_tiptext"), "该账号已被使用。");
  reply("/zt_w_reg", R"(<K code="0"><login_info><userid>50</userid><session>new</session></login_info></K>)");
  // The boxes still hold the last input, so a tap is enough to send it again.
  tap("ctrl_reg");
  EXPECT_FALSE(find<CRegistScene>());
  EXPECT_EQ(d.text("label_idname"), "rain@mail.com");
  EXPECT_EQ(account().GetLastPwd(), "abcdef");
  tap("BtnLogin");
  EXPECT_THAT(sent("/kv_w_login2").at(0), HasSubstr("Uin=50&Session=new"));
}

// The game may be killed at any time: what is stored leads back to the guest or to his account.
TEST_F(Login, StoresAnAccountBeforeItCounts) {
  // Reloads the settings at the moment the dialog reports success. Whatever has not been written
  // by then is lost, just as if the game had been killed there.
  struct Killed : RegisterDelegate {
    void OnReg(const char*, Layer* dialog) override {
      Settings::reload();
      dialog->removeFromParent();
    }
  } killed;
  // Starts as a guest, so that finding kOwnLogin afterwards proves that the new type was stored.
  account().setLastLoginType(kGuestLogin);
  // The dialog stands in a plain scene without the login scene, so the test's own delegate
  // receives the report.
  auto* dialog = open<CRegistScene>(scene());
  dialog->SetCallBack(&killed);
  as<EditBox>(d.node("sprite_name"))->setText("rain@mail.com");
  for (const char* box : {"sprite_pwd", "sprite_pwd1"}) as<EditBox>(d.node(box))->setText("abcdef");
  reply("/zt_w_reg", R"(<K code="0"><login_info><userid>50</userid><session>new</session></login_info></K>)");
  tap("ctrl_reg");
  EXPECT_EQ(account().getLastLoginType(), kOwnLogin);
  EXPECT_EQ(account().GetLastName() + account().GetLastPwd(), "rain@mail.comabcdef");
}

TEST_F(Login, TriesAnotherPassword) {
  remember("rain@mail.com", "abcdef");
  account().setLastLoginType(kOwnLogin);
  // The same code is used for the stored password at the start and for the one typed into the
  // dialog.
  reply("/session", R"(<K code="10004"/>)");
  enter<CLoginScene>();
  EXPECT_EQ(d.text("label_tiptext"), "账号或密码错误。");
  tap("BtnReg");
  tap("ctrl_login_account");
  EXPECT_EQ(d.text("sprite_name"), "rain@mail.com");
  reply("/zt_w_login", R"(<K code="10004"/>)");
  tap("ctrl_login");
  // A wrong password leaves the dialog open for another try; success closes it, and the new
  // password replaces the stored one.
  EXPECT_TRUE(find<CBindAccountScene>());
  reply("/zt_w_login", R"(<K code="0"><login_info><userid>50</userid><session>new</session></login_info></K>)");
  as<EditBox>(d.node("sprite_pwd"))->setText("abcdeF");
  tap("ctrl_login");
  EXPECT_FALSE(find<CBindAccountScene>());
  EXPECT_EQ(account().GetSession(), "new");
  EXPECT_EQ(account().GetLastPwd(), "abcdeF");
}

TEST_F(Login, PicksAServer) {
  CServerListMgr& servers = CServerListMgr::get();
  // A server that was played on goes before the flagged one, so id 3 is shown instead of id 2.
  servers.AddCacheData(servers.GetServerList()[2]);
  account().setLastLoginType(kPublisherLogin);
  enter<CLoginScene>();
  EXPECT_EQ(d.text("label_servername"), "雨落");
  tap("BtnSelectServer");
  EXPECT_EQ(d.text("label_servername1"), "雨落");
  // Only one server has been played on so far, so the second place for recent ones is missing.
  EXPECT_FALSE(d.node("node_normal2"));
  EXPECT_TRUE(d.png(BINARY_DIR "/login-servers.png"));
  // Looks the cell up by the name in its data and not by its position. Each pass ends by opening
  // the selector again, which the lines after the loop need.
  for (const char* name : {"风起", "云涌"}) {
    CServerInfoCell* cell = nullptr;
    for (const auto& holder : find<CellScrollView>()->container()->children())
      if (auto* info = find<CServerInfoCell>(holder.get()); info && info->dravik_GetData().name == name) cell = info;
    ASSERT_TRUE(cell);
    d.tapAt(cell->toWorld(cell->parentSize().centre()));
    d.frame();
    EXPECT_FALSE(find<CServerSelector>());
    EXPECT_EQ(d.text("label_servername"), name);
    tap("BtnSelectServer");
  }
  // The latest choice comes first. After picking id 1 and then id 2 the recent ones are 2, 1 and
  // 3, so the second place holds id 1.
  EXPECT_EQ(d.text("label_servername2"), "风起");
  tap("ctrl_normal2");
  EXPECT_EQ(servers.GetSelectConfig().id, 1);
  d.frame();
  enter<CLoginScene>();
  servers.PrecessCacheServer();          // from what the first scene has stored
  EXPECT_EQ(servers.GetChacheList().at(0).id, 1);
}

TEST_F(Login, ChangesTheEnvironmentOnHiddenTaps) {
  account().setLastLoginType(kPublisherLogin);
  reply("/area", R"(<K code="3"/>)");
  Settings::setText("current-version-code", "2.1.5");
  for (const char* folder : {"kovaris2", "kovaris"}) std::filesystem::create_directories(Files::writablePath() + folder);
  enter<CLoginScene>();
  // Reads "l" as a tap on the left server and any other letter as one on the right, and tells
  // whether the configuration scene has opened.
  const auto taps = [&](const char* places) {
    for (; *places; ++places) d.tap(*places == 'l' ? "ctrl_left_server" : "ctrl_right_server");
    return find<CSelectServerConfigScene>() != nullptr;
  };
  // Only three taps on the left followed by three on the right count: a tap missing, one too many
  // or one out of order opens nothing.
  for (const char* wrong : {"rrr", "llrrr", "llllrrr", "lllrlrr", "lllrr"}) {
    EXPECT_FALSE(taps(wrong)) << wrong;
    // Enters a new scene so that leftover taps do not run into the next sequence.
    enter<CLoginScene>();
  }
  EXPECT_TRUE(taps("lllrrr"));
  // Choosing the release environment closes the scene without asking the server, and the hidden
  // taps work again after it.
  tap("ctrl_release");
  EXPECT_FALSE(find<CSelectServerConfigScene>());
  EXPECT_THAT(sent("/area"), IsEmpty());
  EXPECT_TRUE(taps("lllrrr"));
  tap("ctrl_test");
  // The version goes out as 1.0.0 although 2.1.5 was stored above. Of the two folders only the one
  // of the chosen group 2 is removed.
  EXPECT_THAT(sent("/area"), ElementsAre("Cmd=2&Pt=1&GroupID=2&Version=1%2E0%2E0"));
  EXPECT_EQ(Settings::text("last-server-index"), "2");
  EXPECT_FALSE(std::filesystem::exists(Files::writablePath() + "kovaris2"));
  EXPECT_TRUE(std::filesystem::exists(Files::writablePath() + "kovaris"));
}

// ---- a new player's choices

TEST_F(Login, TurnsTheCountries) {
  int& country = player().dravik_GetPlayerInfoData()->m_countrytype;
  country = 4;
  auto* scene = enter<CSelectAvatorScene>();
  // Lists the visible items in the order of their numbers, not from left to right. Items count
  // from 1 and countries from 0, so country 4 is item 5; its neighbours on the ring are 4 and 1,
  // which gives "145".
  const auto shown = [&] {
    std::string items;
    for (int i = 1; i <= 5; ++i)
      if (d.node("selector_country_iconMap_0" + std::to_string(i))) items += std::to_string(i);
    return items;
  };
  const auto isCentred = [&](int item) {
    return scene->getNode("selector_country_icon_0" + std::to_string(item))->position() == scene->getNode("selector_country_icon_now")->position();
  };
  EXPECT_EQ(shown(), "145");
  const Point middle = Stage::get().size().centre();
  // Starting at country 4, a drag of -60 goes round to 0. Drags of 40 either way are too short and
  // slide back, 60 returns to 4, and 200 goes on to 3 only: one drag turns by one country however
  // long it is.
  const struct { float way; int country; } drags[] = {{-60, 0}, {-40, 0}, {40, 0}, {60, 4}, {200, 3}};
  for (const auto& drag : drags) {
    d.drag(middle, middle + Point{drag.way, 0});
    d.step(0.6);
    EXPECT_EQ(country, drag.country) << drag.way;
    EXPECT_TRUE(isCentred(drag.country + 1)) << drag.way;
  }
  // This button raises the number and spr_nextC lowers it, so the country goes from 3 to 4 and
  // later back to 3.
  d.tap("spr_preC");
  EXPECT_EQ(country, 4);
  const int finger = d.press(middle);    // too early: changes nothing, even when it stays
  d.step(1);
  d.move(finger, middle + Point{100, 0});
  d.release(finger);
  d.frame();
  EXPECT_EQ(country, 4);
  d.tap("spr_nextC");
  EXPECT_EQ(country, 3);
  EXPECT_EQ(shown(), "345");
}

TEST_F(Login, DrawsACountryForWhoHasNone) {
  int& country = player().dravik_GetPlayerInfoData()->m_countrytype;
  // Which country comes out is left open. The check is only for 0 to 4, the values that belong to
  // the five items.
  for (const int none : {0, -1, 9}) {
    country = none;
    enter<CSelectAvatorScene>();
    EXPECT_TRUE(country >= 0 && country < 5) << none;
  }
}

TEST_F(Login, MakesARole) {
  CNetUser::get().SetDomain(server.url().c_str());
  CProfileData& profile = *player().dravik_GetPlayerInfoData();
  enter<CSelectRoleAvatorScene>();
  EXPECT_EQ(d.text("selector_role_inputName"), "听雨的团子");
  // The three avatars 55 to 57 belong to the buttons 003 to 005, so button 005 has to give 57.
  EXPECT_TRUE(profile.m_avatar >= 55 && profile.m_avatar <= 57);
  tap("selector_role_005_btn");
  EXPECT_EQ(profile.m_avatar, 57);
  EXPECT_TRUE(d.node("selector_role_005_desc") && !d.node("selector_role_003_desc") && !d.node("selector_role_004_btnSel"));

  auto* name = as<EditBox>(d.node("selector_role_inputName"));
  reply("/kv_w_reg2", R"(<K code="10013"/>)");
  // The first two names have 1 and 21 characters and fail the game's own check. The third has
  // exactly 20 and reaches the server, which calls it taken. Characters are counted, not bytes:
  // those 20 take 60 bytes in UTF-8.
  const struct { std::string name; const char* tip; } tries[] = {
    {"雨", "昵称长度应为2到20个字。"},
    {"一二三四五六七八九十一二三四五六七八九十一", "昵称长度应为2到20个字。"},
    {"一二三四五六七八九十一二三四五六七八九十", "该昵称已被使用，请换一个。"},
  };
  for (const auto& attempt : tries) {
    name->setText(attempt.name);
    tap("selector_role_okBtn");
    EXPECT_EQ(d.text("label_tiptext"), attempt.tip) << attempt.name;
  }
  profile.m_countrytype = 2;
  // Two blanks do not stop the request, and the role is made.
  name->setText("  ");
  reply("/kv_w_reg2", R"(<K code="0"><login_info><userid>60</userid><session>role</session></login_info></K>)");
  tap("selector_role_okBtn");
  // Country and Card come from the profile, where the test set 2 and the button set 57.
  EXPECT_THAT(sent("/kv_w_reg2").back(), HasSubstr("Country=2&Card=57&Nick="));
  EXPECT_EQ(CNetUser::get().GetSessionID(), "role");
  EXPECT_TRUE(find<CLoadInitInfoScene>());
}

TEST_F(Login, StartsWithoutALoginFromTheLogo) {
  enter<CLogoScene>();
  d.tapAt(Stage::get().size().centre());
  d.frame();
  EXPECT_TRUE(find<CMainMenu>());
  // Something still lies over the new scene in the overlay; it has to remove itself within 1.1
  // seconds.
  EXPECT_GT(Stage::get().overlay()->childCount(), 0u);
  d.step(1.1);
  EXPECT_EQ(Stage::get().overlay()->childCount(), 0u);
}
