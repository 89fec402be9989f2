/*
 * Registers the fields of ItemDataInfo and a set of CGameObjElement functions with the script
 * binder. Functions whose C++ signature suits a script are bound directly, and the others go
 * through a small wrapper. Nothing is looked up or drawn while this runs; bindPictures only ties
 * script names to C++ code.
 */
#include "engine/render/Frames.h"
#include "engine/scene/Node.h"
#include "gameobj/FightReward.h"
#include "gameobj/GameObjElement.h"
#include "script/LuaProxy/bindings/Bindings.h"

using E = CGameObjElement;

// The name comes back as a second result.
template<engine::Frame* (*icon)(int, const std::string&)> static engine::Frame* namedIcon(int size, std::string& name) { return icon(size, name); }

void bindPictures(engine::Binder& b) {
  using I = ItemDataInfo;
  // The strings are the names that scripts use, separate from the C++ members, so a member can be
  // renamed without touching scripts as long as its string stays.
  b.cls<I>("ItemDataInfo").make<>().var("mainType", &I::mainType).var("subType", &I::subType).var("itemId", &I::itemId)
    .var("quality", &I::quality).var("icon", &I::icon).var("name", &I::name).var("count", &I::count).var("dropid", &I::dropid);

  // Each namedIcon<...> is a plain function of its own, because the wrapped lookup is a template
  // argument and nothing has to be captured. The lookup sees the name as const.
  // ShowCommonItemDetail also takes its text by non-const reference, but its wrapper returns no
  // value of its own. GetStarFrameName accepts two or three arguments and does nothing either way.
  b.cls<E>("CGameObjElement")
    .fn("GetNinjaIcon", namedIcon<E::dravik_GetNinjaIcon>).fn("GetNinjaFrame", &E::dravik_GetNinjaFrame)
    .fn("GetEquipIcon", namedIcon<E::dravik_GetEquipIcon>).fn("GetEquipFrame", &E::dravik_GetEquipFrame)
    .fn("GetNinjutsuIcon", namedIcon<E::dravik_GetNinjutsuIcon>).fn("GetNinjutsuFrame", &E::dravik_GetNinjutsuFrame)
    .fn("GetMarkFragmentIcon", namedIcon<E::dravik_GetMarkFragmentIcon>).fn("GetConsumeIcon", namedIcon<E::dravik_GetConsumeIcon>)
    .fn("GetItemFrame", &E::dravik_GetItemFrame).fn("GetTopInlayFrame", &E::dravik_GetTopInlayFrame)
    .fn("GetDownInlayFrame", &E::dravik_GetDownInlayFrame).fn("GetFrameDragon", &E::dravik_GetFrameDragon)
    .fn("SetFrameShadowBack", &E::dravik_SetFrameShadowBack).fn("SetFrameShadowFront", &E::dravik_SetFrameShadowFront)
    .fn("SetCombatFrameShadowBack", &E::dravik_SetCombatFrameShadowBack).fn("SetCombatFrameShadowFront", &E::dravik_SetCombatFrameShadowFront)
    .fn("GetQualityColor", &E::dravik_GetQualityColor)
    // Scripts written for a text that the call fills get nothing: a script's text cannot be changed.
    .fn("GetStarFrameName", [](int, const char*) {}).fn("GetStarFrameName", [](int, const char*, const char*) {})

    .fn("GetMainTypeAndSubType", &E::dravik_GetMainTypeAndSubType).fn("GetQualityByType", &E::dravik_GetQualityByType)
    .fn("GetInfoFromDropId", &E::dravik_GetInfoFromDropId).fn("GetItemInfoByDropid", &E::dravik_GetItemInfoByDropid)
    .fn("GetItemIcon", &E::dravik_GetItemIcon).fn("GetItemBackgroundFrame", &E::dravik_GetItemBackgroundFrame)
    .fn("ShowCommonItemDetail", [](int mainType, int subType, int id, std::string& text) { E::dravik_ShowCommonItemDetail(mainType, subType, id, text); })
    .fn("ShowFillByID", &E::dravik_ShowFillByID).fn("ShowDropByID", &E::dravik_ShowDropByID);
}
