/*
 * Sends real requests to a server inside the test and follows them from the form to the receiver,
 * through failure, retry, closed pages and repeated transfers. The server echoes the body, or
 * fails while answers is false; Page writes what it hears, and its own end, to the log. A failed
 * request waits in the round event queue until it is started again or dropped, and Menu notes
 * whether the screen is covered meanwhile. Answers are handed out during settle(), so nothing may
 * be expected of a receiver before it. Later tests check the fields that services add, the stored
 * login and the event queue itself.
 */
#include "ConnectedTest.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/Node.h"
#include "network/platform/JavaMethods.h"
#include "network/server/KVRequest.h"
#include "network/server/KVRequestFiller.h"
#include "network/server/NetWork.h"
#include "network/server/RequestForm.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
using namespace engine;
using testing::ElementsAre;

namespace {

struct Menu : MainMenuPort {
  // Asks for the state of all requests instead of counting calls, so covered is right after each
  // update, however many busy requests there are.
  void UpdateBusySign() override { covered = CKVRequest::anyBusy(); }
  void ShowErrorTip(int code, float) override { tips.push_back(code); }
  bool covered = false;
  std::vector<int> tips;
};

struct Page : Object, CKVNetDelegate {
  explicit Page(std::vector<std::string>& log) : log(log) {}
  ~Page() override { log.push_back("page gone"); }
  void onHttpRequestCompleted(CKVRequest* request) override {
    log.push_back(std::to_string(request->GetState()) + " " + request->GetResponseData());
    // The function is taken out before it runs. It therefore runs once, may set a successor, and
    // may even close this page, because the running function is no longer a member of it.
    if (then) std::exchange(then, nullptr)(request);
  }
  std::vector<std::string>& log;
  std::function<void(CKVRequest*)> then;
};

class RequestTest : public ConnectedTest {
protected:
  RequestTest() {
    MainMenuPort::setRunning(&menu);
    // The server reads answers while the test changes it, which is why it is atomic.
    server.on("/kv", [this](const Request& r) { return answers ? Reply{200, r.body} : Reply{500, "sorry"}; });
  }

  // The menu is a member of this object, so the global pointer to it has to be cleared before it
  // goes.
  ~RequestTest() override { MainMenuPort::setRunning(nullptr); }

  // The caller owns the new request and has to settle that: AutoRelease() gives the reference up
  // later, Ref::adopt() takes it over.
  CKVRequest* request(const char* value = "1") {
    const auto request = new CKVRequest;
    request->AddData("A", value);
    request->SetURL(server.url() + "/kv");
    request->SetDelegate(page.get(), page.get());
    return request;
  }
  // Null both for an empty queue and for an event of another kind, as dynamic_cast accepts a null
  // pointer.
  CKVRequest* timedOut() {
    const auto event = dynamic_cast<CTimeOutMsg*>(CRoundEventMgr::get().TopMsg());
    return event ? event->GetRequest() : nullptr;
  }
  Menu menu;
  std::atomic<bool> answers{true};
  // The log belongs to the base class and outlives the page, whose destructor still writes to it.
  Ref<Page> page = make<Page>(log);
};

TEST_F(RequestTest, AFormArrivesByteForByte) {
  CKVRequest* form = (new CKVRequest)->AutoRelease();
  form->AddCMD(3);
  form->AddData("Time", "2016/05/01 14:03:22 é");
  form->AddData("Empty", "");
  // A null value leaves the field out, whereas an empty text is sent as "Empty=".
  form->AddData("Missing", nullptr);
  form->AddData("N", -2);
  form->SetURL(server.url() + "/kv");
  form->SetDelegate(page.get(), page.get());
  Weak<CKVRequest> life = form;
  form->Start();
  // The form is closed once it has started: neither the late field nor the second Start() may
  // reach the server, which sees one body.
  form->AddData("Late", "1");
  form->Start();
  settle();
  EXPECT_THAT(bodies(), ElementsAre("/kv Cmd=3&Time=2016%2F05%2F01+14%3A03%3A22+%C3%A9&Empty=&N=%2D2"));
  EXPECT_THAT(log, ElementsAre("2 " + server.requests()[0].body));
  // Nobody but the client held the request while it was out, so it ends with its answer.
  EXPECT_FALSE(life);
}

TEST_F(RequestTest, AFailureWaitsForItsRetry) {
  answers = false;
  Weak<CKVRequest> life = request()->AutoRelease()->Start();
  settle();
  // A failure is not reported to the page unless the request asks for it; it goes to the event
  // queue, from where it can be started again.
  EXPECT_TRUE(log.empty());
  ASSERT_TRUE(timedOut());
  // The queue gives up its reference with Pop(), so the request must be held here to survive until
  // ReStart().
  const Ref<CKVRequest> kept = timedOut();
  CRoundEventMgr::get().Pop();
  EXPECT_FALSE(timedOut()) << "one event only";
  answers = true;
  kept->ReStart();
  settle();
  EXPECT_THAT(log, ElementsAre("2 A=1"));
  EXPECT_THAT(bodies(), ElementsAre("/kv A=1", "/kv A=1"));
  // Only the reference of this test is left; neither the queue nor the client may keep one after
  // the answer.
  EXPECT_EQ(kept->refCount(), 1);

  answers = false;
  CKVRequest* telling = request("2")->AutoRelease();
  // Now the page hears of the failure as well, as state 3 without data, and the event is queued
  // all the same.
  telling->SetErrorCallBack(true);
  telling->Start();
  settle();
  EXPECT_EQ(log.back(), "3 ");
  EXPECT_EQ(timedOut(), telling);
}

// By it a server tells a retry, which it has perhaps carried out already, from a new request.
TEST_F(RequestTest, ARetryCarriesTheKeyOfItsRequest) {
  // The server echoes "<cut", which is no complete reply, so even the status 200 counts as a
  // failure here.
  const auto send = [this] { RequestForm(page.get(), page.get()).add("A", "<cut").send(server.url() + "/kv"); };
  send();
  settle();
  for (int i = 0; i < 2; ++i) {
    const Ref<CKVRequest> kept = timedOut();
    ASSERT_TRUE(kept) << "damaged, then without an answer";
    CRoundEventMgr::get().Pop();
    // The first retry meets a failing server and the second gets the damaged echo again. Together
    // with the original that makes three transfers with one key; the form sent after the loop
    // brings the fourth, different one.
    answers = i == 1;
    kept->ReStart();
    settle();
  }
  EXPECT_THAT(log, testing::IsEmpty()) << "nobody reads what is damaged";
  send();
  settle();
  std::vector<std::string> keys;
  for (const Request& sent : server.requests()) keys.push_back(sent.key);
  ASSERT_EQ(keys.size(), 4u);
  EXPECT_EQ(keys[0].size(), 32u);
  EXPECT_THAT(keys, ElementsAre(keys[0], keys[0], keys[0], testing::Ne(keys[0])));
}

TEST_F(RequestTest, OpenRequestsKeepNoClosedPageAlive) {
  // Static, so that the callbacks can count without capturing anything; it is set back in case the
  // test runs more than once.
  static int functions;
  functions = 0;
  for (auto value : {"1", "2"}) {
    CKVRequest* sent = request(value)->AutoRelease();
    sent->SetCallBack([](CKVRequest*) { ++functions; });
    sent->Start();
  }
  page.reset();
  settle();
  EXPECT_THAT(log, ElementsAre("page gone"));
  // Plain functions are called even though the page is gone, while the page itself hears nothing.
  EXPECT_EQ(functions, 2);

  page = make<Page>(log);
  answers = false;
  request()->AutoRelease()->Start();
  page.reset();
  settle();
  EXPECT_THAT(log, ElementsAre("page gone", "page gone"));
  // A failure without a page to retry for is dropped instead of being queued.
  EXPECT_FALSE(timedOut());
}

TEST_F(RequestTest, TheScreenStaysCoveredWhileABusyRequestIsOutOrWaitsForItsRetry) {
  page->then = [this](CKVRequest*) { log.push_back(menu.covered ? "covered" : "open"); };
  request("background")->AutoRelease()->Start();
  answers = false;
  // Only busy() covers the screen; the background request before it doesn't.
  request("1")->AutoRelease()->Start()->busy();
  EXPECT_TRUE(menu.covered);
  settle();
  EXPECT_TRUE(menu.covered);
  answers = true;
  request("background")->AutoRelease()->Start();
  settle();
  // An answer to the background request must not uncover the screen while the busy one waits for
  // its retry.
  EXPECT_TRUE(menu.covered);
  while (timedOut() && timedOut()->GetPostData() != "A=1") CRoundEventMgr::get().Pop();
  timedOut()->ReStart();
  // The answers before have used up the function, so it is set again for the retried request.
  page->then = [this](CKVRequest*) { log.push_back(menu.covered ? "covered" : "open"); };
  settle();
  EXPECT_EQ(log.back(), "covered") << "until the page has seen the answer, which may send the next";
  EXPECT_FALSE(menu.covered);
  CRoundEventMgr::get().Clear();

  const Ref<CKVRequest> second = Ref<CKVRequest>::adopt(request("2"));
  second->busy()->Start();
  // The busy sign belongs to the request and not to the page: it stays until the transfer is over,
  // although nobody is left to hear the answer.
  page.reset();                          // closed while it waits
  EXPECT_TRUE(menu.covered);
  settle();
  EXPECT_FALSE(menu.covered);

  page = make<Page>(log);
  answers = false;
  request("3")->busy()->AutoRelease()->Start();
  settle();
  EXPECT_TRUE(menu.covered);
  CRoundEventMgr::get().Clear();   // given up
  // The queue held the failed request, and the pool may still owe a release. Once both have let
  // go, the request ends and takes its cover with it.
  drainPool();
  EXPECT_FALSE(menu.covered);
}

TEST_F(RequestTest, PagesNameTheRefusalsThatTheyHandle) {
  server.on("/kv", [](auto&) { return Reply{200, R"(<K code="40004"/>)"}; });
  page->then = [](CKVRequest* request) {
    // The page claims 40004 for itself, so no tip appears. The second reply names another code and
    // leaves the refusal to the menu, which shows the one tip.
    EXPECT_EQ(PageReply(request, {40004}).codeNumber(), 40004);
    const PageReply other(request, {40005});
  };
  request()->AutoRelease()->Start();
  settle();
  EXPECT_THAT(menu.tips, ElementsAre(40004)) << "only the second";
}

TEST_F(RequestTest, AReceiverMaySendAgainOrCloseItself) {
  page->then = [](CKVRequest* request) { request->ReStart(); };
  // Starting again inside the receiver must keep the request alive: the second transfer is still
  // out when the first settle() returns, and its answer finds the function set after that.
  Weak<CKVRequest> life = request()->AutoRelease()->Start();
  settle();
  EXPECT_TRUE(life);
  page->then = [this](CKVRequest*) { page.reset(); };
  settle();
  EXPECT_THAT(log, ElementsAre("2 A=1", "2 A=1", "page gone"));
  EXPECT_FALSE(life);

  page = make<Page>(log);
  // This request was started without AutoRelease(), so without the mark set here it would stay
  // alive.
  page->then = [](CKVRequest* request) { request->AutoRelease(); };
  life = request()->Start();
  settle();
  EXPECT_FALSE(life) << "marked inside the receiver";
}

TEST_F(RequestTest, TheFirstOfSeveralTransfersAnswers) {
  const Ref<CKVRequest> twice = Ref<CKVRequest>::adopt(request());
  answers = false;
  // The loops below wait until this transfer has failed, but its result isn't handed out before
  // settle(). By then two newer ones have been started, and the old failure must not queue an
  // event.
  twice->Start();
  while (server.requests().empty()) std::this_thread::yield();
  while (client.openRequests()) std::this_thread::yield();
  answers = true;
  twice->ReStart();
  twice->ReStart();
  settle();
  EXPECT_THAT(log, ElementsAre("2 A=1")) << "the failure of the first counts no more, nor does the third answer";
  EXPECT_FALSE(timedOut());
}

TEST_F(RequestTest, CommonFieldsTellWhoAsks) {
  JavaMethods::getVersionName.provide([](auto&) { return std::string("1.0.0"); });
  Clock::freeze(0);
  CNetUser& user = CNetUser::get();
  user.SetDomain(server.url().c_str());
  user.SetPlatformID(3);
  user.SetAreaID(12);
  user.SetGroupID(4);
  CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_activeTeamId = 1;
  user.LoadNinjaList(nullptr, nullptr);
  CServerLogin::get().SetUserID("u");
  CServerLogin::get().SetSession("s");
  // The area 7 and the platform 5 hold for this one request: the common fields further down still
  // say 12 and 3.
  user.LoginArea(7, 5, nullptr, nullptr);
  user.SetUserID("900");
  user.SetSessionID("top secret");
  std::vector<std::string> lines;
  setLogSink([&](const std::string& line) { lines.push_back(line); });
  user.LoadChapterList(nullptr, nullptr);
  user.MergeMark(8, nullptr, nullptr, false);
  settle();
  // The sink refers to a local list, so it is removed before that list goes.
  setLogSink(nullptr);
  const std::string common = "Uid=900&Session=top+secret&Clinettime=" + CKVRequest::UrlEncode(GetClinetTime())
      + "&Platform=android&Version=1%2E0%2E0&Pt=3&ServerID=12&GroupID=4";
  // The first two requests go out without the common fields. In the others these stand where the
  // service adds them, behind Cmd or in front of it, and the order counts because bodies are
  // compared as text.
  EXPECT_THAT(bodies(), ElementsAre("/kv_r_ninjalist Cmd=1200&TeamId=1", "/kv_w_login2 Uin=u&Session=s&Pt=5&ServerID=7&GroupID=4&Cmd=2200",
                                    "/kv_r_dup Cmd=7000&" + common, "/kv_w_markchip " + common + "&Cmd=2800&MarkID=8"));
  EXPECT_THAT(lines, testing::Each(testing::Not(testing::HasSubstr("secret"))));
  // Second 0 is a Thursday in UTC, but west of Greenwich it is still Wednesday, the last day of
  // 1969, so both are accepted.
  EXPECT_THAT(GetClinetTime(), testing::MatchesRegex("19(70/01/01|69/12/31) ..:..:.. (Thurs|Wednes)day"));
}

TEST_F(RequestTest, TheAccountOfTheLastLoginIsRegistered) {
  folder.write("baseconfig.json", R"([{"server": {"url": ")" + server.url() + R"(", "Pt": 2}, "localCache": 2}])");
  CServerListMgr::get().LoadServerConfig();
  CNetUser& user = CNetUser::get();
  user.SetDomain(server.url().c_str());
  CServerLogin& login = CServerLogin::get();
  login.SetUserID("guest");
  login.SetSession("g");
  login.SetPwd("pass");
  login.SetUserName("a@b.cc");
  login.SaveLoginInfo();
  login.setOtherAccountUin("publisher");
  login.setOtherAccountSession("p");
  user.RegistArea(1, 2, "影", nullptr, nullptr);
  // From here on registering uses the publisher's account instead of the guest's. The version
  // request below still names the guest, so the switch doesn't reach every service.
  login.setLastLoginType(kPublisherLogin);
  user.RegistArea(1, 2, "n", nullptr, nullptr);
  user.LoadForceUpdateVersion(7, 5, nullptr, nullptr);
  login.AddLoginLog();
  settle();
  const std::string rest = "&Pt=0&ServerID=0&Country=1&Card=2&Nick=";
  EXPECT_THAT(bodies(), ElementsAre("/kv_w_reg2 Uin=guest&Session=g" + rest + "%E5%BD%B1&GroupID=0&Cmd=2100",
                                    "/kv_w_reg2 Uin=publisher&Session=p" + rest + "n&GroupID=0&Cmd=2100",
                                    "/kv_r_version Uin=guest&Session=g&Pt=5&ServerID=7&GroupID=0&Cmd=4", "/zt_w_dir Cmd=1&Area=0&Uid=guest&Session=g&Pt=2"));
  Settings::flush();
  Settings::reload();                    // the next start
  // A new object has nothing but the stored settings to read from, as after a restart of the game.
  CServerLogin later;
  EXPECT_EQ(later.getLastLoginType(), kPublisherLogin);
  EXPECT_EQ(later.getOtherAccountUin() + later.getOtherAccountSession() + later.GetLastName() + later.GetLastPwd(), "publisherpa@b.ccpass");
  std::string stored;
  Files::read(folder.path + "settings", stored);
  // The password comes back above, yet it must not stand readable in the file.
  EXPECT_THAT(stored, testing::Not(testing::HasSubstr("pass")));
}

TEST_F(RequestTest, PlainHttpIsASettingOfTheInstallation) {
  client.allowPlainHttp(false);
  // Created before the file exists, so plain HTTP stays forbidden; the second CNetWork reads the
  // setting and allows it.
  CNetWork careful;
  EXPECT_FALSE(client.mayReach(server.url()));
  folder.write("clientconfig.json", R"({"plainHttp": true})");
  CNetWork developing;
  EXPECT_TRUE(client.mayReach(server.url()));
}

TEST(RoundEventMgr, HandsEventsOutInOrder) {
  CRoundEventMgr events;
  // Taking from an empty queue must do nothing.
  events.Pop();
  for (int level : {4, 5}) {
    const auto event = new CLevelUpMsg(E_ROUNDMSG_LEVELUP);
    event->SetData(level, level + 1);
    events.AddMsg(event);
  }
  for (int level : {4, 5}) {
    int from = 0, to = 0;
    // Looking at the first event doesn't remove it; that is left to Pop().
    ASSERT_EQ(events.TopMsg(), events.TopMsg());
    // A cast to a reference throws if the event is of another type, so no null check is needed.
    dynamic_cast<CLevelUpMsg&>(*events.TopMsg()).GetData(from, to);
    EXPECT_EQ(from, level);
    EXPECT_EQ(to, level + 1);
    events.Pop();
  }
  EXPECT_FALSE(events.TopMsg());
}

}
