#pragma once
#include "gameobj/ObjTypes.h"

// What a reward item is. Its sub type says more: of cards a RewardCard, of pieces an ItemPiece.
enum ItemMainType {
  kItemCard = 1,
  kItemConsumable = 2,
  kItemSilver = 3,
  kItemGold = 4,
  kItemPiece = 5,
  kItemSoul = 6,
  kItemPet = 7,
};

enum RewardCard {
  kRewardNinja = 1,
  kRewardEquipment = 2,
  kRewardMark = 3,
  kRewardNinjutsu = 4,
  kRewardMarkFragment = 5,
  kRewardPet = 6,
};

// As the piece table numbers them.
enum ItemPiece {
  kPieceNinja = 1,
  kPieceEquipment = 2,
  kPieceNinjutsu = 4,
  kPiecePet = 5,
};

constexpr E_OBJ_TYPE objTypeOfPiece(int piece) {
  switch (piece) {
    case kPieceNinja: return e_obj_ninjapiece;
    case kPieceEquipment: return e_obj_equippiece;
    case kPieceNinjutsu: return e_obj_ninjutsupiece;
    case kPiecePet: return e_obj_petpiece;
    default: return e_obj_none;
  }
}

// The player's own counts of consumables.
enum ECONSUMABLETYPE : int {
  e_con_smallcheck = 0,
  e_con_bigcheck = 1,
  e_con_smallbody = 2,
  e_con_bigbody = 3,
  e_con_smallfight = 4,
  e_con_bigfight = 5,
  e_con_typecount = 6,
};

// Consumables and gift packs of the shop have ids of their own each.
enum ConsumableId {
  SMALL_COIN_ITEM_ID = 1,
  BIG_COIN_ITEM_ID = 2,
  SMALL_ENERGY_ITEM_ID = 3,
  BIG_ENERGY_ITEM_ID = 4,
  SMALL_PK_ENERGY_ITEM_ID = 5,
  BIG_PK_ENERGY_ITEM_ID = 6,
  SMALL_STONE_ITEM_ID = 7,
  BIG_STONE_ITEM_ID = 8,
  REINCARNATION_BALL_ID = 11,
  POTENTIAL_MEDICINE_ID = 28,
  CONSUM_PRAY_CARD_ID = 30,
};

enum GiftPackId {
  SMALL_NINJA_GIFTPACK_ITEM_ID = 1,
  SMALL_WEAPON_GIFTPACK_ITEM_ID = 3,
  SMALL_ARMOR_GIFTPACK_ITEM_ID = 4,
  SMALL_DECORATION_GIFTPACK_ITEM_ID = 5,
  SMALL_SKILL_GIFTPACK_ITEM_ID = 6,
  SMALL_STONE_GIFTPACK_ITEM_ID = 19,
  BIG_STONE_GIFTPACK_ITEM_ID = 20,
};

enum ShopItemClass {
  kConsumableTypeItem = 0,
  kCosnuambleTypeGiftpack = 1,
};

// What the buy dialog sells.
enum E_CONSUMABLE_ITEM_TYPE : int {
  kConsumableEnergy = 0,
  kConsumablePkEnergy = 1,
  kConsumableCoin = 2,
  kGiftpackNinja = 3,
  kGiftpackWeapon = 4,
  kGiftpackArmor = 5,
  kGiftpackDecoration = 6,
  kGiftpackSkill = 7,
  kGiftpackSmallStone = 8,
  kGiftpackBigStone = 9,
  kGiftpackMark = 10,
};

// For scripts that hand out awards of their own.
enum AwardKind {
  AWARD_BOX = 1,
  AWARD_COIN = 2,
  AWARD_EXP = 3,
  AWARD_POWER = 4,
  AWARD_CASH = 5,
  AWARD_NULL = 6,
};
