/*
 * Plays purchases through against a test server: an order is asked for, the store opens with its
 * number, a callback reports how the store ended, and the server is then asked about the order
 * until the gold is there. The store side is replaced by provided Java methods, and its callbacks
 * are direct calls of the JNI functions. Replies are exchanged between the steps, so the order of
 * answers, callbacks and timer steps decides what a test shows. The receipt tests do the same for
 * store receipts that are sent until the server accepts them.
 */
#include "ConnectedTest.h"
#include "engine/scene/Scheduler.h"
#include "network/platform/JavaMethods.h"
#include "network/platform/PayHelper.h"
#include "network/platform/SDKCallbacks.h"
#include "ui/MainMenuPort.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

// Collects tips instead of showing them. An error id becomes its decimal text, so both kinds can
// be compared in one list.
struct Menu : Object, MainMenuPort {
  void ShowTextTip(const char* text, float) override { tips.push_back(text); }
  void ShowErrorTip(int id, float) override { tips.push_back(std::to_string(id)); }
  std::vector<std::string> tips;
};

struct Payments : ConnectedTest {
  // The member initializers have run before this body, so menu exists when it becomes the running
  // one. The code 250006 leaves an order open, which makes the next timer step ask again.
  Payments() {
    HttpClient::get().allowPlainHttp(true);
    CNetUser::get().SetDomain(server.url().c_str());
    CNetUser::get().SetUserID("u7");
    MainMenuPort::setRunning(menu.get());
    answer("/kv_w_tu_payorder", "<R code='0' dealno='D1'/>");
    check("250006");
    // The comma operator records the first argument and then returns an empty Java value.
    SdkMethods::pay.provide([this](auto& arguments) { return store.push_back(std::get<std::string>(arguments[0])), java::Value(); });
    SdkMethods::TorvanePayFinish.provide([this](auto& a) { return finished.push_back(std::get<std::string>(a[0])), java::Value(); });
  }
  // The shared payment objects outlive a test; timers left running on them would tick on in the
  // next one.
  ~Payments() override {
    for (Pay* pay : {static_cast<Pay*>(GoldPay::shareGoldPay()), static_cast<Pay*>(MonthCardPay::shareMonthCardPay())})
      Scheduler::get().stopAll(pay);
  }

  // The handler keeps its own copy of the body, as the argument may be a temporary. Tests call
  // this again for the same path to change the reply halfway.
  void answer(const char* path, const std::string& body) {
    server.on(path, [body](auto&) { return Reply{200, body}; });
  }
  void check(const std::string& code, const std::string& more = "") {
    answer("/kv_r_tu_checkorder", "<R code='" + code + "' " + more + "/>");
  }
  void buy() {
    PayHelperForLua::goldPay("6.00", "1", "60元宝", "4", "0", "", Callback<>::of(nullptr, [this] { ++delivered; }));
    settle();
  }
  void passTenSeconds() {
    Scheduler::get().beginFrame();
    Scheduler::get().runTimers(10);
    settle();
  }
  // Counts from the start of the test, so a test with several rounds has to subtract the earlier
  // ones.
  int asked(const std::string& path) {
    int count = 0;
    for (const auto& sent : server.requests()) count += sent.path == path;
    return count;
  }
  void hand(const char* receipt) {
    Java_com_zantu_kovaris_sdk_SDKCallbacks_StartGetGoldFromTorvane(receipt, "data", "signature", "extra", "0", "");
    settle();
  }

  Ref<Menu> menu = make<Menu>();
  std::vector<std::string> store, finished;
  int delivered = 0;
};

TEST_F(Payments, AreCheckedUntilTheGoldIsThere) {
  buy();
  EXPECT_THAT(bodies().back(), HasSubstr("Cmd=2400&Type=0&PtType=&ItemId=4"));
  EXPECT_THAT(store, ElementsAre("D1"));
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFinish(false);
  settle();
  EXPECT_THAT(bodies().back(), HasSubstr("DealNo=D1"));
  passTenSeconds();
  // The first check and the one ten seconds later still got 250006. Only the third sees this
  // reply, and the last step below must add no fourth.
  check("0", "cash='350'");
  answer("/kv_r_mainpage", "<R code='0'><user><viplevel>2</viplevel></user></R>");
  EXPECT_EQ(delivered, 0);
  passTenSeconds();
  // The main page is asked for after the check has succeeded, so its reply needs another round. It
  // brings the VIP level, while the gold comes from the check.
  settle();
  EXPECT_EQ(profile().m_viplevel, 2);
  EXPECT_EQ(profile().m_gold, 350);
  EXPECT_EQ(delivered, 1);
  passTenSeconds();
  EXPECT_EQ(asked("/kv_r_tu_checkorder"), 3);
}

TEST_F(Payments, AreGivenUpAfterTwentyMoreChecks) {
  int before = 0;
  // An unreadable reply counts like an open order, so both rounds end after the same number of
  // checks.
  for (const char* reply : {"<R code='250006'/>", "not found"}) {
    answer("/kv_r_tu_checkorder", reply);
    buy();
    Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFinish(false);
    settle();
    for (int i = 0; i < 25; ++i) passTenSeconds();
    // One check follows the callback and twenty follow by timer, which makes 21; the 25 steps
    // leave room to notice more. The exchange stores the new total for the next round.
    EXPECT_EQ(asked("/kv_r_tu_checkorder") - std::exchange(before, asked("/kv_r_tu_checkorder")), 21) << reply;
  }
}

TEST_F(Payments, ThatFailChangeNothing) {
  // An empty order number and a reply that is no XML open no store and show no tip. Only the
  // refusal with a code is shown, as the exact list at the end proves.
  answer("/kv_w_tu_payorder", "<R code='0' dealno=''/>");
  buy();
  answer("/kv_w_tu_payorder", "<R code='250001'/>");
  buy();
  answer("/kv_w_tu_payorder", "no XML");
  buy();
  EXPECT_THAT(store, IsEmpty());
  answer("/kv_w_tu_payorder", "<R code='0' dealno='D2'/>");
  buy();
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didLeavePlatform();
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFaile(3);
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFinish(true);
  settle();
  EXPECT_EQ(asked("/kv_r_tu_checkorder"), 0);
  EXPECT_THAT(menu->tips, ElementsAre("250001", "Payment Success"));
}

TEST_F(Payments, GoOnWhileOthersBeginAndEnd) {
  // D1 is still being checked when D2 is bought, and both are open when D3 is left in the store
  // and a fourth order is begun. Two deliveries mean that D1 and D2 survived and D3 gave nothing.
  buy();
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFinish(false);
  settle();
  answer("/kv_w_tu_payorder", "<R code='0' dealno='D2'/>");
  buy();
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFinish(false);
  settle();
  EXPECT_THAT(bodies().back(), HasSubstr("DealNo=D2"));
  answer("/kv_w_tu_payorder", "<R code='0' dealno='D3'/>");
  buy();
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didLeavePlatform();
  PayHelperForLua::goldPay("6.00", "1", "60元宝", "4", "0", "", {});
  check("0", "cash='350'");
  passTenSeconds();
  EXPECT_EQ(delivered, 2);
  // A check without an order number would end in this text.
  for (const std::string& body : bodies()) EXPECT_THAT(body, testing::Not(testing::EndsWith("DealNo=")));
}

TEST_F(Payments, OpenNoStoreAfterALogOut) {
  PayHelperForLua::goldPay("6.00", "1", "60元宝", "4", "0", "", {});
  // The menu goes while the order is still on its way, so the reply finds nobody to open the store
  // for.
  menu.reset();
  settle();
  EXPECT_THAT(store, IsEmpty());
}

TEST_F(Payments, GiveNothingToWhoeverLogsInNext) {
  buy();
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFinish(false);
  settle();
  // A new menu stands for the next login. The one check counted below was sent before it; the open
  // order is not asked about again.
  menu = make<Menu>();
  MainMenuPort::setRunning(menu.get());
  profile().m_gold = 5;
  check("0", "cash='350'");
  passTenSeconds();
  EXPECT_EQ(profile().m_gold, 5);
  EXPECT_EQ(asked("/kv_r_tu_checkorder"), 1);
}

TEST_F(Payments, ForAMonthCardLeaveTheGoldAlone) {
  Pay::Order order = {{"itemId", "9"}, {"type", "1"}};
  answer("/kv_w_tu_payorder", "<R code='250009'/>");
  PayHelper::monthCardPay(order);
  settle();
  EXPECT_THAT(menu->tips, ElementsAre("月卡正在到账，请十分钟后再购买。"));

  answer("/kv_w_tu_payorder", "<R code='0' dealno='M1'/>");
  PayHelper::monthCardPay(order);
  settle();
  profile().m_gold = 5;
  // The reply carries cash on purpose: a month card must not write it to the gold, which stays at
  // 5.
  check("0", "cash='350'");
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFinish(false);
  settle();
  EXPECT_EQ(profile().m_gold, 5);
  EXPECT_EQ(menu->tips.back(), "月卡购买成功，每日记得领取元宝！");
}

// Adds the receipt address to the payments. The configuration has to be written before it is
// loaded, and "busy" is a reply that does not accept a receipt.
struct Receipts : Payments {
  Receipts() {
    folder.write("baseconfig.json", R"([{"server": {"url": ")" + server.url() + R"("}}])");
    CServerListMgr::get().LoadServerConfig();
    CServerLogin::get().SetUserID("a1");
    answer("/kv_w_notify_gp_newkel2", "busy");
  }
  const char* path = "/kv_w_notify_gp_newkel2";
};

TEST_F(Receipts, AreAllSentUntilTheServerHasThem) {
  hand("R1");
  EXPECT_THAT(bodies().back(), HasSubstr("app_extra2=R1&user_id=a1"));
  hand("R2");
  answer(path, R"({"status": 1})");
  passTenSeconds();
  // Each receipt was sent once when handed over and once more by the timer, which makes four. A
  // status of 1 is not accepted either; after "success" two more sendings make six, and then it
  // ends.
  EXPECT_EQ(asked(path), 4);
  EXPECT_THAT(finished, IsEmpty());
  answer(path, R"({"status": "success"})");
  passTenSeconds();
  EXPECT_THAT(finished, testing::UnorderedElementsAre("R1", "R2"));
  passTenSeconds();
  EXPECT_EQ(asked(path), 6);
}

TEST_F(Receipts, GivenUpAreLeftToTheStore) {
  hand("R1");
  hand("R1");
  EXPECT_EQ(asked(path), 1) << "is on its way";
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFaile(1);  // of another purchase
  for (int i = 0; i < 15; ++i) passTenSeconds();
  // The first sending and ten repeats make eleven, although fifteen steps pass. After that the
  // same receipt may be handed over again and is sent afresh.
  EXPECT_EQ(asked(path), 11);
  EXPECT_THAT(finished, IsEmpty());
  answer(path, R"({"status": "success"})");
  answer("/kv_r_mainpage", "<R code='0'><user><cash>350</cash></user></R>");
  hand("R1");
  settle();
  EXPECT_THAT(finished, ElementsAre("R1"));
  EXPECT_EQ(profile().m_gold, 350);
}

TEST_F(Receipts, UnreadableNewsOfTheirGoldHinderNobody) {
  answer(path, R"({"status": "success"})");
  answer("/kv_r_mainpage", "not found");
  hand("R1");
  settle();
  EXPECT_EQ(asked("/kv_r_mainpage"), 1);
  EXPECT_FALSE(CRoundEventMgr::get().take<CTimeOutMsg>()) << "nobody is asked whether to try again";
}

TEST_F(Receipts, ShowTheirGoldToTheirPlayerOnly) {
  answer(path, R"({"status": "success"})");
  answer("/kv_r_mainpage", "<R code='0'><user><cash>350</cash></user></R>");
  hand("R1");
  renewPlayer();                         // with the gold asked for
  profile().m_gold = 5;
  settle();
  // The main page was asked for once, for the former player; its 350 must not reach the new one.
  EXPECT_EQ(asked("/kv_r_mainpage"), 1);
  EXPECT_EQ(profile().m_gold, 5);
}

}
