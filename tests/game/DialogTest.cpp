/*
 * Tests the game's message, question, gift, retry and idle dialogs, and a text formatter. The
 * fixture puts a menu into the scene that takes dialogs as children and registers itself as the
 * running one, so that code which opens dialogs or shows tips can reach it. Buttons are tapped by
 * name, and the callbacks, the guide and the menu write into one log, whose order the tests
 * compare. Dialogs are watched through weak references, which are empty once a dialog has closed
 * and a frame has passed.
 */
#include "GameWindow.h"
#include "engine/base/Hooks.h"
#include "engine/net/HttpClient.h"
#include "engine/test/LoopbackServer.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/RoundEventMgr.h"
#include "network/server/KVRequest.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"
#include "ui/GuidePort.h"
#include "ui/MainMenuPort.h"
#include "ui/TimeOutDialogs.h"
#include "utils/StrUtils.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Opener : Node {
  std::vector<std::string>& log;
  explicit Opener(std::vector<std::string>& log) : log(log) {}
  void yes() { log.push_back("yes"); }
  void no() { log.push_back("no"); }
  void askAgain() { CCommonDialogView::show("再问一次"); }
};

struct Menu : Layer, MainMenuPort {
  std::vector<std::string>& log;
  // Differs from the default menu, so that the idle dialog's change of page can be seen.
  SUBMENUTYPE page = E_BACKPACKVIEW;
  explicit Menu(std::vector<std::string>& log) : log(log) { setRunning(this); }
  void AddDialog(Node* dialog, int z) override { addChild(dialog, z); }
  void ClearDialogLayer() override { removeAllChildren(); }
  void ShowTextTip(const char* text, float) override { log.push_back(text); }
  void CloseLoadding() override { log.push_back("loading closed"); }
  void ChangeToSub(SUBMENUTYPE type) override { page = type; }
  SUBMENUTYPE GetCurrentSubMenuType() override { return page; }
};

struct Guide : GuidePort {
  std::vector<std::string>& log;
  explicit Guide(std::vector<std::string>& log) : log(log) { setRunning(this); }
  void onStepNext(const Members& members, int level, int step) override {
    // Adds "lost" if the button is missing from the members handed over; when it is there, the
    // line ends in a blank, as in "guide 10/14 ".
    log.push_back(format("guide %d/%d %s", level, step, members.find("leftButton") ? "" : "lost"));
  }
};

struct Dialogs : GameWindow {
  // Declared before the menu and the opener, which keep references to it.
  std::vector<std::string> log;
  Ref<Menu> menu = make<Menu>(log);
  Ref<Opener> opener = make<Opener>(log);

  Dialogs() {
    hooks.labelText = GetStringFromMemberName;
    hooks.buttonText = GetBtnStringFromMemberName;
    scene().addChild(menu.get());
  }
  ~Dialogs() override { hooks.labelText = hooks.buttonText = nullptr; }

  void picture(const char* name) {
    d.frame();
    EXPECT_TRUE(d.png(BINARY_DIR "/dialog-" + std::string(name) + ".png"));
  }
  // Runs init() before the dialog joins the menu, and returns a weak reference: once the caller's
  // own reference ends, it is left to the menu to keep the dialog alive.
  template<class Dialog> Weak<Dialog> shown(const Ref<Dialog>& dialog, const char* pictured = nullptr) {
    EXPECT_TRUE(dialog->init());
    menu->AddDialog(dialog.get(), 3);
    if (pictured) picture(pictured);
    return dialog.get();
  }
  Weak<CCommonDialogView> message() {
    const auto dialog = make<CCommonDialogView>();
    dialog->SetDescription("还原后会失去全部等级，返还部分经验。确定要还原吗？");
    dialog->SetCallbackFunc(opener.get(), &Opener::yes);
    return shown(dialog, "message");
  }
  Weak<CCommonDoubleDlgView> question() {
    const auto dialog = make<CCommonDoubleDlgView>();
    dialog->SetDescription("听檐邀请你加入队伍，一起前往云渡口。");
    dialog->SetNegativeTitle("下次吧");
    dialog->SetPCallbackFunc(opener.get(), &Opener::yes);
    dialog->SetNCallbackFunc(opener.get(), &Opener::no);
    return shown(dialog, "question");
  }
};

TEST_F(Dialogs, EachButtonTellsItsTargetThenTheGuideThenCloses) {
  const Guide guide(log);
  const std::string step = "guide 10/14 ";
  // The dialog is opened while the arguments are evaluated, so the log already holds the guide's
  // opening step. It is cleared to leave what the tap causes, and again for the next dialog.
  const auto expect = [&](auto dialog, const char* button, std::vector<std::string> told) {
    EXPECT_THAT(log, ElementsAre(step)) << "at the opening";
    log.clear();
    d.tap(button);
    d.frame();
    EXPECT_FALSE(dialog) << button;
    EXPECT_EQ(log, told) << button;
    log.clear();
  };
  expect(message(), "leftButton", {"yes", step});
  // This button has no callback, so the dialog closes without a word to the guide.
  expect(message(), "rightButton", {});
  expect(message(), "closeButton", {});
  expect(question(), "leftButton", {"yes", step});
  expect(question(), "rightButton", {"no", step});
  expect(question(), "closeButton", {});
}

TEST_F(Dialogs, ADeadTargetIsSkipped) {
  const auto first = message();
  // Ends the target before the tap; the dialog must skip the callback and still close.
  opener.reset();
  d.tap("leftButton");
  d.frame();
  EXPECT_FALSE(first);
  EXPECT_THAT(log, IsEmpty());
}

TEST_F(Dialogs, AnAnswerMayOpenTheNextDialogOrCloseAll) {
  const auto first = message();
  first->SetCallbackFunc(opener.get(), &Opener::askAgain);
  d.tap("leftButton");
  d.frame();
  EXPECT_FALSE(first);
  EXPECT_EQ(d.text("labelDescription"), "再问一次");
  const auto last = message();
  // The callback removes the dialog whose button is still being handled, along with the one opened
  // before.
  last->SetCallbackFunc(menu.get(), &Menu::ClearDialogLayer);
  d.tap("leftButton");
  d.frame();
  EXPECT_FALSE(last);
  EXPECT_EQ(menu->childCount(), 0u);
}

TEST_F(Dialogs, TextsTakeThePlaceOfTheLayoutsOwn) {
  message();
  EXPECT_EQ(d.text("labelTitle"), "提示");
  EXPECT_EQ(d.text("leftButton"), "确定");
  question();
  EXPECT_EQ(d.text("leftButton"), "同意");
  EXPECT_EQ(d.text("rightButton"), "下次吧");

  const auto help = make<CCommonDialogView>();
  help->SetTitle("淬炼");
  help->SetDescription("1.每次淬炼放入1到4颗星石，星石越多，成功率越高。\n2.额外星石可以进一步提高成功率。\n"
                       "3.淬炼等级越高，忍者的攻击、防御和灵力加成越大。\n4.淬炼失败时星石会消耗，等级可能下降。\n");
  help->ShowRecruitProtectLayer(true);
  help->SetRecruitProtectLastCount(7);
  shown(help, "help");
  EXPECT_EQ(d.text("labelTitle"), "淬炼");
  EXPECT_EQ(d.text("label_lastcount"), "7");
  // The long text has to take the full width of its room and still fit its height.
  const Size text = help->members.at("labelDescription").contentSize(), room = help->members.at("node_content").contentSize();
  EXPECT_EQ(text.width, room.width);
  EXPECT_LE(text.height, room.height);
}

TEST_F(Dialogs, AGiftPackIsClaimedOnlyWhenItMay) {
  const auto pack = make<CCommonPackDialogView>();
  pack->SetContent("银币×5000\n星石×3\n归风剑碎片×10");
  pack->SetConfirmCallbackFunc(opener.get(), &Opener::yes);
  shown(pack, "pack");
  EXPECT_EQ(d.text("label_title"), "") << "not the layout's";
  d.tap("btnGet");
  // A refusal leaves the dialog open, so a second tap gives a second tip.
  d.tap("btnGet");
  const std::string later = "你还不能领取这份奖励。";
  EXPECT_THAT(log, ElementsAre(later, later));
  pack->SetCanGet(true);
  d.tap("btnGet");
  EXPECT_THAT(log, ElementsAre(later, later, "yes"));
  for (const char* button : {"btnClose", "btnDialogClose"}) {
    const Weak<CCommonPackDialogView> other = open<CCommonPackDialogView>(*menu);
    d.tap(button);
    d.frame();
    EXPECT_FALSE(other) << button;
  }
}

TEST_F(Dialogs, AnItemsDescriptionIsShownAsAMessage) {
  CGameObjElement::dravik_ShowCommonItemDetail(kItemSilver, 0, 0, "银币");
  EXPECT_EQ(d.text("labelDescription"), "银币");
}

TEST_F(Dialogs, OnePressSendsAllFailedRequestsAgain) {
  struct Page : Object, CKVNetDelegate {
    std::vector<std::string> replies;
    void onHttpRequestCompleted(CKVRequest* request) override { replies.push_back(request->GetResponseData()); }
  };
  const auto page = make<Page>();
  std::atomic<bool> answers{false};
  LoopbackServer server;
  // Fails with 500 until answers is set, then sends the body back, so that each reply tells which
  // request it belongs to.
  server.on("/kv", [&](const Request& r) { return answers ? Reply{200, r.body} : Reply{500, ""}; });
  CRoundEventMgr& events = CRoundEventMgr::get();
  for (const int number : {1, 2}) {
    CKVRequest* request = (new CKVRequest)->AutoRelease();
    request->AddData("N", number);
    request->SetURL(server.url() + "/kv");
    request->SetDelegate(page.get(), page.get());
    request->Start();
  }
  d.settle();

  const auto dialog = make<CTimeOutDlg>();
  ASSERT_TRUE(dialog->init());
  const auto collect = [&] {
    // Takes timeout messages from the top until another kind or none is there. Pop() comes last,
    // after the request has been read from the message; the dialog joins the menu with the first
    // one.
    for (; auto* event = dynamic_cast<CTimeOutMsg*>(events.TopMsg()); events.Pop()) {
      if (!dialog->parent()) menu->addChild(dialog.get(), 8);
      dialog->AddRequest(event->GetRequest());
    }
  };
  collect();
  picture("timeout");
  d.tap("ctrl_retry");
  EXPECT_FALSE(dialog->parent());
  d.settle();
  collect();
  ASSERT_TRUE(dialog->parent()) << "failed again";
  answers = true;
  d.tap("ctrl_retry");
  d.settle();
  EXPECT_THAT(page->replies, ElementsAre("N=1", "N=2"));
  // Two requests sent three times: at first, after the first retry, which fails too, and after the
  // second.
  EXPECT_EQ(server.requests().size(), 6u);
  EXPECT_THAT(log, IsEmpty()) << "the loading sign waits for the answers";
}

TEST_F(Dialogs, AnIdlePlayerIsLedHome) {
  const auto behind = message();
  const auto idle = make<CNoTouchTimeOutDlg>();
  ASSERT_TRUE(idle->init());
  scene().addChild(idle.get());
  const auto wait = [&](int seconds) { for (int i = 0; i < seconds; ++i) idle->update(1); };
  wait(301);
  EXPECT_FALSE(idle->isVisible()) << "beginners are left alone";
  player().dravik_GetPlayerInfoData()->m_level = 5;
  wait(299);
  d.tap("leftButton");                   // reaches the dialog below, and counts
  // Had the dialog appeared, "loading closed" would be in the log as well.
  EXPECT_THAT(log, ElementsAre("yes"));
  // 598 seconds have passed since the level was set, but only 299 since the tap, which began the
  // count anew. Two more make 301 and bring up the dialog.
  wait(299);
  EXPECT_FALSE(idle->isVisible());
  wait(2);
  picture("idle");
  EXPECT_THAT(log, ElementsAre("yes", "loading closed"));
  d.tap("ctrl_retry");
  EXPECT_FALSE(idle->isVisible());
  EXPECT_EQ(menu->page, E_DEFAULTMENU);

  menu->page = E_BACKPACKVIEW;
  wait(299);
  d.tapAt({5, 5});
  wait(299);
  EXPECT_FALSE(idle->isVisible()) << "touches count after a return, too";
}

TEST(StrUtils, FormatsAndCutsAtAWholeCharacter) {
  EXPECT_EQ(strUtils::format("%s %d%% %n", "听檐", 5), "听檐 5% %n");
  EXPECT_EQ(strUtils::format("%s", std::string(1023, 'a')).size(), 1023u);
  // The last character takes three bytes in UTF-8, and 1022 + 3 exceeds the 1023 that fit, so it
  // is dropped whole.
  EXPECT_EQ(strUtils::format("%s", std::string(1022, 'a') + "檐").size(), 1022u);
}

}
