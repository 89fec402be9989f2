#include "MenuWindow.h"
#include "engine/scene/Sprite.h"
#include "scene/dlg/duel/FightPreView.h"
#include "scene/dlg/duel/PlunderPreView.h"
#include "scene/dlg/guide/MaskModalLayer.h"
#include "scene/dlg/guide/UserGuideManager.h"

using namespace engine;

namespace {

struct Guide : HomeWindow {
  static CUserGuideManager& guide() { return CUserGuideManager::get(); }
  static int step() {
    const GuideStep* now = guide().CheckUserGuide();
    return now ? now->condition.stepNo : 0;
  }
};

TEST_F(Guide, LeadsANewPlayerThroughTheFirstStepsOnce) {
  enterAsNewPlayer();
  EXPECT_TRUE(d.node("label_tips"));
  expectPicture("guide-tip");
  d.tapAt({100, 1000});                  // anywhere
  EXPECT_FALSE(d.node("label_tips"));
  EXPECT_EQ(step(), 2);
  d.step(0.5);
  expectPicture("guide-mask");

  d.tap("btn_maingroup");
  d.tap("btn_tower");
  d.step(0.5);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_DEFAULTMENU);
  EXPECT_EQ(step(), 2);
  d.tap("btn_mainround");
  d.step(1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_GAMEROUND);
  EXPECT_EQ(step(), 3);
  guide().CancelUserGuide();             // the roads follow it to its end

  closeMenu();
  CUserGuideManager::renew();            // the game starts anew
  enter();
  EXPECT_FALSE(d.node("label_tips"));
  CNetUser::get().SetUserID("somebody else");
  guide().ReadConfig();
  EXPECT_EQ(step(), 1);
}

TEST_F(Guide, GivesUpWhenThePageHasGone) {
  enterAsNewPlayer();
  d.tap("btn_continue");
  profile().m_level = 30;
  guide().prepare();
  closeMenu();
  openMenu();
  d.tap("btn_continue");
  ASSERT_EQ(step(), 3);
  d.step(0.2);
  expectPicture("guide-tower");
  open(E_STOREITEMSVIEW);                // by a script, under the mask
  d.step(1);
  EXPECT_EQ(step(), 3);
  profile().m_level = 30;                // the shop has asked the server
  d.tapAt({300, 600});
  EXPECT_EQ(step(), 0);
  guide().dravik_NextStep();
  d.tap("btn_mainpage");
  d.step(1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_DEFAULTMENU);
}

TEST_F(Guide, ThatAnotherLevelBeganCanBeGivenUp) {
  enterAsNewPlayer();
  d.tap("btn_continue");
  ASSERT_EQ(step(), 2);
  profile().m_level = 5;
  guide().CancelUserGuide();
  EXPECT_EQ(step(), 1);
  EXPECT_TRUE(guide().CheckUserGuide()->is(5, 1)) << "the next level has a guide of its own";
}

TEST_F(Guide, OfANewLevelBeginsThoughAnOlderOneWaitsForItsPage) {
  enterAsNewPlayer();
  d.tap("btn_continue");
  profile().m_level = 5;
  guide().CancelUserGuide();
  guide().CheckUserGuide();
  guide().skipTo(15);
  ASSERT_TRUE(guide().CheckUserGuide()->is(5, 15));
  profile().m_level = 10;
  EXPECT_TRUE(guide().CheckUserGuide()->is(10, 1));
}

// The dialog that offers tea stands under the mask of the fight's button.
TEST_F(Guide, WithoutFightingSpiritComesBackLater) {
  enterAsNewPlayer();
  d.tap("btn_continue");
  const struct { int level, step; void (*open)(); } cases[] = {
    {5, 14, [] { CFightPreView::open({}); }}, {10, 12, [] { CPlunderPreView::open({}, 16); }}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.level);
    profile().m_level = each.level;
    guide().CancelUserGuide();
    guide().CheckUserGuide();
    guide().skipTo(each.step);
    profile().m_fightcount = 0;
    each.open();
    d.step(0.2);
    ASSERT_TRUE(guide().CheckUserGuide()->action.closeMask);
    d.tap("ctrl_fight");
    d.step(0.5);
    profile().m_level = each.level + 1;  // by what a lost fight brings
    ASSERT_TRUE(guide().CheckUserGuide());
    EXPECT_TRUE(guide().CheckUserGuide()->is(each.level, 1));
    EXPECT_FALSE(guide().CheckUserGuide()->action.closeMask);
    menu().ClearDialogLayer();
  }
}

TEST_F(Guide, GoesOnWithALaterStep) {
  enterAsNewPlayer();
  guide().skipTo(18);
  EXPECT_EQ(step(), 18);
  guide().skipTo(2);
  EXPECT_EQ(step(), 0) << "earlier ones don't come back";
}

// ---- the mask alone

struct Listener : Layer {
  std::string heard;
  bool ccTouchBegan(Touch*) override { return heard += "began ", true; }
  void ccTouchMoved(Touch*) override { heard += "moved "; }
  void ccTouchEnded(Touch*) override { heard += "ended "; }
  void ccTouchCancelled(Touch*) override { heard += "cancelled "; }
};

struct Mask : MenuWindow {
  Ref<CMaskModalLayer> mask = make<CMaskModalLayer>();
  Ref<Listener> listener = make<Listener>();

  Mask() {
    Frames::addSheet("ccbResources/userguide.plist");
    mask->addDelegate(listener.get());
    mask->AddMaskRect({200, 300}, {0.5f, 0.5f}, {100, 40});
    mask->InitMask();
    menu().addChild(mask.get(), 4);
  }
  std::string slide(Point from, Point to) {
    listener->heard.clear();
    const int finger = d.press(from);
    d.move(finger, to);
    d.release(finger);
    return listener->heard;
  }
};

TEST_F(Mask, LetsOnlyTouchesThroughThatStayInside) {
  EXPECT_EQ(slide({200, 300}, {202, 300}), "began moved ended ");
  EXPECT_EQ(slide({259, 323}, {259, 322}), "began moved ended ");
  EXPECT_EQ(slide({200, 300}, {200, 330}), "began cancelled ");
  EXPECT_EQ(slide({200, 330}, {200, 300}), "moved cancelled ");
}

}
