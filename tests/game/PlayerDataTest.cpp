/*
 * Checks the player's data as a whole: replies and rewards are read into the profile, the card
 * lists and the two teams, and then compared with values that follow from the tables. The fixture
 * sets the first level rows itself, so sums of experience and energy can be worked out by hand.
 * Cards come in as network records, merge from pieces and are sorted by the manager, and level
 * rises are read back from the shared event queue. The last tests cover saving, loose table files
 * and country names. Many tests build on the state left by their own earlier steps, so their
 * statements cannot be reordered.
 */
#include "PackPatchReader.h"
#include "SampleData.h"
#include "SaveKey.h"
#include "engine/base/WholeFile.h"
#include "ftable/zipftable.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/FightReward.h"
#include "gameobj/FuncOpenMgr.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PlayerPet.h"
#include "gameobj/RoundEventMgr.h"
#include "gameobj/TradeMgr.h"
#include "tests/engine/TestFolder.h"
#include "utils/XmlReader.h"
#include <climits>

using Levels = std::vector<std::pair<int, int>>;

struct PlayerData : SampleData {
  // Level 5 needs 100 experience, level 6 needs 300 and level 7 needs 500; their energy limits are
  // 20, 30 and 40, with 5 attacks each. The rows are changed as copies and count only once they
  // are put back.
  PlayerData() {
    for (int level : {5, 6, 7}) {
      auto row = tableRow<Struct_Playerlevel>(level);
      row.m_need_exp = level == 5 ? 100 : level == 6 ? 300 : 500;
      row.m_own_strengval = 20 + 10 * (level - 5);
      row.m_own_fightcount = 5;
      put(row);
    }
    profile.m_level = 5;
  }

  // The queued rises, each from one level to the next.
  static Levels levelUps() {
    // Reading stops at the first event of another kind and removes what it has read, so a second
    // call returns only later rises.
    Levels levels;
    for (CRoundEventMgr& events = CRoundEventMgr::get(); auto* event = dynamic_cast<CLevelUpMsg*>(events.TopMsg()); events.Pop()) {
      levels.emplace_back();
      event->GetData(levels.back().first, levels.back().second);
    }
    return levels;
  }

  static CardNetData record(int type, int dataId, int guid = 0) {
    CardNetData data;
    data.m_type = type;
    data.m_dataid = dataId;
    data.m_guid = guid;
    return data;
  }
  // A piece record carries two ids: the data id is that of the thing the pieces make, taken from
  // the table, and the piece id is that of the stack.
  static CardNetData pieces(int type, int id, int count) {
    CardNetData data = record(type, int(tableRow<Struct_Piece_Info>(id).m_piece_targetthingID));
    data.m_pieceid = id;
    data.m_piecenum = count;
    return data;
  }
  static void addNinja(int guid, int dataId) { player().dravik_AddObjFromNetCardData(record(kRewardNinja, dataId, guid)); }
  // Keeps the order of the manager's list, so tests can compare the sorting as well as the
  // content.
  static std::vector<int> guids(int kind) {
    std::vector<int> all;
    for (const IGameCardBase* card : *player().dravik_GetObjectList(kind)) all.push_back(card->dravik_GetGUID());
    return all;
  }

  // The member hides the function of the same name, hence the qualified call.
  CProfileData& profile = SampleData::profile();
};

// The seq of a card is its GUID, and the team lists refer to cards by it. In those lists seq is
// the place in the team instead, counted from 1.
static const char loginReply[] = R"(<KOVARIS code="0">
  <user><uid>77</uid><nick>阿笤</nick><cash>30</cash><coin>500</coin><curaction>12</curaction><cursp>2</cursp><level>5</level>
    <country>3</country><maxteammember>3</maxteammember><activeTeamId>1</activeTeamId><score>90</score><viplevel>2</viplevel>
    <meritlevel>2</meritlevel><LastActionUpdatePastTime>120</LastActionUpdatePastTime><LastSPUpdatePastTime>60</LastSPUpdatePastTime></user>
  <card><type>1</type><id>1</id><seq>11</seq><exp>3</exp><level>4</level><attri>2</attri><starlevel>1</starlevel><status>0</status></card>
  <card><type>1</type><id>9</id><seq>12</seq><level>2</level></card>
  <card><type>2</type><id>33</id><seq>13</seq><level>1</level></card>
  <card><type>5</type><id>1</id><seq>14</seq><level>1</level></card>
  <card><type>6</type><id>1</id><seq>15</seq><level>1</level></card>
  <card><type>7</type><id>1</id><seq>16</seq></card>
  <chipbag><chipitem id="1" num="12"/><chipitem id="9999" num="5"/><chipitem id="66" num="5"/></chipbag>
  <suitlist><item type="1" id="8"/></suitlist>
  <ninjalist><ninja><seq>1</seq><ninjaid>11</ninjaid><markid>14</markid></ninja></ninjalist>
  <defenseninjalist><ninja><seq>2</seq><ninjaid>12</ninjaid><weaponid>13</weaponid></ninja></defenseninjalist>
</KOVARIS>)";

TEST_F(PlayerData, LoginReplyFillsAllAndARewardAppliesOnce) {
  const XmlReply reply(loginReply);
  player().readPlayerState(reply.root());
  EXPECT_EQ(profile.m_uid + profile.m_name, "77阿笤");
  EXPECT_EQ(profile.m_gold, 30);
  // The table's interval is 360 seconds and 120 have passed; an energy of 12 is below the limit of
  // 20, so the clock runs.
  EXPECT_EQ(player().dravik_GetEnergyRestTime(), 240);
  EXPECT_EQ(guids(e_obj_ninja), (std::vector<int>{12, 11})) << "both used, the better one first";
  EXPECT_EQ(guids(e_obj_weapon), std::vector<int>{13});
  EXPECT_EQ(guids(e_obj_marks), std::vector<int>{14});
  EXPECT_EQ(guids(e_obj_ninjutsu), std::vector<int>{15});
  EXPECT_EQ(player().dravik_GetObjByID<CPlayerNinja>(11)->dravik_GetLevel(), 4);
  ASSERT_EQ(player().dravik_GetObjCount<CPlayerNinjaPiece>(), 1);
  // Stack 1 belongs to the ninja pieces and stack 66 to the pet pieces. The unknown 9999 adds to
  // neither.
  EXPECT_EQ(player().dravik_GetObjByIndex<CPlayerNinjaPiece>(0)->dravik_getCount(), 12);
  EXPECT_EQ(player().dravik_GetObjCount<CPlayerPetPiece>(), 1);
  // Ten pieces make a ninja, so 12 are enough; 5 do not make the pet.
  EXPECT_TRUE(player().dravik_getHasNinjaMerge());
  EXPECT_FALSE(player().getHasPetMerge());
  // The ninjalist fills team 0 and the defenseninjalist team 1, which the reply names as active.
  CActiveTeamMgr *attack = player().dravik_GetTeamByIndex(0), *defence = player().dravik_GetActiveTeam();
  EXPECT_EQ(defence, player().dravik_GetTeamByIndex(1));
  EXPECT_EQ(attack->dravik_GetMemberCount(), 3);
  EXPECT_EQ(attack->dravik_GetSuitInfo(1), 8);
  EXPECT_EQ(attack->dravik_GetTeamCardByIndex(0)->dravik_GetCard(CTeamCard::Mark)->dravik_GetGUID(), 14);
  EXPECT_EQ(defence->dravik_GetTeamCardByIndex(1)->dravik_GetCard(CTeamCard::Weapon)->dravik_GetGUID(), 13);

  CTradeMgr::get().LoadConsumInfo("<r code='0'><shoplist><goods><propid>4</propid><bagnum>1</bagnum></goods></shoplist></r>");
  FightReward reward;
  // An award numbers its card types differently from the login reply: type 3 is a mark here, type
  // 5 there. Its chip is the id of a mark fragment, not an amount.
  const XmlReply award("<award><cardlist dropid='3'><card><id>2</id><type>3</type><num>1</num><bagIndex>21</bagIndex></card></cardlist>"
                       "<proplist><prop><id>4</id><num>2</num></prop></proplist><chipbag><chipitem id='1' num='3'/></chipbag>"
                       "<coin>100</coin><exp>320</exp><chip>12</chip><soul>0</soul></award>");
  reward.addFromXml(award.root());
  profile.m_soulvalue = 9;
  EXPECT_TRUE(player().dravik_AddDataFromReward(reward));
  // The score of 90 in the login reply is the experience to start from: 90 + 320 = 410, and 100
  // for level 5 and 300 for level 6 leave 10 on level 7.
  EXPECT_EQ(levelUps(), (Levels{{5, 6}, {6, 7}}));
  EXPECT_EQ(profile.m_level, 7);
  EXPECT_EQ(profile.m_exp, 10);
  EXPECT_EQ(profile.m_silver, 600);
  // Soul is replaced, not added: the award's 0 overwrites the 9.
  EXPECT_EQ(profile.m_soulvalue, 0);
  EXPECT_EQ(player().dravik_GetObjCount(e_obj_marks), 2);
  EXPECT_EQ(player().dravik_GetObjByIndex<CPlayerNinjaPiece>(0)->dravik_getCount(), 15);
  EXPECT_EQ(CPlayerMarkFragmentsMgr::get().dravik_GetFragment(12)->dravik_GetCount(), 1);
  // The shop list gave one of prop 4 and the award adds two.
  EXPECT_EQ(CTradeMgr::get().GetConsumItemCountByID(4), 3);

  profile.m_soulvalue = 9;
  EXPECT_FALSE(player().dravik_AddDataFromReward(FightReward()));
  EXPECT_EQ(profile.m_soulvalue, 9) << "a reward without soul";
}

// Team 1 is the active one and grows from three slots to five, while team 0 keeps its six. An
// element that is present but empty counts as given: the uid is cleared and the name falls back to
// "noname".
TEST_F(PlayerData, ALaterUserElementKeepsWhatItLacksAndDistrustsSizes) {
  player().dravik_GetTeamByIndex(0)->dravik_InitSize(6);
  player().dravik_GetTeamByIndex(1)->dravik_InitSize(3);
  profile.m_soulvalue = 4;
  profile.m_uid = "1";
  player().dravik_UpdatePlayerDataFromXML(
    XmlReply("<user><uid/><nick/><activeTeamId>1</activeTeamId><maxteammember>5</maxteammember><coin>99999999999</coin></user>").root());
  EXPECT_EQ(profile.m_uid, "");
  EXPECT_EQ(profile.m_name, "noname");
  EXPECT_EQ(profile.m_soulvalue, 4);
  // The number does not fit an int and stops at the largest one; adding to it must not wrap round
  // either.
  EXPECT_EQ(profile.m_silver, INT_MAX);
  EXPECT_EQ(player().dravik_GetTeamByIndex(0)->dravik_GetMemberCount(), 6);
  EXPECT_EQ(player().dravik_GetTeamByIndex(1)->dravik_GetMemberCount(), 5);
  player().dravik_AddSilver(1);
  EXPECT_EQ(profile.m_silver, INT_MAX);
  // Neither the unknown team 900 nor the huge size may be taken as it is: there is still an active
  // team, and its size ends at maxSlots.
  player().dravik_UpdatePlayerDataFromXML(XmlReply("<user><activeTeamId>900</activeTeamId><maxteammember>2000000000</maxteammember></user>").root());
  EXPECT_EQ(player().dravik_GetActiveTeam()->dravik_GetMemberCount(), CActiveTeamMgr::maxSlots);
  // Without a root element nothing changes.
  player().dravik_UpdatePlayerDataFromXML(XmlReply("").root());
  EXPECT_EQ(profile.m_silver, INT_MAX);
}

TEST_F(PlayerData, ExperienceRaisesLevelsOneByOne) {
  profile.m_exp = 90;
  profile.m_bodyvalue = 45;
  profile.m_fightcount = 9;
  // 90 + 250 = 340, and the 100 of level 5 leave 240 on level 6. The energy of 45 is above the new
  // limit of 30 and is not cut, whereas the attacks are set to the level's 5.
  EXPECT_TRUE(player().dravik_AddExp(250));
  EXPECT_EQ(profile.m_exp, 240);
  EXPECT_EQ(profile.m_bodyvalue, 45);
  EXPECT_EQ(profile.m_fightcount, 5);
  // 240 of the 300 that level 6 needs.
  EXPECT_FLOAT_EQ(player().dravik_GetLevelRatio(), 0.8f);
  // Exactly 300 is enough to rise.
  EXPECT_TRUE(player().dravik_AddExp(60));
  EXPECT_EQ(levelUps(), (Levels{{5, 6}, {6, 7}}));

  // One below the last level: however much experience comes, one rise is left.
  profile.m_level = rowCount<Struct_Playerlevel>() - 1;
  EXPECT_TRUE(player().dravik_AddExp(INT_MAX));
  EXPECT_EQ(levelUps().size(), 1u) << "the last level has no successor";
  EXPECT_FALSE(player().dravik_AddExp(INT_MAX));
  // On the last level experience piles up and stops at the largest int instead of overflowing.
  EXPECT_EQ(profile.m_exp, INT_MAX);
}

TEST_F(PlayerData, MeritMayBeNegative) {
  for (int level : {1, 2, 3}) {
    auto row = tableRow<Struct_Playemedal>(level);
    row.m_needmedal = level == 1 ? 50 : level == 2 ? 80 : 100;
    put(row);
  }
  // The debt is kept and paid off first: -10 + 150 = 140, less 50 and 80 leaves 10 on rank 3.
  player().dravik_AddMerit(-10);
  EXPECT_EQ(profile.m_meritlevel, 1);
  player().dravik_AddMerit(150);
  EXPECT_EQ(profile.m_meritlevel, 3);
  EXPECT_EQ(profile.m_meritexp, 10);
  EXPECT_NE(player().dravik_GetMeritIcon(), "");
  player().dravik_AddMerit(INT_MAX);
  EXPECT_EQ(profile.m_meritlevel, rowCount<Struct_Playemedal>()) << "the last rank has no successor";
  EXPECT_NE(player().dravik_GetMeritIcon(), "");
  // Rank 0 has no row, so it has no icon.
  profile.m_meritlevel = 0;
  EXPECT_EQ(player().dravik_GetMeritIcon(), "");
  // The 80 that rank 2 needs plus the 5 passed in. An unknown rank gives -1.
  EXPECT_EQ(player().dravik_GetCurrentMerit(2, 5), 85);
  EXPECT_EQ(player().dravik_GetCurrentMerit(99, 5), -1);
}

TEST_F(PlayerData, CurrenciesEnergyAndAttacksKeepTheirLimits) {
  profile.m_silver = profile.m_gold = 300;
  // Silver stops at zero when more is taken than is there, but gold is left untouched by the same
  // call; paying is done with payGold.
  player().dravik_AddSilver(-500);
  player().dravik_AddGold(-500);
  EXPECT_EQ(profile.m_silver, 0);
  EXPECT_EQ(profile.m_gold, 300);
  player().payGold(100);
  EXPECT_EQ(profile.m_gold, 200);
  player().dravik_SetGold(-1);
  EXPECT_EQ(profile.m_gold, 0);
  // Subtracting from the smallest int would overflow; the result has to be zero.
  profile.m_gold = INT_MIN;              // as a reply may say
  player().payGold(100);
  EXPECT_EQ(profile.m_gold, 0);

  // At 19 the energy is below the limit of 20, so the whole 5 are added and may pass it. At 24 the
  // second call adds nothing.
  profile.m_bodyvalue = 19;
  for (int i = 0; i < 2; ++i) player().dravik_AddBodyValue(5);
  EXPECT_EQ(profile.m_bodyvalue, 24);
  profile.m_fightcount = 4;
  // Both ways of changing the attacks stop at the level's 5.
  player().dravik_AddAttackVal(3);
  player().dravik_SetAttackVal(6);
  EXPECT_EQ(profile.m_fightcount, 5);

  player().dravik_AddConsumableCount(e_con_bigfight, 3);
  // The count of types is not itself a type, and neither is -1: the first is ignored and the
  // second reads as 0.
  player().dravik_AddConsumableCount(e_con_typecount, 3);
  EXPECT_EQ(player().dravik_GetConsumableCount(e_con_bigfight), 3);
  EXPECT_EQ(player().dravik_GetConsumableCount(ECONSUMABLETYPE(-1)), 0);
}

TEST_F(PlayerData, EnergyComesBackByTheSecond) {
  // Row 9 holds the seconds for one point of energy; 300 replaces the table's 360 here.
  put<Struct_Normalconfig>([] { Struct_Normalconfig row; row.m_id = 9; row.m_configval = 300; return row; }());
  player().dravik_SetEnergyPassTime(299);
  player().dravik_UpdateEnergyPassTime();  // stands until the interval is known
  player().dravik_InitEnergyPassTime();
  profile.m_bodyvalue = 10;
  player().dravik_UpdateEnergyPassTime();
  // The second update makes 299 into 300 and gives one point. The first one, before the interval
  // was read, had to leave the 299 alone.
  EXPECT_EQ(profile.m_bodyvalue, 11);
  player().dravik_SetEnergyPassTime(120);
  profile.m_bodyvalue = 17;
  EXPECT_EQ(player().dravik_GetEnergyRestTime(), 180);
  // Three points are missing to 20: 180 seconds for the first and 300 for each of the other two.
  EXPECT_EQ(player().dravik_GetTotalEnergyRestTime(), 780);
  EXPECT_EQ(player().dravik_GetEnergyRestTimeText(), "00:03:00");
  // Above the limit nothing is being waited for.
  profile.m_bodyvalue = 25;
  EXPECT_EQ(player().dravik_GetEnergyRestTime(), 0);
  EXPECT_EQ(player().dravik_GetTotalEnergyRestTime(), 0);
  // Hours run on past 24 and 99 instead of turning into days.
  EXPECT_EQ(player().dravik_GetTimeText(360000), "100:00:00");
}

TEST_F(PlayerData, CardsStandInTheCollectionOrder) {
  addNinja(1, 2);   // quality 1, book 2
  addNinja(2, 1);   // quality 1, book 1
  addNinja(3, 9);   // quality 2
  addNinja(4, 1);   // equal to 2
  // Higher quality first, then the lower place in the book; equal cards stay in the order they
  // came.
  EXPECT_EQ(guids(e_obj_ninja), (std::vector<int>{3, 2, 4, 1}));
  IGameCardBase* used = player().dravik_GetObjectByID(1);
  // The second argument is the team. Being used puts card 1 before better ones, but the test sorts
  // again before it looks.
  used->dravik_SetInUse(true, 1);
  player().dravik_Resort(e_obj_ninja);
  EXPECT_EQ(guids(e_obj_ninja).front(), 1);

  IGameCardBase* target = player().dravik_GetObjectByID(3);
  profile.m_activeTeamId = 1;
  // The list is now 1, 3, 2, 4. Leaving out the target 3 gives 1, 2, 4, so index 0 is the used
  // card and index 3 is past the end.
  EXPECT_EQ(player().dravik_GetObjWithoutTarget(0, target), used);
  EXPECT_EQ(player().dravik_GetObjWithoutTarget(3, target), nullptr);
  EXPECT_EQ(player().dravik_GetObjWithoutTarget(-1, target), nullptr);
  EXPECT_NE(player().dravik_GetObjWithoutTargetNotInUse(0, target), used);
  EXPECT_EQ(player().dravik_GetWithoutTargetNotInUseCount(target), 2);
  // Whether a card counts as used depends on the active team: card 1 is in team 1, so with team 0
  // active it is free again. The count for two teams still leaves it out.
  profile.m_activeTeamId = 0;
  EXPECT_EQ(player().dravik_GetWithoutTargetNotInUseCount(target), 3);
  EXPECT_EQ(player().dravik_GetWithoutTargetNotInUseTwoTeamCount(target), 2);
  EXPECT_EQ(player().dravik_GetObjNotUesedCount<CPlayerNinja>(), 4);

  // One book entry joins ninjas 1 and 9, so asking for 9 also counts the two cards of ninja 1.
  Struct_Ninjabookrank entry;
  entry.m_id = 1;
  entry.m_ninjaid1 = 1;
  entry.m_ninjaid2 = 9;
  put(entry);
  EXPECT_EQ(player().dravik_GetTargetCountByDataID(9, e_obj_ninja), 3);
  EXPECT_EQ(player().dravik_GetTargetCountByDataID(9, e_obj_weapon), 0);

  player().dravik_RemoveObjByID(3);
  // Index 0 is the used card 1, after card 3 has gone by its id. The index -1 removes nothing.
  player().dravik_RemoveObjByIndex(0, e_obj_ninja);
  player().dravik_RemoveObjByIndex(-1, e_obj_ninja);
  EXPECT_EQ(guids(e_obj_ninja), (std::vector<int>{2, 4}));
  EXPECT_EQ(target->dravik_GetGUID(), 3) << "pages may still show it";
  for (int kind : {-1, int(e_obj_count)}) {
    EXPECT_EQ(player().dravik_GetObjectList(kind), nullptr);
    EXPECT_EQ(player().dravik_GetObjCount(kind), 0);
  }
}

TEST_F(PlayerData, RecordsOfEquipmentFollowTheTable) {
  for (int id : {1, 33, 54, 9999}) player().dravik_AddObjFromNetCardData(record(kRewardEquipment, id));
  // All four records carry the same type, so it is the table row that tells weapon, armor and
  // accessory apart.
  EXPECT_EQ(player().dravik_GetObjCount<CPlayerWeapon>(), 2) << "without a row: a weapon";
  EXPECT_EQ(player().dravik_GetObjCount<CPlayerArmor>(), 1);
  EXPECT_EQ(player().dravik_GetObjCount<CPlayerAccessories>(), 1);
}

TEST_F(PlayerData, AMergedCardUsesUpItsPieces) {
  player().dravik_AddChipObjFromNetCardData(pieces(kPieceNinja, 1, 25));  // ten make a ninja
  auto* stack = player().dravik_GetObjByIndex<CPlayerNinjaPiece>(0);
  // The stack and the tab it came from have to be set before the card arrives, because the
  // arriving card is what takes the pieces.
  const auto merge = [&](E_TAB_TYPE tab, int type) {
    player().dravik_setObj(stack);
    player().dravik_setDropCardFrom(tab);
    player().dravik_AddObjFromNetCardData(record(type, 1));
  };
  // A pet does not belong to this tab, so no pieces are taken.
  merge(e_obj_equippiece, kRewardPet);
  EXPECT_EQ(stack->dravik_getCount(), 25);
  addNinja(1, 1);
  EXPECT_EQ(stack->dravik_getCount(), 25) << "the pet ended the merge";
  merge(e_obj_ninjapiece, kRewardNinja);
  EXPECT_EQ(stack->dravik_getCount(), 15);
  EXPECT_TRUE(player().dravik_getHasNinjaMerge());
  merge(e_obj_ninjapiece, kRewardNinja);
  EXPECT_EQ(stack->dravik_getCount(), 5);
  EXPECT_FALSE(player().dravik_getHasNinjaMerge());
  // Only 5 of the ten pieces are left. The count stops at 0 and the empty stack leaves the list,
  // yet the pointer held here can still be read.
  merge(e_obj_ninjapiece, kRewardNinja);
  EXPECT_EQ(stack->dravik_getCount(), 0);
  EXPECT_EQ(player().dravik_GetObjCount<CPlayerNinjaPiece>(), 0);

  EXPECT_FALSE(player().dravik_hasChip(1, e_obj_ninjapiece, 3));
  player().dravik_AddChipObjFromNetCardData(pieces(kPiecePet, 66, 1));
  // Forty pieces are enough for the pet, where the 5 of the login test were not.
  player().updatePieceNum(66, e_obj_petpiece, 40);
  EXPECT_TRUE(player().getHasPetMerge());
}

TEST_F(PlayerData, TowersAreReadInOrderAndClimbed) {
  // Builds a list in which each tower has a process of 7 and returns the highest tower that
  // counts.
  const auto read = [](const char* attributes, std::vector<int> chapters) {
    std::string text = std::string("<r><duplist ") + attributes + ">";
    for (int chapter : chapters) text += "<dup><chapid>" + std::to_string(chapter) + "</chapid><process>7</process></dup>";
    player().dravik_ReadChapterProcessFromXML(XmlReply(text + "</duplist></r>").root());
    return player().dravik_GetMaxChapter();
  };
  // A fourth tower is present but maxchap ends the count at 3.
  EXPECT_EQ(read("maxchap='3' current_round='4'", {1, 2, 3, 4}), 3);
  EXPECT_EQ(player().getCurrentRound(), 4);
  player().dravik_ChapterProcessForward(3, 0);
  EXPECT_EQ(player().dravik_GetChapterProcess(3), 7) << "the last tower";
  // Tower 2 is absent, so the row ends at 1 even though 3 is listed.
  EXPECT_EQ(read("maxchap='3'", {1, 3}), 1);
  // Without maxchap only the first tower counts, and without current_round the round is 1.
  EXPECT_EQ(read("", {1, 2}), 1);
  EXPECT_EQ(player().getCurrentRound(), 1);
  player().dravik_ChapterProcessForward(1, 0);
  EXPECT_EQ(player().dravik_GetChapterProcess(1), 8);
  // Climbing tower 1 from 7 to 8 opens the next one with a process of 1.
  EXPECT_EQ(player().dravik_GetChapterProcess(2), 1);
  // Tower 3 was read with 7 earlier; the last list has replaced that.
  for (int unknown : {0, 3, INT_MIN}) EXPECT_EQ(player().dravik_GetChapterProcess(unknown), 0);
}

TEST_F(PlayerData, StoryProgress) {
  player().dravik_InitRoundInfoFromXML(XmlReply("<r><normal><chapid>4</chapid><roundid>2</roundid></normal><chaplist>"
    "<chap><id>3</id><hardLevel>2</hardLevel></chap><chap><id>3</id><hardLevel>9</hardLevel></chap></chaplist></r>").root());
  int chapter = 0, round = 0;
  // Null is allowed for a value the caller does not want.
  player().dravik_GetNormalCompleteProcess(&chapter, &round, nullptr);
  EXPECT_EQ(chapter * 10 + round, 42);
  // Chapter 3 is listed twice and the first entry stays.
  EXPECT_EQ(player().dravik_GetChapterInfo(3).hardLevel, 2);
  EXPECT_FALSE(player().dravik_IsNormalHardLevel(3));
  EXPECT_TRUE(player().dravik_IsNormalHardLevel(4));
  // Chapter 9 was not in the reply, so setting its progress has to create the entry. Unknown
  // chapters answer with an id of -1.
  player().dravik_SetHardCompleteprocess(9, 2, 1);
  EXPECT_EQ(player().dravik_GetChapterInfo(9).chapterId, 9);
  EXPECT_EQ(player().dravik_GetChapterInfo(10).chapterId, -1);
}

TEST_F(PlayerData, FeaturesAreOpenUnlessTheListClosesThem) {
  TestFolder folder;
  CFuncOpenMgr& list = CFuncOpenMgr::get();
  const auto open = [&](const std::string& functions) {
    folder.write("home/funcOpenConfig.xml", "<functionConfig><functions>" + functions + "</functions></functionConfig>");
    // The paths are purged between writing and reading, since the file was already looked for
    // before it existed.
    engine::Files::purgePaths();
    list.InitDataFromXml();
    return std::make_pair(player().isFuncOpen(kFuncChangeAttribute), player().isFuncOpen(kFuncInherit));
  };
  list.InitDataFromXml();
  EXPECT_TRUE(player().isFuncOpen(kFuncInherit)) << "no file";
  // The list names feature 1 twice, and the later 0 closes it. Feature 2 is not named and stays
  // open.
  EXPECT_EQ(open("<func><id>1</id><opend>1</opend></func><func><id>1</id><opend>0</opend></func>"), std::make_pair(false, true));
  // An empty value leaves a feature open, but 5 closes it just as 0 does.
  EXPECT_EQ(open("<func><id>1</id><opend/></func><func><id>2</id><opend>5</opend></func>"), std::make_pair(true, false));
  EXPECT_EQ(CConfigMgr::dravik_GetValue(9), 360);
  EXPECT_EQ(CConfigMgr::dravik_GetValue(99999), 0);
}

TEST_F(PlayerData, SaveAndLoadGiveTheSameCollection) {
  TestFolder folder;
  ASSERT_TRUE(useSaveKey(folder.path + "save.key"));
  EXPECT_TRUE(player().dravik_IsFirstTimeGameLoad());
  // Loading without a save has to be harmless.
  player().dravik_LoadPlayerData();
  profile.m_avatar = 55;
  // A name of several bytes for each character, to catch lengths counted in characters.
  profile.m_name = "五个字节";
  player().dravik_AddConsumableCount(e_con_bigbody, 6);
  player().dravik_GetActiveTeam()->dravik_InitSize(2);
  player().dravik_InitDefaultData();
  // Any ninja but the first will do; it goes to slot 1, which exists because the team was given
  // two slots above.
  player().dravik_GetActiveTeam()->dravik_AddGameCardFromXML(XmlReply("<n><ninjaid>" + std::to_string(guids(e_obj_ninja)[7]) + "</ninjaid></n>").root(), 1);
  player().dravik_Resort(e_obj_ninja);
  const auto collection = [] {
    std::vector<std::vector<int>> all;
    for (int kind = 0; kind < e_obj_count; ++kind) all.push_back(guids(kind));
    return all;
  };
  const auto before = collection();
  EXPECT_GT(before[e_obj_ninja].size(), 50u);
  player().dravik_SavePlayerData();

  renewPlayer();
  EXPECT_FALSE(player().dravik_IsFirstTimeGameLoad());
  // The new player's team needs its two slots before loading, so that the card saved for slot 1
  // finds its place.
  player().dravik_GetActiveTeam()->dravik_InitSize(2);
  player().dravik_LoadPlayerData();
  player().dravik_Resort(e_obj_ninja);
  EXPECT_EQ(player().dravik_GetPlayerInfoData()->m_name, "五个字节");
  EXPECT_EQ(player().dravik_GetPlayerInfoData()->m_avatar, 55);
  EXPECT_EQ(player().dravik_GetConsumableCount(e_con_bigbody), 6);
  for (int kind = 0; kind < e_obj_count; ++kind) {
    auto now = guids(kind), then = before[kind];
    // The content is compared, not the order, so both sides are sorted first.
    std::sort(now.begin(), now.end());
    std::sort(then.begin(), then.end());
    EXPECT_EQ(now, then) << kind;
  }
  EXPECT_NE(player().dravik_GetActiveTeam()->dravik_GetTeamCardByIndex(1)->dravik_GetCard(CTeamCard::Ninja), nullptr);

  std::string saved;
  ASSERT_TRUE(engine::readFile(folder.path + "mydata.dat", saved));
  // One flipped bit in the middle of the file. The load runs on a full collection, so the count
  // shows that cards are neither lost nor added twice.
  saved[saved.size() / 2] ^= 1;
  engine::replaceFile(folder.path + "mydata.dat", saved);
  player().dravik_LoadPlayerData();
  EXPECT_EQ(player().dravik_GetObjCount(e_obj_ninja), int(before[e_obj_ninja].size())) << "a damaged save";
}

TEST_F(PlayerData, LooseFilesReplaceTables) {
  TestFolder folder;
  // The mark table has 30 rows and the ninja table 60, so the row count tells which of them is in
  // use.
  const ResPtr<IReadResFile> marks(s_tableZipReader->openFile("tables/markupgrade.dbf"));  // of the same format
  std::string table(marks->getSize(), '\0');
  marks->read(table.data(), unsigned(table.size()));
  const auto reload = [&](const std::string& loose) {
    folder.write("table_file/ninjaupgrade.dbf", loose);
    engine::Files::purgePaths();
    player().dravik_ReLoadTableFromFile();
    return rowCount<Struct_Ninjaupgrade>();
  };
  player().dravik_ReLoadTableFromFile();
  EXPECT_EQ(rowCount<Struct_Ninjaupgrade>(), 60);
  // A third of the file is too short for the rows it announces.
  EXPECT_EQ(reload(table.substr(0, table.size() / 3)), 60) << "a damaged file changes nothing";
  EXPECT_EQ(reload(table), 30);
  EXPECT_EQ(findRow<Struct_Ninjaupgrade>(2)->m_needexp, findRow<Struct_Markupgrade>(2)->m_needexp);
  // Only the table with a loose file is replaced.
  EXPECT_EQ(rowCount<Struct_Equipupgrade>(), 60);
}

TEST_F(PlayerData, CountriesHaveNames) {
  EXPECT_EQ(CProfileData::dravik_GetRealCountryName(0), "岚国");
  EXPECT_EQ(CProfileData::dravik_GetCountryIcon(4), "com_icon_country_Earth");
  EXPECT_EQ(CProfileData::dravik_GetBossName(1), "霆主");
  // Country 3 is Fire itself, and numbers outside the list fall back to it. Only
  // dravik_GetCountryName tells them apart, with an empty name for 7 and -1.
  for (int unknown : {3, 7, -1}) {
    EXPECT_EQ(CProfileData::dravik_GetRealCountryName(unknown), "焰国");
    EXPECT_EQ(CProfileData::dravik_GetCountryLabel(unknown), "com_label_Fire");
    EXPECT_EQ(CProfileData::dravik_GetBossName(unknown), "焰主");
    EXPECT_EQ(CProfileData::dravik_GetCountryName(unknown), unknown == 3 ? "FIRE" : "");
  }
}
