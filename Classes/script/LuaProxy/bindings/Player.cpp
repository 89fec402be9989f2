/*
 * Exposes the player's profile record and the player data manager to scripts. bindPlayer is the
 * entry: it declares two helper types, binds the profile, then makes the manager's class handle
 * once and passes it to five functions that each add a group of methods. All five groups land on
 * the same script class, so a name used in one group is shared with the others. Profile and
 * manager both take playerLifetime as the source of their lifetime.
 */
#include "gameobj/CardNetData.h"
#include "gameobj/FightReward.h"
#include "gameobj/PlayerDataMgr.h"
#include "script/LuaProxy/bindings/Bindings.h"

using engine::Given;
using engine::over;

// Fields are listed one by one, so a new member of CProfileData stays out of reach of scripts
// until it gets a var() entry here.
static void bindProfile(engine::Binder& b) {
  using P = CProfileData;
  // endsWith() receives the function playerLifetime itself, not its result, so nothing here asks
  // for the player's lifetime while the chain is being built.
  b.cls<P>("CProfileData").endsWith(playerLifetime).make<>()
    .var("m_name", &P::m_name).var("m_countrytype", &P::m_countrytype).var("m_avatar", &P::m_avatar).var("m_level", &P::m_level)
    .var("m_exp", &P::m_exp).var("m_bodyvalue", &P::m_bodyvalue).var("m_fightcount", &P::m_fightcount).var("m_gold", &P::m_gold)
    .var("m_silver", &P::m_silver).var("m_maxmembersize", &P::m_maxmembersize).var("m_uid", &P::m_uid)
    .var("m_maxTowerFloor", &P::m_maxTowerFloor).var("m_meritlevel", &P::m_meritlevel).var("m_meritexp", &P::m_meritexp)
    .var("m_runtowercount", &P::m_runtowercount).var("m_attactlow", &P::m_attactlow).var("m_attacthigh", &P::m_attacthigh)
    .var("m_defenselow", &P::m_defenselow).var("m_defensehigh", &P::m_defensehigh)
    .var("m_chakralow", &P::m_chakralow).var("m_chakrahigh", &P::m_chakrahigh).var("m_caneat", &P::m_caneat)
    .var("m_normalchapterid", &P::m_normalchapterid).var("m_normalroundid", &P::m_normalroundid)
    .var("m_normalsubroundid", &P::m_normalsubroundid).var("m_normalrestback", &P::m_normalrestback)
    .var("m_normalmaxround", &P::m_normalmaxround).var("m_viplevel", &P::m_viplevel).var("m_warpower", &P::m_warpower)
    .var("m_totallog", &P::m_totallog).var("m_continuelog", &P::m_continuelog)
    .var("m_activeTeamId", &P::m_activeTeamId).var("m_selectTeamId", &P::m_selectTeamId)
    .fn("GetCountryLayoutName", &P::dravik_GetCountryLayoutName).fn("GetCountryIcon", &P::dravik_GetCountryIcon)
    .fn("GetCountryLabel", &P::dravik_GetCountryLabel).fn("GetRealCountryName", &P::dravik_GetRealCountryName)
    .fn("GetBossName", &P::dravik_GetBossName).fn("GetCountryName", &P::dravik_GetCountryName);
}

using P = CPlayerDataMgr;
using PlayerClass = engine::Class<P>;

// The handle comes by value and nothing is returned, so this relies on fn() registering through
// the handle instead of storing anything in the local copy. The same holds for the four groups
// that follow.
static void bindValues(PlayerClass player) {
  // AddExp has a wrapper that fixes the script call to one int and gives no result back. Binding a
  // member's address takes its whole parameter list and return type, and default arguments are not
  // part of a member pointer, so a wrapper is the way to offer a shorter call.
  player.fn("GetPlayerInfoData", &P::dravik_GetPlayerInfoData).fn("GetCountryType", &P::dravik_GetCountryType)
    .fn("SetCountryType", &P::dravik_SetCountryType).fn("GetVipLevel", &P::dravik_GetVipLevel).fn("SetVipLevel", &P::dravik_SetVipLevel)
    .fn("AddSilver", &P::dravik_AddSilver).fn("SetGold", &P::dravik_SetGold).fn("AddGold", &P::dravik_AddGold)
    .fn("GetConsumableCount", &P::dravik_GetConsumableCount).fn("AddConsumableCount", &P::dravik_AddConsumableCount)
    .fn("GetMaxBodyValue", &P::dravik_GetMaxBodyValue).fn("AddBodyValue", &P::dravik_AddBodyValue).fn("SetBodyValue", &P::dravik_SetBodyValue)
    .fn("GetMaxAttackCount", &P::dravik_GetMaxAttackCount).fn("AddAttackVal", &P::dravik_AddAttackVal).fn("SetAttackVal", &P::dravik_SetAttackVal)
    .fn("CanFight", &P::dravik_CanFight).fn("FullRecover", &P::dravik_FullRecover).fn("IsFullRes", &P::dravik_IsFullRes)

    .fn("AddExp", [](P* me, int exp) { me->dravik_AddExp(exp); }).fn("GetLevelRatio", &P::dravik_GetLevelRatio)
    .fn("GetNextLevelExp", &P::dravik_GetNextLevelExp).fn("GetPlayerLevelInfo", &P::dravik_GetPlayerLevelInfo)
    .fn("AddMerit", &P::dravik_AddMerit).fn("GetCurrentMerit", &P::dravik_GetCurrentMerit).fn("GetMeritLevel", &P::dravik_GetMeritLevel)
    .fn("GetMeritIcon", &P::dravik_GetMeritIcon).fn("GetPlayerAttack", &P::dravik_GetPlayerAttack).fn("GetPlayerDefense", &P::dravik_GetPlayerDefense)

    .fn("GetTotalLoginDay", &P::dravik_GetTotalLoginDay).fn("SetTotalLoginDay", &P::dravik_SetTotalLoginDay)
    .fn("GetContinueLoginDays", &P::dravik_GetContinueLoginDays).fn("SetContinueLoginDays", &P::dravik_SetContinueLoginDays);
}

// Two parallel sets of six methods, one for Energy and one for Pk: Init, Set and Update of the
// pass time, then the rest time, the total rest time and the rest time as text. A change to one
// set usually has a counterpart in the other. GetTimeText belongs to neither.
static void bindTimers(PlayerClass player) {
  player.fn("InitEnergyPassTime", &P::dravik_InitEnergyPassTime).fn("SetEnergyPassTime", &P::dravik_SetEnergyPassTime)
    .fn("UpdateEnergyPassTime", &P::dravik_UpdateEnergyPassTime).fn("GetEnergyRestTime", &P::dravik_GetEnergyRestTime)
    .fn("GetTotalEnergyRestTime", &P::dravik_GetTotalEnergyRestTime).fn("GetEnergyRestTimeText", &P::dravik_GetEnergyRestTimeText)
    .fn("InitPkPassTime", &P::dravik_InitPkPassTime).fn("SetPkPassTime", &P::dravik_SetPkPassTime)
    .fn("UpdatePkPassTime", &P::dravik_UpdatePkPassTime).fn("GetPkRestTime", &P::dravik_GetPkRestTime)
    .fn("GetTotalPkRestTime", &P::dravik_GetTotalPkRestTime).fn("GetPkRestTimeText", &P::dravik_GetPkRestTimeText)
    .fn("GetTimeText", &P::dravik_GetTimeText);
}

static void bindOwnCards(PlayerClass player) {
  // over<...>() picks one C++ overload by its parameter types, since the bare address of an
  // overloaded method is ambiguous. RemoveObjByID and GetObjectByID are each registered twice
  // under one script name, with two ints and with one. AddObj unpacks the record from its Given<>
  // argument, and like AddDataFromReward it returns nothing to the script. GetObjCount takes
  // exactly one int and does pass its result on.
  player.fn("GetActiveTeam", &P::dravik_GetActiveTeam).fn("GetTeamByIndex", &P::dravik_GetTeamByIndex)
    .fn("GetMaxTeamMembers", &P::dravik_GetMaxTeamMembers)
    .fn("AddDataFromReward", [](P* me, const FightReward& reward) { me->dravik_AddDataFromReward(reward); })
    .fn("AddObjFromNetCardData", &P::dravik_AddObjFromNetCardData).fn("updatePieceNum", &P::updatePieceNum)
    .fn("AddObj", [](P* me, Given<IGameCardBase> card) { me->dravik_AddObj(card.record); }).fn("RemoveObj", &P::dravik_RemoveObj)
    .fn("RemoveObjByID", over<int, int>(&P::dravik_RemoveObjByID)).fn("RemoveObjByID", over<int>(&P::dravik_RemoveObjByID))

    .fn("GetObjectList", &P::dravik_GetObjectList).fn("GetObjCount", [](P* me, int kind) { return me->dravik_GetObjCount(kind); })
    .fn("GetObjectByID", over<int, int>(&P::dravik_GetObjectByID)).fn("GetObjectByID", over<int>(&P::dravik_GetObjectByID))
    .fn("GetObjectNotUesedByIndex", &P::dravik_GetObjectNotUesedByIndex).fn("GetObjWithoutTarget", &P::dravik_GetObjWithoutTarget)
    .fn("GetObjWithoutTargetNotInUse", &P::dravik_GetObjWithoutTargetNotInUse)
    .fn("GetEquipWithoutTargetNotInUse", &P::dravik_GetEquipWithoutTargetNotInUse)
    .fn("GetWithoutTargetNotInUseCount", &P::dravik_GetWithoutTargetNotInUseCount)
    .fn("GetTargetCountByDataID", &P::dravik_GetTargetCountByDataID)
    .fn("GetTargetNotInUseCountByDataID", &P::dravik_GetTargetNotInUseCountByDataID);
}

// Some entries go one way only: GetHeroCompleteProcess has no setter in this group, and the three
// Set...Opened methods have no getter.
static void bindProgress(PlayerClass player) {
  // Lua names are case-sensitive and these strings copy the C++ spelling, so a script must write
  // SetHardCompleteprocess but GetHardCompleteProcess.
  player.fn("IsNormalHardLevel", &P::dravik_IsNormalHardLevel).fn("GetChapterInfo", &P::dravik_GetChapterInfo)
    .fn("SetNormalCompleteProcess", &P::dravik_SetNormalCompleteProcess).fn("GetNormalCompleteProcess", &P::dravik_GetNormalCompleteProcess)
    .fn("SetHardCompleteprocess", &P::dravik_SetHardCompleteprocess).fn("GetHardCompleteProcess", &P::dravik_GetHardCompleteProcess)
    .fn("GetHeroCompleteProcess", &P::dravik_GetHeroCompleteProcess).fn("ChapterProcessForward", &P::dravik_ChapterProcessForward)
    .fn("GetMaxChapter", &P::dravik_GetMaxChapter).fn("GetChapterProcess", &P::dravik_GetChapterProcess)

    .fn("GetLotteryProgress", &P::dravik_GetLotteryProgress).fn("SetLotteryProgress", &P::dravik_SetLotteryProgress)
    .fn("GetActivityNewsNum", &P::dravik_GetActivityNewsNum).fn("SetActivityNewsNum", &P::dravik_SetActivityNewsNum)
    .fn("GetActivityNews", &P::dravik_GetActivityNews).fn("SetActivityNews", &P::dravik_SetActivityNews)
    .fn("GetMoraOpen", &P::dravik_GetMoraOpen).fn("SetMoraOpen", &P::dravik_SetMoraOpen)
    .fn("SetVondelOpened", &P::dravik_SetVondelOpened).fn("SetNanOpened", &P::dravik_SetNanOpened)
    .fn("SetAwardCenterOpened", &P::dravik_SetAwardCenterOpened);
}

// Saving and loading are bound in pairs for the player data, the info data and the team info, so
// scripts decide when each part is written or read.
static void bindSaves(PlayerClass player) {
  player.fn("SavePlayerData", &P::dravik_SavePlayerData).fn("LoadPlayerData", &P::dravik_LoadPlayerData)
    .fn("saveInfoData", &P::dravik_saveInfoData).fn("loadInfoData", &P::dravik_loadInfoData)
    .fn("saveTeamInfo", &P::dravik_saveTeamInfo).fn("loadTeamInfo", &P::dravik_loadTeamInfo)
    .fn("IsFirstTimeGameLoad", &P::dravik_IsFirstTimeGameLoad).fn("InitPlayerInfoData", &P::dravik_InitPlayerInfoData)
    .fn("InitDefaultData", &P::dravik_InitDefaultData);
}

void bindPlayer(engine::Binder& b) {
  // These two types are only declared by name; no fields or methods are bound for them here.
  b.declare<CChapterList>("CChapterList"), b.declare<Struct_Playerlevel>("Struct_Playerlevel");
  bindProfile(b);
  // The manager is registered under its own name and under that of its Singleton<> base. make<>()
  // and destroyable() are asked for as well, which the managers for sounds, trade and login do not
  // do.
  const PlayerClass player = bindManager<P>(b, "CPlayerDataMgr", "Singleton<CPlayerDataMgr>").endsWith(playerLifetime).make<>().destroyable();
  // The braces form an initializer list, whose elements must all have one type, so a new group has
  // to keep the signature void(PlayerClass) to join the loop.
  for (auto bind : {bindValues, bindTimers, bindOwnCards, bindProgress, bindSaves}) bind(player);
}
