/*
 * Drives the main menu as a player would: by taps on its bar, by pages handed to it from code, by
 * messages queued for it and by a logout. A tapped page takes the place of the current one once a
 * door has closed, while a page that waits stays hidden until it opens itself. The message queue,
 * the busy requests and the managers of the player's data outlive a single page or menu, so
 * several tests check what is left of them after a fight, a logout or a new menu.
 */
#include "MenuWindow.h"
#include "engine/base/Clock.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/LockForSection.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/NoticeDataMgr.h"
#include "gameobj/RoundEventMgr.h"
#include "gameobj/TradeMgr.h"
#include "network/platform/SDKHelper.h"
#include "network/server/KVRequest.h"
#include "ui/AnimationView.h"
#include "ui/GuidePort.h"
#include "ui/ModalLoadingLayer.h"
#include "utils/XmlReader.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

struct MainMenuTest : MenuWindow {
  // A page without a door. One that waits does not open when it enters, so the test must call
  // RunOpenDoor on it.
  struct Page : ISubMenu {
    explicit Page(bool waits = false) { m_openAtEnter = !waits, m_runDoor = false; }
  };
  // As code opens the pages that it prepares itself.
  static Page* open(SUBMENUTYPE number, bool waits = false) {
    auto* page = new Page(waits);
    // Taken before the call, because the menu may refuse the page and let it go. The caller then
    // gets null instead of a dangling pointer.
    const Weak<Page> alive(page);
    menu().ChangeToSub(page, number);
    return alive.get();
  }
  // A visible mark is not enough, as it may still stand at the button of an earlier page; the
  // positions are compared too.
  static bool marked(const char* button) {
    const Node* mark = menu().getNode("sprite_clickbk");
    return mark->isVisible() && mark->position() == menu().getNode(button)->position();
  }
  static unsigned count(const Node* node) { return node ? node->childCount() : 0; }
};

// ---- pages

TEST_F(MainMenuTest, HasAPageForEveryNumberThatIsOpenedByItself) {
  std::vector<int> without;
  for (int number = 0; number < E_SUBMENUCOUNT; ++number) {
    // The created page arrives with a reference that adopt takes over, so it is released at the
    // end of each turn.
    const auto page = Ref<ISubMenu>::adopt(menu().CreateSubMenu(SUBMENUTYPE(number)));
    if (!page) without.push_back(number);
    else EXPECT_EQ(page->childCount(), 0u) << "not initialised";
  }
  EXPECT_THAT(without, ElementsAre(12, 14, 17, 18, 19, 21, 23, 25, 33, 36));
  // Neither a number without a page of its own nor one beyond the range may replace the page that
  // is shown.
  menu().ChangeToSub(E_GAMESETTING);
  menu().ChangeToSub(SUBMENUTYPE(99));
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_DEFAULTMENU);
}

TEST_F(MainMenuTest, TheBarLeadsFromPageToPage) {
  expectPicture("menu");
  EXPECT_TRUE(marked("btn_mainpage"));
  ISubMenu* home = menu().GetCurrentSubMenu();
  // A tap on the button of the current page keeps the page itself but takes away this child with
  // the tag 1002.
  home->addChild(make<Node>().get(), 0, 1002);
  const unsigned children = home->childCount();
  d.tap("btn_mainpage");
  EXPECT_EQ(menu().GetCurrentSubMenu(), home);
  EXPECT_EQ(home->childCount(), children - 1);

  menu().AddDialog(make<Node>().get());
  d.tap("btn_maingroup");
  // The door needs more than 0.4 and at most 0.6 seconds, and the current page changes only when
  // it is done.
  d.step(0.4);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_DEFAULTMENU) << "the door is closing";
  d.step(0.2);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_GAMEGROUPVIEW);
  EXPECT_EQ(menu().GetPreSubMenuType(), E_DEFAULTMENU);
  EXPECT_EQ(menu().GetSubContentNode()->childCount(), 1u);
  EXPECT_FALSE(CAnimationView::get().parent());
  EXPECT_TRUE(marked("btn_maingroup"));

  ASSERT_TRUE(open(E_FRIENDLISTVIEW));
  EXPECT_FALSE(menu().getNode("sprite_clickbk")->isVisible());
  EXPECT_FALSE(open(E_FRIENDLISTVIEW)) << "it is shown already";
  EXPECT_TRUE(open(E_ACTIVITYSUBMENUVIEW));
  EXPECT_TRUE(open(E_ACTIVITYSUBMENUVIEW)) << "which may lead to another of its kind";
}

TEST_F(MainMenuTest, APageThatWaitsStaysHiddenUntilItOpens) {
  // Held, so that its parent can still be asked for after the menu has dropped it.
  const Ref<ISubMenu> home(menu().GetCurrentSubMenu());
  const Weak<ISubMenu> first = open(E_TOWERVIEW, true);
  // The number already names the waiting page while GetCurrentSubMenu still gives the old one.
  // Code that uses both must expect them to differ.
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_TOWERVIEW);
  EXPECT_EQ(menu().GetCurrentSubMenu(), home.get());
  EXPECT_FALSE(first->isVisible());
  EXPECT_TRUE(home->isRunning());

  Page* second = open(E_RAMENVIEW, true);
  EXPECT_FALSE(first) << "nobody waits for it any more";
  second->RunOpenDoor();
  // A second call must change nothing.
  second->RunOpenDoor();
  EXPECT_EQ(menu().GetCurrentSubMenu(), second);
  EXPECT_TRUE(second->visibleOnStage());
  EXPECT_FALSE(home->parent());
}

TEST_F(MainMenuTest, APageMayLeadOnWhileItOpens) {
  struct Gate : Page {
    // Runs inside the ChangeToSub that opens this very page. The inner change has to win: when the
    // outer call returns, it must not put its own page over the newer one or leave both in the
    // content node.
    bool init() override { return MainMenuTest::open(E_ARENAVIEW), true; }
  };
  menu().ChangeToSub(new Gate, E_TOWERVIEW);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_ARENAVIEW);
  EXPECT_EQ(menu().GetSubContentNode()->childCount(), 1u);
  EXPECT_TRUE(menu().GetCurrentSubMenu()->isRunning());
}

TEST_F(MainMenuTest, LeavesForTheLoginSceneWithoutThePlayersData) {
  int logins = 0;
  features.loginScene.set([&] { return ++logins, Scene::create(); });
  // From here on each manager gets something of the old player's, so that the checks after the
  // logout can tell a cleared one from one that was empty anyway.
  player().dravik_SetGold(7777);
  CRoundEventMgr::get().AddMsg(new CLevelUpMsg(E_ROUNDMSG_LEVELUP));
  CLockForSection::get().Lock();
  CPlayerMarkFragmentsMgr::get().dravik_AddFragment(11);
  EXPECT_GT(CTradeMgr::get().GetConsumCount(), 0);
  // Both requests are still open at the logout. Their answers must not fill the lists again for
  // whoever logs in next.
  CTradeMgr::get().LoadShopList();       // the answers come too late
  CNoticeDataHelper().requestAllNoticeInfo();
  SDKHelper::sharedSDKHelper()->didLogout();
  d.settle();
  EXPECT_FALSE(GetMainMenu());
  EXPECT_FALSE(CLockForSection::get().IsLock());
  EXPECT_FALSE(CPlayerMarkFragmentsMgr::get().dravik_GetFragment(11));
  EXPECT_EQ(CTradeMgr::get().GetConsumCount(), 0);
  EXPECT_TRUE(CNoticeDataMgr::get().getFightNoticeList().empty());
  EXPECT_NE(player().dravik_GetPlayerInfoData()->m_gold, 7777);
  EXPECT_FALSE(CRoundEventMgr::get().TopMsg()) << "of the former player";
  SDKHelper::sharedSDKHelper()->didLogout();
  EXPECT_EQ(logins, 2) << "also without a main menu";
  d.frame(2);
}

// ---- dialogs and events

TEST_F(MainMenuTest, BusySignsBlockTouchesUntilTheyAreClosed) {
  // Tells whether a tap reaches the bar: if it does, the door appears. The door is removed again
  // at once, so that no page changes and the next call starts afresh.
  const auto taps = [&] {
    d.tap("btn_maingroup");
    const bool tapped = CAnimationView::get().parent();
    CAnimationView::get().removeFromParent();
    return tapped;
  };
  // Invisible signs are counted: two shown need two closed, and a third closing does no harm. The
  // visible sign is not counted, so a single closing ends the two calls further down.
  menu().ShowUnvisibleLoadingDlg();
  menu().ShowUnvisibleLoadingDlg();
  menu().CloseLoadding();
  EXPECT_FALSE(taps());
  menu().CloseLoadding();
  menu().CloseLoadding();
  menu().ShowLoadingDlg();
  menu().ShowLoadingDlg();
  EXPECT_FALSE(taps());
  menu().ShowErrorTip(-3);               // above the busy sign
  EXPECT_EQ(d.text("label_tiptext"), "code:-3");
  menu().CloseLoadding();
  EXPECT_TRUE(taps());

  Ref<CKVRequest> request = make<CKVRequest>();
  // A busy request blocks touches on its own account. CloseLoadding must not lift that; only the
  // end of the request does.
  request->Start()->busy();
  menu().ShowLoadingDlg();
  menu().CloseLoadding();                // of a script, say
  EXPECT_FALSE(taps());
  d.settle();
  EXPECT_TRUE(taps());
}

TEST_F(MainMenuTest, NewLevelsWaitForTheEndOfAFightAndLostAnswersDoNot) {
  std::vector<int> levels;
  // Returns no window, since the test needs just the two levels.
  features.levelUp.set([&](int from, int to) {
    levels = {from, to};
    return nullptr;
  });
  CRoundEventMgr& events = CRoundEventMgr::get();
  auto* levelUp = new CLevelUpMsg(E_ROUNDMSG_LEVELUP);
  levelUp->SetData(4, 6);
  events.AddMsg(levelUp);
  auto* timeOut = new CTimeOutMsg(E_ROUNDMSG_TIMEOUT);
  timeOut->SetRequest(make<CKVRequest>().get());
  // The lost answer stands behind the new level in the queue. During the fight it must be shown
  // all the same, so it has to overtake the message that waits.
  events.AddMsg(timeOut);

  menu().SetInFight(true);
  d.frame(3);
  EXPECT_TRUE(levels.empty());
  EXPECT_TRUE(d.node("ctrl_retry"));
  menu().SetInFight(false);
  d.frame();
  EXPECT_THAT(levels, ElementsAre(4, 6));
  EXPECT_FALSE(events.TopMsg());
}

TEST_F(MainMenuTest, WhatLoadsCoversNeitherAFightNorTheNextPlayer) {
  const auto covered = [] { return find<CModalLoadingLayer>(&menu()) != nullptr; };
  const auto request = make<CKVRequest>();
  request->busy()->Start();
  EXPECT_TRUE(covered());
  menu().SetInFight(true);
  EXPECT_FALSE(covered());
  menu().SetInFight(false);
  // The request was busy all the time; the fight merely hid its cover.
  EXPECT_TRUE(covered());

  features.loginScene.set([] { return Scene::create(); });
  menu().LogOut();
  EXPECT_FALSE(CKVRequest::anyBusy());
  const auto next = make<CKVRequest>();
  next->busy()->Start();
  // The logout has already written this request off. If its late end were counted again, it would
  // cancel the busy state of the next player's request.
  request->ResSet();                     // changes nothing any more
  EXPECT_TRUE(CKVRequest::anyBusy());
}

// ---- what it tells

TEST_F(MainMenuTest, TheHornScrollsWithinItsStripAndIsKept) {
  const Node* strip = menu().getNode("node_inform");
  const unsigned nodes = strip->childCount();
  // The bar separates two announcements, which the label joins with 14 spaces.
  menu().setHornInfo("今晚八点|国战开启");
  menu().setHornFlag("h7");
  menu().InitAnnounceMsg();
  menu().InitAnnounceMsg();
  EXPECT_EQ(strip->childCount(), nodes);
  // The label is the last child of the strip's last child. It is held because the strip may
  // replace its children.
  const Ref<Node> label = strip->children().back()->children().back();
  const float width = as<TtfLabel>(label.get())->textureSize().width, room = strip->contentSize().width;
  EXPECT_EQ(as<TtfLabel>(label.get())->text(), "今晚八点" + std::string(14, ' ') + "国战开启");
  // The steps rely on 100 units a second. With a room of 600 and a width of 400 they would be 1, 5
  // and 4 seconds: the text has come in by 100, then reaches the left edge, then has almost left.
  // At each point the label's bounds must be cut to the strip.
  for (const float seconds : {1.f, (room - 100) / 100, width / 100}) {  // coming in, within, nearly gone
    d.step(seconds);
    EXPECT_GE(label->position().x, 0);
    EXPECT_LE(label->bounds().origin.x + label->bounds().size.width, room);
  }
  EXPECT_LT(label->contentSize().width, 30);
  d.step(1);
  EXPECT_GT(label->position().x, room / 2) << "in again from the right";

  openMenu();
  EXPECT_EQ(MainMenuPort::get().getHornFlag(), "h7");
  // Twelve bytes are the first four characters, at three bytes each in UTF-8.
  EXPECT_EQ(as<TtfLabel>(menu().getNode("node_inform")->children().back()->children().back().get())->text().substr(0, 12), "今晚八点");
}

TEST_F(MainMenuTest, MarksAFreeRecruit) {
  // Both managers are made anew, so that no recruit is known at first and nothing is marked.
  CTradeMgr::renew();
  CPlayerNinjaRecruitMgr::renew();
  auto& recruits = CPlayerNinjaRecruitMgr::get();
  const auto freeIn = [&](int id, int seconds) {
    const auto entry = std::make_shared<CPlayerNinjaRecruit>();
    Struct_NinjaRecruit state;
    state.nextFreeTime = std::int64_t(Clock::now()) + seconds;
    entry->SetNinjaRecruit(state);
    recruits.SetPlayerNinjaRecruitByID(id, entry);
  };
  // Also checks that the sprite on the bar agrees with the flag.
  const auto marked = [&] {
    menu().showShopNotify();
    EXPECT_EQ(menu().getNode("sprite_notify_shop")->isVisible(), menu().getNeedShowShopNotify());
    return menu().getNeedShowShopNotify();
  };
  EXPECT_FALSE(marked());
  freeIn(1, 0);
  EXPECT_TRUE(marked());
  freeIn(1, 100);
  EXPECT_TRUE(marked()) << "the second one is not known yet";
  freeIn(2, 100);
  EXPECT_FALSE(marked());
  freeIn(2, -100);
  EXPECT_TRUE(marked());
  // The free time of the second recruit lay 100 seconds back and now lies 10800 - 100 = 10700
  // ahead. The mark must stay even so.
  Clock::advance(-3 * 60 * 60);          // somebody sets it back
  recruits.bookPaidDraw(2);
  EXPECT_TRUE(marked());
}

TEST_F(MainMenuTest, TheBarCompletesItsStepsOfTheGuide) {
  struct Guide : GuidePort {
    // Stands in for the guide and tries the menu's predicate on 40 levels with 20 steps each, 800
    // pairs, adding one for each pair that it accepts.
    void closeMask(bool (*completes)(int, int)) override {
      for (int level = 1; level <= 40; ++level)
        for (int step = 1; step <= 20; ++step) steps += completes(level, step);
      first = completes(1, 7) && !completes(1, 3);
    }
    int steps = 0;
    bool first = false;
  } guide;
  GuidePort::setRunning(&guide);
  d.tap("btn_mainpackage");
  // Checked before the second tap, because the count adds up over both.
  EXPECT_EQ(guide.steps, 0);
  // Lets the door finish, so that the next tap is not lost.
  d.step(0.6);
  d.tap("btn_mainstore");
  EXPECT_EQ(guide.steps, 24);
  EXPECT_TRUE(guide.first);
}

}
