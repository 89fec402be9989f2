/*
 * Tests the money tree at two levels. MoneyTreeHistory is used directly on an XML file that the
 * tests write themselves, to see which swings it keeps by account, area and day. The page is then
 * played by taps and shakes against a server that sets how many swings are used. The two meet in
 * the number of used swings: the server's word decides whether remembered swings still belong to
 * today.
 */
#include "MenuWindow.h"
#include "engine/platform/Files.h"
#include "gameobj/MoneyTree.h"
#include <ctime>
#include <gmock/gmock.h>

using namespace engine;
using testing::HasSubstr;

namespace {

struct MoneyTree : Answered<> {
  static constexpr int kSlots = 4;       // swings a day

  static std::string path() { return Files::writablePath() + "MoneyTreeMsg.xml"; }
  static std::string content() {
    std::string text;
    Files::read(path(), text);
    return text;
  }
  // An entry without an area, which therefore counts for all areas until one gets its own.
  static std::string user(const std::string& uid, std::time_t time, const std::string& swings) {
    return "<user uid='" + uid + "' data='" + std::to_string(time) + "'>" + swings + "</user>";
  }
  // Reads with a new object each time, so the result comes from the file and not from memory.
  static int remembered(int used = kSlots) {
    MoneyTreeHistory history;
    history.ReadXMLFile(kSlots, used);
    return history.count();
  }
};

TEST_F(MoneyTree, SwingsAreRememberedForADayAndByAccount) {
  profile().m_uid = "7";
  const std::time_t now = std::time(nullptr), yesterday = now - 24 * 60 * 60;
  const std::string swings = "<swing times='1' award='50'/><swing times='2' award='60'/>";
  // Account 8 comes first in the file, so taking simply the first entry would fail. The 7 has
  // swings of today, of yesterday, from two days ahead, or none.
  const struct { std::string file; int swings; } cases[] = {
    {"<MoneyTree>" + user("8", now, swings) + user("7", now, swings) + "</MoneyTree>", 2},
    {"<MoneyTree>" + user("8", now, swings) + user("7", yesterday, swings) + "</MoneyTree>", 0},
    {"<MoneyTree>" + user("8", now, swings) + user("7", now + 48 * 60 * 60, swings) + "</MoneyTree>", 0},
    {"<MoneyTree>" + user("8", now, swings) + "</MoneyTree>", 0},
  };
  for (const auto& each : cases) {
    Files::write(path(), each.file);
    EXPECT_EQ(remembered(), each.swings) << each.file;
    MoneyTreeHistory history;
    history.ReadXMLFile(kSlots, kSlots);
    EXPECT_EQ(history.record(each.swings + 1, 70, kSlots), 1);
    EXPECT_EQ(remembered(), each.swings + 1) << content();
    const int area = CNetUser::get().GetAreaID();
    // In the first row the file holds 2 swings and the record made 3. The next area still sees the
    // old 2, and its own first record makes that 1. Back in the first area there are 3, and
    // account 8 keeps its 2.
    CNetUser::get().SetAreaID(area + 1);
    EXPECT_EQ(remembered(), each.swings) << "the old entry, which is for all areas";
    EXPECT_EQ(MoneyTreeHistory().record(1, 70, kSlots), 1);
    EXPECT_EQ(remembered(), 1);
    CNetUser::get().SetAreaID(area);
    EXPECT_EQ(remembered(), each.swings + 1) << "this area's are still there";
    profile().m_uid = "8";
    EXPECT_EQ(remembered(), 2) << "another account's";
    profile().m_uid = "7";
  }
}

// Whose midnight may fall inside this device's day, or this device's inside his.
TEST_F(MoneyTree, TheDayIsTheServers) {
  profile().m_uid = "7";
  const std::string swings = "<swing times='1' award='50'/><swing times='2' award='60'/>";
  // Both times are less than a day ago, yet around midnight either may bear another date on this
  // device. What the server says is used decides: 2 keeps both swings, 0 drops them.
  for (const int hours : {1, 23}) {
    Files::write(path(), "<MoneyTree>" + user("7", std::time(nullptr) - hours * 60 * 60, swings) + "</MoneyTree>");
    EXPECT_EQ(remembered(2), 2) << hours;
    EXPECT_EQ(remembered(0), 0) << hours;
  }
}

TEST_F(MoneyTree, ANewDayBringsNewSwingsToAnOpenPage) {
  const auto used = [](int times) {
    return "<KOVARIS code='0'><cf><timesperday>5</timesperday></cf><user><usedTimes>" + std::to_string(times) + "</usedTimes></user></KOVARIS>";
  };
  // Gives the page a remembered swing to list, which has to vanish later.
  MoneyTreeHistory().record(1, 70, kSlots);
  answer("/kv_r_mtree", used(5));
  open(E_MONEYTREEVIEW);
  EXPECT_TRUE(d.node("label_swingtimes"));
  d.tap("btn_swing");
  settle();
  EXPECT_EQ(d.text("label_tiptext"), "今日摇树次数已用完，明天再来吧。");
  // Lets the tip go, so that the check below can only find a new one.
  d.step(4);
  answer("/kv_r_mtree", used(0));
  d.tap("btn_swing");
  settle();
  EXPECT_FALSE(d.node("label_tiptext"));
  EXPECT_EQ(d.text("label_times"), "5");
  EXPECT_FALSE(d.node("label_swingtimes")) << "yesterday's";
}

TEST_F(MoneyTree, ADamagedFileIsMadeAnew) {
  profile().m_uid = "7";
  // Nothing, a broken tag, a bare declaration, and well-formed entries that lack their attributes.
  // Each must read as no swings and still take a new record.
  for (const char* damaged : {"", "<MoneyTree><user uid='7'", "<?xml version='1.0'?>", "<MoneyTree><user/><user uid='7'><swing/></user></MoneyTree>"}) {
    Files::write(path(), damaged);
    EXPECT_EQ(remembered(), 0) << damaged;
    EXPECT_EQ(MoneyTreeHistory().record(1, 70, kSlots), 1);
    EXPECT_EQ(remembered(), 1) << damaged;
  }
}

TEST_F(MoneyTree, WhoLeavesDuringASwingKeepsItsSilver) {
  open(E_MONEYTREEVIEW);
  const int silver = profile().m_silver;
  engine::Layer::shake();
  // The second shake must be dropped: a single swing is remembered in the end.
  d.shake();                             // before the first one is answered
  settle();
  EXPECT_EQ(profile().m_silver, silver);
  // The silver is not booked yet when the page goes, so its removal must not take the gain along.
  menu().ChangeToSub(E_DEFAULTMENU);
  d.step(1);
  EXPECT_GT(profile().m_silver, silver);
  EXPECT_EQ(remembered(), 1);
  open(E_MONEYTREEVIEW);                 // nothing covers the menu
  EXPECT_EQ(d.text("label_times"), "8");
}

TEST_F(MoneyTree, AnAbsurdCountIsHeldInRange) {
  // 5 - (-2147483648) would be 2147483653, which is more than an int holds.
  answer("/kv_r_mtree", "<KOVARIS code='0'><cf><timesperday>5</timesperday></cf><user><usedTimes>-2147483648</usedTimes></user></KOVARIS>");
  open(E_MONEYTREEVIEW);
  EXPECT_EQ(d.text("label_times"), "2147483647");
}

TEST_F(MoneyTree, WithoutGoldASwingIsNotAskedFor) {
  answer("/kv_r_mtree", "<KOVARIS code='0'><cf><timesperday>5</timesperday><shake_cost>10</shake_cost></cf><user><usedTimes>4</usedTimes></user></KOVARIS>");
  open(E_MONEYTREEVIEW);
  // One less than a swing costs.
  profile().m_gold = 9;
  d.shake();                             // a single hand does so several times
  d.shake();
  d.tap("leftButton");
  settle();
  EXPECT_FALSE(d.node("leftButton")) << "it asks once";
  // The one request is the page's own from its opening; no swing was sent.
  EXPECT_EQ(other.requests().size(), 1u);
}

}
