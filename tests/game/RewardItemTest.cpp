/*
 * Checks how a reward or a drop row is turned into a kind, a name, a picture and a popup. The
 * fixture replaces the dialogs and the message box with functions that write a short text to one
 * shared string, so a test compares text such as "pet2" and needs no window. Rewards and drops are
 * filled step by step from the lowest rank to the highest, and what was set before stays in. That
 * way each expectation also shows that the new thing goes before the older ones.
 */
#include "../engine/TestFolder.h"
#include "SampleData.h"
#include "gameobj/CardPictures.h"
#include "gameobj/FightReward.h"
#include "gameobj/GameObjElement.h"

namespace {

// Shared by the replaced dialogs and the tests. It is emptied for each fixture and again in
// openedBy(), so a popup that does not open leaves "" and not the text of the one before.
static std::string opened;

// Dialogs that only say what they show.
struct RewardItems : SampleData {
  RewardItems() {
    opened.clear();
    say(features.ninjaCard, "ninja");
    say(features.equipmentCard, "equipment");
    say(features.ninjutsuCard, "ninjutsu");
    say(features.markCard, "mark");
    say(features.petCard, "pet");
    features.showMessage.set([](const std::string& text) { opened = text; });
  }

  // The comma writes the text first and then returns nullptr, so the caller gets no dialog. Kind
  // and id are joined: row 55 of the ninjas gives "ninja55".
  template<class Row> static void say(DialogEntry<void(const Row&)>& dialog, const char* kind) {
    dialog.set([=](const Row& row) { return opened = kind + std::to_string(row.m_id), nullptr; });
  }

  // The numbers start at -1 and keep that value when the reward holds nothing, which tells
  // "nothing found" from a real 0.
  static std::string classify(const FightReward& reward) {
    int main = -1, sub = -1, id = -1;
    CGameObjElement::dravik_GetMainTypeAndSubType(&reward, &main, &sub, &id);
    return std::to_string(main) + "," + std::to_string(sub) + "," + std::to_string(id);
  }

  // Puts the row into the table again at each call, in place of the one with the same id, so a
  // test can change one column of its drop and ask anew.
  static std::string openedBy(const Struct_Dropinfo& drop) {
    put(drop);
    opened.clear();
    CGameObjElement::dravik_ShowDropByID(int(drop.m_id));
    return opened;
  }
};

TEST_F(RewardItems, TheFirstThingInARewardTellsItsKind) {
  FightReward reward;
  EXPECT_EQ(classify(reward), "-1,-1,-1");
  CardNetData piece;
  piece.m_type = kPieceNinjutsu;
  piece.m_pieceid = 9;
  reward.m_chipcarddatas.push_back(piece);
  EXPECT_EQ(classify(reward), "5,4,9");
  reward.m_soul = 70;
  // Amounts stand in both places, as sub type and as id. A prop gives its id twice instead, and
  // its count of 3 does not appear.
  EXPECT_EQ(classify(reward), "6,70,70");
  reward.m_gold = 60;
  EXPECT_EQ(classify(reward), "4,60,60");
  reward.m_silver = 500;
  EXPECT_EQ(classify(reward), "3,500,500");
  reward.m_prolist.push_back({7, 3});
  EXPECT_EQ(classify(reward), "2,7,7");
  CardNetData card;
  card.m_type = kRewardEquipment;
  card.m_dataid = 33;
  reward.m_carddatas.push_back(card);
  EXPECT_EQ(classify(reward), "1,2,33");
}

TEST_F(RewardItems, ItemsAreNamedByTheirTables) {
  const auto show = [](const FightReward& reward) {
    ItemDataInfo item;
    CGameObjElement::dravik_GetInfoFromDropId(&reward, item);
    return item;
  };
  FightReward potions;
  potions.m_prolist.push_back({3, 4});
  ItemDataInfo item = show(potions);
  EXPECT_EQ(item.name, tableRow<Struct_Consumeinfo>(3).m_namestr);
  EXPECT_EQ(item.count, 4);
  const FightReward nothing;
  // The item still holds what the potions left in it, so this also shows that an empty reward
  // resets mainType.
  CGameObjElement::dravik_GetInfoFromDropId(&nothing, item);
  EXPECT_EQ(item.mainType, 0);

  FightReward silver;
  silver.m_silver = 500;
  EXPECT_EQ(show(silver).name, "500银币");
  // One silver more and the amount no longer makes the name: the text of the drop row stands in,
  // with mainType 0.
  silver.m_silver = 501;
  silver.m_dropid = 4;
  item = show(silver);
  EXPECT_EQ(item.mainType, 0);
  EXPECT_EQ(item.name, tableRow<Struct_Dropinfo>(4).m_dropdesc);

  for (const int pieceId : {1, 40}) {
    FightReward pieces;
    CardNetData piece;
    // Taken from the piece's own row, so that kind and id fit together for both pieces.
    piece.m_type = int(tableRow<Struct_Piece_Info>(pieceId).m_piece_type);
    piece.m_pieceid = pieceId;
    pieces.m_chipcarddatas.push_back(piece);
    item = show(pieces);
    EXPECT_EQ(item.quality, int(tableRow<Struct_Piece_Info>(pieceId).m_piece_star));
    EXPECT_FALSE(item.icon.empty());
  }
}

TEST_F(RewardItems, DropsOpenThePopupOfTheirFirstColumn) {
  Struct_Dropinfo drop;
  drop.m_id = 9000;
  drop.m_dropdesc = "described";
  drop.m_drop_type = 2;
  EXPECT_EQ(openedBy(drop), "described");

  // Looks for the first piece of a pet, whatever its id is. The table has to contain one for the
  // search to end.
  int pieceId = 1;
  while (tableRow<Struct_Piece_Info>(pieceId).m_piece_type != kPiecePet) ++pieceId;
  drop.m_suipians_id = 1;
  EXPECT_EQ(openedBy(drop), "");
  // The popup shows the pet that the piece belongs to, so the id comes from m_piece_targetthingID
  // and not from the piece.
  drop.m_suipians_id = unsigned(pieceId);
  EXPECT_EQ(openedBy(drop), "pet" + std::to_string(tableRow<Struct_Piece_Info>(pieceId).m_piece_targetthingID));
  ItemDataInfo item;
  CGameObjElement::dravik_GetItemInfoByDropid(9000, item);
  // Packs both numbers into one: 55 is main type 5 and sub type 5.
  EXPECT_EQ(item.mainType * 10 + item.subType, 55);

  drop.m_pet_id = 2;
  EXPECT_EQ(openedBy(drop), "pet2");
  drop.m_prop_id = 3;
  EXPECT_EQ(openedBy(drop), tableRow<Struct_Consumeinfo>(3).m_consumedesc);
  // Marks go two ways: 11 shows its description as a message, while 10 opens the mark dialog.
  drop.m_mark_id = 11;
  EXPECT_EQ(openedBy(drop), tableRow<Struct_Markinfo>(11).m_markdesc);
  drop.m_mark_id = 10;
  EXPECT_EQ(openedBy(drop), "mark10");
  drop.m_skill_id = 4;
  EXPECT_EQ(openedBy(drop), "ninjutsu4");
  drop.m_equip_id = 5;
  EXPECT_EQ(openedBy(drop), "equipment5");
  drop.m_ninja_id = 55;
  EXPECT_EQ(openedBy(drop), "ninja55");
  // A ninja that is not in the table opens nothing. The search does not go on to the equipment,
  // though its column is still filled.
  drop.m_ninja_id = 99999;
  EXPECT_EQ(openedBy(drop), "");
  drop.m_drop_type = 1;
  EXPECT_EQ(openedBy(drop), "described");
}

TEST(CardPictures, MissingIconsFallBackOnce) {
  const TestFolder folder;
  // An empty sheet is enough, as the test compares names and does not draw.
  folder.write("icon/icon_n.plist", "");
  EXPECT_EQ(ninjaIcons.picture(0, "n").sheet, "icon/icon_n.plist");
  EXPECT_EQ(ninjaIcons.picture(2, "n").sheet, "npc/npc42_4.plist");
  EXPECT_EQ(consumeIcons.picture(1, "n").frame, "big_props_122");
  // Gift packs and inlays have no picture to fall back on here and give null, which a caller has
  // to expect.
  EXPECT_EQ(CGameObjElement::dravik_GetGiftPackIcon(1, "n"), nullptr);
  EXPECT_EQ(CGameObjElement::dravik_GetTopInlayFrame(1, 9), nullptr);
}

}
