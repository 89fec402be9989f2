/*
 * Feeds written fight replies to the result object and checks what the player is shown of them.
 * One reply is read once for each role, and the same numbers must then turn up on the player's
 * side or on the enemy's, depending on the role. The totals, the opponent's name and the reward
 * are then asked of the parsed result. Two further tests pass empty, incomplete and extreme
 * replies, and look at what outlives a clear and a copy.
 */
#include "SampleData.h"
#include "gameobj/FightResultData.h"
#include "utils/XmlReader.h"

// The same fight as the attacker (type 0) and the defender (type 1) get it.
static std::string fightReply(int type) {
  // The two sides carry different numbers, so a field that lands on the wrong side fails the
  // comparison. The nick is blank, one pet has the id 0 and the first skill has no chakra numbers,
  // because the test below looks at how such gaps are filled.
  return "<KOVARIS code='0'><userinfo><LastSPUpdatePastTime>40</LastSPUpdatePastTime></userinfo><fight>"
         "<preview type='" + std::to_string(type) + R"(' result='1' defensenick='' defenseuid='8' defensecountry='2'/>
    <guard><ninjalist>
      <ninja><id>9</id><bagid>4</bagid><low>5</low><high>9</high><end>70</end><level>3</level></ninja>
    </ninjalist><master_pet><id>0</id><pet_id>6</pet_id></master_pet></guard>
    <killer><ninjalist>
      <ninja><id>1</id><end>40</end><starlevel>2</starlevel></ninja><ninja><id>2</id><end>50</end></ninja>
    </ninjalist><master_pet><id>3</id><pet_id>5</pet_id></master_pet></killer>
    <roundlist><round>
      <AttackNinja>1</AttackNinja><Attack>100</Attack><AttackAttri>2</AttackAttri>
      <DefenseNinja>9</DefenseNinja><Defense>80</Defense><DefenseAttri>3</DefenseAttri>
      <FinalAttack>150</FinalAttack><FinalDefense>90</FinalDefense><CauseLimit>1</CauseLimit><LimitVal>12.9</LimitVal>
      <AttPetSkillHurt>6</AttPetSkillHurt><DefpetSkillHurt>7</DefpetSkillHurt><AttGateAttack>8</AttGateAttack>
      <skills><skill><cardid>1</cardid></skill><skill><cardid>2</cardid><chakraattack>11</chakraattack><chakra>3</chakra></skill></skills>
      <defense_skills><skill><cardid>4</cardid><chakraeffval>13</chakraeffval></skill></defense_skills>
    </round></roundlist></fight>
  <award type="2"><cardlist dropid="0"><card><id>1</id></card></cardlist><coin>5</coin></award></KOVARIS>)";
}

struct FightResult : SampleData {
  // The temporary XmlReply lives until the whole expression ends, so its root stays valid while
  // the fight is read from it.
  void read(const std::string& reply) { fight.dravik_InitFromXML(XmlReply(reply).root()); }
  CFightResultData fight;
};

TEST_F(FightResult, IsReadFromThePlayersSide) {
  for (int role : {0, 1}) {
    SCOPED_TRACE(role);
    // One fight object serves both roles, so it is emptied before the second reply is read into
    // it.
    fight.dravik_Clear();
    read(fightReply(role));
    EXPECT_TRUE(fight.dravik_IsWin());
    // The killers are the player's own ninjas when he attacked (0) and the enemy's when he
    // defended (1).
    const auto killers = role ? fight.dravik_GetEnemyNinjas() : fight.dravik_GetMyNinjas();
    const auto guards = role ? fight.dravik_GetMyNinjas() : fight.dravik_GetEnemyNinjas();
    ASSERT_EQ(killers.size(), 2u);
    EXPECT_EQ(killers[0].m_starlevel, 2);
    ASSERT_EQ(guards.size(), 1u);
    // The value comes from the end tag, 70, and not from the bounds 5 and 9 beside it.
    EXPECT_EQ(guards[0].m_attackvalue, 70);
    // The guard's pet has the id 0 and counts as no pet, so its pet_id 6 must not show.
    EXPECT_EQ(fight.GetMyMasterPetid(), role ? 0 : 5);
    EXPECT_EQ(fight.GetEnemyMasterPetid(), role ? 5 : 0);
    // As the nick is blank, the name is that of the enemy's first ninja in the sample table: row 9
    // seen by the attacker, row 1 seen by the defender.
    EXPECT_EQ(fight.dravik_GetEnemyName(), tableRow<Struct_Ninjainfo>(role ? 1 : 9).m_ninjaname);
    EXPECT_EQ(fight.dravik_GetEnemyInfo()->level, 1);
    EXPECT_EQ(fight.dravik_GetVipLevel(), -1);

    ASSERT_EQ(fight.dravik_GetFightRound().size(), 1u);
    const FightRoundData round = fight.dravik_GetFightRound()[0];
    // Puts a pair of mine and enemy's back into the order attacker, defender, so that one expected
    // pair fits both roles.
    const auto sides = [role](int mine, int enemys) { return role ? std::make_pair(enemys, mine) : std::make_pair(mine, enemys); };
    EXPECT_EQ(sides(round.m_attackninja, round.m_defenseninja), std::make_pair(1, 9));
    EXPECT_EQ(sides(round.m_attackattri, round.m_defensattri), std::make_pair(2, 3));
    EXPECT_EQ(sides(round.m_finalAttack, round.m_finaldefense), std::make_pair(150, 90));
    EXPECT_EQ(sides(round.m_attpetskillhurt, round.m_defpetskillhurt), std::make_pair(6, 7));
    // The reply has no gate attack for the defender, which must read as 0.
    EXPECT_EQ(sides(round.m_attgateattack, round.m_defgateattack), std::make_pair(8, 0));
    // The attacker used two skills. The second one, card 2, is expected, and its chakra attack 11
    // goes with it.
    EXPECT_EQ(sides(round.m_skillDataID, round.m_enemyskillDataID), std::make_pair(2, 4));
    EXPECT_EQ(sides(round.m_chakraattack, round.m_enemychakraattack), std::make_pair(11, 13));
    // 12.9 is cut to 12, not rounded.
    EXPECT_EQ(round.m_limitvalue, 12);
    // Ninjas, skill and pet add up: 40 + 50 + 11 + 6 = 107 against 70 + 13 + 7 = 90. The gate
    // attack of 8 is not part of the sum.
    EXPECT_EQ(sides(fight.dravik_GetMyAttack(), fight.dravik_GetEnemyDefense()), std::make_pair(40 + 50 + 11 + 6, 70 + 13 + 7));
    // The limit of 12 weighs on the defender, so it is the enemy's for role 0 and the player's own
    // for role 1.
    EXPECT_EQ(sides(fight.dravik_getMyRestrained(), fight.dravik_getEnemyRestrained()), std::make_pair(0, 12));

    EXPECT_EQ(fight.dravik_GetRewardData()->m_silver, 5);
    EXPECT_EQ(fight.dravik_GetRewardData()->m_rewardtype, 2);
    EXPECT_EQ(fight.dravik_GetRewardData()->dravik_cardCount(), 0) << "without a drop id";
  }
}

TEST_F(FightResult, TakesOutsideNumbersAndMissingPartsWithoutHarm) {
  // Neither an empty reply nor a root without a fight may upset the object, which is then still
  // asked for a winner.
  read("");
  read("<r/>");
  EXPECT_FALSE(fight.dravik_IsWin());
  // Type 2 is neither of the two roles. The killers' 2147483647 + 9 has to stop at INT32_MAX
  // instead of overflowing, and -1e300 doesn't fit an int either.
  read("<r><fight><preview type='2'/><killer><ninjalist><ninja><end>2147483647</end></ninja><ninja><end>9</end></ninja></ninjalist></killer>"
       "<roundlist><round><LimitVal>-1e300</LimitVal><CauseLimit>-1</CauseLimit><Attack>3</Attack></round></roundlist></fight></r>");
  EXPECT_EQ(fight.dravik_GetMyAttack(), INT32_MAX);
  EXPECT_EQ(fight.dravik_GetFightRound()[0].m_defensevalue, 3) << "exchanged for every role but 0";
  // The reply brought no reward, so both places are out of range, and an empty entry is expected
  // for them.
  EXPECT_EQ(fight.dravik_GetRewardData()->dravik_getCardData(-1).m_guid, -1);
  EXPECT_EQ(fight.dravik_GetRewardData()->dravik_getPropData(0).m_id, 0);
}

TEST_F(FightResult, ClearKeepsTheStageAndTheFirstExtraValueStays) {
  Struct_Roundinfo stage;
  stage.m_id = 5;
  fight.dravik_SetRoundInfoData(stage);
  fight.dravik_AddExtData("feat", 10);
  // The key is taken already, so 20 is dropped and 10 stays.
  fight.dravik_AddExtData("feat", 20);
  EXPECT_EQ(fight.dravik_GetExtData("feat"), 10);
  EXPECT_EQ(fight.dravik_GetExtData("none"), 0);
  // The copy needs extra values of its own: clearing the original must not empty it, as the
  // assignment further down shows.
  const CFightResultData kept = fight;
  fight.dravik_Clear();
  EXPECT_EQ(fight.dravik_GetExtData("feat"), 0);
  EXPECT_EQ(fight.dravik_GetFightType(), kFightUnknown);
  EXPECT_EQ(fight.dravik_GetRoundInfoData()->m_id, 5u);
  fight = kept;
  EXPECT_EQ(fight.dravik_GetExtData("feat"), 10);
}
