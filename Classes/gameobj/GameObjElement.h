#pragma once
#include "engine/base/Geometry.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/GameCard.h"
#include "gameobj/ItemKinds.h"

struct FightReward;
struct Struct_FillDropData;
class LayoutView;
class NinjaCard;
namespace engine { class Node; }

// A reward item prepared for display.
struct ItemDataInfo {
  int mainType = 0;  // an ItemMainType
  int subType = 0;
  int itemId = 0;
  int quality = 1;
  std::string icon;
  std::string name;
  int count = 1;
  int dropid = -1;
};

// How the player's things are drawn and shown. Sizes are E_FRAMETYPE; a frame may be null. What fills nodes lies in
// CardNodes.cpp, what tells of reward items in RewardItems.cpp.
class CGameObjElement {
public:
  static engine::Frame* dravik_GetNinjaIcon(int size, const std::string& name);  // also of pets
  static engine::Frame* dravik_GetEquipIcon(int size, const std::string& name);
  static engine::Frame* dravik_GetNinjutsuIcon(int size, const std::string& name);
  static engine::Frame* dravik_GetMarkFragmentIcon(int size, const std::string& name);
  static engine::Frame* dravik_GetConsumeIcon(int size, const std::string& name);
  static engine::Frame* dravik_GetGiftPackIcon(int size, const std::string& name);
  static engine::Frame* dravik_GetIconByTypeId(int size, int type, const std::string& name);
  static engine::Frame* dravik_GetIconByTypeId(int size, int mainType, int subType, const std::string& name);

  // By quality.
  static engine::Frame* dravik_GetNinjaFrame(int size, int quality);
  static engine::Frame* dravik_GetEquipFrame(int size, int quality);
  static engine::Frame* dravik_GetNinjutsuFrame(int size, int quality);
  static engine::Frame* dravik_GetItemFrame(int size, int quality);
  static engine::Frame* dravik_GetArenaNinjaFrame(int quality);
  static engine::Frame* setTitle(int quality);  // marks what is part of a set; from quality 2 on
  static engine::Color dravik_GetQualityColor(int quality);

  static engine::Frame* vipBadge(int level);

  // By reincarnation level.
  static engine::Frame* dravik_GetTopInlayFrame(int size, int level);
  static engine::Frame* dravik_GetDownInlayFrame(int size, int level);
  static engine::Frame* dravik_GetFrameDragon(int size, int level);

  // Add the shimmer of a strengthened card, by its strength level.
  static void dravik_SetFrameShadowBack(const engine::Size&, engine::Node* parent, int strength, int level);
  static void dravik_SetFrameShadowFront(const engine::Size&, engine::Node* parent, int strength, int level);
  static void dravik_SetCombatFrameShadowBack(const engine::Size&, engine::Node* parent, int strength, int level);
  static void dravik_SetCombatFrameShadowFront(const engine::Size&, engine::Node* parent, int strength, int level);

  static std::string dravik_GetStarFrameName(int star, const std::string& format = "sprite_star0%d");
  static void dravik_NinjaCardCommonInit(LayoutView* view, const NinjaCard* ninja);

  // Reward items.
  static void dravik_GetMainTypeAndSubType(const FightReward*, int* mainType, int* subType, int* id);
  static void dravik_GetInfoFromDropId(const FightReward*, ItemDataInfo&);
  static void dravik_GetItemInfoByDropid(int dropId, ItemDataInfo&);
  static engine::Frame* dravik_GetItemIcon(const ItemDataInfo&, int size);
  static engine::Frame* dravik_GetItemBackgroundFrame(const ItemDataInfo&, int size);
  static int dravik_GetQualityByType(int mainType, int subType, int id);

  // Open the popup of an item; `text` is for what has none of its own.
  static void dravik_ShowCommonItemDetail(int mainType, int subType, int id, const std::string& text);
  static void dravik_ShowCommonItemDetail(const Struct_FillDropData&);
  static void dravik_ShowFillByID(int id);
  static void dravik_ShowDropByID(int dropId);
};
