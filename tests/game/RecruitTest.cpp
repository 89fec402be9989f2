/*
 * Drives the recruit dialog through its buttons against a server that answers in the test, and
 * compares the player's gold, the number of ninjas and the visible nodes before and after.
 * Recruits opens the dialog and performs single draws, while OddRecruits replaces the server's
 * reply to see that gold and cards follow what the reply says and not what the button promised. A
 * tap only starts a request, so settle() has to run before results are compared. Two further tests
 * cover the box for a chest's content and the purchase of gold.
 */
#include "MenuWindow.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/NinjaRecruit.h"
#include "network/platform/JavaMethods.h"
#include "scene/dlg/shop/CommonPrayDialogView.h"
#include "scene/dlg/shop/DialogShowBox_Store.h"
#include "scene/dlg/shop/PrayTenDialogView.h"
#include "scene/dlg/shop/PurchaseListView.h"
#include <climits>

using namespace engine;

namespace {

struct Recruits : Answered<> {
  // The local reference ends with this function, so the returned pointer is good for as long as
  // the menu keeps the dialog. Price and callbacks are in place before the view is built.
  CCommonPrayDialogView* openRecruit(bool free = false, int price = 200) {
    const auto dialog = make<CCommonPrayDialogView>();
    dialog->SetPrayFree(free);
    dialog->SetPrayoneCost(price);
    dialog->SetPrayOneDoneCallbackForScript(Callback<>::of(nullptr, [this] { heard += "one "; }));
    dialog->SetPrayTenDoneCallbackForScript(Callback<>::of(nullptr, [this] { heard += "ten "; }));
    dialog->init();
    dialog->initView();
    menu().AddDialog(dialog.get());
    settle();
    return dialog.get();
  }
  // Plays a single draw to its end: the request, the showing of the card, and the tap that
  // dismisses it, so that the buttons can be reached again for the next draw.
  void drawOne() {
    d.tap("btn_pray_one");
    settle();
    d.step(3);
    d.tapAt({270, 480});                 // the card has been seen
    d.step(0.1);
  }
  static int ninjas() { return player().dravik_GetObjCount(e_obj_ninja); }
  static const Struct_NinjaRecruit& state() { return CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(kRecruitMain)->state(); }

  std::string heard;
};

TEST_F(Recruits, ComeFreeThenForGoldThenInTens) {
  openRecruit(true);
  const int gold = profile().m_gold;
  const int before = ninjas();
  EXPECT_TRUE(d.node("label_prayone_free"));
  drawOne();
  // The free draw leaves the gold alone and doesn't count as a paid one; from then on the price of
  // 200 is shown.
  EXPECT_EQ(profile().m_gold, gold);
  EXPECT_EQ(d.text("label_prayone_cost"), "200");
  EXPECT_EQ(state().hasPaidDraw, 0);
  drawOne();
  EXPECT_EQ(profile().m_gold, gold - 200);
  EXPECT_EQ(state().hasPaidDraw, 1);
  EXPECT_FALSE(d.node("node_cost_gold"));
  EXPECT_EQ(d.text("label_protect_coming"), "7");

  d.tap("btn_pray_ten");
  settle();
  // Measured from the start of the test: 200 for the second draw and 1800 for the ten.
  EXPECT_EQ(profile().m_gold, gold - 200 - 1800);
  // The free draw, the paid one and the ten make 1 + 1 + 10 = 12.
  EXPECT_EQ(ninjas(), before + 12);
  // The done callback runs once per draw, and once for the ten together, not once per card.
  EXPECT_EQ(heard, "one one ten ");
  d.step(1);
  EXPECT_FALSE(d.node("leftButton"));
  d.tap("btn_card4");
  EXPECT_FALSE(d.node("ctrl_close2")) << "the cards still lie in a pile";
  d.step(3);
  d.tap("btn_card4");
  d.tap("ctrl_close2");                  // of the card's own dialog
  d.tap("leftButton");
  EXPECT_FALSE(d.node("btn_card4"));
  EXPECT_TRUE(d.node("btn_pray_ten"));
}

TEST_F(Recruits, AreFreeWhenThatIsDueThoughTheDialogHasAPrice) {
  const auto isFree = [] { return CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(kRecruitMain)->isFree(); };
  ASSERT_TRUE(isFree());
  // The dialog is told that the draw costs 200, while the recruit manager says that a free one is
  // due. The manager wins: the gold stays and the free draw is used up.
  openRecruit(false);
  const int gold = profile().m_gold;
  drawOne();
  EXPECT_EQ(profile().m_gold, gold);
  EXPECT_FALSE(isFree());
}

TEST_F(Recruits, OfAScriptLeaveTheStoresFreeOne) {
  constexpr int other = 1950;
  // With a command of its own the dialog draws for somebody else, so the free draw kept under
  // kRecruitMain must still be there afterwards.
  openRecruit(true)->SetPrayCmd(other);
  answer("/kv_w_recruit", "<R code='0'><recruit cost='0'/></R>");
  drawOne();
  EXPECT_EQ(sent("/kv_w_recruit"), 1);
  EXPECT_TRUE(CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(kRecruitMain)->isFree());
}

TEST_F(Recruits, AreNoLongerFreeWhenTheAnswerToTheFirstWasLost) {
  openRecruit(true);
  // Sends the free draw past the dialog, which leaves things as after a lost answer: the server
  // has counted it, but the dialog still offers it. The tap below is refused, and from the refusal
  // the dialog must learn that the draw now has a price.
  EXPECT_TRUE(request("/kv_w_recruit", 1900, {{"Type", "1"}, {"Free", "1"}}).succeeded());
  const int gold = profile().m_gold;
  d.tap("btn_pray_one");
  settle();
  EXPECT_EQ(d.text("label_tiptext"), "免费时间未到。");
  EXPECT_EQ(d.text("label_prayone_cost"), "200");
  EXPECT_EQ(profile().m_gold, gold);
  EXPECT_FALSE(CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(kRecruitMain)->isFree());
}

TEST_F(Recruits, ShowWhatIsKnownWhenTheServerRefusesToTell) {
  answer("/kv_r_recruit", "<KOVARIS code='10009'/>");
  openRecruit(true);
  // Without the server's state there is nothing to say about promised cards or the single price,
  // so these parts stay hidden, while the free label and the price for ten are still shown.
  for (const char* text : {"node_desc1_container", "node_desc3_container", "node_prayone_cost_container"}) EXPECT_FALSE(d.node(text)) << text;
  EXPECT_TRUE(d.node("label_prayone_free"));
  EXPECT_EQ(d.text("label_prayten_cost"), "1800");
  answer("/kv_w_recruit", "<KOVARIS code='10009'/>");
  d.tap("btn_pray_one");
  settle();
  // The refused draw ends the free offer, so the price comes into view; the promise stays hidden,
  // as nothing is known about it yet.
  EXPECT_TRUE(d.node("node_prayone_cost_container"));
  EXPECT_FALSE(d.node("node_desc3_container"));
}

TEST_F(Recruits, ArePromisedAfterSomeDraws) {
  auto* dialog = openRecruit();
  // The label counts the draws that come before the promised one: 5 shows "4" and 2 shows "1". At
  // 1 and 0 the number gives way to node_desc3_container, which says it without a number.
  for (const int draws : {5, 2, 1, 0}) {
    dialog->RefreshProtectComing(draws);
    EXPECT_EQ(d.text("label_protect_coming"), draws > 1 ? std::to_string(draws - 1) : "") << draws;
    EXPECT_EQ(bool(d.node("node_desc3_container")), draws <= 1) << draws;
  }
  // Subtracting 1 from INT_MIN would overflow. The container is still visible from the 0 before,
  // so this call has to hide it.
  dialog->RefreshProtectComing(INT_MIN);
  EXPECT_FALSE(d.node("node_desc3_container"));
}

TEST_F(Recruits, MayBeReplacedByTheOpener) {
  auto* dialog = openRecruit();
  // The opener's callback takes the place of the whole draw: no request goes out, and the done
  // callback doesn't run either.
  dialog->SetDoPrayOneCallbackForScript(Callback<>::of(nullptr, [this] { heard += "instead "; }));
  d.tap("btn_pray_one");
  EXPECT_EQ(heard, "instead ");
  EXPECT_EQ(HttpClient::get().openRequests(), 0u);
}

// ---- replies that are odd

struct OddRecruits : Recruits {
  OddRecruits() { openRecruit(); }

  // Gold and ninjas are read right before the tap, so several calls can follow each other on the
  // same dialog. btn_card1 must be absent each time, even when nine cards were given.
  void expectAfter(const char* button, int cost, int cards) {
    answer("/kv_w_recruit", {status, reply});
    const int gold = profile().m_gold;
    const int before = ninjas();
    d.tap(button);
    settle();
    EXPECT_EQ(profile().m_gold, gold - cost) << reply;
    EXPECT_EQ(ninjas(), before + cards) << reply;
    EXPECT_FALSE(d.node("btn_card1")) << reply;
  }
  std::string reply;
  int status = 200;
};

TEST_F(OddRecruits, GiveAndCostWhatTheReplySays) {
  // Left open inside bagIndex: the loop adds a number from 9000 to 9008 and the closing tags, so
  // that each of the nine cards is an object of its own.
  const std::string award = "<award><cardlist dropid='1'><card><id>7</id><type>1</type><num>1</num><bagIndex>";
  std::string nine;
  for (int i = 0; i < 9; ++i) nine += "<item>" + award + std::to_string(9000 + i) + "</bagIndex></card></cardlist></award></item>";
  // Nine cards instead of ten still cost the full 1800. A success without content costs nothing, a
  // negative cost must not add gold, and the last reply breaks off before its root element is
  // closed.
  const struct { const char* button; std::string reply; int cost; int cards; } cases[] = {
    {"btn_pray_ten", "<R code='0'><recruit_list>" + nine + "</recruit_list></R>", 1800, 9},
    {"btn_pray_ten", "<R code='0'/>", 0, 0},
    {"btn_pray_ten", "<R code='10006'/>", 0, 0},
    {"btn_pray_one", "<R code='0'/>", 0, 0},
    {"btn_pray_one", "<R code='0'><recruit cost='-50'/></R>", 0, 0},
    {"btn_pray_one", "<R code='9' message='渡口关门了'/>", 0, 0},
    {"btn_pray_one", "<R code='0'", 0, 0},
  };
  for (const auto& each : cases) {
    reply = each.reply;
    expectAfter(each.button, each.cost, each.cards);
  }
}

TEST_F(OddRecruits, AreAskedForOnceMoreAfterALostAnswer) {
  reply = "<R code='0'><recruit cost='200'/></R>";
  status = 503;
  expectAfter("btn_pray_one", 0, 0);
  status = 200;
  // The status 503 brought up a retry button. Pressing it repeats the draw, which is now paid once
  // and not twice.
  expectAfter("ctrl_retry", 200, 0);
  EXPECT_TRUE(d.tap("closeButton")) << "nothing covers it";
}

TEST_F(OddRecruits, AreNotAskedForWithoutGold) {
  // One short of the price for a single draw. The check is made before anything is sent, and
  // exactly 200 is enough.
  profile().m_gold = 199;
  for (const char* button : {"btn_pray_one", "btn_pray_ten"}) expectAfter(button, 0, 0);
  EXPECT_TRUE(other.requests().empty());
  profile().m_gold = 200;
  reply = "<R code='0'><recruit cost='200'/></R>";
  expectAfter("btn_pray_one", 200, 0);
}

// ---- what a chest gives

TEST_F(Recruits, AndWhatAChestGivesStandInABox) {
  const auto card = [](int type, int id, int guid) {
    CardNetData data;
    data.m_type = type, data.m_dataid = id, data.m_guid = guid;
    return data;
  };
  // A null name means that any text but an empty one will do, and -1 stars that they aren't
  // counted. The last case has no card but three pieces of item 7, which the name shows as "*3".
  const struct { CardNetData card; DropProData item; const char *name, *kind; int stars; bool hasAttack; } cases[] = {
    {card(kRewardNinja, 55, 9001), {}, "青筠", "忍者", 3, true},
    {card(kRewardEquipment, 32, 9002), {}, nullptr, "防具", -1, true},
    {card(kRewardNinjutsu, 1, 9003), {}, nullptr, "忍术", -1, true},
    {card(kRewardMarkFragment, 1, 0), {}, nullptr, "印记残片", 0, false},
    {card(kRewardPet, 1, 0), {}, nullptr, "印记", 0, false},
    {{}, {7, 3}, "星石*3", "", 0, false},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.kind);
    // The player receives the content before the box opens. Fragments are kept by a manager of
    // their own and the other cards by the player.
    if (each.card.m_type == kRewardMarkFragment) CPlayerMarkFragmentsMgr::get().dravik_AddFragment(1);
    else if (each.card.m_dataid) player().dravik_AddObjFromNetCardData(each.card);
    const auto box = make<CDialogShowBox_Store>();
    box->SetData(each.card);
    box->SetConsumData(each.item);
    box->open();
    d.step(0.3);
    d.tapAt({270, 480});                 // too early
    // The box covers the page below it, so that page stays invisible until the box has been
    // closed.
    EXPECT_FALSE(menu().GetCurrentSubMenu()->isVisible());
    const std::string name = box->members.at<TtfLabel>("label_cardname").text();
    EXPECT_TRUE(each.name ? name == each.name : !name.empty()) << name;
    EXPECT_EQ(box->members.at<TtfLabel>("label_cardtype").text(), each.kind);
    int stars = 0;
    for (int i = 1; i <= 5; ++i) stars += box->getNode("sprite_star" + std::to_string(i))->isVisible();
    EXPECT_TRUE(each.stars < 0 || stars == each.stars) << stars;
    EXPECT_EQ(box->getNode("label_attackval")->isVisible(), each.hasAttack);
    d.step(1.5);
    EXPECT_TRUE(box->parent());
    d.tapAt({270, 480});
    EXPECT_FALSE(box->parent());
    EXPECT_TRUE(menu().GetCurrentSubMenu()->isVisible());
  }
}

// ---- gold

TEST_F(Recruits, ArePaidWithGoldThatIsBought) {
  const auto list = make<CPurchaseListView>();
  list->init();
  menu().AddDialog(list.get());
  settle();
  std::vector<java::Value> order;
  // Stores the arguments, then returns an empty value: the comma makes the second expression the
  // result.
  SdkMethods::pay.provide([&](auto& arguments) { return order = arguments, java::Value(); });
  d.tap("\"300\"");
  settle();
  ASSERT_EQ(order.size(), 7u);
  // The order names 315 although the button says 300. The name is the third text and the price the
  // sixth argument, as the pay method expects.
  EXPECT_EQ(std::get<std::string>(order[2]), "315元宝");
  EXPECT_EQ(std::get<float>(order[5]), 30);
  const int before = ninjas();
  // The order went to the Java side, but no payment was reported back, so the award is refused
  // with a tip and no ninja is added.
  d.tap("ctrl_getaward");                // for the first purchase, which was not paid yet
  settle();
  EXPECT_EQ(ninjas(), before);
  EXPECT_TRUE(d.node("label_tiptext"));
}

}
