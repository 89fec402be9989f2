/*
 * Makes, ends and renews the game's single instances from one table. makeManagers() creates them
 * all before it loads the database tables, and initialises three of them after that. endManagers()
 * walks the same table backwards. Between the two, renewPlayer() clears what belongs to one
 * player, and reloadTables() exchanges the database under the running game.
 */
#include "Managers.h"
#include "DatabaseMgr.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/FightResultData.h"
#include "gameobj/FuncOpenMgr.h"
#include "gameobj/LockForSection.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/NoticeDataMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayingRoundMgr.h"
#include "gameobj/RoundEventMgr.h"
#include "gameobj/SystemADMgr.h"
#include "gameobj/TradeMgr.h"
#include "network/files/CommonFileManager.h"
#include "network/server/KVRequest.h"
#include "network/server/KVRequestFiller.h"
#include "network/server/NetUser.h"
#include "network/server/NetWork.h"
#include "network/server/ServerListMgr.h"
#include "network/server/ServerLogin.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/war/CountryWarFightDataMgr.h"
#include "ui/AnimationView.h"
#include "ui/SoundMgr.h"
#include "ui/UserPlistCache.h"
#include "utils/UserDefaultMgr.h"
#include <iterator>

// Plain function pointers let managers of unrelated types stand in one array. A type fits if it
// has static newInstance() and deleteInstance().
struct Manager { void (*make)(), (*end)(); };
template<class T> static constexpr Manager manager{T::newInstance, T::deleteInstance};

// They end in the opposite order.
static constexpr Manager kManagers[] = {
  manager<DatabaseMgr>, manager<CUserDefaultMgr>, manager<CServerLogin>, manager<CServerListMgr>, manager<CNetUser>,
  manager<KVRequestFiller>, manager<CNetWork>, manager<CKVTrack>, manager<CCommonFileManager>, manager<CRoundEventMgr>,
  manager<CFuncOpenMgr>, manager<CPlayerDataMgr>, manager<CPlayerMarkFragmentsMgr>, manager<CPlayerNinjaRecruitMgr>,
  manager<CTradeMgr>, manager<CChapterMgr>, manager<CPlayingRoundMgr>, manager<CLockForSection>, manager<CFightResultData>,
  manager<CNoticeDataMgr>, manager<CSystemADMgr>, manager<CUserGuideManager>, manager<CSoundMgr>, manager<UserPlistCache>,
  manager<CAnimationView>, manager<CCountryWarFightDataMgr>,
};

// Shared by start and update, so that both load the same set of tables.
static void loadTables() {
  DatabaseMgr::get().LoadClientTables(0);
  DatabaseMgr::get().LoadClientStringTables(LANG_CHINESE, 0);
}

void makeManagers() {
  for (const Manager& each : kManagers) each.make();
  loadTables();
  CFuncOpenMgr::get().InitDataFromXml();
  CChapterMgr::get().dravik_InitRoundInfo();
  CSoundMgr::get().init();
}

void endManagers() {
  // A manager can thus still use those made before it while it ends.
  for (auto each = std::rbegin(kManagers); each != std::rend(kManagers); ++each) each->end();
}

// In place: scripts and requests may know the manager.
template<class T> static void empty() { T::get() = T(); }

// What else knows something of the player.
static constexpr void (*kPlayersThings[])() = {
  empty<CRoundEventMgr>, empty<CPlayerNinjaRecruitMgr>, empty<CTradeMgr>, empty<CChapterMgr>, empty<CPlayingRoundMgr>, empty<CLockForSection>,
  empty<CFightResultData>, empty<CNoticeDataMgr>, empty<CSystemADMgr>, empty<CCountryWarFightDataMgr>,
};

void renewPlayer() {
  for (const auto emptyManager : kPlayersThings) emptyManager();
  CKVRequest::uncover();
  // The fragments are not in the list above: their manager clears itself.
  CPlayerMarkFragmentsMgr::get().dravik_Clear();
  // The chapter manager has just been overwritten by a new one, so it needs the same call as in
  // makeManagers().
  CChapterMgr::get().dravik_InitRoundInfo();
  CPlayerDataMgr::renew();
}

void reloadTables() {
  // The order matters: the new database is filled first, and then the player's data reads its
  // tables again.
  DatabaseMgr::renew();
  loadTables();
  CPlayerDataMgr::get().dravik_ReLoadTableFromFile();
}
