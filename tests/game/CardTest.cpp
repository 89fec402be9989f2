/*
 * Checks the rules by which cards gain levels, are saved, worn and eaten, without any view. The
 * fixture changes rows of the sample tables, so that levels and values can be worked out by hand,
 * and builds cards from the server's data. Experience passes through the needs of these levels,
 * and level, remaining experience, the bar and the value ranges are compared with the result.
 * Generic checks run the same steps for several kinds of cards and name the kind in a failure.
 */
#include "ByteBuffer.h"
#include "SampleData.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerMark.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PlayerNinjutsu.h"
#include "gameobj/PlayerPet.h"
#include <climits>
#include <gmock/gmock.h>
using testing::ElementsAre;
using testing::FloatEq;

namespace {

// The first three levels of every kind need 100, 500 and 50; the first of each table is the card used.
struct Cards : SampleData {
  Cards() {
    need<Struct_Ninjaupgrade>({100, 500, 50});
    need<Struct_Equipupgrade>({100, 500, 50});
    need<Struct_Ninjutsuupgrade>({100, 500, 50});
    need<Struct_Markupgrade>({100, 500, 50});
  }

  template<class Upgrade> static void need(std::initializer_list<unsigned> exp) {
    // Begins at level 1 and replaces just the need; the other columns and the later levels stay as
    // in the sample.
    int level = 0;
    for (unsigned each : exp) {
      auto row = tableRow<Upgrade>(++level);
      row.m_needexp = each;
      put(row);
    }
  }

  template<class Card> static Card card(CardNetData data = {}) {
    // Without a number the card is number 1 of its table, but armour starts from 32 and
    // accessories from 54. A number that the test gives is kept.
    if (data.m_dataid == 0) data.m_dataid = Card::objType == e_obj_armors ? 32 : Card::objType == e_obj_accessori ? 54 : 1;
    Card made;
    made.dravik_InitFromNetData(data);
    return made;
  }

  static std::vector<int> ranges(const IGameCardBase& card) {
    return {card.dravik_GetAttackMin(), card.dravik_GetAttackMax(), card.dravik_GetDefenseMin(),
            card.dravik_GetDefenseMax(), card.dravik_GetChakraMin(), card.dravik_GetChakraMax()};
  }
};

TEST_F(Cards, NinjaOfTheServerGrowsAndSurvivesItsSave) {
  auto row = tableRow<Struct_Ninjainfo>(1);
  row.m_attackmin = 100, row.m_attackmax = 200, row.m_defensemin = 30, row.m_defensemax = 40;
  row.m_attackmin_upgrade = 10, row.m_attackmax_upgrade = 20, row.m_defensemin_upgrade = 3, row.m_defensemax_upgrade = 4;
  row.m_chakrasmin = 5, row.m_chakrasmax = 6, row.m_chakrasmin_upgrade = 1, row.m_chakrasmax_upgrade = 2;
  row.m_npc_attackmax = 77;
  put(row);

  CardNetData data;
  data.m_guid = 900;
  data.m_exp = 130;
  data.m_attackPotentialValue = 1000;
  auto ninja = card<CPlayerNinja>(data);
  // 130 experience pays the 100 of level 1 and leaves 30 of the 500 for level 2, which makes a bar
  // of 0.06.
  EXPECT_EQ(ninja.dravik_GetLevel(), 2);
  EXPECT_EQ(ninja.dravik_GetCurrExp(), 30);
  EXPECT_THAT(ninja.dravik_GetNextLevelRatio(), FloatEq(0.06f));
  // One level above the first adds one upgrade, and the potential goes on top of the attack: 100 +
  // 10 + 1000 = 1110.
  EXPECT_THAT(ranges(ninja), ElementsAre(1110, 1220, 33, 44, 6, 8));

  ByteBuffer saved;
  ninja.dravik_OutPutBuffer(saved);
  EXPECT_EQ(saved.size(), 20u);
  CPlayerNinja loaded;
  loaded.dravik_InitFromBuffer(saved);
  EXPECT_EQ(loaded.dravik_GetGUID(), 900);
  EXPECT_EQ(loaded.dravik_GetLevel(), 2);
  EXPECT_EQ(loaded.dravik_GetCurrExp(), 30);
  // Level and values come back from the saved experience and the tables, so just the 1000 are
  // missing.
  EXPECT_THAT(ranges(loaded), ElementsAre(110, 220, 33, 44, 6, 8)) << "potential is not saved";

  Struct_Newlifeprop life;
  life.m_newlife_times_basis = life.m_newlife_times_grow = 0.5;
  life.m_newlife_times_exp = 1;
  ninja.dravik_InitReincarnationData(life);
  ninja.dravik_SetReincarnationLevel(1);
  ninja.dravik_SetLevel(3);
  // One life adds half to the base and to the growth: 150 + 2 * 15 = 180, and 1000 of potential.
  EXPECT_EQ(ninja.dravik_GetAttackMin(), 1180);
  // Level 3 needs 50, and one life doubles it.
  EXPECT_EQ(ninja.dravik_GetNextLevelExp(), 100);
  // With this type the attack is read from the column for computer players, without growth or
  // potential.
  ninja.dravik_GetData()->m_calctype = 0;
  EXPECT_EQ(ninja.dravik_GetAttackMax(), 77);
}

TEST_F(Cards, KindsDifferInTheLevelsThatTheySkip) {
  const auto check = [](auto card, int level, int rest, float emptyBar) {
    SCOPED_TRACE(card.objType);
    // 160 pays 100, 60 don't pay the 500, but they pay the 50 after it, which leads to level 4
    // with 10 left. Kinds that don't skip a level stop at 2 with 60.
    EXPECT_EQ(card.dravik_GetLevel(160), 4) << "previews always go on";
    EXPECT_THAT(card.dravik_GetNextLevelRatio(100), FloatEq(emptyBar));
    // 350 - 100 leaves 250 of 500.
    EXPECT_THAT(card.dravik_GetNextLevelRatio(350), FloatEq(0.5f));
    card.dravik_AddExp(49);
    EXPECT_EQ(card.dravik_GetLevel(), 1);
    // Together with the 49 these are the 160 of the preview, so the real gain can be compared with
    // it.
    card.dravik_AddExp(111);
    EXPECT_EQ(card.dravik_GetLevel(), level);
    EXPECT_EQ(card.dravik_GetCurrExp(), rest);
  };
  check(card<CPlayerNinja>(), 4, 10, 0.02f);
  check(card<CPlayerNinjaPiece>(), 4, 10, 0.02f);
  check(card<CPlayerMark>(), 4, 10, 0.05f);
  check(card<CPlayerWeapon>(), 2, 60, 0.05f);
  check(card<CPlayerAccessories>(), 2, 60, 0.05f);
  check(card<CPlayerEquipPiece>(), 2, 60, 0.05f);
  check(card<CPlayerNinjutsu>(), 2, 60, 0.05f);
}

TEST_F(Cards, StopAtTheirHighestLevel) {
  auto armor = card<CPlayerArmor>();
  auto accessory = card<CPlayerAccessories>();
  for (IGameCardBase* each : std::initializer_list<IGameCardBase*>{&armor, &accessory}) {
    // The largest possible number must neither overflow nor lead beyond the last row.
    each->dravik_AddExp(INT_MAX);
    EXPECT_EQ(each->dravik_GetLevel(), rowCount<Struct_Equipupgrade>());
    EXPECT_TRUE(each->dravik_IsMaxLevel(INT_MAX));
    each->dravik_AddExp(INT_MAX);
    EXPECT_EQ(each->dravik_GetCurrExp(), INT_MAX);
    // INT_MAX + INT_MIN is -1, which is raised to 0.
    each->dravik_AddExp(INT_MIN);
    EXPECT_EQ(each->dravik_GetCurrExp(), 0) << "experience never falls below 0";
  }
  // With no experience left at the highest level, armour still shows a full bar and an accessory
  // an empty one.
  EXPECT_EQ(armor.dravik_GetNextLevelRatio(), 1);
  EXPECT_EQ(accessory.dravik_GetNextLevelRatio(), 0);
}

TEST_F(Cards, LevelsWithoutNeedOrRowLeaveAFullBar) {
  // A need of 0 can't be divided by, and level -5 has no row; both give a full bar.
  need<Struct_Ninjaupgrade>({0});
  CPlayerNinja ninja;
  ninja.dravik_SetLevel(1);
  EXPECT_EQ(ninja.dravik_GetNextLevelRatio(), 1);
  ninja.dravik_SetLevel(-5);
  EXPECT_EQ(ninja.dravik_GetNextLevelRatio(), 1);
  EXPECT_EQ(ninja.dravik_GetNextLevelExp(), -1);
  EXPECT_EQ(ninja.dravik_ExpCost() + ninja.dravik_GetNeedSilver(), 0);
}

TEST_F(Cards, EatenOnesLeaveThePlayer) {
  auto* eater = new CPlayerWeapon(card<CPlayerWeapon>());
  auto* food = new CPlayerNinjutsu(card<CPlayerNinjutsu>());
  player().dravik_AddObj(eater);
  player().dravik_AddObj(food);
  eater->dravik_EatObj(food);
  // The two are equal as long as no level is gained, so the food must be worth less than the 100
  // of level 1.
  EXPECT_EQ(eater->dravik_GetCurrExp(), food->dravik_ExpCost());
  EXPECT_EQ(player().dravik_GetObjCount<CPlayerNinjutsu>(), 0);
}

TEST_F(Cards, InUseFollowsTheTeamThatIsEdited) {
  CProfileData& profile = *player().dravik_GetPlayerInfoData();
  auto mark = card<CPlayerMark>();
  profile.m_selectTeamId = 1;
  // Team -1 stands for the one that is being edited, here 1. The card stays in that team when the
  // selection moves away.
  mark.dravik_SetInUse(true, -1);
  EXPECT_TRUE(mark.dravik_IsInUse());
  profile.m_selectTeamId = -1;
  EXPECT_FALSE(mark.dravik_IsInUse());
  EXPECT_TRUE(mark.dravik_IsUsingInAnyTeam());
}

TEST_F(Cards, ANewLevelChangesTheTeamThatWearsTheCard) {
  for (const int team : {-1, 0, 1}) {
    CActiveTeamMgr& active = *player().dravik_GetActiveTeam();
    // The player is the same in all three rounds, so the mark of the round before has to go.
    active.dravik_SetNeedReload(false);
    auto mark = card<CPlayerMark>();
    if (team >= 0) mark.dravik_SetInUse(true, team);
    // More than the 100 of level 1, so the level surely rises.
    mark.dravik_AddExp(500);
    EXPECT_EQ(active.dravik_GetNeedReload(), team >= 0) << team;
  }
}

TEST_F(Cards, NewNumbersPassOverThoseHeld) {
  CPlayerMark first, next;
  first.dravik_GenNewGUID();
  CardNetData data;
  data.m_guid = first.dravik_GetGUID() + 1;
  // Takes the very number that would come next, so the generator has to go one further.
  player().dravik_AddObj(new CPlayerNinja(card<CPlayerNinja>(data)));
  next.dravik_GenNewGUID();
  EXPECT_EQ(next.dravik_GetGUID(), data.m_guid + 1);
}

TEST_F(Cards, RecordsOfEquipmentNinjutsuAndMarks) {
  const auto check = [](auto card, unsigned size, std::vector<int> expected) {
    SCOPED_TRACE(card.objType);
    card.dravik_SetLocked(true);
    card.dravik_SetGUID(44);
    // 100 of them pay level 1, which leaves level 2 with 10.
    card.dravik_AddExp(110);
    ByteBuffer saved;
    card.dravik_OutPutBuffer(saved);
    EXPECT_EQ(saved.size(), size);
    // An empty card of the same kind, so whatever it knows afterwards came from the buffer.
    decltype(card) loaded;
    loaded.dravik_InitFromBuffer(saved);
    EXPECT_TRUE(loaded.dravik_IsLocked());
    EXPECT_EQ((std::vector{loaded.dravik_GetGUID(), loaded.dravik_GetDataID(), loaded.dravik_GetLevel(), loaded.dravik_GetCurrExp()}), expected);
  };
  check(card<CPlayerWeapon>(), 17, {44, 1, 2, 10});
  check(card<CPlayerNinjutsu>(), 17, {44, 1, 2, 10});
  check(card<CPlayerMark>(), 21, {44, 1, 2, 10});
}

TEST_F(Cards, PiecesAreCountedAndShowWhatTheyMake) {
  const auto check = [](auto stack, int pieceId) {
    const auto piece = tableRow<Struct_Piece_Info>(pieceId);
    SCOPED_TRACE(piece.m_piece_name);
    EXPECT_EQ(objTypeOfPiece(int(piece.m_piece_type)), stack.objType);
    CardNetData data;
    // A stack has two numbers: its own is that of the piece, while its data describe the thing
    // that the pieces make.
    data.m_pieceid = pieceId;
    data.m_dataid = int(piece.m_piece_targetthingID);
    // One piece too few; the next count is exactly enough.
    data.m_piecenum = int(piece.m_piece_exchangenum) - 1;
    stack.dravik_InitFromNetData(data);
    EXPECT_EQ(stack.dravik_GetDataID(), pieceId);
    EXPECT_EQ(int(stack.dravik_GetData().m_id), data.m_dataid);
    EXPECT_FALSE(stack.dravik_hasMerge());
    stack.dravik_setCount(data.m_piecenum + 1);
    EXPECT_TRUE(stack.dravik_hasMerge());
    stack.dravik_setCount(-1);
    EXPECT_FALSE(stack.dravik_hasMerge());
  };
  const auto firstOf = [](unsigned type) {
    // Needs a piece of this type in the table and ids without a gap up to it.
    int id = 1;
    while (tableRow<Struct_Piece_Info>(id).m_piece_type != type) ++id;
    return id;
  };
  check(CPlayerEquipPiece(), firstOf(kPieceEquipment));
  check(CPlayerNinjutsuPiece(), firstOf(kPieceNinjutsu));
  check(CPlayerPetPiece(), firstOf(kPiecePet));
}

TEST_F(Cards, PetsGrowByLevelStarAndEquipment) {
  auto row = tableRow<Struct_Petinfo>(1);
  row.m_pet_att = 80, row.m_pet_levelatt = 6, row.m_pet_baselevel = 5;
  row.m_pet_skillatt = 30, row.m_pet_levelskill = 3, row.m_pet_skilldes = "+%d of %s%n";
  put(row);
  Struct_Petupgradestar star = tableRow<Struct_Petupgradestar>(2);
  star.m_star_attpro = 2;
  put(star);

  EXPECT_EQ(CPlayerPet(1).GetAttack(), 80);
  CPlayerPet pet(1, 7, 1, 2);
  // Star 2 adds twice the base, 80 * 3 = 240, and level 7 is two above the base level 5: 2 * 6 =
  // 12.
  EXPECT_EQ(pet.GetAttack(), 240 + 12);
  // Level 3 lies two below the base level and takes 12 away; star 99 has no row and adds nothing.
  EXPECT_EQ(pet.GetAttack(3, 99), 80 - 12);
  // %d becomes 30 + 2 * 3 = 36, %s disappears and %n stays as plain text, so the table's text must
  // not be used as a printf format.
  EXPECT_EQ(pet.GetSkillDesc(), "+36 of %n");
  EXPECT_EQ(pet.GetName(), row.m_pet_name + tableRow<Struct_Petupgradeequ>(1).m_equ_name);
  // A star without a row is recognised by the largest number as its level.
  EXPECT_EQ(pet.GetUpgradestarData(rowCount<Struct_Petupgradestar>() + 1).m_star_level, UINT_MAX);
  // An unknown pet has level 0, whatever level it was given.
  EXPECT_EQ(CPlayerPet(-1, 9).getLevel(), 0);
}

}
