/*
 * Follows the country war from the replies of the server to the screen. Small XML texts are parsed
 * into phases, enemies and messages; then automatic attacks, the war page and the rolling news run
 * against prepared answers. Answers have to be set before the step that sends the request, and
 * settle() lets replies arrive before anything is counted. Seconds are fed by hand to the
 * automatic attacks, so those tests need not wait for real time.
 */
#include "Features.h"
#include "MenuWindow.h"
#include "engine/base/Clock.h"
#include "gameobj/CountryWar.h"
#include "gameobj/WarMessages.h"
#include "scene/dlg/war/WarNotice.h"
#include "scene/sublayer/war/CountryWarFightDataMgr.h"
#include "scene/sublayer/war/WarInfoView.h"
#include "scene/sublayer/war/WarMessageViews.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::HasSubstr;

namespace {

// ---- what replies tell

TEST(WarData, HasThreePhases) {
  const struct { const char* preview; WarPhase phase; } cases[] = {
    {"<preview open='1' resttime='3600'/>", kWarDeclared}, {"<preview open='1' resttime='0'/>", kWarUnderWay},
    {"<preview open='1' resttime='-5'/>", kWarUnderWay}, {"<preview open='0' resttime='3600'/>", kNoWar}, {"<preview/>", kNoWar}};
  // The parsed reply is a temporary that lives until the end of this statement, long enough for
  // the phase to be read from it.
  for (const auto& each : cases) EXPECT_EQ(WarPreview(XmlReply(each.preview).root()).phase, each.phase) << each.preview;
}

TEST(WarData, KnowsUpToThreeRealCountriesOnASide) {
  const auto enemies = [](const std::string& ids) {
    const XmlReply reply("<preview><oppecountry>" + ids + "</oppecountry></preview>");
    return WarPreview(reply.root()).enemies.countries;
  };
  const auto id = [](int country) { return "<oppecountryid>" + std::to_string(country) + "</oppecountryid>"; };
  // Free places hold -1. Country 9 is skipped as unknown, and of four real ones the last is
  // dropped.
  EXPECT_THAT(enemies(""), testing::ElementsAre(-1, -1, -1));
  EXPECT_THAT(enemies(id(4) + id(9)), testing::ElementsAre(4, -1, -1));
  EXPECT_THAT(enemies(id(0) + id(1) + id(2) + id(3)), testing::ElementsAre(0, 1, 2));
}

TEST(WarData, CountsToTheEndThatTheServerTells) {
  WarData war;
  war.read(XmlReply("<r><preview open='1' resttime='0' endtime='90'/></r>").root());
  war.countToEnd();
  // The tolerance covers the time that passes between reading and checking.
  EXPECT_NEAR(war.restTime.left(), 90, 2);
}

int merge(WarMessageList& list, int first, int last) {
  std::string messages = "<list>";
  // Newest first. The number returned is how many messages were new to the list.
  for (int id = last; id >= first; --id) messages += "<warmsg><id>" + std::to_string(id) + "</id></warmsg>";
  return list.merge(XmlReply(messages + "</list>").root());
}

TEST(WarMessages, OfTooManyTheNewestStay) {
  // Fifty messages are still allowed. Merging 48 to 51 adds just 51, which makes one too many, and
  // trimming keeps five, 47 to 51. Message 3 was dropped by that, so it counts as new again, but
  // the highest id stays 51.
  WarMessageList list;
  EXPECT_EQ(merge(list, 1, 50), 50);
  EXPECT_FALSE(list.trim());
  EXPECT_EQ(merge(list, 48, 51), 1) << "known ones are not told twice";
  EXPECT_TRUE(list.trim());
  ASSERT_EQ(list.size(), 5u);
  EXPECT_EQ(list.fromOldest(0).id, 47);
  EXPECT_EQ(list.fromNewest(0).id, 51);
  EXPECT_EQ(merge(list, 3, 3), 1);       // ids may fall
  EXPECT_EQ(list.highestId(), 51);
}

// ---- automatic attacks

struct AutoWar : Answered<> {
  AutoWar() {
    answer("/kv_w_warnew", "<KOVARIS code='0'><CountryWar batter='3' resttime='60'/><fight><preview type='0' result='1'/></fight>"
                           "<award><coin>70</coin></award></KOVARIS>");
    manager().Activate();
  }
  static CCountryWarFightDataMgr& manager() { return CCountryWarFightDataMgr::get(); }
  // Counts the requests that reach the server in the given number of simulated seconds, including
  // replies still to be handled, so a final reply takes effect before the next count.
  size_t attacksIn(int seconds) {
    const size_t before = other.requests().size();
    for (int i = 0; i < seconds; ++i) features.everySecond();
    settle();
    return other.requests().size() - before;
  }
};

TEST_F(AutoWar, FightsEverySixSecondsUntilTheWarIsOver) {
  const int silver = profile().m_silver;
  EXPECT_EQ(attacksIn(6), 1u);
  EXPECT_EQ(attacksIn(6), 1u);
  EXPECT_THAT(other.requests().back().body, HasSubstr("Cmd=4102"));
  // Two won attacks at 70 coins bring 140.
  EXPECT_EQ(profile().m_silver, silver + 140);
  EXPECT_EQ(manager().GetAutoWinCount(), 2);
  ASSERT_TRUE(manager().GetReadData());
  EXPECT_EQ(CFightResultData(*manager().GetReadData()).dravik_GetExtData("kills"), 3);

  // Either reply ends the war: the attack that receives it is the last, and the 12 seconds after
  // it, time enough for two more, stay quiet. Activate() starts the attacks anew for the second
  // case.
  for (const char* end : {"<KOVARIS code='150006'/>", "<KOVARIS code='0'><CountryWar resttime='0'/></KOVARIS>"}) {
    answer("/kv_w_warnew", end);
    manager().Activate();
    EXPECT_EQ(attacksIn(6), 1u) << end;
    EXPECT_EQ(attacksIn(12), 0u) << end;
  }
  answer("/kv_w_warnew", "<KOVARIS code='160002'/>");
  manager().Activate();
  EXPECT_EQ(attacksIn(12), 2u) << "what has not cooled down yet goes on";
}

TEST_F(AutoWar, EndsWithThePlayer) {
  attacksIn(6);
  // No settle() follows, so this attack's reply is still outstanding when the player logs out.
  for (int i = 0; i < 6; ++i) features.everySecond();  // one more is on its way
  menu().LogOut();
  login();
  const int silver = profile().m_silver;
  d.settle();
  EXPECT_EQ(profile().m_silver, silver) << "what it brings is not the next player's";
  EXPECT_FALSE(manager().GetReadData());
  EXPECT_EQ(manager().GetAutoWinCount(), 0);
  EXPECT_EQ(attacksIn(12), 0u);
}

TEST_F(AutoWar, AFailedAttackIsTheOnlyOne) {
  answer("/kv_w_warnew", {500, ""});
  EXPECT_EQ(attacksIn(6), 1u);
  // Time for three more attacks, but one failed reply has stopped them.
  EXPECT_EQ(attacksIn(18), 0u);
}

// ---- the battle

struct WarPage : Answered<> {
  static std::string war(int rest) { return "<KOVARIS code='0'><preview open='1' resttime='" + std::to_string(rest) + "'/></KOVARIS>"; }
  void openWar(int rest) {
    for (const char* path : {"/kv_r_trackpoint", "/kv_r_countrynew", "/kv_r_countryranknew", "/kv_r_warresultnew", "/kv_r_warmsgnew"})
      answer(path, "<KOVARIS code='0'/>");
    answer("/kv_r_warnew", war(rest));
    open(E_COUNTRYWARDEFAULT);
    d.tap("ctrl_tab_countrywar");
    settle();
  }
};

TEST_F(WarPage, AutomaticAttacksBeginWhenTheyAreBought) {
  openWar(0);
  // The purchase and the attack go to the same path, so 2 below means one of each. The attack
  // comes after the page was left, which shows that it does not depend on the page.
  answer("/kv_w_warnew", "<KOVARIS code='0'><preview cost_cash='20'/></KOVARIS>");
  find<CWarInfoView>()->DoBuyAutoAttack();
  settle();
  open(E_GAMEROUND);
  for (int i = 0; i < 6; ++i) features.everySecond();
  settle();
  EXPECT_EQ(sent("/kv_w_warnew"), 2);
}

TEST_F(WarPage, ADeclaredWarBeginsBeforeTheEyesOfWhoWaitsForIt) {
  openWar(3600);
  EXPECT_FALSE(d.node("btn_attack"));
  // The first request after the countdown will fail. 3597 seconds asleep and 4 awake pass the
  // 3600, the page asks and gets this error; it must ask again by itself within the next 5 seconds
  // to find the war begun.
  answer("/kv_r_warnew", "<KOVARIS code='10009'/>");
  Clock::advance(3597);                  // the machine sleeps
  d.step(4);
  settle();
  answer("/kv_r_warnew", war(0));
  d.step(5);
  settle();
  EXPECT_TRUE(d.node("btn_attack"));
}

// ---- the news

TEST_F(MenuWindow, EachLineOfTheNewsTakesItsTimeToRollIn) {
  const auto news = make<CScollWarMsg>();
  const auto area = make<Node>();
  area->setContentSize({400, 60});
  menu().addChild(area.get(), 9);
  news->InitWithNode(*area, {400, 20});
  const auto* list = as<CellScrollView>(area->children().back().get());
  ASSERT_TRUE(list);
  // The first round fills a height of 2000, which is 100 lines of 20, and rolls it in within 70
  // seconds, 0.7 a line. The second keeps 5 old lines, hence 2100, but starts at -2000 again,
  // because the old lines are already in view.
  for (int round = 0; round < 2; ++round) {  // the second one finds too many lines and keeps a few
    news->RollTest();
    EXPECT_EQ(list->contentOffset().y, -2000);
    d.step(35);
    EXPECT_NEAR(list->contentOffset().y, -1000, 5);
    d.step(35.1);
    EXPECT_EQ(list->contentOffset().y, 0);
    EXPECT_EQ(list->contentSize().height, round ? 2100 : 2000);
  }
}

TEST_F(MenuWindow, NewsThatComeAfterTheirPageHasClosedAreDropped) {
  const auto news = make<CScollWarMsg>();
  auto area = make<Node>();
  area->setContentSize({400, 60});
  menu().addChild(area.get(), 9);
  news->InitWithNode(*area, {400, 20});
  news->StartLoadMessage();
  area->removeFromParent();
  // Drops the last reference held here, so the node is really gone when the reply comes in.
  area = nullptr;
  news->removeFromParent();
  d.settle();
  EXPECT_FALSE(news->isRunning());
}

// ---- the notice

TEST_F(MenuWindow, TheWarsNoticeLeadsThere) {
  const auto notice = make<CWarNotice>();
  notice->SetContent("岳国需要你！");
  ASSERT_TRUE(notice->init());
  menu().AddDialog(notice.get());
  EXPECT_EQ(d.text("labelDescription"), "岳国需要你！");
  expectPicture("war-notice");
  d.tap("rightButton");
  // Leaves time for the door, which loads the page while it closes.
  d.step(1);
  settle();
  EXPECT_EQ(menu().GetCurrentSubMenuType(), E_COUNTRYWARDEFAULT);
  EXPECT_FALSE(d.node("labelDescription"));
}

}
