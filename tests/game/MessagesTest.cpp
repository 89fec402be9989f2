/*
 * Runs the message box and the bulletin board against the sample server. The first part loads
 * three lists of messages, checks when they are counted, replaced or kept, and how an age is put
 * into words. The second restarts the board several times to see which bulletins a saved file
 * keeps away from which account. Box, board, clock and HTTP client are shared by the process, so a
 * test has to settle its requests and leave nothing behind.
 */
#include "SampleServer.h"
#include "engine/base/Clock.h"
#include "gameobj/NoticeDataMgr.h"
#include "gameobj/SystemADMgr.h"
#include "engine/test/LoopbackServer.h"
#include "tests/engine/TestFolder.h"
#include "utils/XmlReader.h"
#include <climits>

struct Messages : SampleServer {
  ~Messages() override {
    engine::HttpClient::get().close();
    engine::Clock::freeze(-1);
  }
  std::vector<int> sizes() const {
    return {int(box.getFightNoticeList().size()), int(box.getFriendNoticeList().size()), int(box.getSystemNoticeList().size())};
  }
  CNoticeDataMgr& box = CNoticeDataMgr::get();
};

TEST_F(Messages, AreCountedWhenTheyCome) {
  int shown = 0;
  // The count is read inside the callback, which shows that it is already up to date when the
  // display is told.
  box.setCountDisplay(engine::Callback<>::of(nullptr, [&] { shown = box.GetNewMsgCount(); }));
  // The second round must replace the lists, not append to them.
  for (int i = 0; i < 2; ++i) {
    CNoticeDataHelper().requestAllNoticeInfo();
    settle();
    EXPECT_EQ(sizes(), (std::vector<int>{3, 3, 2}));
    EXPECT_EQ(shown, 4);
  }
  const auto held = box.getFightNoticeList()[1];
  EXPECT_EQ(held->fromnick + held->fromuid, "竹影31003");
  EXPECT_EQ(held->newlife, 1);
  EXPECT_EQ(box.getFightNoticeList()[0]->newlife, 0);
  EXPECT_NE(box.getFriendNoticeList()[0]->text, "");

  box.removeFightNoticeInfo(12);
  // No friend message has the id 12, so that list keeps its three. The count stays at 4 as well:
  // neither removing nor reading counts again.
  box.removeFriendNoticeInfo(12);
  EXPECT_EQ(held->ID, 12) << "a cell may still show it";
  box.readSystemNoticeInfo(31);
  EXPECT_EQ(box.getSystemNoticeList()[0]->iStatus, 1);
  EXPECT_EQ(sizes(), (std::vector<int>{2, 3, 2}));
  EXPECT_EQ(box.GetNewMsgCount(), 4);
}

TEST_F(Messages, ARefusalEmptiesAListAndDamageKeepsIt) {
  CNoticeDataHelper helper;
  const auto request = [&](const char* reply) {
    // This server lives for one call only, so the answer has to be settled before the lambda
    // returns.
    engine::LoopbackServer other;
    other.on("/kv_r_msg", [=](const engine::Request&) { return engine::Reply{200, reply}; });
    CNetUser::get().SetDomain(other.url().c_str());
    helper.requestSystemNoticeInfo();
    settle();
    return box.getSystemNoticeList().size();
  };
  EXPECT_EQ(request("<r code='0'><msglist><msg/><msg/></msglist></r>"), 2u);
  // A reply that breaks off, like one that is no answer of this kind, leaves the two messages.
  // Only a proper reply with another code empties the list.
  EXPECT_EQ(request("<r code='0'><msglist><msg>"), 2u);
  EXPECT_EQ(request("<html>busy</html>"), 2u);
  EXPECT_EQ(request("<r code='4'/>"), 0u);
}

TEST_F(Messages, TellTheirAgeInWholeUnits) {
  engine::Clock::freeze(1000000);
  // Units are cut, not rounded: 3599 seconds are 59 minutes. Less than a minute, and even a time
  // 10 seconds ahead, counts as one minute.
  const struct { int elapsed; const char* text; } ages[] = {
    {-10, "1分钟前"}, {59, "1分钟前"}, {3599, "59分钟前"}, {3600, "1小时前"}, {86399, "23小时前"}, {86400, "1天前"}};
  for (const auto& age : ages) EXPECT_EQ(box.GetTimeStampText(1000000 - age.elapsed), age.text) << age.elapsed;
  // The difference to the frozen time exceeds an int here.
  EXPECT_NE(box.GetTimeStampText(INT_MIN), "");
}

// What is held, by id.
static std::vector<int> bulletins() {
  std::vector<int> ids;
  ADData bulletin;
  for (int i = 0; i < CSystemADMgr::get().GetNoticeCount(); ++i) {
    CSystemADMgr::get().GetNotice(i, bulletin);
    ids.push_back(bulletin.id);
  }
  return ids;
}

TEST_F(Messages, ABulletinSeenForGoodStaysAwayAfterARestart) {
  TestFolder folder;
  // Acts like a new start of the game: a fresh board, then what was saved, then the bulletins from
  // the server.
  const auto restart = [] {
    CSystemADMgr& board = CSystemADMgr::renew();
    board.LoadLocalCache();
    board.LoadNotice();
    settle();
    return bulletins();
  };
  CNetUser::get().SetUserID("7");
  EXPECT_EQ(restart(), (std::vector<int>{1, 2}));
  EXPECT_GT(CSystemADMgr::get().GetLastServerTime(), 0);
  CSystemADMgr::get().SaveLocalNotice(1);
  EXPECT_FALSE(CSystemADMgr::get().HasSaved(1)) << "the first one makes the file";
  // Only 1 belongs to a bulletin that is shown. The negative and the huge id must not spoil what
  // is saved for the others.
  for (int id : {1, 5, -3, 2000000000}) CSystemADMgr::get().SaveLocalNotice(id);
  EXPECT_EQ(restart(), std::vector<int>{2});
  EXPECT_TRUE(CSystemADMgr::get().HasSaved(5)) << "beyond the bulletins of that time";
  EXPECT_FALSE(CSystemADMgr::get().HasSaved(4));

  CNetUser::get().SetUserID("8");
  EXPECT_EQ(restart(), (std::vector<int>{1, 2}));
  CSystemADMgr::get().SaveLocalNotice(2);
  EXPECT_TRUE(CSystemADMgr::get().HasSaved(2));
  EXPECT_EQ(restart(), (std::vector<int>{1, 2})) << "an account's first one makes its entry";

  folder.write("ADMsg.xml", "<UsersAD><user uid='8'>");
  EXPECT_EQ(restart(), (std::vector<int>{1, 2}));
  CSystemADMgr::get().SaveLocalNotice(2);
  // Called twice because the first call only replaces the damaged file, as it made the missing one
  // above.
  CSystemADMgr::get().SaveLocalNotice(2);
  EXPECT_EQ(restart(), std::vector<int>{1});
}
