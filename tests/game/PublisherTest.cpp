/*
 * Plays both neighbours of the publisher code. In one direction a Provided takes the place of a
 * Java method and keeps the arguments of its latest call as text; in the other, the tests call the
 * exported Java_ functions directly, as the Java side would, and a Page writes down what reaches
 * it. The helper objects are singletons that carry their receiver from one call to the next, so
 * the order in which receivers are named decides who hears a report. A Provided must be alive
 * before the game code calls out, because its destructor takes the method away again.
 */
#include "SampleData.h"
#include "engine/base/Text.h"
#include "network/platform/ConfirmDialog.h"
#include "network/platform/SDKCallbacks.h"
#include "network/platform/SDKHelper.h"
#include "network/server/NetUser.h"
#include "ui/MainMenuPort.h"
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;
using Arguments = std::vector<engine::java::Value>;

namespace {

// One receiver for logins, payments and dialogs. All of them write to the same list, so a test
// checks the order of the reports as well as their content.
struct Page : engine::Object, LoginDelegate, PayDelegate, CCAlertViewDelegate {
  void didLogined() override { heard.push_back("logined"); }
  void loginError(std::string message) override { heard.push_back(message); }
  void loginCancel() override { heard.push_back("cancel"); }
  void didPayFaile(int code) override { heard.push_back("failed " + std::to_string(code)); }
  void didPayFinish(bool success) override { heard.push_back(success ? "paid" : "unsure"); }
  void didLeavePlatform() override { heard.push_back("left"); }
  void alertViewClickedButtonAtIndex(int index) override { heard.push_back("button " + std::to_string(index)); }
  std::vector<std::string> heard;
};

// Brings each kind of argument to text, so one matcher can compare a whole call. "%g" turns the
// float 6.99 back into "6.99", and every entry of a list is followed by ";", as in "Ok;Cancel;". A
// value of none of these kinds gives an empty text.
std::string asText(const engine::java::Value& value) {
  if (auto* text = std::get_if<std::string>(&value)) return *text;
  if (auto* number = std::get_if<int>(&value)) return std::to_string(*number);
  if (auto* real = std::get_if<float>(&value)) return engine::format("%g", *real);
  std::string list;
  if (auto* texts = std::get_if<std::vector<std::string>>(&value))
    for (const std::string& text : *texts) list += text + ";";
  return list;
}

// What reaches the Java side through one method.
struct Provided {
  // The registered function holds this object's address, so the object must stay in place until
  // its destructor withdraws the method.
  Provided(const char* cls, const char* method, const char* signature) : cls(cls), method(method), signature(signature) {
    engine::java::provide(cls, method, signature, [this](const Arguments& arguments) {
      // Without this the arguments of a second call would be appended to those of the first, and
      // pay.last[5] would still show the old price.
      last.clear();
      for (const auto& value : arguments) last.push_back(asText(value));
      return engine::java::Value();
    });
  }
  ~Provided() { engine::java::withdraw(cls, method, signature); }
  // Kept as bare pointers, since the destructor needs the same three names again. The texts must
  // therefore outlive the object, as literals do.
  const char *cls, *method, *signature;
  std::vector<std::string> last;
};

constexpr const char* kSdk = "com/zantu/kovaris/sdk/SDKHelper";

struct Publisher : SampleData {};

}

TEST_F(Publisher, ReportsToTheReceiverNamedLastWhileItLives) {
  SDKHelper* sdk = SDKHelper::sharedSDKHelper();
  // Nobody has logged in during this test yet, so this call has no page to report to and merely
  // has to return.
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didLogined();
  const auto first = engine::make<Page>();
  auto second = engine::make<Page>();
  sdk->login(first.get());
  // The second login comes through another entry point, yet it replaces the receiver of the first:
  // both share one place for it.
  sdk->FBlogin(second.get());
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didLogined();
  Java_com_zantu_kovaris_sdk_SDKCallbacks_loginError("网络");
  Java_com_zantu_kovaris_sdk_SDKCallbacks_loginCancel();
  EXPECT_THAT(first->heard, IsEmpty());
  EXPECT_THAT(second->heard, ElementsAre("logined", "网络", "cancel"));
  // Gives up the test's reference and thereby ends the page. The helper must notice this by
  // itself: the next report goes nowhere and its delegate reads as null.
  second.reset();
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didLogined();
  EXPECT_EQ(sdk->loginDelegate(), nullptr);
}

TEST_F(Publisher, PaysWithTheFieldsOfTheOrder) {
  CNetUser::get().SetAreaID(7);
  CNetUser::get().SetUserID("u7");
  // Five texts, a float and an int, in this order, which makes seven entries in pay.last; the
  // price is entry 5 and the int passed to pay() is entry 6.
  Provided pay(kSdk, "pay", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;FI)V");
  Provided role(kSdk, "setRoleInfo", "(Ljava/lang/String;Ljava/lang/String;)V");
  const auto page = engine::make<Page>();
  // The fee carries its currency, and just the number in front is handed over: "6.99 USD" becomes
  // 6.99. One of the texts has no entry in this order and arrives empty instead of stopping the
  // payment.
  std::map<std::string, std::string> order = {{"dealseq", "D1"}, {"itemId", "5"}, {"type", "0"}, {"ptType", "2"}, {"fee", "6.99 USD"}};
  SDKHelper::sharedSDKHelper()->pay(order, page.get(), 12);
  EXPECT_THAT(pay.last, ElementsAre("D1", "5", "", "0", "2", "6.99", "12"));
  // Paying also announces the role, with the area and user set at the top of the test.
  EXPECT_THAT(role.last, ElementsAre("7", "u7"));
  // A fee that doesn't begin with a number is handed over as 0.
  order["fee"] = "free";
  SDKHelper::sharedSDKHelper()->pay(order, page.get(), 12);
  EXPECT_EQ(pay.last[5], "0");
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFinish(true);
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFaile(3);
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didLeavePlatform();
  EXPECT_THAT(page->heard, ElementsAre("paid", "failed 3", "left"));
}

TEST_F(Publisher, HandsTextsOverInTheOrderOfTheJavaSide) {
  Provided share(kSdk, "FacebookShare", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V");
  Provided finish(kSdk, "TorvaneLoginFinish", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V");
  FacebookShare("one", "two", "three");
  // The first two texts change places on the way, so the caller's order must not be passed
  // straight through.
  EXPECT_THAT(share.last, ElementsAre("two", "one", "three"));
  SDKHelper::sharedSDKHelper()->HasLoginFromCPP("name", "id", "token");
  // Here too the Java side expects the first two the other way round: the id comes before the
  // name.
  EXPECT_THAT(finish.last, ElementsAre("id", "name", "token"));
}

TEST_F(Publisher, LeavesTheGameWhenThePublisherLogsOut) {
  struct Menu : engine::Object, MainMenuPort {
    void LogOut() override { ++logOuts; }
    int logOuts = 0;
  };
  const auto menu = engine::make<Menu>();
  MainMenuPort::setRunning(menu.get());
  Java_com_zantu_kovaris_sdk_SDKCallbacks_didLogouted();
  EXPECT_EQ(menu->logOuts, 1);
}

TEST(ConfirmDialog, ReportsEveryPressToTheReceiverNamedLast) {
  Provided shown("engine/Utility", "showConfirmDialog", "(Ljava/lang/String;Ljava/lang/String;[Ljava/lang/String;)V");
  ConfirmDialog* dialog = ConfirmDialog::sharedConfirmDialog();
  const auto first = engine::make<Page>(), second = engine::make<Page>();
  const char* buttons[] = {"Ok", "Cancel"};
  // The game names the message first, the Java side the title. The missing title arrives as an
  // empty text, not as null.
  dialog->showConfirmDialog(first.get(), "message", nullptr, 2, buttons);
  EXPECT_THAT(shown.last, ElementsAre("", "message", "Ok;Cancel;"));
  shown.last.clear();
  // Without a message no dialog is shown, but the receiver is replaced all the same, so both
  // presses below go to the second page.
  dialog->showConfirmDialog(second.get(), nullptr, "title", 2, buttons);
  EXPECT_THAT(shown.last, IsEmpty()) << "nothing to say";
  Java_engine_DialogHandler_didClickButton(1);
  Java_engine_DialogHandler_didClickButton(0);
  EXPECT_THAT(first->heard, IsEmpty());
  EXPECT_THAT(second->heard, ElementsAre("button 1", "button 0"));
  // Naming no receiver drops the second page, whose list stays at two entries after the next
  // press. No buttons and a null array are accepted together.
  dialog->showConfirmDialog(nullptr, "message", "title", 0, nullptr);
  Java_engine_DialogHandler_didClickButton(0);
  EXPECT_EQ(second->heard.size(), 2u);
}

TEST(LocalizedString, KeepsTheDefaultWithoutTheJavaSide) {
  std::string text = "default";
  // No Provided exists for the text lookup here, so the text passed in must come back untouched.
  LocalizedString("ExitTitle", text);
  EXPECT_EQ(text, "default");
}
