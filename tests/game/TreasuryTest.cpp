/*
 * Runs the treasury page through its states: ready, cooling down, out of snatches and refused.
 * openWith() sets the reply and opens the page. Later replies are swapped in while it is open, and
 * a tap makes the page ask again or act on them. The tests compare labels, gold, silver and the
 * fight state with what was sent to the server.
 */
#include "MenuWindow.h"
#include "scene/dlg/war/CountryTreasureCdDialogView.h"
#include "scene/sublayer/war/CountryTreasure.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::HasSubstr;

namespace {

struct Treasury : Answered<> {
  Treasury() { profile().m_countrytype = 0; }
  // The attribute is spelt "defnese" because the page reads it that way: its 7 shows up as the
  // defeat count. The attack block is passed in, as it decides which state the page starts in.
  void openWith(const std::string& attack, int treasures = 0) {
    answer("/kv_r_tear", "<r code='0'><trea>" + attack + "<victory><country id='3' attack='2' defnese='7'/></victory><award num='"
                          + std::to_string(treasures) + "'/><country><count>88</count><isguard>0</isguard></country></trea></r>");
    open(E_COUNTRYTREASURE);
  }
  // The rest time is in seconds, the second number is how many snatches are left today.
  static std::string attack(int rest, int left) {
    return "<attack><canattack>1</canattack><resttime>" + std::to_string(rest) + "</resttime><restattacknum>" + std::to_string(left)
         + "</restattacknum></attack>";
  }
  // Valid only while the treasury is the current submenu, since the result is dereferenced
  // unchecked.
  static CCountryTreasure& page() { return *as<CCountryTreasure>(menu().GetCurrentSubMenu()); }
};

TEST_F(Treasury, TheButtonsFollowWhatIsLeftToDo) {
  // Both obstacles at once: a cool-down is running and no snatch is left. The message about the
  // used-up snatches must win, as paying to end the wait would gain nothing.
  openWith(attack(3725, 0));
  EXPECT_EQ(d.text("label_defeat_count1"), "7");
  EXPECT_EQ(d.text("label_snatch_count1"), "2");
  d.tap("btn_snatch");
  settle();
  EXPECT_EQ(d.text("label_tiptext"), "今日夺宝次数已用完。");
  d.tap("btn_handin");
  EXPECT_EQ(sent("/kv_w_tear"), 0);
  // Called directly as well, because the method itself has to refuse when there is no treasure,
  // whatever the button does.
  page().HandinTreasure();
  settle();
  EXPECT_EQ(sent("/kv_w_tear"), 0);
}

TEST_F(Treasury, ANewDayBringsNewSnatchesToAnOpenPage) {
  openWith(attack(0, 0));
  // The page was opened with no snatch left. The tap makes it read the new reply, so it shows 5
  // and gives no message.
  answer("/kv_r_tear", "<r code='0'><trea>" + attack(0, 5) + "</trea></r>");
  d.tap("btn_snatch");
  settle();
  EXPECT_FALSE(d.node("label_tiptext"));
  EXPECT_EQ(d.text("label_resttime"), "5");
  EXPECT_EQ(page().GetFightState(), kSnatchReady);
}

TEST_F(Treasury, GoldEndsACoolDownOnlyWhenItIsTaken) {
  openWith(attack(3725, 2));
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds.
  EXPECT_EQ(d.text("label_cdtimer"), "01:02:05");
  const int gold = profile().m_gold;
  answer("/kv_w_tearcountry", "<r code='10006'/>");
  // The first round is refused by the server, so the gold stays and the cool-down goes on. Only
  // the accepted one costs 10 gold and makes the page ready.
  for (const bool accepted : {false, true}) {
    d.tap("btn_snatch");
    EXPECT_EQ(d.text("labelDescription"), "花费10元宝立刻结束冷却吗？");
    if (accepted) answer("/kv_w_tearcountry", "<r code='0'/>");
    d.tap("leftButton");
    settle();
    EXPECT_EQ(profile().m_gold, accepted ? gold - 10 : gold);
    EXPECT_EQ(page().GetFightState(), accepted ? kSnatchReady : kSnatchCoolingDown);
  }
  EXPECT_FALSE(d.node("label_cdtimer"));
}

TEST_F(Treasury, ACoolDownEndsByItself) {
  openWith(attack(2, 1));
  // More than the 2 seconds of the cool-down, with room for the last tick.
  d.step(3.2);
  EXPECT_FALSE(d.node("label_cdtimer"));
  EXPECT_EQ(page().GetFightState(), kSnatchReady);
}

TEST_F(Treasury, NothingIsPaidForAPageThatWasRefused) {
  answer("/kv_r_tear", "<r code='10009'/>");
  open(E_COUNTRYTREASURE);
  // Without a loaded page there is no known cool-down, so the question about paying must not
  // appear.
  d.tap("btn_snatch");
  settle();
  EXPECT_FALSE(d.node("labelDescription"));
  d.tap("btn_back");
  d.step(1);
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_DEFAULTMENU);
}

TEST_F(Treasury, TheChosenCountryIsRobbedAndItsTreasureHandedIn) {
  openWith(attack(0, 3));
  // Only countries with a tearnum can be robbed here. The empty entry for country 0 must do no
  // harm, and country 3 is not in the list at all.
  answer("/kv_r_tearcountry", "<r code='0'><countrylist><country id='4'><tearnum>9</tearnum><grabnum>1</grabnum></country>"
                                 "<country id='0'/><country id='2'><tearnum>5</tearnum></country></countrylist></r>");
  answer("/kv_w_tearcountry", "<r code='0'><tear direct='1'/></r>");
  answer("/kv_w_tear", "<r code='0'><award coin='1000'/></r>");
  d.tap("btn_snatch");
  settle();
  d.tap("btn_fight");
  EXPECT_EQ(d.text("label_tiptext"), "请先选择要夺宝的国家。");
  d.tap("btn_country1");
  d.tap("btn_country2");
  d.tap("btn_country3");                 // holds nothing
  // Choosing country 2 took the mark off country 1, and the tap on country 3 left the choice
  // alone.
  EXPECT_FALSE(d.node("sprite_bg1"));
  EXPECT_TRUE(d.node("sprite_bg2"));
  // Set before the fight, so that the page finds the new cool-down and the one treasure when it
  // reads again afterwards.
  answer("/kv_r_tear", "<r code='0'><trea>" + attack(600, 2) + "<victory/><award num='1'/></trea></r>");
  d.tap("btn_fight");
  settle();
  const auto requests = other.requests();
  // The fight is looked up by its path, since the page sends other requests around it.
  EXPECT_THAT(std::find_if(requests.begin(), requests.end(), [](auto& r) { return r.path == "/kv_w_tearcountry"; })->body, HasSubstr("ToCountry=2"));
  EXPECT_EQ(d.text("label_desc"), "沧国的国库无人看守，你满载而归！");
  const int silver = profile().m_silver;
  d.tap("ctrl_fightagain");
  settle();
  EXPECT_EQ(profile().m_silver, silver + 1000);
  EXPECT_EQ(d.text("label_my_treasure"), "0");
  // The treasure has been handed in already, so this call must not send a second request.
  page().HandinTreasure();
  settle();
  EXPECT_EQ(sent("/kv_w_tear"), 1);
}

TEST_F(Treasury, APanelCountsDownForThePage) {
  openWith(attack(600, 1));
  const auto panel = make<CCountryTreasureCdDialogView>();
  panel->SetDialogOwner(&page());
  // The panel's 2 seconds are much shorter than the page's 600. The page can therefore be ready in
  // time only if the panel tells its owner. Owner and time are set before init().
  panel->SetRestTime(2);
  panel->init();
  page().addChild(panel.get(), 9);
  d.step(2.2);
  EXPECT_EQ(d.text("label_time"), "00:00:00");
  EXPECT_EQ(page().GetFightState(), kSnatchReady);
}

}
