/*
 * Plays the game's client against sample world servers and checks what becomes of accounts, roles
 * and purchases when either side restarts, an answer is lost or data cannot be read or written. A
 * Device starts and ends the game's managers, so a second one on the same folder acts as the game
 * opened again; a new server on the same data folder does the same for the server. Requests pass
 * through Device::ask, which settles the driver before it reads the reply. The signed-in account
 * lives in the CServerLogin singleton, which signIn overwrites.
 */
#include "Managers.h"
#include "SampleWorldServer.h"
#include "engine/app/play/Driver.h"
#include "engine/java/Java.h"
#include "gameobj/RoundEventMgr.h"
#include "network/platform/KVPlatForm.h"
#include "network/platform/desktop/Desktop.h"
#include "network/server/AreaList.h"
#include "network/server/KVRequest.h"
#include "network/server/NetUser.h"
#include "network/server/ServerAddress.h"
#include "network/server/ServerListMgr.h"
#include "network/server/ServerLogin.h"
#include "tests/engine/TestFolder.h"
#include "utils/XmlReader.h"
#include <gmock/gmock.h>

namespace {

struct Reply : engine::Object, CKVNetDelegate {
  void onHttpRequestCompleted(CKVRequest* request) override { text = request->GetResponseData(); }
  std::string text;
};

// A player's device, from the start of the game to its end.
struct Device {
  // The server address is set before the config is loaded, and the account and area requests below
  // take their URLs from that config.
  Device(const TestFolder& folder, const std::string& server) : driver(app, {"test", SOURCE_DIR "/sample/res", folder.path}) {
    desktop::provide();
    setServerAddress(server);
    makeManagers();
    config = CServerListMgr::get().LoadServerConfig();
    CNetUser::get().SetPlatformID(config.Pt);
  }

  // Undoes what the constructor set up for the whole process, so that the next Device starts
  // afresh.
  ~Device() {
    endManagers();
    setServerAddress("");
    engine::java::withdrawAll();
  }

  // The reply to what `send` starts.
  template<class S> std::unique_ptr<XmlReply> ask(S send) {
    const auto receiver = engine::make<Reply>();
    send(receiver.get());
    driver.settle();
    return std::make_unique<XmlReply>(receiver->text);
  }

  std::unique_ptr<XmlReply> post(const std::string& url, int command, const std::vector<std::pair<std::string, std::string>>& fields) {
    return ask([&](Reply* receiver) {
      // AutoRelease gives up the reference that new created, so nothing here has to release the
      // request.
      auto* request = new CKVRequest();
      request->AutoRelease();
      request->AddCMD(command);
      for (const auto& [name, value] : fields) request->AddData(name, value);
      request->SetDelegate(receiver, receiver);
      request->SetURL(url);
      request->Start();
    });
  }

  std::unique_ptr<XmlReply> openSession(int command, const std::vector<std::pair<std::string, std::string>>& fields) {
    return signIn(config.url + "/" + config.cgi, command, fields);
  }

  // Stores whatever the reply holds. A refusal carries no userid, so the id kept from an earlier
  // sign-in becomes empty, and callers recognise the refusal by that.
  std::unique_ptr<XmlReply> signIn(const std::string& url, int command, const std::vector<std::pair<std::string, std::string>>& fields) {
    auto reply = post(url, command, fields);
    const XmlElement login = reply->root().child("login_info");
    CServerLogin::get().SetUserID(login.child("userid").text().c_str());
    CServerLogin::get().SetSession(login.child("session").text().c_str());
    return reply;
  }

  // Both answer the account; "" when they are refused.
  std::string playAsGuest() {
    // The machine's address is all that identifies a guest, so the same device gets the same
    // player back.
    openSession(5, {{"Machine", KVPlatForm::GetMacAddress()}});
    return CServerLogin::get().GetUserID();
  }
  std::string makeAccount(const std::string& name, const std::string& password = "abcdef") {
    // Sending the machine's address along with the name lets the server turn this machine's guest
    // into the account, with the player unchanged.
    signIn(config.AccountURL + "/zt_w_reg", 1, {{"Machine", KVPlatForm::GetMacAddress()}, {"UserName", name}, {"Password", password}});
    return CServerLogin::get().GetUserID();
  }

  // Whether the account has a role in the first area of the list.
  std::string enterFirstArea() {
    const auto list = post(config.AreaUrl, 2, {{"Pt", "1"}});
    const XmlElement area = list->root().child("serverlist").child("server");
    // Domain and area id come from the list's first entry and are set before LoginArea sends its
    // request.
    CNetUser::get().SetDomain(area.child("domain").text().c_str());
    CNetUser::get().SetAreaID(area.child("id").number());
    const auto login = ask([&](Reply* r) { CNetUser::get().LoginArea(area.child("id").number(), config.Pt, r, r); });
    return login->root().child("login_info").child("hasreg").text();
  }

  // Must stand before the driver, which is constructed from it and has to be destroyed first.
  struct : engine::Application { bool launched() override { return true; } } app;
  engine::Driver driver;
  ServerConfig config;
};

}

TEST(SampleWorld, FindsAMachinesPlayerAgainAfterARestart) {
  TestFolder folder;
  std::string player;
  // The first round finds no role and creates one; the second, with both server and device built
  // anew on the same folder, must find it.
  for (const char* hasRole : {"0", "1"}) {
    const SampleWorldServer server({folder.path + "server", "", 0});
    Device device(folder, server.url());
    EXPECT_TRUE(device.openSession(5, {{"Machine", KVPlatForm::GetMacAddress()}})->succeeded());
    EXPECT_EQ(device.enterFirstArea(), hasRole);
    // The first round fixes the player, and the second compares against it.
    if (player.empty()) player = CServerLogin::get().GetUserID();
    EXPECT_EQ(CServerLogin::get().GetUserID(), player);
    if (*hasRole == '1') break;
    // The name contains a character that XML has to escape.
    const auto role = device.ask([](Reply* r) { CNetUser::get().RegistArea(1, 10001, "影<", r, r); });
    EXPECT_TRUE(role->succeeded());
  }
  EXPECT_NE(player, "");
}

TEST(SampleWorld, KeepsThePlayerOfAGuestWhoMakesAnAccount) {
  TestFolder folder;
  const SampleWorldServer server({folder.path + "server", "", 0});
  std::string player;
  {
    Device device(folder, server.url());
    // No machine is sent here, so this account takes the name without being tied to the device's
    // guest.
    EXPECT_TRUE(device.post(device.config.AccountURL + "/zt_w_reg", 1, {{"UserName", "a@b.com"}, {"Password", "other1"}})->succeeded());
    player = device.playAsGuest();
    device.enterFirstArea();
    EXPECT_TRUE(device.ask([](Reply* r) { CNetUser::get().RegistArea(1, 57, "小满", r, r); })->succeeded());
    EXPECT_EQ(device.makeAccount("a@b.com"), "") << "the name is taken";
    // The refusal above left an empty user id, so this sign-in must bring the guest back
    // untouched.
    EXPECT_EQ(device.playAsGuest(), player);
    EXPECT_EQ(device.makeAccount("c@d.com"), player);
  }
  Device device(folder, server.url());   // the answer was lost, and the game closed
  EXPECT_EQ(device.playAsGuest(), player);
  EXPECT_EQ(device.enterFirstArea(), "1");
  EXPECT_EQ(device.makeAccount("c@d.com"), player);
  // Making the account does not yet end the guest: until the account has entered an area, the
  // machine still leads to the same player. That lets a client that never saw the answer try
  // again.
  EXPECT_EQ(device.playAsGuest(), player);
  EXPECT_EQ(device.makeAccount("e@f.com"), player) << "also under another name";
  EXPECT_EQ(device.enterFirstArea(), "1");
  // The account has now entered an area, so the machine starts a new guest, who has no role yet.
  EXPECT_NE(device.playAsGuest(), player) << "the next guest";
  EXPECT_EQ(device.enterFirstArea(), "0");
}

TEST(SampleWorld, DoesNothingThatItCannotWriteDown) {
  TestFolder folder;
  const std::string data = folder.path + "server", away = folder.path + "away";
  const SampleWorldServer server({data, "", 0});
  Device device(folder, server.url());
  const std::string player = device.playAsGuest();
  std::filesystem::rename(data, away);
  // With an ordinary file where its data folder was, the server has nowhere to write. It must
  // refuse the account and keep the guest as before.
  folder.write("server", "in the folder's place");
  EXPECT_EQ(device.makeAccount("a@b.com"), "");
  // The file has to go first, since a folder cannot be renamed onto it.
  std::filesystem::remove(data);
  std::filesystem::rename(away, data);
  EXPECT_EQ(device.playAsGuest(), player) << "still a guest";
  EXPECT_EQ(device.makeAccount("a@b.com"), player);
}

TEST(SampleWorld, LeavesPlayersAloneThatItCannotRead) {
  TestFolder folder;
  // An empty file, JSON that breaks off, a list where an object belongs, and a number where a list
  // belongs. For these the server must not start, which an empty url shows, and must name the file
  // in its problem.
  for (const char* damaged : {"", "{\"accounts\" : [", "[]", "{\"accounts\" : 5}"}) {
    const std::string file = folder.write("server/players.json", damaged);
    const SampleWorldServer server({folder.path + "server", "", 0});
    EXPECT_EQ(server.url(), "") << damaged;
    EXPECT_THAT(server.problem(), testing::HasSubstr(file));
  }
}

TEST(SampleWorld, SharesItsPortWithNoOtherServer) {
  const SampleWorldServer first;
  // The port follows the last colon of the address: a url ending in :8123 gives 8123.
  const int port = std::atoi(first.url().c_str() + first.url().rfind(':') + 1);
  // No data folder is given, so the taken port is what makes this one fail.
  const SampleWorldServer second({"", "", port});
  EXPECT_EQ(second.url(), "");
}

TEST(SampleWorld, AnswersTheRetryOfWhatWasAskedWhileItWasDown) {
  TestFolder folder;
  auto server = std::make_unique<SampleWorldServer>();
  const std::string url = server->url();
  Device device(folder, url);
  CRoundEventMgr& events = CRoundEventMgr::get();
  // The device keeps the address of a server that is now gone, so the next request fails.
  server.reset();
  const auto receiver = engine::make<Reply>();
  requestAreaList(1, receiver.get(), receiver.get());
  device.driver.settle();
  auto* event = dynamic_cast<CTimeOutMsg*>(events.TopMsg());
  ASSERT_TRUE(event);
  // Holds the request beyond Pop, which removes the event that led to it.
  const engine::Ref<CKVRequest> kept = event->GetRequest();
  events.Pop();
  EXPECT_FALSE(events.TopMsg());

  // The kept request still carries its old URL, so the new server has to listen on the same port.
  server = std::make_unique<SampleWorldServer>(SampleWorldServer::Options{"", "", std::atoi(url.c_str() + url.rfind(':') + 1)});
  ASSERT_EQ(server->url(), url);
  kept->ReStart();
  device.driver.settle();
  readAreaList(XmlReply(receiver->text).root());
  EXPECT_EQ(CServerListMgr::get().GetServerList().size(), 3u);
}

TEST(SampleWorld, DoesARetriedPurchaseOnceHoweverLate) {
  TestFolder folder;
  folder.write("server/players.json", R"({"accounts": [], "roles": [], "cards": []})");  // as an older server left it
  SampleWorldServer::Options options{folder.path + "server", "", 0};
  auto server = std::make_unique<SampleWorldServer>(options);
  const std::string url = server->url();
  // The first server was given port 0 and reported the one it got. Fixing that port lets the
  // restarted server answer at the same URL.
  options.port = std::atoi(url.c_str() + url.rfind(':') + 1);
  Device device(folder, url);
  // Asks the server itself for the gold, so the checks do not depend on what the client believes.
  const auto gold = [&] { return device.post(url + "/kv_r_mainpage", 1302, {})->root().child("user").child("cash").number(); };
  const int before = gold();

  const auto receiver = engine::make<Reply>();
  // Adopted instead of autoreleased, because the same request object is sent a second time at the
  // end.
  const auto purchase = engine::Ref<CKVRequest>::adopt(new CKVRequest);
  purchase->AddCMD(1700);
  purchase->AddData("Goodsid", 1);
  purchase->SetURL(url + "/kv_w_shopbuy");
  purchase->SetDelegate(receiver.get(), receiver.get());
  purchase->Start();
  device.driver.settle();
  // Takes the first answer and empties the receiver, so that the later comparison needs a second
  // answer to arrive.
  const std::string answer = std::exchange(receiver->text, "");
  EXPECT_EQ(gold(), before - 10);

  // Puts 75 rounds of four requests, 300 in all, between the purchase and its retry. The final
  // check still expects before - 10, so on balance they must leave the gold unchanged.
  for (int i = 0; i < 75; ++i) {
    device.post(url + "/kv_r_warnew", 7200, {});
    device.post(url + "/kv_w_warnew", 4102, {});  // as an automatic war does
    device.post(url + "/kv_w_shopbuy", 1700, {{"ServerID", "3"}, {"Goodsid", "1"}});
    device.post(url + "/kv_w_pve", 2, {{"ChapID", "1"}});
  }
  server.reset();
  // The new server can know of the purchase only from the data folder. It must repeat the first
  // answer and not take the 10 gold again.
  server = std::make_unique<SampleWorldServer>(options);
  ASSERT_EQ(server->url(), url);
  purchase->ReStart();
  device.driver.settle();
  EXPECT_EQ(receiver->text, answer);
  EXPECT_EQ(gold(), before - 10);
}

TEST(SampleWorld, SharesItsPlayersWithNoOtherServer) {
  TestFolder folder;
  const SampleWorldServer::Options options{folder.path + "server", "", 0};
  auto first = std::make_unique<SampleWorldServer>(options);
  // Port 0 rules out a clash of ports, so the shared folder is the reason for the refusal, and the
  // problem names it. Once the first server is gone, the folder can be used again.
  EXPECT_THAT(SampleWorldServer(options).problem(), testing::HasSubstr(options.data));
  first.reset();
  EXPECT_NE(SampleWorldServer(options).url(), "");
}

TEST(SampleWorld, KeepsAnAccountsPasswordOutOfFilesAndLogs) {
  TestFolder folder;
  const SampleWorldServer server({folder.path + "server", "", 0});
  const std::string password = "Opensesame1";
  {
    Device device(folder, server.url());
    // Sends no machine. The same name with the same password counts as a repeated request and
    // succeeds, while another password is refused.
    const auto registers = [&](const std::string& with) {
      return device.post(device.config.AccountURL + "/zt_w_reg", 1, {{"UserName", "a@b.com"}, {"Password", with}})->succeeded();
    };
    EXPECT_TRUE(registers(password));
    EXPECT_FALSE(registers("Opensesame2")) << "the name is taken";
    EXPECT_TRUE(registers(password)) << "the answer was lost";
    CServerLogin::get().SetUserName("a@b.com");
    CServerLogin::get().SetPwd(password.c_str());
    CServerLogin::get().SaveLoginInfo();
  }
  // Opened again on the same folder, the game must still be able to hand back the password it
  // saved.
  Device device(folder, server.url());
  CServerLogin& login = CServerLogin::get();
  EXPECT_EQ(login.GetLastPwd(), password);
  // Differs from the real password only in the case of its first letter, and must be refused.
  EXPECT_FALSE(device.openSession(4, {{"UserName", login.GetLastName()}, {"Password", "opensesame1"}})->succeeded());
  EXPECT_TRUE(device.openSession(4, {{"UserName", login.GetLastName()}, {"Password", login.GetLastPwd()}})->succeeded());
  EXPECT_EQ(device.enterFirstArea(), "0");
  EXPECT_THAT(device.driver.logged(), testing::Each(testing::Not(testing::HasSubstr(password))));
  // The folder holds both the server's data and the device's own files, so this searches what
  // either of them wrote for the plain password.
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder.path)) {
    std::string bytes;
    if (!entry.is_regular_file()) continue;
    EXPECT_TRUE(engine::Files::read(entry.path(), bytes));
    EXPECT_EQ(bytes.find(password), std::string::npos) << entry.path();
  }
}
