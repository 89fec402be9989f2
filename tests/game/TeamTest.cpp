/*
 * Checks how teams read replies, track the cards in use, work out their sets, go through a buffer
 * and are built from tables for enemies. The fixture gives two teams two places each and the
 * player four ninjas, 11 to 14, and two marks, 21 and 22. Most tests feed XML to a team or a place
 * and then read back cards and values. Whether a card is in use depends on the team selected in
 * the profile, so that must be set before asking.
 */
#include "ByteBuffer.h"
#include "SampleData.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerMark.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PlayerNinjutsu.h"
#include "gameobj/TeamSet.h"
#include "utils/XmlReader.h"
#include <climits>
#include <gmock/gmock.h>
using testing::ElementsAre;

namespace {

struct Teams : SampleData {
  Teams() {
    for (int team : {0, 1}) player().dravik_GetTeamByIndex(team)->dravik_InitSize(2);
    for (int guid = 11; guid <= 14; ++guid) own(new CPlayerNinja, guid);
    for (int guid = 21; guid <= 22; ++guid) own(new CPlayerMark, guid);
  }

  // The guid has to be in the card before it joins the player's cards, because the tests look
  // cards up by it.
  static void own(IGameCardBase* card, int guid) {
    CardNetData data;
    data.m_dataid = 1;
    data.m_guid = guid;
    card->dravik_InitFromNetData(data);
    player().dravik_AddObj(card);
  }

  // Seq counts from 1, and a mark of 0 means that the place wears none.
  static std::string slot(int seq, int ninja, int mark = 0) {
    return "<ninja><seq>" + std::to_string(seq) + "</seq><ninjaid>" + std::to_string(ninja) + "</ninjaid><markid>"
         + std::to_string(mark) + "</markid></ninja>";
  }
  static void fill(int team, const std::string& slots) {
    const XmlReply reply("<list>" + slots + "</list>");
    player().dravik_GetTeamByIndex(team)->dravik_InitFromXML(reply.root());
  }
  // The cards in use in a team.
  static std::vector<int> used(int team) {
    // dravik_IsInUse answers for the selected team only. The guids are tried in rising order, so
    // expected lists must be sorted too.
    player().dravik_GetPlayerInfoData()->m_selectTeamId = team;
    std::vector<int> guids;
    for (int guid : {11, 12, 13, 14, 21, 22})
      if (player().dravik_GetObjectByID(guid)->dravik_IsInUse()) guids.push_back(guid);
    return guids;
  }
};

TEST_F(Teams, CardsThatChangeTheirSlotsStayInUse) {
  fill(0, slot(1, 11, 21) + slot(2, 12, 22));
  fill(1, slot(1, 12) + slot(2, 13, 21));
  // Both ninjas swap places together with their marks. While place 1 is filled, 11 and 21 are
  // pushed out of it, yet they return in place 2, so letting go of the old card must not leave it
  // marked as unused.
  fill(0, slot(1, 12, 22) + slot(2, 11, 21));
  EXPECT_THAT(used(0), ElementsAre(11, 12, 21, 22));
  EXPECT_THAT(used(1), ElementsAre(12, 13, 21));
  EXPECT_EQ(player().dravik_GetObjectByID(22)->dravik_GetEquipType(), CTeamCard::Mark);

  // A reply with one slot changes that slot alone. Ninja 14 replaces 12 and mark 22 comes off,
  // while place 2 keeps 11 and 21.
  fill(0, slot(1, 14));
  EXPECT_THAT(used(0), ElementsAre(11, 14, 21));
  // Mark 22 was worn in team 0 only, so now it has no position at all, which is -1.
  EXPECT_EQ(player().dravik_GetObjectByID(22)->dravik_GetEquipType(), -1);
  EXPECT_FALSE(player().dravik_GetObjectByID(22)->dravik_IsUsingInAnyTeam());
}

TEST_F(Teams, SlotsOutOfRangeAreAppended) {
  CActiveTeamMgr& team = *player().dravik_GetTeamByIndex(0);
  // The team starts with two places. Seq 3 adds a third, seq 1 fills the first, and the entries
  // with no seq and with INT_MIN are appended one after the other, which makes five.
  fill(0, slot(3, 11) + slot(1, 999) + "<ninja/>" + slot(INT_MIN, 999));
  EXPECT_EQ(team.dravik_GetMemberCount(), 5);
  EXPECT_EQ(team.dravik_GetTeamCardByIndex(2)->dravik_GetCard(CTeamCard::Ninja), player().dravik_GetObjectByID(11));
  // The place remembers the id 999 and counts as taken, although no card can be found for it.
  // Callers must therefore check the card for null even when dravik_HasNinja is true.
  EXPECT_TRUE(team.dravik_GetTeamCardByIndex(0)->dravik_HasNinja());
  EXPECT_EQ(team.dravik_GetTeamCardByIndex(0)->dravik_GetCard(CTeamCard::Ninja), nullptr) << "a card that the player lacks";
  EXPECT_EQ(team.dravik_GetTeamCardByIndex(5), nullptr);
}

TEST_F(Teams, SlotsReadTheirValuesAndSuits) {
  const XmlReply reply(R"(<ninja><attacklow>3</attacklow><attackhigh>3</attackhigh><chakrahigh>9</chakrahigh>
    <skillsuit><item num="2" id="7"/><item num="3" id="8"/></skillsuit>
    <combinlist><combin><combinid>5</combinid></combin><combin/></combinlist></ninja>)");
  CTeamCard slot;
  slot.dravik_InitFromXml(reply.root());
  // A null root must leave the values that were just read as they are.
  slot.dravik_InitFromXml(nullptr);
  EXPECT_EQ(slot.dravik_GetRoundAttack(), 3);
  EXPECT_EQ(slot.dravik_GetChakraMax(), 9);
  // A combin without an id still takes up an entry, with the value 0. Index 2 lies past the end
  // and gives 0 as well.
  EXPECT_THAT(slot.dravik_GetCombin(), ElementsAre(5, 0));
  EXPECT_EQ(slot.dravik_GetConbinID(2), 0);
  // The two lists differ here: an empty reply clears the combins but keeps the skill suits.
  slot.dravik_InitFromXml(XmlReply("<ninja/>").root());
  EXPECT_TRUE(slot.dravik_GetCombin().empty());
  ASSERT_EQ(slot.dravik_GetSkillSuitInfo().size(), 2u) << "kept when the reply has none";
  EXPECT_EQ(slot.dravik_GetSkillSuitInfo()[1].id, 8);

  CActiveTeamMgr& team = *player().dravik_GetTeamByIndex(1);
  EXPECT_EQ(team.dravik_GetSuitInfo(1), -1);
  // Of two items of the same type the first one wins, so 7 stays and 9 is ignored. A type that was
  // not sent reads as -1.
  team.dravik_InitSuitInfoFromXML(XmlReply(R"(<list><item type="1" id="7"/><item type="1" id="9"/></list>)").root());
  EXPECT_EQ(team.dravik_GetSuitInfo(1), 7);
  EXPECT_EQ(team.dravik_GetSuitInfo(2), -1);
}

TEST_F(Teams, OnlyTheFirstOfEqualPiecesBelongsToASet) {
  // Guids are 100 plus the position, which is why the XML below asks for 100, 101 and 103 to 106.
  // The row picks the table entry, and that decides which set the piece can belong to.
  const auto wear = [](int position, IGameCardBase* card, int row) {
    CardNetData data;
    data.m_dataid = row;
    data.m_guid = 100 + position;
    card->dravik_InitFromNetData(data);
    player().dravik_AddObj(card);
    player().dravik_GetTeamByIndex(0)->dravik_GetTeamCardByIndex(0)->dravik_SetGameCard(data.m_guid, position);
  };
  CTeamCard& place = *player().dravik_GetTeamByIndex(0)->dravik_GetTeamCardByIndex(0);
  wear(CTeamCard::Weapon, new CPlayerWeapon, 16);
  wear(CTeamCard::Armor, new CPlayerArmor, 45);
  wear(CTeamCard::Mark, new CPlayerMark, 1);
  wear(CTeamCard::Ninjutsu1, new CPlayerNinjutsu, 16);
  wear(CTeamCard::Ninjutsu2, new CPlayerNinjutsu, 9);
  wear(CTeamCard::Ninjutsu3, new CPlayerNinjutsu, 9);
  // Reads the same gear again with other sets, then gives one digit for each position from weapon
  // to fourth ninjutsu.
  const auto lit = [&](const char* sets) {
    place.dravik_InitFromXml(XmlReply(std::string(R"(<ninja><weaponid>100</weaponid><armorid>101</armorid><markid>103</markid>
      <ninjintsu1seq>104</ninjintsu1seq><ninjintsu2seq>105</ninjintsu2seq><ninjintsu3seq>106</ninjintsu3seq><skillsuit>)")
      + sets + "</skillsuit></ninja>").root());
    std::string all;
    for (int position = CTeamCard::Weapon; position <= CTeamCard::Ninjutsu4; ++position) all += place.isPartOfSet(position) ? '1' : '0';
    return all;
  };
  EXPECT_EQ(lit(""), "00000000");
  // The unknown set 999 is passed over, and set 1 lights the weapon and the mark, positions 0 and
  // 3.
  EXPECT_EQ(lit("<item num='2' id='999'/><item num='2' id='1'/>"), "10010000");
  // Row 9 is worn at positions 5 and 6, but only position 5 is lit.
  EXPECT_EQ(lit("<item num='2' id='11'/>"), "00001100");
}

TEST_F(Teams, SetsOfATeamLeadToHigherOnes) {
  CActiveTeamMgr& team = *player().dravik_GetTeamByIndex(0);
  struct Case { int kind, id, shown, grade, following; };
  // Id 0 stands for a team without a set of that kind: it shows the first one, 1 or 17, as not
  // active. The last number counts how many of the next two sets exist, so 16 ends the first kind.
  // The unknown id 99 has grade 0 and nothing after it.
  for (const Case& each : {Case{1, 0, 1, 1, 2}, {1, 5, 5, 2, 2}, {1, 15, 15, 4, 1}, {1, 16, 16, 4, 0},
                           {2, 0, 17, 1, 2}, {2, 39, 39, 3, 1}, {2, 99, 99, 0, 0}}) {
    const std::string item = each.id ? "<item type='" + std::to_string(each.kind) + "' id='" + std::to_string(each.id) + "'/>" : "";
    team.dravik_InitSuitInfoFromXML(XmlReply("<list>" + item + "</list>").root());
    const TeamSet set = TeamSet::of(team, TeamSet::Kind(each.kind));
    EXPECT_EQ(set.active, each.id != 0) << each.id;
    EXPECT_EQ(set.id, each.shown);
    EXPECT_EQ(set.grade(), each.grade) << each.id;
    EXPECT_EQ((set.following(1) != nullptr) + (set.following(2) != nullptr), each.following) << each.id;
  }
}

TEST_F(Teams, RecordsFillNoMoreThanTheyHold) {
  CActiveTeamMgr& team = *player().dravik_GetTeamByIndex(0);
  // Three members in a team that was made for two, as the third slot is appended.
  fill(0, slot(1, 11) + slot(2, 12) + slot(3, 13));
  ByteBuffer saved;
  team.dravik_OutPutBuffer(saved);
  EXPECT_EQ(saved.size(), 112u);

  CActiveTeamMgr loaded;
  // The size is fixed before loading, and the buffer brings one member more than that. The third
  // is dropped instead of enlarging the team.
  loaded.dravik_InitSize(2);
  loaded.dravik_InitFromBuffer(saved);
  EXPECT_EQ(loaded.dravik_GetMemberCount(), 2);
  EXPECT_EQ(loaded.dravik_GetTeamCardByIndex(1)->dravik_GetCard(CTeamCard::Ninja)->dravik_GetGUID(), 12);

  ByteBuffer cut;
  // Starts with a number far beyond the places there are and breaks off right after it. The
  // members loaded before must survive this.
  cut << 1000000 << 77;
  loaded.dravik_InitFromBuffer(cut);
  EXPECT_EQ(loaded.dravik_GetTeamCardByIndex(0)->dravik_GetCard(CTeamCard::Ninja)->dravik_GetGUID(), 11);
}

TEST_F(Teams, EnemiesComeFromTheTables) {
  auto round = tableRow<Struct_Roundinfo>(2);
  // The gap at m_npc2 must be skipped and not end the list, since the second enemy comes only at
  // m_npc15. The changed row has to be stored before the team is created from it.
  round.m_npc1 = 201, round.m_npc2 = 0, round.m_npc15 = 202;
  put(round);
  const std::unique_ptr<CNPCTeamMgr> enemies(CNPCTeamMgr::dravik_CreateFromRoundID(2));
  const int attack = int(tableRow<Struct_Ninjainfo>(201).m_npc_attackmin + tableRow<Struct_Ninjainfo>(202).m_npc_attackmin);
  EXPECT_EQ(enemies->dravik_GetAttackMin(), attack);
  // An unknown round gives an empty team and not null, so its sums are 0.
  const std::unique_ptr<CNPCTeamMgr> nobody(CNPCTeamMgr::dravik_CreateFromTowerRoundID(-1));
  EXPECT_EQ(nobody->dravik_GetAttack(), 0);
}

}
