// Rules that the game and the sample server reckon each by itself.
#include "Flows.h"
#include "SampleData.h"
#include "World.h"
#include "gameobj/MaterialChoice.h"
#include "gameobj/NewLife.h"
#include "gameobj/PlayerMark.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PotentialTraining.h"
#include "gameobj/TakenAward.h"
#include "utils/XmlReader.h"

// Holds a role of the server and the player of the game side by side. add() puts a card on the
// server, login() carries the state over to the game, and send() runs a flow of the server within
// the test. Both results are then compared. What a test changes in record or role after login()
// reaches the game only with the next one.
struct SharedRules : SampleData {
  Players players{""};
  Record& record = players.addRole({{"uid", "1"}, {"area", "1"}, {"card", "55"}, {"silver", "9999999"}}, "new");
  // The order of these members matters: record refers to what players hands out, and role is built
  // from both.
  Role role{players, record};
  Record told;                           // by the server's last answer

  // The given fields are written last, so they replace what addCard() had set. The seq returned is
  // the key to the card on both sides: at() finds it on the server, card() in the game.
  std::string add(const Record& fields) {
    Record& card = role.addCard(numberIn(fields, "type"), numberIn(fields, "id"));
    for (const auto& [name, value] : fields) card[name] = value;
    return card.at("seq");
  }
  const Record& at(const std::string& seq) { return *role.card(std::stoi(seq)); }
  // Returns the code of the flow, 0 for success. Its values replace those in told, so an answer
  // has to be read before the next request is sent.
  int send(const std::string& request, const Record& fields) {
    Call call{fields, players, {}, request, {}};
    call.role.emplace(players, record);
    const int code = GameFlows::all().at(request)(call);
    told = call.values;
    return code;
  }
  // The cards travel as XML, the way the game reads them, while level, exp and attacks are copied
  // singly. Other numbers of the role, such as gold, are not copied here.
  void login() {
    renewPlayer();
    const XmlReply cards("<r>" + role.state().at("card_list") + "</r>");
    for (const XmlElement& card : cards.root().children("card")) player().dravik_AddObjFromXML(card);
    for (const auto& [name, value] : {std::pair{"level", &CProfileData::m_level}, {"exp", &CProfileData::m_exp}, {"attacks", &CProfileData::m_fightcount}})
      profile().*value = role.number(name);
  }
  // Gives null when the object is not of the class asked for, so Card must fit the type given to
  // add().
  template<class Card = IGameCardBase> static Card* card(const std::string& seq) {
    return dynamic_cast<Card*>(player().dravik_GetObjectByID(std::stoi(seq)));
  }

  // One card eats others that are all alike.
  void expectSameAfterFeeding(const Record& eater, const Record& food, int count) {
    SCOPED_TRACE(testing::PrintToString(eater) + " eats " + std::to_string(count) + " " + testing::PrintToString(food));
    const std::string seq = add(eater);
    std::vector<std::string> eaten;
    for (int i = 0; i < count; ++i) eaten.push_back(add(food));
    login();
    IGameCardBase* target = card(seq);
    MaterialChoice materials;
    materials.offerFor(target);
    std::string list;
    // The same cards go to the game's own reckoning and, as seqs that each end in a bar, into the
    // request: 4, 5 and 6 become "4|5|6|".
    for (const std::string& each : eaten) materials.add(card(each)), list += each + "|";
    // The answer is not asked for the price; what the role has lost after the request is the price
    // the server took.
    const int silver = role.number("silver");
    ASSERT_EQ(send("kv_w_strengthen-2500", {{"SRCBagID", seq}, {"EATCardsBagIDList", list}}), 0);
    // The game's card grows by the server's number, not by its own estimate. A difference in level
    // or exp below therefore lies in how cards grow, while the estimate is compared separately.
    target->dravik_AddExp(numberIn(told, "exp_gained"));
    EXPECT_EQ(materials.exp(), numberIn(told, "exp_gained"));
    EXPECT_EQ(materials.silver(), silver - role.number("silver"));
    EXPECT_EQ(target->dravik_GetLevel(), numberIn(at(seq), "level"));
    EXPECT_EQ(target->dravik_GetCurrExp(), numberIn(at(seq), "exp"));
    role.removeCard(std::stoi(seq));
  }
};

TEST_F(SharedRules, FedCardsGrowAndCostTheSame) {
  // Within this test the name hides the fixture's at(): it makes the fields of a new card instead
  // of finding one.
  const auto at = [](const char* type, const char* id, int level, int life = 0) {
    return Record{{"type", type}, {"id", id}, {"level", std::to_string(level)}, {"newlife", std::to_string(life)}};
  };
  for (const int life : {0, 1, 3, 6, 9, 12})
    for (const int level : {1, 4, 17, 40}) expectSameAfterFeeding(at("1", "23", level, life), at("1", "20", level, life), 7);
  // The eater stands one level below the highest and gets nine cards of the highest level. A ninja
  // of level 59 thus eats nine of level 60, and both sides must cut off the surplus alike.
  const struct { const char *type, *id; int highest; } kinds[] = {{"1", "23", 60}, {"2", "16", 60}, {"4", "63", 60}, {"5", "5", 30}, {"6", "18", 40}};
  for (const auto& kind : kinds)         // more than it can take
    expectSameAfterFeeding(at(kind.type, kind.id, kind.highest - 1), at(kind.type, kind.id, kind.highest), 9);
}

TEST_F(SharedRules, ARebornNinjaTrainsFromWhatItsNewLimitLeaves) {
  const std::string seq = add({{"type", "1"}, {"id", "23"}, {"newlife", "1"}, {"attack_add", "150"}});
  record["prop.28"] = "9";
  login();
  PotentialTraining training;
  const Record ninja{{"BagId", seq}, {"CostId", "1"}};
  const auto ask = [&](const char* request) { return send(request, ninja); };
  // The three requests build on one another: the first tells the limit and the present bonus, the
  // second the change, and the third settles it, after which the game saves its own sum.
  ASSERT_EQ(ask("kv_x_develop-1"), 0);
  // told holds bare values, so the XML that the game reads is put together here, before the next
  // request overwrites them.
  training.read(XmlReply("<r><attack limit_att='" + told["limit_att"] + "' add_att='" + told["add_att"] + "'/></r>").root());
  ASSERT_EQ(ask("kv_x_develop-2"), 0);
  training.readChanges(XmlReply("<r><add_num att='" + told["att"] + "'/></r>").root());
  ASSERT_EQ(ask("kv_x_develop-3"), 0);
  training.saveTo(*card<CPlayerNinja>(seq));
  EXPECT_EQ(card<CPlayerNinja>(seq)->getAttack_add(), numberIn(at(seq), "attack_add"));
  // The open training must show the new value too, not only the card it was saved to.
  EXPECT_EQ(training[PotentialTraining::Attack].value, numberIn(at(seq), "attack_add"));
}

TEST_F(SharedRules, ANinjaIsWorthInTheTeamWhatItsCardSays) {
  for (const char* life : {"0", "1", "5"}) {
    // attackadd and attack_add are different fields. Their numbers all differ, so that a mix-up or
    // an omission changes the sum.
    const std::string seq = add({{"type", "1"}, {"id", "23"}, {"level", "17"}, {"newlife", life}, {"attackadd", "8"}, {"defenseadd", "9"},
                                 {"attack_add", "21"}, {"defence_add", "22"}, {"cha_add", "23"}});
    role.equip(0, 1, Role::InNinja, std::stoi(seq));
    login();
    const auto* ninja = card<CPlayerNinja>(seq);
    const NinjaBonus bonus = ninja->bonus();
    // The server lists attack, defense and chakra, each as lowest and highest. On the game's side
    // the bonus has to be added to both ends.
    EXPECT_EQ(role.strength(0, 1), (Strength{ninja->dravik_GetAttackMin() + bonus.attack, ninja->dravik_GetAttackMax() + bonus.attack,
                                            ninja->dravik_GetDefenseMin() + bonus.defense, ninja->dravik_GetDefenseMax() + bonus.defense,
                                            ninja->dravik_GetChakraMin() + bonus.chakra, ninja->dravik_GetChakraMax() + bonus.chakra})) << life;
  }
}

TEST_F(SharedRules, AMarkHelpsAsMuchAsItSays) {
  const std::string ninja = add({{"type", "1"}, {"id", "23"}, {"level", "60"}, {"attri", "2"}}), mark = add({{"type", "5"}, {"id", "7"}, {"level", "30"}});
  role.equip(0, 1, Role::InNinja, std::stoi(ninja));
  const int before = role.strength(0, 1)[0];
  role.equip(0, 1, Role::InMark, std::stoi(mark));
  login();
  // The effect is a percentage of the strength without the mark: with an effect of 10, 500 would
  // become 550. The margin of 1 is for rounding to whole numbers.
  EXPECT_NEAR(role.strength(0, 1)[0], before * (1 + card<CPlayerMark>(mark)->effect(2, 0) / 100), 1);
}

TEST_F(SharedRules, NobodyWhoFightsIsGivenForANewLife) {
  const std::string target = add({{"type", "1"}, {"id", "23"}, {"level", "60"}});
  for (const int team : {0, 1}) {
    const std::string material = add({{"type", "1"}, {"id", "23"}});
    const auto isOffered = [&] {
      login();
      // The server's card has a field team0 or team1 only while it serves there, so count() gives
      // the flag that the game is told by hand.
      for (int each : {0, 1}) card(material)->dravik_SetInUse(at(material).count("team" + std::to_string(each)), each);
      return NewLife::isPaidWith(*card(material), *card<CPlayerNinja>(target), {23, 23});
    };
    // The same card is acceptable before it joins the team, so the refusal after it can only come
    // from its place there.
    EXPECT_TRUE(isOffered());
    role.equip(team, 1, Role::InNinja, std::stoi(material));
    EXPECT_FALSE(isOffered());
    EXPECT_EQ(send("kv_w_newlife-1", {{"ReadyCard", target}, {"EatCard", material}, {"Type", "2"}, {"NewLifeCount", "1"}}), 277);
  }
}

TEST_F(SharedRules, ADuelThatBringsALevelLeavesAsMuchSpirit) {
  for (const auto& [request, fields] : {std::pair{"kv_w_pvp-2701", Record()}, {"kv_w_pvp-2700", {{"Chip", "11"}}}}) {
    // Set anew for each request, because the duel before has already lifted the role to level 17.
    record["level"] = "16";
    // One point short of the next level, so the smallest gain of exp is enough to reach it.
    record["exp"] = std::to_string(World::number("playerlevel", 16, "m_need_exp") - 1);
    record["attacks"] = "3";
    login();
    Record sent = fields;
    sent["ToUid"] = "31003";
    ASSERT_EQ(send(request, sent), 0);
    takeAward(XmlReply(told["award"]).root());
    // The fixed 17 is needed besides the comparison: two sides that both stayed at 16 would agree
    // as well.
    EXPECT_EQ(profile().m_level, 17);
    EXPECT_EQ(profile().m_level, role.number("level"));
    EXPECT_EQ(profile().m_fightcount, role.number("attacks")) << request;
  }
}

TEST_F(SharedRules, AFreeDrawIsNeverPaid) {
  const auto draw = [this](const char* isFree) { return send("kv_w_recruit-1900", {{"Type", "1"}, {"Free", isFree}}); };
  record["gold"] = "300";
  EXPECT_EQ(draw("1"), 0);
  EXPECT_EQ(draw("1"), 80003) << "not yet again";
  // The refused try must not turn into a paid draw. Only the request with Free at 0 takes gold,
  // 200 of the 300.
  EXPECT_EQ(role.number("gold"), 300);
  EXPECT_EQ(draw("0"), 0);
  EXPECT_EQ(role.number("gold"), 100);
}
