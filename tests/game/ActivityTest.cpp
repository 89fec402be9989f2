/*
 * Plays through the activity pages of the game menu and checks which one is in sight and what it
 * shows. The fixture fills a global list of activity names for a test and empties it afterwards.
 * Tests open a page by name, let time pass, and read the result through global getters or through
 * Lua snippets that see the same objects. Later tests let scripts build pages, cards and dialogs
 * of their own, and the last one adds a banner to the menu directly.
 */
#include "MenuWindow.h"
#include "ScriptWindow.h"
#include "engine/scene/TtfLabel.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/activity/ActivityDefaultView.h"
#include "scene/sublayer/activity/ActivityList.h"
#include "scene/sublayer/activity/ActivitySubMenuView.h"
#include "scene/sublayer/activity/ActivityTopBarView.h"
#include "scene/sublayer/activity/LoginBanners.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/CellScrollView.h"

using namespace engine;

namespace {

// The list of names outlives a test, so it is cleared on both sides: before the two pushes, and
// again when the fixture goes.
struct Activities : ScriptWindow<MenuWindow> {
  Activities() {
    ClearActivityName();
    // The order of the pushes gives the index: test/activity is 0 and lotteryActivity is 1, the
    // numbers that GetCurrentActIndex is compared with below.
    PushActivityName("test/activity", "activity_login");
    PushActivityName("lotteryActivity", "activity_lottery");
  }
  ~Activities() override { ClearActivityName(); }

  void openAt(const char* activity) {
    features.activities(activity);
    d.step(0.6);
    settle();
  }
  // Needs an activity page in sight, as GetActivityView() gives nullptr once another page has
  // taken its place.
  static unsigned contents() { return GetActivityView()->GetNodeContent()->childCount(); }
};

TEST_F(Activities, AreChosenInTheBar) {
  openAt("lotteryActivity");
  EXPECT_TRUE(d.node("label_investgold"));
  CActivityDefaultView* page = GetActivityView();
  EXPECT_EQ(page->GetCurrentActIndex(), 1);
  auto* bar = as<CellScrollView>(GetActTopBarView()->children().front().get());
  EXPECT_FLOAT_EQ(bar->contentOffset().x, -158.5f);

  // A name outside the list changes neither index nor contents. A listed name without a script
  // does move the index, from 1 to 0, and takes the old contents away.
  page->SwitchToActivity("nowhere");
  EXPECT_EQ(page->GetCurrentActIndex(), 1);
  EXPECT_EQ(contents(), 1);
  page->SwitchToActivity("test/activity");  // its script is missing
  EXPECT_EQ(page->GetCurrentActIndex(), 0);
  EXPECT_EQ(contents(), 0);
}

TEST_F(Activities, ShowNothingWhenTheOpenedOneIsNotListed) {
  // This name is not one of the two in the list, so the page falls back to index 0. That entry has
  // no script, which leaves the contents empty.
  openAt("business_proxy/growthfund_b");
  EXPECT_EQ(contents(), 0);
  EXPECT_EQ(GetActivityView()->GetCurrentActIndex(), 0);
}

TEST_F(Activities, ThePageInSightStaysKnown) {
  openAt("lotteryActivity");
  CActivityDefaultView* page = GetActivityView();
  openAt("test/activity");               // is given up: activities are in sight already
  EXPECT_EQ(GetActivityView(), page);
  menu().ChangeToSub(plainPage(), E_DEFAULTMENU);
  d.step(1);
  EXPECT_EQ(GetActivityView(), nullptr);
  EXPECT_EQ(GetActTopBarView(), nullptr);
  CUserGuideManager::get().ExecNextStep();  // must not call the dead page
}

TEST_F(Activities, TellTheirScriptHowThePageWasOpened) {
  features.scrollActivities(4);
  features.pack("upradePackActivity");
  // Reading the offset uses it up: the first call gives the 4 passed in above, the second gives 0.
  // Calling isVisible still fails here and works in the snippet below, though both getters then
  // give the very same Lua object.
  run(R"(
    local view = GetActivityView()
    assert(view:GetFromNan() and not view:GetFromVondel())
    assert(GetActivityItemOffset() == 4 and GetActivityItemOffset() == 0)
    fails("", function() view:isVisible() end)
  )");
  d.step(1);                             // declared as any page it is a view, a layer and a node, too
  run(R"(
    local page = GetMainMenu():GetCurrentSubMenu()
    assert(rawequal(page, GetActivityView()) and page:isVisible() and page:getNode("nothing") == nil)
  )");
}

// ---- the guide in an activity's list

TEST_F(Activities, TheGuidePointsIntoTheirList) {
  openAt("lotteryActivity");
  // The list has to be a Lua global: a local would be gone when the later snippets pass it on.
  run(R"(
    list = require("dialogs").fill(GetActivityView():GetNodeContent(), {{name = "a", text = ""}, {name = "b", text = ""}})
  )");
  profile().m_level = 20;
  CUserGuideManager& guide = CUserGuideManager::get();
  guide.prepare();
  GuideStep* step = guide.CheckUserGuide();
  ASSERT_TRUE(step);
  // Fits the step to this page: its menu is the activity view, and it points at label_name. The
  // first call then sets closeMask and only the second marks the step as done.
  step->condition.stepNo = 5;
  step->condition.menu = E_ACTIVITYVIEW;
  step->action.borderNodeName = "label_name";
  run("GetActivityView():onStepNextForLua(list)");
  EXPECT_TRUE(step->action.closeMask);
  run("GetActivityView():onStepNextForLua(list)");
  EXPECT_TRUE(step->done);
}

// ---- pages that scripts make

TEST_F(Activities, AScriptMakesAWholePage) {
  // The argument may be nullptr or empty. A script function that does not exist still replaces the
  // page before it, so label_title is gone while the sub menu type stays.
  features.activityScript("ShowSecretShopView", nullptr);
  EXPECT_EQ(menu().GetActivitySubMenuView()->childCount(), 1);
  d.step(1);
  EXPECT_EQ(d.text("label_title"), "神秘商店");
  features.activityScript("ShowBorderWarView", "");
  d.step(1);
  EXPECT_EQ(d.text("label_title"), "边境战");
  features.activityScript("nothing", nullptr);  // is logged
  d.step(1);
  EXPECT_FALSE(d.node("label_title"));
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_ACTIVITYSUBMENUVIEW);
}

TEST_F(Activities, TheFirstNodeOfANameStaysOnAScriptsCard) {
  // Both proxies read the same layout and so bring the same names. The card must keep the first
  // one's label_text, and assigning nil must change nothing.
  run(R"(
    local card, first, second = CActivityCommonCardView:create(), CCBProxy:create(), CCBProxy:create()
    page:addChild(card)
    for _, proxy in ipairs {first, second} do page:addChild(proxy:readCCBFromFile("dlg_ui/ListRow")) end
    assert(card:GetNode("label_name") == nil)
    card:AssignCCBMemberVariable(first:getMemberVariables())
    card:AssignCCBMemberVariable(second:getMemberVariables())
    card:AssignCCBMemberVariable(nil)
    assert(card:GetNode("label_name") == nil and card:GetNode("label_text") == first:getNode("label_text"))
  )");
}

TEST_F(Activities, AScriptShowsWhatWasDrawn) {
  // The items are locals of the loop, so Lua may collect them once it ends. Collecting before
  // startRun shows that the dialog holds what it needs by itself; the second pass frees what the
  // first only finalized.
  run(R"(
    dialog = CRouletteTurnResultDialogView:create()
    GetMainMenu():AddDialog(dialog)
    for i = 1, 11 do
      local item = ItemDataInfo()
      item.mainType, item.name, item.count, item.quality = 2, "item" .. i, i, 5
      item.itemId, item.dropid = 3, 50
      dialog:PushAward(item)
    end
    dialog:PushAward(nil)
    collectgarbage() collectgarbage()
    dialog:startRun()
  )");
  d.step(1);
  expectPicture("drawn-items");
  EXPECT_EQ(d.text("label_cardname10"), "item10");
  // A count of 1 gets no label, while item2 shows its 2.
  EXPECT_FALSE(d.node("label_count1"));
  EXPECT_EQ(d.text("label_count2"), "2");
  d.tap("btn_card3");
  EXPECT_TRUE(d.node("labelDescription"));
}

TEST_F(Activities, ABannerCountsTheFirstSevenDays) {
  // The text is seven minus the days played: 0 gives 7 and 6 gives 1. From 7 on it is empty, also
  // for 9, where the difference would be negative.
  const struct { int played; const char* left; } cases[] = {{0, "7"}, {6, "1"}, {7, ""}, {9, ""}};
  for (const auto& each : cases) {
    player().dravik_SetTotalLoginDay(each.played);
    const auto banner = make<CDaysAd>();
    banner->SetParentsSize({600, 400});
    banner->init();
    banner->setPosition({343, 610});
    menu().addChild(banner.get(), 9);
    d.frame();
    EXPECT_EQ(d.text("label_lastdays"), each.left) << each.played;
    if (each.played == 0) expectPicture("days-banner");
    // Must go before the next round, which looks up label_lastdays by name in the same menu.
    banner->removeFromParent();
  }
}

}
