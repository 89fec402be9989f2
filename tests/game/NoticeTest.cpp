/*
 * Shows messages in the message box and answers them by its buttons. Most are put straight into
 * the data manager as XML, and a loopback server replies to what the buttons send. The tests read
 * back the requests' operations and their order, the labels, and what is left in the lists. Since
 * those lists can change under an open page, a page must be refreshed after a change made from
 * outside and must cope with messages that are gone.
 */
#include "MenuWindow.h"
#include "scene/sublayer/social/NoticeView.h"

using namespace engine;

namespace {

// The message box, before a server that notes what it is asked.
struct Notices : Answered<> {
  Notices() { reply("<r code='0'/>"); }
  void reply(const std::string& text) {
    for (const char* path : {"/kv_w_msg", "/kv_w_friend"}) answer(path, text);
  }

  using Add = void (CNoticeDataMgr::*)(const XmlElement&);
  // The parsed reply is a temporary that lives until the end of this statement, so the element is
  // valid during the call but must not be kept.
  void add(Add add, const std::string& fields) { (box.*add)(XmlReply("<r code='0'><msg>" + fields + "</msg></r>").root().child("msg")); }
  void openBox() {
    open(E_INFORMATIONVIEW);
    d.step(1);
  }
  void tapAndWait(const char* button) {
    d.tap(button);
    settle();
    d.step(0.1);
  }
  std::string operations() {             // with their messages
    std::string all;
    for (const Request& request : other.requests()) {
      // From a body with Op=1&Index=7&more this takes Op=1&Index=7. If nothing follows the index,
      // the end is npos and substr stops at the end of the body. Requests without an operation are
      // left out.
      const size_t from = request.body.find("Op="), to = request.body.find('&', request.body.find("Index="));
      if (from != std::string::npos) all += request.body.substr(from, to - from) + " ";
    }
    return all;
  }

  CNoticeDataMgr& box = CNoticeDataMgr::get();
};

constexpr auto kFight = &CNoticeDataMgr::addFightInfoFromXML;
constexpr auto kFriend = &CNoticeDataMgr::addFriendInfoFromXML;

TEST_F(Notices, TellWhatHappened) {
  // The sender is called %s, so a text that went through a second formatting would show. A won
  // fight turns the sign of the coins, and -2147483648 becomes a number beyond int. An unknown
  // item or kind of report leaves its part empty.
  const struct { const char *fields, *text, *coin; } cases[] = {
    {"<subtype>0</subtype><iCoin>-150</iCoin>", "%s来找你切磋，你惜败一招，银币变动-150。", "-150"},
    {"<subtype>0</subtype><iCoin>-2147483648</iCoin><result>1</result>", "%s来找你切磋，你赢得漂亮，得到-2147483648银币。", "+2147483648"},
    {"<subtype>1</subtype><result>1</result><iChipid>99999</iChipid>", "%s想抢夺你的，被你挡了回去。", "+0"},
    {"<subtype>2</subtype><iChipid>7</iChipid>", "%s在竞技场击败了你，你的名次降为第7名。", ""},
    {"<subtype>6</subtype><iChipid>3</iChipid>", "%s向你发起竞选，夺走了长老之位。", ""},
    {"<subtype>6</subtype><iChipid>4</iChipid><result>1</result>", "%s向你发起竞选，你保住了执事之位。", ""},
    {"<subtype>-1</subtype><fromninja>99999</fromninja><fromcountry>77</fromcountry>", "", ""},
  };
  openBox();
  for (const auto& each : cases) {
    box.resetFightNoticeInfo();
    add(kFight, std::string("<fromnick>%s</fromnick>") + each.fields);
    // The list was replaced behind the page, which shows the new one only after this call.
    as<CNoticeView>(menu().GetCurrentSubMenu())->refreshData();
    d.step(0.1);
    EXPECT_EQ(d.text("label_pk_msg"), each.text);
    EXPECT_EQ(d.text("label_coin"), each.coin);
  }
}

TEST_F(Notices, ADoubleClickDiscardsOneReport) {
  for (const char* id : {"5", "6", "7"}) add(kFight, std::string("<ID>") + id + "</ID>");
  openBox();
  tapAndWait("btn_ignore");
  // Comes a tenth of a second after the first and must not discard report 6, which has moved up
  // under the button. After another half second the button works again.
  tapAndWait("btn_ignore");
  EXPECT_EQ(operations(), "Op=1&Index=7 ");
  d.step(0.5);
  tapAndWait("btn_ignore");
  EXPECT_EQ(operations(), "Op=1&Index=7 Op=1&Index=6 ");
}

TEST_F(Notices, RevengeNeedsSpiritAndMarksTheMessage) {
  answer("/kv_w_pvp", "<r code='10009'/>");
  add(kFight, "<ID>5</ID><fromuid>31002</fromuid>");
  openBox();
  const size_t before = other.requests().size();
  player().dravik_SetAttackVal(0);
  tapAndWait("btn_revenge");
  // With an attack value of 0 nothing at all may be sent.
  EXPECT_EQ(other.requests().size(), before);
  player().dravik_SetAttackVal(1);
  tapAndWait("btn_revenge");
  EXPECT_EQ(other.requests().at(before).path, "/kv_w_pvp");
  // The message is marked after the fight was asked for, although the server refused it, and it
  // stays in the list.
  EXPECT_EQ(operations(), "Op=2&Index=5 ");
  EXPECT_EQ(box.getFightNoticeList().size(), 1u);
}

TEST_F(Notices, AnAnsweredRequestLeavesTheBox) {
  add(kFriend, "<ID>7</ID><fromnick>小竹</fromnick>");
  openBox();
  reply("<r code='120001'/>");
  tapAndWait("btn_handle_friend_msg");
  tapAndWait("leftButton");
  EXPECT_FALSE(d.node("leftButton"));
  EXPECT_EQ(box.getFriendNoticeList().size(), 1u) << "the friends' list was full";
  reply("<r code='0'/>");
  tapAndWait("btn_handle_friend_msg");
  tapAndWait("leftButton");
  // The first acceptance met a full list and was not followed by a removal. The second succeeded,
  // and only then did Op=1 take the message out.
  EXPECT_EQ(operations(), "Op=4&Index=7 Op=4&Index=7 Op=1&Index=7 ");
  EXPECT_FALSE(d.node("leftButton"));
  EXPECT_FALSE(d.node("btn_handle_friend_msg"));
  EXPECT_TRUE(d.node("label_no_message_tip"));
}

// A late reply of the home page's request may replace the lists under the open page.
TEST_F(Notices, MayVanishWhileTheyAreShown) {
  add(kFriend, "<ID>7</ID><fromnick>小竹</fromnick>");
  openBox();
  tapAndWait("btn_handle_friend_msg");
  // The open question must remember its message by itself, as the list no longer has it.
  box.resetFriendNoticeInfo();
  // Does not wait, so that the page is left before the reply comes.
  d.tap("rightButton");
  open(E_FRIENDLISTVIEW);                // while the answer is on its way
  EXPECT_FALSE(d.node("rightButton"));
  EXPECT_EQ(operations().substr(0, 13), "Op=5&Index=7 ");
}

TEST_F(Notices, NobodyInvitesThemselves) {
  CNetUser::get().SetUserID("9");
  add(kFight, "<fromuid>9</fromuid>");
  openBox();
  tapAndWait("btn_addfriend");
  const size_t before = other.requests().size();
  // The sender is the player, which is noticed only after the question is confirmed, and before
  // anything is sent.
  tapAndWait("leftButton");
  EXPECT_EQ(other.requests().size(), before);
  EXPECT_EQ(d.text("label_tiptext"), "不能加自己为好友。");
}

TEST_F(Notices, ThePlayersOwnTimesCountDown) {
  player().dravik_SetBodyValue(1);
  player().dravik_SetEnergyPassTime(0);
  features.playerInfo();
  d.step(0.1);
  const std::string before = d.text("label_EnergyRestTime");
  d.step(3);
  // Compares as text, which works while both times have the same number of digits.
  EXPECT_LT(d.text("label_EnergyRestTime"), before);
  player().dravik_GetPlayerInfoData()->m_level = 99999;  // which has no maxima
  d.step(1.1);
  // The first character is the body value of 1. Without a maximum the label shows -1, and the bar
  // must be empty rather than scaled by it.
  EXPECT_EQ(d.text("label_bodyValue").substr(1), "/-1");
  EXPECT_EQ(d.node("sprite_curbody")->scaleX(), 0);
  d.tap("btnClose");
  EXPECT_FALSE(d.node("btnClose"));
}

}
