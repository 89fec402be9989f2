/*
 * Maps the player's things to pictures and colours. Icons are found by kind and name, frames by
 * size and by quality or reincarnation level; the getters name a picture and load it. The two
 * lookups by type only choose among the icon getters. Several getters answer an unfit type, level
 * or quality with null, so callers must be ready for it.
 */
#include "gameobj/GameObjElement.h"
#include "engine/base/Log.h"
#include "engine/render/Frames.h"
#include "gameobj/CardPictures.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerNinja.h"

using engine::Frame;

Frame* CGameObjElement::dravik_GetNinjaIcon(int size, const std::string& name) { return ninjaIcons.picture(size, name).load(); }
Frame* CGameObjElement::dravik_GetEquipIcon(int size, const std::string& name) { return equipIcons.picture(size, name).load(); }
Frame* CGameObjElement::dravik_GetNinjutsuIcon(int size, const std::string& name) { return ninjutsuIcons.picture(size, name).load(); }
Frame* CGameObjElement::dravik_GetMarkFragmentIcon(int size, const std::string& name) { return markIcons.picture(size, name).load(); }
Frame* CGameObjElement::dravik_GetConsumeIcon(int size, const std::string& name) { return consumeIcons.picture(size, name).load(); }
Frame* CGameObjElement::dravik_GetGiftPackIcon(int size, const std::string& name) { return consumeIcons.picture(size, name).load(); }

// These type numbers are not ItemMainType: 2 means equipment here but a consumable in the overload
// below, so the two must not be mixed.
Frame* CGameObjElement::dravik_GetIconByTypeId(int size, int type, const std::string& name) {
  switch (type) {
    case 1: return dravik_GetNinjaIcon(size, name);
    case 2: return dravik_GetEquipIcon(size, name);
    case 3: return dravik_GetNinjutsuIcon(size, name);
    case 4: return dravik_GetConsumeIcon(size, name);
    case 5: return dravik_GetMarkFragmentIcon(size, name);
    default: return nullptr;
  }
}

Frame* CGameObjElement::dravik_GetIconByTypeId(int size, int mainType, int subType, const std::string& name) {
  switch (mainType) {
    case kItemConsumable:
    case kItemSilver:
    case kItemGold:
    case kItemSoul: return dravik_GetConsumeIcon(size, name);
    case kItemCard:
    case kItemPiece:
      // Pieces can share this switch with cards where ItemPiece and RewardCard agree: ninjas are
      // 1, equipment 2 and ninjutsu 4 in both.
      switch (subType) {
        case kRewardNinja:
        case 7: return dravik_GetNinjaIcon(size, name);
        case kRewardEquipment: return dravik_GetEquipIcon(size, name);
        case kRewardMark:
        case kRewardMarkFragment: return dravik_GetMarkFragmentIcon(size, name);
        case kRewardNinjutsu: return dravik_GetNinjutsuIcon(size, name);
      }
  }
  // An unknown sub type leaves both switches and ends here, just like an unknown main type.
  engine::check(false, "error (GameObjElement.cpp, dravik_GetIconByTypeId, line 343)");
  return nullptr;
}

Frame* CGameObjElement::dravik_GetNinjaFrame(int size, int quality) {
  return framePicture(size, CPlayerNinja::dravik_GetFrameIcon(size, quality)).load();
}

Frame* CGameObjElement::dravik_GetEquipFrame(int size, int quality) {
  return framePicture(size, IGameCardBase::dravik_GetEqiupFrame(size, quality)).load();
}

Frame* CGameObjElement::dravik_GetNinjutsuFrame(int size, int quality) { return dravik_GetEquipFrame(size, quality); }

Frame* CGameObjElement::dravik_GetItemFrame(int size, int quality) {
  return Picture{residentSheet, CPlayerAccessories::dravik_GetFrameIcon(size, quality)}.load();
}

Frame* CGameObjElement::dravik_GetArenaNinjaFrame(int quality) { return dravik_GetEquipFrame(E_FRAMETYPE_SMALL, quality); }

Frame* CGameObjElement::setTitle(int quality) {
  static constexpr const char* colors[] = {"yellow", "green", "blue", "purple", "orange"};
  if (quality < 2 || quality > 6) return nullptr;
  // The list starts at quality 2, so quality 4 takes entry 2 and loads icon_title_blue; the range
  // check above keeps the index within the five colours.
  return Picture{"ccbResources/equip_suit.plist", std::string("icon_title_") + colors[quality - 2]}.load();
}

engine::Color CGameObjElement::dravik_GetQualityColor(int quality) {
  switch (quality) {
    case 2: return {255, 255, 0};
    case 3: return {0, 255, 0};
    case 4: return {0, 0, 255};
    case 5: return {212, 129, 255};
    // Whatever lies outside 2 to 5 becomes white, quality 6 included.
    default: return {255, 255, 255};
  }
}

static Frame* inlay(const char* corner, int size, int level) {
  // Level 0, a card never reborn, gets no inlay. A small top inlay at level 3 is named
  // small_top_inlay_frame3; sizes other than small and middle take the big look.
  if (level < 1 || level > 8) return nullptr;
  const char* look = size == E_FRAMETYPE_SMALL ? "small_" : size == E_FRAMETYPE_MIDDLE ? "middle_" : "big_";
  return Picture{residentSheet, std::string(look) + corner + "_inlay_frame" + std::to_string(level)}.load();
}

Frame* CGameObjElement::dravik_GetTopInlayFrame(int size, int level) { return inlay("top", size, level); }
Frame* CGameObjElement::dravik_GetDownInlayFrame(int size, int level) { return inlay("down", size, level); }

Frame* CGameObjElement::dravik_GetFrameDragon(int size, int level) {
  // Small icons carry no dragon. The level has no upper limit here: large at level 9 asks for
  // big_dragon9.
  if (level < 1 || (size != E_FRAMETYPE_MIDDLE && size != E_FRAMETYPE_LARGE)) return nullptr;
  const char* look = size == E_FRAMETYPE_MIDDLE ? "middle_dragon" : "big_dragon";
  return Picture{residentSheet, look + std::to_string(level)}.load();
}

Frame* CGameObjElement::vipBadge(int level) {
  static constexpr const char* badges[] = {"vip_015", "vip_003", "vip_004", "vip_005", "vip_006", "vip_007", "vip_008",
                                           "vip_009", "vip_010", "vip_011", "vip_012", "vip_013", "vip_014", "vip_s_13",
                                           "vip_s_14", "vip_s_15", "vip_s_16", "vip_s_17", "vip_s_18"};
  // The position in the list stands for the level; the numbers in the names do not, as the first
  // badge is vip_015.
  return engine::Frames::pick(badges, level);
}
