/*
 * Feeds the shop manager hand-written replies and real answers from the sample server, then
 * compares its lists and the player's profile with what those answers said. Hand-written XML goes
 * straight into the Load and Use methods; otherwise a request is sent and must finish, through ask
 * or settle, before its result is read. The manager and the profile are shared objects held by
 * reference, so one answer can change both. Within a test the order of steps matters, because each
 * step works on the lists and amounts left by the one before.
 */
#include "SampleServer.h"
#include "engine/base/Clock.h"
#include "gameobj/FightReward.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/TradeMgr.h"
#include "utils/XmlReader.h"
#include <climits>

struct Shop : SampleServer {
  // The clock is set by a static call, so the time frozen by the recruit test would otherwise
  // outlive its fixture.
  ~Shop() override { engine::Clock::freeze(-1); }

  // Stones and pills, as the shop lists them.
  void stock(int stones, int pills) {
    // The goods are sent out of order: ids 7, 9 and 5 carry the orders 3, 1 and 2. After stock(4,
    // 2) the list must therefore run 9, 5, 7, with the counts {1, 2, 4}.
    const auto item = [](int id, int order, int count) {
      return "<goods><propid>" + std::to_string(id) + "</propid><prop_order>" + std::to_string(order) + "</prop_order><bagnum>"
           + std::to_string(count) + "</bagnum></goods>";
    };
    ASSERT_TRUE(shop.LoadConsumInfo("<r code='0'><shoplist>" + item(7, 3, stones) + item(9, 1, 1) + item(5, 2, pills) + "</shoplist></r>"));
  }
  std::vector<int> counts() const {
    std::vector<int> all;
    // Positions start at 1 here, while UseConsumeItemByIndex and GetComsumIndexFromID count from
    // 0.
    for (int i = 1; i <= shop.GetConsumCount(); ++i) all.push_back(shop.GetConsumItemCountByIndex(i));
    return all;
  }

  CTradeMgr& shop = CTradeMgr::get();
  CProfileData& profile = SampleServer::profile();
};

// Restarting a request must bring the first answer again without a second charge, while a new
// request with the same fields is a new purchase. The gold is asked from the server each time: 50
// less after the first, unchanged after the repeat, 100 less after the second.
TEST_F(Shop, APurchaseIsMadeOnceHoweverOftenItsAnswerIsAskedFor) {
  const auto gold = [] { return XmlReply(ask([](Receiver* r) { CNetUser::get().LoadUserInfoData(r, r); })).root().child("user").child("cash").number(); };
  const int before = gold();
  const auto receiver = engine::make<Receiver>();
  const auto buy = [&] { return RequestForm(receiver.get()).command(1701).add("Packageid", 3).common().sendToArea("/kv_w_shopbuy"); };
  // The reference keeps the finished request for ReStart; calling buy again would create another
  // request and so another purchase.
  const engine::Ref<CKVRequest> purchase = buy();
  settle();
  // The reply is emptied as it is taken, so that the comparison after ReStart cannot pass on text
  // left over from the first answer.
  const std::string first = std::exchange(receiver->reply, "");
  EXPECT_EQ(gold(), before - 50);
  purchase->ReStart();
  settle();
  EXPECT_EQ(std::exchange(receiver->reply, ""), first);
  EXPECT_EQ(gold(), before - 50);
  buy();
  settle();
  EXPECT_NE(receiver->reply, first);
  EXPECT_EQ(gold(), before - 100);
}

TEST_F(Shop, PlayerAndServerAgreeAfterBuyingAndUsing) {
  const auto askUser = [] { return ask([](Receiver* r) { CNetUser::get().LoadUserInfoData(r, r); }); };
  // The local profile must start from the server's state, because the end of the test compares
  // locally adjusted gold and silver with a fresh answer.
  player().dravik_InitPlayerDataFromXML(XmlReply(askUser()).root().child("user"));
  EXPECT_EQ(shop.GetStatus(), CTradeMgr::NotLoaded);
  shop.LoadShopList();
  settle();
  ASSERT_EQ(shop.GetStatus(), CTradeMgr::Loaded);
  EXPECT_EQ(shop.GetGiftPackCount(), rowCount<Struct_Giftinfo>());
  // Loading the shop also fills the recruit manager, a separate object.
  EXPECT_NE(CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(1), nullptr);
  const int gold = profile.m_gold, silver = profile.m_silver, stones = shop.GetConsumItemCountByID(SMALL_STONE_ITEM_ID);
  const int purses = shop.GetConsumItemCountByID(SMALL_COIN_ITEM_ID);

  EXPECT_TRUE(shop.UseGiftPackItem(ask([&](Receiver* r) { shop.Purchase(SMALL_STONE_ITEM_ID, 4, r, 3); })));
  EXPECT_TRUE(shop.UseGiftPackItem(ask([&](Receiver* r) { shop.Purchase(SMALL_WEAPON_GIFTPACK_ITEM_ID, 2, r, 1); })));
  EXPECT_TRUE(shop.UseConsumeItemByID(ask([&](Receiver* r) { shop.UseConsume(SMALL_COIN_ITEM_ID, 5, r); }), SMALL_COIN_ITEM_ID));
  // This purchase is refused with code 10006. It must change nothing, so the sums below count only
  // the three steps that succeeded.
  EXPECT_FALSE(shop.UseGiftPackItem(ask([&](Receiver* r) { shop.Purchase(SMALL_STONE_ITEM_ID, 4, r, 999); })));
  EXPECT_EQ(shop.GetErrCode(), 10006);
  // Three stones at 15 and one weapon pack at 50 cost 95 gold together.
  EXPECT_EQ(profile.m_gold, gold - 3 * 15 - 50);
  EXPECT_EQ(profile.m_silver, silver + 5000);
  EXPECT_EQ(shop.GetConsumItemCountByID(SMALL_STONE_ITEM_ID), stones + 3);
  EXPECT_EQ(shop.GetConsumItemCountByID(SMALL_COIN_ITEM_ID), purses - 1);
  EXPECT_EQ(player().dravik_GetObjCount(e_obj_weapon), 3);

  const auto before = counts();
  // The counts so far come from applying single answers; loading the list anew replaces them with
  // the server's own, which must be equal.
  shop.LoadShopListForConsume();
  settle();
  EXPECT_EQ(counts(), before);
  const XmlReply after(askUser());
  EXPECT_EQ(after.root().child("user").child("cash").number(), profile.m_gold);
  EXPECT_EQ(after.root().child("user").child("coin").number(), profile.m_silver);
}

// An unreadable reply returns false and keeps the list, whereas a readable one with an error code
// also returns false but empties it. Gift packs differ: there an error code leaves the loaded pack
// in place.
TEST_F(Shop, ListsStandInTheShopsOrderAndSurviveDamage) {
  stock(4, 2);
  EXPECT_EQ(counts(), (std::vector<int>{1, 2, 4}));
  const std::string limits = "<r code='0'><shoplist><limit><actiongoods><total>-1</total><rest>6</rest></actiongoods></limit></shoplist></r>";
  shop.SetHyourouganLmtRest(3);
  for (const char* damaged : {"", "<html/>", "<r code='0'><shoplist>"}) EXPECT_FALSE(shop.LoadConsumInfo(damaged));
  EXPECT_EQ(counts(), (std::vector<int>{1, 2, 4}));
  EXPECT_TRUE(shop.LoadConsumInfo(limits));
  // A total of -1 is kept as it is, not clamped to 0. The reply names only one of the two limits,
  // so the other keeps the 3 set above.
  EXPECT_EQ(shop.GetRemenLimitTotal(), -1);
  EXPECT_EQ(shop.GetRemenLimitRest(), 6);
  EXPECT_EQ(shop.GetHyourouganLmtRest(), 3);
  // The list is filled again so that the count of 0 below can only come from the error reply.
  stock(4, 2);
  EXPECT_FALSE(shop.LoadConsumInfo("<r code='5'/>"));
  EXPECT_EQ(shop.GetConsumCount(), 0);

  const std::string packs = "<r code='0'><shoplist><packages><package_id>2</package_id><package_function_value1>1.5</package_function_value1>"
                            "</packages></shoplist></r>";
  // Loading the same pack twice must still leave one entry, so a load replaces the list instead of
  // adding to it.
  for (int i = 0; i < 2; ++i) EXPECT_TRUE(shop.LoadGiftPackInfo(packs));
  EXPECT_FALSE(shop.LoadGiftPackInfo("<r code='5'/>"));
  ASSERT_EQ(shop.GetGiftPackCount(), 1);
  EXPECT_FLOAT_EQ(shop.GetGiftByIDForLua(2)->m_para1, 1.5f);
}

TEST_F(Shop, AUseTellsWhatIsLeft) {
  profile.m_bodyvalue = 8;
  // The cases build on one another, so their order matters. The value in ap replaces the energy, 8
  // becoming 30 and not 38, but 0 leaves it alone. The value in rest goes to the limit of the item
  // used, noodles for 7 and pills for 5, and -1 is ignored. A reply without propuse, or for the
  // unlisted id 77, changes nothing.
  const struct { int id; const char* used; std::vector<int> counts; int energy, noodles, pills; } cases[] = {
    {7, "<propuse left='3' ap='30' rest='2' max='5'/>", {1, 2, 3}, 30, 2, 0},
    {5, "<propuse left='1' ap='0' rest='4' max='5'/>", {1, 1, 3}, 30, 2, 4},
    {5, "<propuse left='0' rest='-1' max='5'/>", {1, 0, 3}, 30, 2, 4},
    {7, "", {1, 0, 3}, 30, 2, 4},
    {77, "<propuse left='9'/>", {1, 0, 3}, 30, 2, 4},
  };
  stock(4, 2);
  for (const auto& each : cases) {
    SCOPED_TRACE(each.used);
    EXPECT_TRUE(shop.UseConsumeItemByID("<r code='0'>" + std::string(each.used) + "</r>", each.id));
    EXPECT_EQ(counts(), each.counts);
    EXPECT_EQ(profile.m_bodyvalue, each.energy);
    EXPECT_EQ(shop.GetRemenLimitRest(), each.noodles);
    EXPECT_EQ(shop.GetHyourouganLmtRest(), each.pills);
  }
  // Index 2 is the third entry here, counted from 0, so the 6 lands on item 7.
  EXPECT_TRUE(shop.UseConsumeItemByIndex("<r code='0'><propuse left='6'/></r>", 2));
  EXPECT_FALSE(shop.UseConsumeItemByIndex("<r code='12' message='no'/>", 2));
  EXPECT_EQ(counts(), (std::vector<int>{1, 0, 6}));
  EXPECT_EQ(std::to_string(shop.GetErrCode()) + shop.GetErrorMessage(), "12no");
}

TEST_F(Shop, APurchaseBringsAsManyCardsAsHaveIds) {
  profile.m_gold = 100;
  // The smaller of count and number of non-empty ids decides: a count of 5 with '12||34' brings
  // two cards, a count of 2 with three ids also two. The huge count in the fourth case must not be
  // trusted for a loop or an allocation. With no retobj, or with type 9, no card is added.
  // Expected numbers are totals held, not additions.
  const struct { const char* reply; int kind, cards; } cases[] = {
    {"<shopbuy costyb='10'/><retobj type='2' id='1' count='5'/><bagid bagid='12||34'/><attr attr='1|2'/>", e_obj_ninja, 2},
    {"<retobj type='3' id='33' count='2'/><bagid bagid='5|6|7'/>", e_obj_armors, 2},
    {"<retobj type='4' id='1' count='1'/><bagid bagid='8|'/>", e_obj_ninjutsu, 1},
    {"<retobj type='6' id='1' count='2000000000'/><bagid bagid='9'/>", e_obj_marks, 1},
    {"<bagid bagid='10'/>", e_obj_marks, 1},
    {"<retobj type='9' id='1' count='1'/><bagid bagid='10'/>", e_obj_ninja, 2},
  };
  for (const auto& each : cases) {
    EXPECT_TRUE(shop.UseGiftPackItem("<r code='0'>" + std::string(each.reply) + "</r>"));
    EXPECT_EQ(player().dravik_GetObjCount(each.kind), each.cards) << each.reply;
  }
  EXPECT_EQ(profile.m_gold, 90) << "a reply without costs";
  // The id from bagid becomes the key under which the player's card is found.
  EXPECT_EQ(player().dravik_GetObjectByID(12)->dravik_GetObjType(), e_obj_ninja);
}

TEST_F(Shop, EntriesAreFoundByPlaceAndId) {
  stock(4, 2);
  FightReward reward;
  // Item 7 grows from 4 to 6, while 99 is not in the list and must not create an entry.
  reward.m_prolist = {{7, 2}, {99, 2}};
  player().dravik_AddDataFromReward(reward);
  EXPECT_EQ(shop.GetConsumItemCountByID(7), 6);
  // With three entries the valid positions are 1 to 3. These four lie outside: reading gives 0 and
  // writing is ignored, which the unchanged counts confirm. Subtracting 1 from INT_MIN before the
  // range check would overflow.
  for (int position : {INT_MIN, 0, 4, INT_MAX}) {
    EXPECT_EQ(shop.GetConsumItemCountByIndex(position), 0);
    shop.SetConsumItemCountByIndex(position, 9);
  }
  EXPECT_FALSE(shop.HasConsumByIndex(INT_MAX));
  EXPECT_TRUE(shop.HasConsumByIndex(0));
  EXPECT_EQ(counts(), (std::vector<int>{1, 2, 6}));
  EXPECT_EQ(shop.GetComsumIndexFromID(7), 2);
  // An unknown id also yields 0, the index of the first entry, so the result alone does not tell
  // whether the id was found.
  EXPECT_EQ(shop.GetComsumIndexFromID(8), 0);

  int list = -1, index = -1;
  EXPECT_TRUE(shop.GetConsumableItemTypeAndIndex(kConsumablePkEnergy, &list, &index));
  EXPECT_EQ(list * 10 + index, 1);
  // An unknown type must leave both outputs untouched, so they still hold list 0 and index 1 from
  // the call above.
  EXPECT_FALSE(shop.GetConsumableItemTypeAndIndex(E_CONSUMABLE_ITEM_TYPE(11), &list, &index));
  EXPECT_EQ(list * 10 + index, 1);
  features.buyItem.set([](auto...) { return true; });
  EXPECT_TRUE(shop.ShowBuyDialog(kConsumablePkEnergy));
  EXPECT_FALSE(shop.ShowBuyDialog(kGiftpackNinja)) << "not in the shop";
}

TEST_F(Shop, RecruitsCountFromTheTimeOfTheReply) {
  engine::Clock::freeze(5000);
  CPlayerNinjaRecruitMgr& recruits = CPlayerNinjaRecruitMgr::get();
  // Loads a reply with the given seconds for recruit 2 and returns the moment of its next free
  // recruitment. At time 5000, 3600 seconds give 8600, and -1 counts as 0 and gives 5000.
  const auto read = [&](const char* left) {
    EXPECT_TRUE(shop.LoadNinjaRecruitInfo(std::string("<r code='0'><shoplist><recruit><recruit_id>2</recruit_id><free_recruit_time_left>")
                                          + left + "</free_recruit_time_left></recruit></shoplist></r>"));
    Struct_NinjaRecruit state;
    recruits.GetNinjaRecruitByID(2)->GetNinjaRecruit(state);
    return state.nextFreeTime;
  };
  EXPECT_EQ(read("3600"), 8600);
  // This entry is fetched before the second reply and used after it, so it has to stay usable
  // across a reload.
  const auto shown = recruits.GetNinjaRecruitByID(2);
  shown->SetRestTime(1);
  EXPECT_EQ(read("-1"), 5000);
  EXPECT_EQ(shown->dravik_DecRestTime(), 0);
  // A second call shows that the countdown stops at 0 instead of going negative.
  EXPECT_EQ(shown->dravik_DecRestTime(), 0);
  EXPECT_EQ(recruits.GetNinjaRecruitByID(1), nullptr);
}
