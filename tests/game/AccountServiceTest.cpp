/*
 * Sends account calls to a test server and compares the requests, the results told to the caller
 * and the state kept afterwards. An account call has two steps: it fetches a token from
 * /mb/getAccessToken and then sends the real request with it, so a test settles twice to see the
 * outcome. Further tests check the address of the chat page and the XML file that keeps settings
 * for each role.
 */
#include "engine/base/Log.h"
#include "ConnectedTest.h"
#include "network/files/CommonFileManager.h"
#include "network/platform/ChatView.h"
#include "network/platform/JavaMethods.h"
#include "network/platform/TorvaneUser.h"
#include "network/server/KVRequestFiller.h"
#include <tinyxml.h>
using namespace engine;
using testing::ElementsAre;

namespace {

struct Caller : Object {
  // Joins the operation's number and the text: 1 comes from Register, 2 from Login and 3 from
  // ChangePWD.
  void onResult(int operation, const char* text) { results.push_back(std::to_string(operation) + " " + text); }
  std::vector<std::string> results;
};

class AccountServiceTest : public ConnectedTest {
protected:
  AccountServiceTest() {
    // Written when user is already constructed, so the account code has to read it later, at a
    // call.
    folder.write("clientconfig.json", R"({"publisherUrl": ")" + server.url() + R"(", "publisherSecret": "key"})");
    answer("/mb/getAccessToken", R"({"is_success": 1, "msg": {"token": "t1"}})");
  }

  void answer(const char* path, const std::string& body, int status = 200) {
    // Copies status and body, as the server answers after this function has returned. Calling it
    // again for a path replaces the reply.
    server.on(path, [=](auto&) { return Reply{status, body}; });
  }
  // One settle() for the token and one for the request that follows it.
  void settleBoth() { settle(), settle(); }

  Ref<Caller> caller = make<Caller>();
  NetCallBack callback{caller.get(), &Caller::onResult};
  TorvaneUser user;
};

TEST_F(AccountServiceTest, SignsInWithATokenOfItsOwn) {
  std::vector<java::Value> told;
  // The comma stores the arguments first and then returns an empty value to the caller.
  SdkMethods::TorvaneLoginFinish.provide([&](auto& arguments) { return told = arguments, java::Value(); });
  const std::string reply = R"({"is_success": 1, "msg": {"torvaneid": "77"}})";
  answer("/mb/login", reply);
  user.Login("me", "pass", callback);
  settle();
  EXPECT_EQ(bodies()[0], "/mb/getAccessToken secret=key&account=me");
  settle();
  EXPECT_EQ(bodies().back(), "/mb/login account=me&password=pass&rid=1&token=t1");
  EXPECT_THAT(caller->results, ElementsAre("2 " + reply));
  EXPECT_TRUE(user.IsLogined() && user.IsLoginTorvane());
  EXPECT_THAT(told, ElementsAre(java::Value(std::string("77")), java::Value(std::string("me")), java::Value(std::string("t1"))));
  EXPECT_EQ(CServerLogin::get().GetUserID() + CServerLogin::get().GetSession(), "77t1");

  // A second token shows that each operation fetches its own and does not use t1 again.
  answer("/mb/getAccessToken", R"({"is_success": 1, "msg": {"token": "t2"}})");
  answer("/mb/chpwd", R"({"is_success": 0})");
  // The request goes out for "me", the account that is signed in, although "other" is passed.
  user.ChangePWD("other", "pass", "new", callback);
  settleBoth();
  EXPECT_EQ(bodies().back(), "/mb/chpwd account=me&password=pass&npassword=new&token=t2");
  EXPECT_EQ(caller->results.back(), "3 ");
  EXPECT_FALSE(user.IsLoginTorvane());
}

TEST_F(AccountServiceTest, TellsOfRefusalsAndDamagedReplies) {
  // A reply that is JSON is handed on as it came, even if it refuses or has the wrong form.
  // Anything else reaches the caller as empty text.
  struct Case { const char* reply; int status; std::string told; } cases[] = {
      {R"({"is_success": 0})", 200, R"(1 {"is_success": 0})"}, {"[]", 200, "1 []"}, {"<html>", 200, "1 "}, {"", 200, "1 "}, {"", 500, "1 "}};
  for (auto& [reply, status, told] : cases) {
    answer("/mb/register", reply, status);
    caller->results.clear();
    user.Register("me", "pass", callback);
    settleBoth();
    EXPECT_THAT(caller->results, ElementsAre(told)) << reply;
    // An answer with status 200 clears the password, even a damaged one. After a 500 it is still
    // there.
    EXPECT_EQ(user.GetPwd(), status == 200 ? "" : "pass") << reply;
  }
  const size_t sent = bodies().size();
  caller->results.clear();
  std::string logged;
  engine::setLogSink([&](const std::string& line) { logged += line + "\n"; });
  // The first reply refuses although it carries a token, the second agrees but has a number where
  // the token's object belongs. Neither may lead to a login.
  for (auto token : {R"({"is_success": 0, "msg": {"token": "secret"}})", R"({"is_success": 1, "msg": 5})"}) {
    answer("/mb/getAccessToken", token);
    user.Login("me", "pass", callback);
    settleBoth();
  }
  engine::setLogSink(nullptr);
  EXPECT_THAT(logged, testing::AllOf(testing::HasSubstr("get token from torvane error"), testing::Not(testing::HasSubstr("secret"))));
  // The two are the token requests, one for each reply.
  EXPECT_EQ(bodies().size(), sent + 2) << "no login without a token";
  EXPECT_TRUE(caller->results.empty());
}

TEST_F(AccountServiceTest, AFailedTokenStepGoesOnAfterItsRetry) {
  answer("/mb/getAccessToken", "", 500);
  answer("/mb/register", R"({"is_success": 1})");
  user.Register("me", "pass", callback);
  settle();
  EXPECT_THAT(caller->results, ElementsAre("1 "));
  answer("/mb/getAccessToken", R"({"is_success": 1, "msg": {"token": "t1"}})");
  // The failed request hangs on the time-out message at the top. It is held here before Pop()
  // removes that message, so that it can be started again.
  const Ref<CKVRequest> kept = dynamic_cast<CTimeOutMsg&>(*CRoundEventMgr::get().TopMsg()).GetRequest();
  CRoundEventMgr::get().Pop();
  kept->ReStart();
  // The repeated token step goes on to the registration by itself, with the data of the first
  // call.
  settleBoth();
  EXPECT_EQ(bodies().back(), "/mb/register account=me&password=pass&token=t1");
}

TEST_F(ConnectedTest, OnlyASecureChatPageIsOpened) {
  std::string opened;
  JavaMethods::showWebUrl.provide([&](auto& arguments) { return opened = std::get<std::string>(arguments[0]), java::Value(); });
  CProfileData& profile = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  profile.m_gold = 120;
  profile.m_silver = 350;
  CNetUser& user = CNetUser::get();
  user.SetPlatformID(1);
  user.SetAreaID(7);
  user.SetGroupID(2);
  user.SetDomain("https://area");
  // The ampersand must arrive as %26, or it would split the query.
  user.SetUserID("7&8");
  ShowChatView();
  folder.write("clientconfig.json", R"({"chatUrl": "http://chat"})");
  ShowChatView();
  // Nothing opens before a chat address is written here, nor with one that starts with http.
  EXPECT_EQ(opened, "");
  folder.write("clientconfig.json", R"({"chatUrl": "https://chat"})");
  const std::string start = "https://chat?Uid=7%268&Session=&Platform=android&Version=" + CKVRequest::UrlEncode(GetGameVersion()) + "&Pt=1&ServerID=7&GroupID=2";
  ShowChatView();
  // Gold is sent as Cash and silver as Coin.
  EXPECT_EQ(opened, start + "&Domain=https%3A%2F%2Farea&Cash=120&Coin=350");
  // With false the address lacks the Domain part.
  openChatPage(false);
  EXPECT_EQ(opened, start + "&Cash=120&Coin=350");
}

TEST_F(ConnectedTest, EachRoleKeepsItsOwnSettings) {
  CNetUser& user = CNetUser::get();
  user.SetUserID("900");
  CCommonFileManager files;
  EXPECT_FALSE(files.ReadConfig("horn"));
  // Even a read that finds nothing leaves a file behind.
  EXPECT_TRUE(Files::exists(folder.path + "CommonUserConfigFile.xml"));
  // Both groups write the same key for the same user, so only the group keeps the two values
  // apart.
  for (int group : {1, 2}) {
    user.SetGroupID(group);
    files.WriteConfig("horn")->SetAttribute("info", group);
    EXPECT_EQ(files.WriteConfig("horn"), files.ReadConfig("horn"));
    files.SaveFile();
    files.CloseFile();
  }
  user.SetGroupID(1);
  ASSERT_TRUE(files.ReadConfig("horn"));
  // Still 1, so the value of group 2 has not replaced it.
  EXPECT_STREQ(files.ReadConfig("horn")->Attribute("info"), "1");
  EXPECT_FALSE(files.ReadConfig("other"));
  files.CloseFile();

  // An empty file, one that is cut off and one with another root. Reading finds nothing, but
  // writing must start afresh.
  for (auto damaged : {"", "<config><user uid=", "<other/>"}) {
    folder.write("CommonUserConfigFile.xml", damaged);
    EXPECT_FALSE(files.ReadConfig("horn")) << damaged;
    EXPECT_TRUE(files.WriteConfig("horn")) << damaged;
    files.SaveFile();
    files.CloseFile();
    // The file was closed before, so this shows that the new entry was really saved.
    EXPECT_TRUE(files.ReadConfig("horn")) << damaged;
    files.CloseFile();
  }
}

}
