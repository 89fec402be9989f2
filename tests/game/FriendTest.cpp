/*
 * Plays the friend page in a whole menu window, with answers from the sample server or with
 * prepared ones. The tests open the page, tap its buttons, let the requests settle and then read
 * labels or count rows. They cover loading in pages, a lost and a refused request, deleting, and
 * the floating chat sign, which has to tell a tap from a drag.
 */
#include "MenuWindow.h"
#include "engine/scene/TtfLabel.h"
#include "network/platform/JavaMethods.h"
#include "scene/dlg/social/FriendChatDialogView.h"
#include "scene/sublayer/social/ChatLayer.h"
#include "scene/sublayer/social/FriendListView.h"
#include "ui/AnimationView.h"
#include "ui/CellScrollView.h"

using namespace engine;

namespace {

struct Friends : Answered<> {
  void open() {
    MenuWindow::open(E_FRIENDLISTVIEW);
    d.step(1);
  }
  // A friend takes a height of 144, so the height of the scrolled content gives the number of
  // friends loaded.
  float rows() { return find<CellScrollView>()->contentSize().height / 144; }
};

TEST_F(Friends, ArriveInPages) {
  open();
  EXPECT_EQ(find<CFriendCardView>()->members.at<TtfLabel>("label_player_name").text(), "竹影");
  EXPECT_EQ(rows(), 8);
  EXPECT_FALSE(d.node("label_empty"));
  auto* list = find<CellScrollView>();
  list->setScrolled({0, 300}, 0);
  // The first tap brings three more friends to the eight, the second finds none left. The list has
  // to stay scrolled at 300 both times.
  for (const int expected : {11, 11}) {
    d.tap("btn_more_friends");
    settle();
    EXPECT_EQ(rows(), expected);
    EXPECT_EQ(list->scrolled().y, 300);
  }
  find<CFriendListView>()->deleteFriend("31003");
  EXPECT_EQ(rows(), 10);
  // The same friend again: an id that is no longer listed changes nothing.
  find<CFriendListView>()->deleteFriend("31003");
  EXPECT_EQ(rows(), 10);
}

TEST_F(Friends, ALostAnswerCanBeAskedForAgain) {
  // The first request fails, and the page must then offer a button to ask again.
  answer("/kv_r_friend", {503, ""});
  open();
  EXPECT_FALSE(d.node("label_player_name"));
  answer("/kv_r_friend", "<KOVARIS code='0'><userlist><user><nick>小竹</nick></user></userlist></KOVARIS>");
  d.tap("ctrl_retry");
  settle();
  d.step(1);
  EXPECT_EQ(d.text("label_player_name"), "小竹");
  d.tap("btn_make_friend");              // nothing covers it
  EXPECT_TRUE(d.node("btn_search"));
}

TEST_F(Friends, TheDoorOpensAfterARefusal) {
  CNetUser::get().SetUserID("1");
  // The server refuses this session, but the page has to open all the same, empty and without a
  // waiting animation left over it.
  CNetUser::get().SetSessionID("outdated");
  open();
  EXPECT_TRUE(d.node("btn_make_friend"));
  EXPECT_TRUE(d.node("label_empty"));
  EXPECT_FALSE(d.node("label_player_name"));
  EXPECT_FALSE(CAnimationView::get().parent());
}

TEST_F(Friends, CanBeWrittenToAndDeleted) {
  open();
  const auto dialog = make<CDialogFriendChatView>();
  dialog->SetFriendId("31003");
  dialog->SetDialogOwner(find<CFriendListView>());
  dialog->init();
  menu().AddDialog(dialog.get());
  d.step(0.1);
  d.tap("btnLeaveMessage");
  d.step(0.1);
  d.tap("leftButton");
  settle();
  d.step(0.1);
  EXPECT_FALSE(d.node("leftButton"));
  d.tap("btnDeleteFriend");
  settle();
  d.step(0.1);
  EXPECT_FALSE(d.node("btnDeleteFriend"));
  // One of the eight friends of the first page is gone.
  EXPECT_EQ(rows(), 7);
}

TEST_F(Friends, TheFloatingSignOpensTheChatUnlessItIsDragged) {
  int opened = 0;
  folder.write("clientconfig.json", R"({"chatUrl": "https://chat"})");
  JavaMethods::showWebUrl.provide([&](auto&) { return ++opened, java::Value(); });
  ChatLayer* sign = GameWindow::open<ChatLayer>(scene());
  sign->setPosition({300, 300});
  d.frame();
  const Point from = sign->toWorld(sign->contentSize().centre());
  d.tapAt(from);
  EXPECT_EQ(opened, 1);
  // The finger moves by 5 and 100, so the sign goes from 300, 300 to 305, 400, and letting go
  // doesn't count as a tap.
  d.drag(from, from + Point{5, 100});
  EXPECT_EQ(opened, 1);
  EXPECT_EQ(sign->position(), (Point{305, 400}));
  // The provided function refers to the local counter, so it must be withdrawn before the test
  // returns.
  java::withdrawAll();
}

}
