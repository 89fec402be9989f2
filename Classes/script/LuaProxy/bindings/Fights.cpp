/*
 * Opens fight results to scripts: the reward, the records of ninjas and rounds, the shared
 * CFightResultData and the round view. bindFights() names the list types first, then binds the
 * records, then the manager with its functions for pushing, reading and clearing them, and the
 * view last. Scripts can thus build records themselves as well as read those of a fight.
 */
#include "gameobj/FightResultData.h"
#include "scene/sublayer/fight/RoundFightView.h"
#include "script/LuaProxy/bindings/Bindings.h"

static void bindReward(engine::Binder& b) {
  b.cls<DropProData>("DropProData").make<>().var("m_id", &DropProData::m_id).var("m_count", &DropProData::m_count);

  using R = FightReward;
  // The push, count and get functions come in threes, for cards, props and chip cards. They let a
  // script go through the entries one by one, since bindFights() declares the vector types without
  // members.
  b.cls<R>("FightReward").make<>()
    .var("m_dropid", &R::m_dropid).var("m_silver", &R::m_silver).var("m_exp", &R::m_exp).var("m_gold", &R::m_gold)
    .var("m_markchip", &R::m_markchip).var("m_bodyvalue", &R::m_bodyvalue).var("m_fightvalue", &R::m_fightvalue)
    .var("m_merit", &R::m_merit).var("m_rewardtype", &R::m_rewardtype).var("m_soul", &R::m_soul)
    .var("m_carddatas", &R::m_carddatas).var("m_prolist", &R::m_prolist).var("m_chipcarddatas", &R::m_chipcarddatas)
    .fn("pushCard", &R::dravik_pushCard).fn("cardCount", &R::dravik_cardCount).fn("getCardData", &R::dravik_getCardData)
    .fn("pushProp", &R::dravik_pushProp).fn("propCount", &R::dravik_propCount).fn("getPropData", &R::dravik_getPropData)
    .fn("pushChipCard", &R::dravik_pushChipCard).fn("chipCardCount", &R::dravik_chipCardCount).fn("getChipCardData", &R::dravik_getChipCardData);
}

static void bindRecords(engine::Binder& b) {
  using N = FightNinjaData;
  // Has fields and no methods, so a script makes a record and sets what it needs. The quoted names
  // are what scripts use: if a member is renamed in C++, its string here must stay, or scripts
  // lose the field.
  b.cls<N>("FightNinjaData").make<>().var("m_dataid", &N::m_dataid).var("m_bagid", &N::m_bagid)
    .var("m_attackmin", &N::m_attackmin).var("m_attackmax", &N::m_attackmax).var("m_attackvalue", &N::m_attackvalue)
    .var("m_skillid", &N::m_skillid).var("m_chakraattack", &N::m_chakraattack).var("m_level", &N::m_level).var("m_attri", &N::m_attri)
    .var("m_isdead", &N::m_isdead).var("m_starlevel", &N::m_starlevel).var("m_newlife", &N::m_newlife);

  using R = FightRoundData;
  // One flat record holds both sides of a round, so the other side's value is a field of its own
  // and not a nested record, as with m_chakraval and m_enemychakraval.
  b.cls<R>("FightRoundData").make<>()
    .var("m_attackninja", &R::m_attackninja).var("m_attackvalue", &R::m_attackvalue).var("m_attackattri", &R::m_attackattri)
    .var("m_defenseninja", &R::m_defenseninja).var("m_defensevalue", &R::m_defensevalue).var("m_defensattri", &R::m_defensattri)
    .var("m_attpetattack", &R::m_attpetattack).var("m_attpetdefense", &R::m_attpetdefense).var("m_attpetskillhurt", &R::m_attpetskillhurt)
    .var("m_defpetattack", &R::m_defpetattack).var("m_defpetdefense", &R::m_defpetdefense).var("m_defpetskillhurt", &R::m_defpetskillhurt)
    .var("m_attgateattack", &R::m_attgateattack).var("m_attgatedefense", &R::m_attgatedefense)
    .var("m_defgateattack", &R::m_defgateattack).var("m_defgatedefense", &R::m_defgatedefense)
    .var("m_causelimit", &R::m_causelimit).var("m_limitvalue", &R::m_limitvalue)
    .var("m_finalAttack", &R::m_finalAttack).var("m_finaldefense", &R::m_finaldefense)
    .var("m_skillDataID", &R::m_skillDataID).var("m_chakraattack", &R::m_chakraattack).var("m_chakraval", &R::m_chakraval)
    .var("m_enemyskillDataID", &R::m_enemyskillDataID).var("m_enemychakraattack", &R::m_enemychakraattack)
    .var("m_enemychakraval", &R::m_enemychakraval);
}

static void bindResult(engine::Binder& b) {
  using F = CFightResultData;
  // bindManager() supplies instance(), and make<>() also lets a script build a result of its own,
  // apart from the shared one. SetEnemyName returns a value, unlike a plain setter: the lambda
  // calls the setter, then gives back a copy of the name that was passed in, not one read from the
  // manager.
  bindManager<F>(b, "CFightResultData", "Singleton<CFightResultData>").make<>()
    .fn("Clear", &F::dravik_Clear).fn("CalcAttackVal", &F::dravik_CalcAttackVal).fn("GetRewardData", &F::dravik_GetRewardData)
    .fn("GetFightType", &F::dravik_GetFightType).fn("SetFightType", &F::dravik_SetFightType)
    .fn("GetMyFightType", &F::dravik_GetMyFightType).fn("SetAttackType", &F::dravik_SetAttackType)
    .fn("IsWin", &F::dravik_IsWin).fn("SetFightResult", &F::dravik_SetFightResult)

    .fn("GetEnemyInfo", &F::dravik_GetEnemyInfo).fn("GetEnemyName", &F::dravik_GetEnemyName)
    .fn("SetEnemyName", [](F* me, const std::string& name) { return me->dravik_SetEnemyName(name), name; })
    .fn("SetEnemyLevel", &F::SetEnemyLevel).fn("GetVipLevel", &F::dravik_GetVipLevel).fn("SetDefenseVipLevel", &F::dravik_SetDefenseVipLevel)

    .fn("GetEnemyNinjas", &F::dravik_GetEnemyNinjas).fn("GetMyNinjas", &F::dravik_GetMyNinjas).fn("GetFightRound", &F::dravik_GetFightRound)
    .fn("pushEnemyNinja", &F::dravik_pushEnemyNinja).fn("pushMyNinja", &F::dravik_pushMyNinja).fn("pushFightRoundData", &F::dravik_pushFightRoundData)
    .fn("clearEnemyNinjas", &F::dravik_clearEnemyNinjas).fn("clearMyNinjas", &F::dravik_clearMyNinjas)
    .fn("clearFightRoundsData", &F::dravik_clearFightRoundsData)
    .fn("SetMyMasterPetid", &F::SetMyMasterPetid).fn("SetEnemyMasterPetid", &F::SetEnemyMasterPetid)

    .fn("GetMyAttack", &F::dravik_GetMyAttack).fn("GetEnemyDefense", &F::dravik_GetEnemyDefense)
    .fn("GetFightbossDamageTimes", &F::dravik_GetFightbossDamageTimes).fn("SetFightbossDamageTimes", &F::dravik_SetFightbossDamageTimes)
    .fn("AddExtData", &F::dravik_AddExtData).fn("GetExtData", &F::dravik_GetExtData);
}

static void bindView(engine::Binder& b) {
  using V = CRoundFightView;
  // The interfaces let the same object be passed where the engine wants a resolver, an assigner or
  // an animator's delegate. make<>() offers just the constructor; init is bound as a call of its
  // own.
  asReader(b.cls<V, CModalLayer>("CRoundFightView")).iface<engine::AnimatorDelegate>("__AnimatorDelegate__").make<>()
    .fn("init", &V::init).fn("update", &V::update).fn("Start", &V::Start);
}

void bindFights(engine::Binder& b) {
  // A name without members: a script can hold an EnemyInfo and pass it on, but finds no fields
  // bound here.
  b.declare<EnemyInfo>("EnemyInfo");
  // The vectors are named before the classes that use them are bound. CardNetData itself comes
  // from bindCards(), which openGameBindings() runs before bindFights().
  b.declare<std::vector<CardNetData>>("vector<CardNetData>"), b.declare<std::vector<DropProData>>("vector<DropProData>");
  b.declare<std::vector<FightNinjaData>>("vector<FightNinjaData>"), b.declare<std::vector<FightRoundData>>("vector<FightRoundData>");
  bindReward(b);
  bindRecords(b);
  bindResult(b);
  bindView(b);
}
