/*
 * Plays a player of the sample server through the game's own client classes. A test logs in, sends
 * requests, and compares what the client works out with what the server answers or has kept. A
 * second login is the usual proof that a change lasts, since it brings the player's data from the
 * server again. Other tests feed fights and rewards into the client, or let client and server
 * count the same stretch of time side by side. The player data, the trade manager and the fight
 * result are single objects reached through get(), so the order of login, request and comparison
 * matters.
 */
#include "Fight.h"
#include "Role.h"
#include "SampleServer.h"
#include "engine/base/Clock.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/FightResultData.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/RoundEventMgr.h"
#include "gameobj/TradeMgr.h"

struct SamplePlayer : SampleServer {
  // Counts the places that hold a ninja. A team can have empty places, whose card is null.
  static int ninjasIn(int team) {
    int count = 0;
    for (const auto& slot : player().dravik_GetTeamByIndex(team)->dravik_GetCards()) count += slot->dravik_GetCard(CTeamCard::Ninja) != nullptr;
    return count;
  }
  static XmlReply play(int chapter, int stage, int position) {
    return request("/kv_w_pve", 3, {{"ChapID", std::to_string(chapter)}, {"StageID", std::to_string(stage)},
                                    {"Pos", std::to_string(position)}});
  }
};

TEST_F(SamplePlayer, OwnsSomethingOfEveryKindAndTwoFullTeams) {
  login();
  // Walks the kinds by number, both ends included, so it needs the values from e_obj_ninja to
  // e_obj_petpiece to follow one another without a gap.
  for (int kind = e_obj_ninja; kind <= e_obj_petpiece; ++kind) {
    EXPECT_GT(player().dravik_GetObjCount(kind), 0) << kind;
    for (const IGameCardBase* card : *player().dravik_GetObjectList(kind)) EXPECT_NE(card->dravik_GetName(), "") << card->dravik_GetDataID();
  }
  for (int team : {0, 1}) EXPECT_EQ(ninjasIn(team), player().dravik_GetMaxTeamMembers());
  const auto& places = player().dravik_GetTeamByIndex(0)->dravik_GetCards();
  // Stops the test here if there is no set, because the next line reads the first entry.
  ASSERT_FALSE(places[0]->dravik_GetSkillSuitInfo().empty());
  EXPECT_EQ(places[0]->dravik_GetSkillSuitInfo()[0].first, 3) << "parts of a set";
  EXPECT_EQ(places[1]->dravik_GetCombinCount(), 1) << "with the weapon that its ninja loves";
  EXPECT_FALSE(places[2]->dravik_GetReadyCombin().empty()) << "the weapon lies in the bag";
  EXPECT_LE(player().dravik_GetPlayerInfoData()->m_bodyvalue, player().dravik_GetMaxBodyValue());
  EXPECT_GT(player().dravik_GetPlayerInfoData()->m_attactlow, 0);
}

TEST_F(SamplePlayer, FeedsACardAndChangesTheTeamForGood) {
  login();
  CPlayerNinja* ninja = player().dravik_GetNotUsedObjByIndex<CPlayerNinja>(0);
  const std::string target = std::to_string(ninja->dravik_GetGUID());
  std::string food;
  // Takes five cards that are not the target and stand in neither team, and joins their ids as
  // "a|b|c|d|e", with no bar before the first.
  for (int i = 1; i <= 5; ++i) food += (i > 1 ? "|" : "") + std::to_string(player().dravik_GetObjWithoutTargetNotInUseTwoTeam(i - 1, ninja)->dravik_GetGUID());
  // Read before feeding, to be compared with what the server sends at the second login.
  const int silver = player().dravik_GetPlayerInfoData()->m_silver, count = player().dravik_GetObjCount<CPlayerNinja>();
  const XmlReply fed = request("/kv_w_strengthen", 2500, {{"EATCardsBagIDList", food}, {"SRCBagID", target}, {"Seq", "0"}});
  ASSERT_TRUE(fed.succeeded());
  // The client adds the experience itself and works out the level from it. After the next login
  // the server's level for the same card must agree.
  ninja->dravik_AddExp(fed.root().attribute("eatexp").number());
  const int level = ninja->dravik_GetLevel();
  // Seq counts places from 1 and TeamId counts teams from 0. Seq 2 in team 1 is therefore found
  // below as place 1 of team 1.
  const XmlReply changed = request("/kv_w_ninjalist", 2300, {{"Seq", "2"}, {"OldID", "0"}, {"NewID", target}, {"TeamId", "1"}});
  EXPECT_EQ(changed.root().child("teamid").number(), 1);

  login();
  // The five cards that were fed are gone, while the one that ate them stays.
  EXPECT_EQ(player().dravik_GetObjCount<CPlayerNinja>(), count - 5);
  EXPECT_LT(player().dravik_GetPlayerInfoData()->m_silver, silver);
  const IGameCardBase* card = player().dravik_GetTeamByIndex(1)->dravik_GetTeamCardByIndex(1)->dravik_GetCard(CTeamCard::Ninja);
  ASSERT_NE(card, nullptr);
  EXPECT_EQ(std::to_string(card->dravik_GetGUID()), target);
  EXPECT_EQ(card->dravik_GetLevel(), level);
}

TEST_F(SamplePlayer, DrawsEachCardOfAPack) {
  login();
  std::set<int> weapons;
  for (int pack = 0; pack < 3; ++pack) {
    const std::string reply = ask([](Receiver* receiver) { CTradeMgr::get().Purchase(3, 2, receiver, 1); });
    ASSERT_TRUE(CTradeMgr::get().UseGiftPackItem(reply));
    for (const CardNetData& card : CTradeMgr::get().boughtCards()) weapons.insert(card.m_dataid);
  }
  // A pack that repeated one weapon could add just one id, so three packs would give 3 at most.
  // More than 3 proves different cards within a pack.
  EXPECT_GT(weapons.size(), 3u);
  const auto owned = [] {
    // A multiset, because two weapons with the same data id have to count twice.
    std::multiset<int> ids;
    for (const IGameCardBase* card : *player().dravik_GetObjectList(e_obj_weapon)) ids.insert(card->dravik_GetDataID());
    return ids;
  };
  // What the client made of the replies alone. It is copied before the login replaces the player's
  // data.
  const std::multiset<int> shown = owned();
  login();
  EXPECT_EQ(shown, owned()) << "as the server has them";
}

TEST_F(SamplePlayer, HearsOnlyOfWhatCanHaveHappenedToHim) {
  // The list is chosen by the number of the request, from 1800 to 1802.
  const auto messages = [this](int list) { return request("/kv_r_msg", list).root().child("msglist").children("msg").size(); };
  login();                               // long there, but below the level of the country war
  EXPECT_EQ(messages(1800), 3u);
  loginAsNewPlayer();
  EXPECT_EQ(messages(1800), 0u);
  EXPECT_EQ(messages(1801), 0u);
  EXPECT_EQ(messages(1802), 2u);
}

// From the first login on, with the chosen ninja and nothing else.
TEST_F(SamplePlayer, ANewPlayerStartsSmallAndWinsTheFirstStage) {
  loginAsNewPlayer();
  EXPECT_EQ(player().dravik_GetPlayerInfoData()->m_level, 1);
  EXPECT_EQ(ninjasIn(0), 1);
  EXPECT_EQ(player().dravik_GetObjCount<CPlayerNinja>(), 2);
  const XmlReply chapter = request("/kv_w_pve", 2, {{"ChapID", "1"}});
  EXPECT_EQ(chapter.root().child("stagelist").children("stage").size(), 3u);

  int position = 1, stage = 1;
  // Fights may be lost, so the player goes on from the position that the server names, until the
  // stage changes. The limit of 20 ends the test if it does not.
  for (int tries = 0; stage == 1 && tries < 20; ++tries) {
    const XmlReply played = play(1, 1, position);
    ASSERT_TRUE(played.succeeded()) << played.code();
    position = played.root().child("pve").attribute("pos").number();
    stage = played.root().child("pve").attribute("curstage").number();
    CFightResultData& result = CFightResultData::get();
    // There is one result for the whole program, so the last fight has to be cleared before the
    // next is read.
    result.dravik_Clear();
    result.dravik_InitFromXML(played.root());
    player().dravik_AddDataFromReward(*result.dravik_GetRewardData());
    // Not every position has a fight. The reward above is taken in either case, and the step still
    // counts as a try.
    if (!played.root().child("fight")) continue;
    EXPECT_EQ(result.dravik_GetMyNinjas().front().m_dataid, 57);
    EXPECT_NE(result.dravik_GetEnemyName(), "");
    EXPECT_FALSE(result.dravik_GetFightRound().empty());
  }
  EXPECT_EQ(stage, 2);
  EXPECT_EQ(play(1, 2, 5).code(), "10009") << "not reached yet";
}

TEST_F(SamplePlayer, RecoversAtTheServerAsInTheClientHoweverLongTheGameStoodStill) {
  login();
  CProfileData& shown = profile();
  shown.m_level = 16;                    // with 76 of energy and 11 of spirit
  const int interval = CConfigMgr::dravik_GetValue(9);
  constexpr int night = 9 * 60 * 60 + 30;
  // Times are in seconds, and the 30 extra ones must survive as a remainder. After 5 hours energy
  // goes from 10 to 60: 50 points in 18000 seconds, one every 360. Spirit goes from 3 to 11 and
  // stops at its maximum. Two intervals give 2 energy but no spirit.
  const struct { int energy, spirit, away, energyAfter, spiritAfter; } cases[] = {
    {10, 3, 2 * interval + 30, 12, 3}, {10, 3, 5 * 60 * 60 + 30, 60, 11}, {75, 10, night, 76, 11},
    {90, 20, night, 90, 20},             // bought above the maximum
    {10, 3, -night, 10, 3}};             // the clock was set back
  for (const auto& each : cases) {
    SCOPED_TRACE(&each - cases);
    // The client's clock stands still at a fixed time and is moved by hand, while the record below
    // is dated by the system clock. Both sides see the same time away, though not the same date.
    engine::Clock::freeze(1e9);
    shown.m_bodyvalue = each.energy;
    shown.m_fightcount = each.spirit;
    player().dravik_SetEnergyPassTime(0);
    player().dravik_SetPkPassTime(0);
    engine::Clock::advance(each.away);

    const std::string since = std::to_string(std::time(nullptr) - each.away);
    Players players("");
    Record record{{"level", "16"}, {"energy", std::to_string(each.energy)}, {"attacks", std::to_string(each.spirit)},
                  {"energy_since", since}, {"attacks_since", since}};
    Role role(players, record);
    // The second round finds no more time gone by and must change nothing. It would show up a
    // recovery that does not move its starting time.
    for (int again = 0; again < 2; ++again) {
      player().dravik_UpdateEnergyPassTime();
      player().dravik_UpdatePkPassTime();
      role.recover();
      EXPECT_EQ(shown.m_bodyvalue, each.energyAfter);
      EXPECT_EQ(shown.m_fightcount, each.spiritAfter);
      EXPECT_EQ(role.number("energy"), each.energyAfter);
      EXPECT_EQ(role.number("attacks"), each.spiritAfter);
    }
    // The system clock goes on while the test runs, so the remainder may be off by a second or
    // two.
    EXPECT_NEAR(role.number("energy_passed"), each.away > 0 ? 30 : 0, 2);
    // With 0 energy the client has a next point to wait for. The interval less the rest of the
    // wait is the time already passed, which is what the server counts.
    shown.m_bodyvalue = 0;
    EXPECT_NEAR(interval - player().dravik_GetEnergyRestTime(), role.number("energy_passed"), 3);
  }
  // The clock belongs to the whole program, so it is released for the tests that follow.
  engine::Clock::freeze(-1);
}

TEST_F(SamplePlayer, GoesOnWithTheNextLevelOfTheLottery) {
  const auto level = [] { return request("/kv_r_activity", 9100).root().child("activities").attribute("lottery").number(); };
  EXPECT_EQ(level(), 1);
  EXPECT_TRUE(request("/kv_w_activity", 9100, {{"SubID", "1"}}).succeeded());
  EXPECT_EQ(level(), 2);
}

TEST_F(SamplePlayer, MeetsAllThatCanHappenInAFight) {
  // The same team fights on both sides, so whatever one side can do the other can do as well.
  const Team team{{{55, 1, 1, 1, 200, 300, {{17, 97, 0.15}}}, {57, 2, 1, 2, 200, 300, {{26, 140, 0.15}}}}, 2};
  std::set<std::string> seen;
  // What happens in a fight is left to chance, so the events of many fights are collected. The set
  // keeps each text once, and a size of 7 means that all seven cases below came up.
  for (int fights = 0; fights < 200; ++fights) {
    CFightResultData fight;
    fight.dravik_InitFromXML(XmlReply("<r>" + Fight(team, team).text() + "</r>").root());
    for (const FightRoundData& round : fight.dravik_GetFightRound()) {
      if (round.m_causelimit == 1) seen.insert("restrained the enemy");
      if (round.m_causelimit == -1) seen.insert("was restrained");
      if (round.m_skillDataID) seen.insert("ninjutsu");
      if (round.m_enemyskillDataID) seen.insert("the enemy's ninjutsu");
      if (round.m_attpetskillhurt) seen.insert("pet");
      if (round.m_defpetskillhurt) seen.insert("the enemy's pet");
      if (round.m_finalAttack == round.m_finaldefense) seen.insert("both fell");
    }
  }
  EXPECT_EQ(seen.size(), 7u) << testing::PrintToString(seen);
}
