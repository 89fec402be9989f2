#pragma once
#include "Rows.h"
#include "Singleton.h"
#include "gameobj/ActiveTeamMgr.h"
#include "gameobj/ProfileData.h"
#include "gameobj/RegenerationTimer.h"
#include "utils/Lifetime.h"
#include <map>
#include <string>
#include <unordered_set>
#include <vector>

struct CardNetData;
struct FightReward;
class XmlElement;
enum E_FuncopenType : int;

// The logged-in player: profile, cards, teams and progress. Made anew at each log-out. Its sections have sources of their
// own: PlayerCards, PlayerRewards, PlayerProgress, PlayerTimers and PlayerSaves.
class CPlayerDataMgr : public Singleton<CPlayerDataMgr> {
public:
  using CardList = std::vector<IGameCardBase*>;

  CPlayerDataMgr();
  ~CPlayerDataMgr() override;

  engine::Object* lifetime() const { return m_lifetime.get(); }

  // Profile and teams.
  CProfileData* dravik_GetPlayerInfoData() { return &m_profile; }
  int dravik_GetCountryType() const { return m_profile.m_countrytype; }
  void dravik_SetCountryType(int country) { m_profile.m_countrytype = country; }
  int dravik_GetMaxTeamMembers() const { return m_profile.m_maxmembersize; }
  int dravik_GetVipLevel() const { return m_profile.m_viplevel; }
  void dravik_SetVipLevel(int level) { m_profile.m_viplevel = level; }
  int dravik_GetTotalLoginDay() const { return m_profile.m_totallog; }
  void dravik_SetTotalLoginDay(int days) { m_profile.m_totallog = days; }
  int dravik_GetContinueLoginDays() const { return m_profile.m_continuelog; }
  void dravik_SetContinueLoginDays(int days) { m_profile.m_continuelog = days; }
  int dravik_GetMeritLevel() const { return m_profile.m_meritlevel; }
  CActiveTeamMgr* dravik_GetActiveTeam() { return dravik_GetTeamByIndex(m_profile.m_activeTeamId); }
  CActiveTeamMgr* dravik_GetTeamByIndex(int index) { return &m_teams[index == 1]; }
  bool dravik_IsFullRes() const { return true; }
  bool dravik_IsNeedCheckUpdate() const { return false; }
  void readPlayerState(const XmlElement& reply);                // all there is, after login
  void dravik_InitPlayerDataFromXML(const XmlElement& user);    // the first one after login
  void dravik_UpdatePlayerDataFromXML(const XmlElement& user);

  // Currencies, energy and attack count.
  void dravik_AddSilver(int amount);
  void dravik_SetGold(int amount);
  void payGold(int price);               // all there is, when it is more
  void dravik_AddGold(int amount);  // nothing when the gold does not suffice
  int dravik_GetMaxBodyValue() const;
  int dravik_GetMaxAttackCount() const;
  void dravik_AddBodyValue(int amount);
  void dravik_SetBodyValue(int value) { m_profile.m_bodyvalue = value; }
  void dravik_AddAttackVal(int amount);
  void dravik_SetAttackVal(int value);
  void dravik_FullRecover();
  bool dravik_CanFight() const { return m_profile.m_fightcount > 0; }
  int dravik_GetConsumableCount(ECONSUMABLETYPE) const;
  void dravik_AddConsumableCount(ECONSUMABLETYPE, int amount);

  // Level and merit.
  bool dravik_AddExp(int exp);      // true when the player gained a level
  int dravik_GetNextLevelExp() const;
  float dravik_GetLevelRatio() const;
  Struct_Playerlevel dravik_GetPlayerLevelInfo(int level) const;
  void dravik_AddMerit(int points);
  int dravik_GetCurrentMerit(int meritLevel, int extra) const;
  std::string dravik_GetMeritIcon() const;
  int dravik_GetPlayerAttack() const;
  int dravik_GetPlayerDefense() const;

  // Regeneration; times in seconds.
  void dravik_InitEnergyPassTime();
  void dravik_InitPkPassTime();
  void dravik_SetEnergyPassTime(int seconds) { m_energyTimer.restart(seconds); }
  void dravik_SetPkPassTime(int seconds) { m_attackTimer.restart(seconds); }
  void dravik_UpdateEnergyPassTime();  // once a second
  void dravik_UpdatePkPassTime();
  int dravik_GetEnergyRestTime() const;
  int dravik_GetTotalEnergyRestTime() const;
  int dravik_GetPkRestTime() const;
  int dravik_GetTotalPkRestTime() const;
  std::string dravik_GetTimeText(int seconds) const;
  std::string dravik_GetEnergyRestTimeText() const;
  std::string dravik_GetPkRestTimeText() const;

  // The card lists, one for each E_OBJ_TYPE, in the collection order. A card that was taken out lives on until log-out.
  void dravik_AddObj(IGameCardBase* card);  // takes it
  void dravik_Resort(int kind);
  void dravik_RemoveObj(IGameCardBase* card);
  void dravik_RemoveObjByID(int guid, int kind);
  void dravik_RemoveObjByID(int guid);
  void dravik_RemoveObjByIndex(int index, int kind);
  CardList* dravik_GetObjectList(int kind);  // null for an unknown kind

  // Null when there is no such card.
  IGameCardBase* dravik_GetObjectByID(int guid, int kind) const;
  IGameCardBase* dravik_GetObjectByID(int guid) const;
  IGameCardBase* dravik_GetObjByChipid(int dataId, int kind) const;
  IGameCardBase* dravik_GetObjectNotUesedByIndex(int n, int kind) const;
  int dravik_GetObjCount(int kind) const;
  int dravik_GetTargetCountByDataID(int dataId, int kind) const;  // ninjas: both of one book entry
  int dravik_GetTargetNotInUseCountByDataID(int dataId, int kind) const;

  // Other cards of the target's kind.
  IGameCardBase* dravik_GetObjWithoutTarget(int n, IGameCardBase* target) const;
  IGameCardBase* dravik_GetObjWithoutTargetNotInUse(int n, IGameCardBase* target) const;
  IGameCardBase* dravik_GetObjWithoutTargetNotInUseTwoTeam(int n, IGameCardBase* target) const;
  IGameCardBase* dravik_GetEquipWithoutTargetNotInUse(int, IGameCardBase*) const { return nullptr; }
  int dravik_GetWithoutTargetNotInUseCount(IGameCardBase* target) const;
  int dravik_GetWithoutTargetNotInUseTwoTeamCount(IGameCardBase* target) const;

  // The same for a card class.
  template<class T> T* dravik_GetObjByID(int guid) const { return static_cast<T*>(dravik_GetObjectByID(guid, T::objType)); }
  template<class T> T* dravik_GetObjByDataID(int id) const { return static_cast<T*>(dravik_GetObjByChipid(id, T::objType)); }
  template<class T> T* dravik_GetObjByIndex(int index) const { return static_cast<T*>(cardAt(index, T::objType)); }
  template<class T> int dravik_GetObjCount() const { return dravik_GetObjCount(T::objType); }
  template<class T> int dravik_GetObjNotUesedCount() const { return notInUseCount(T::objType); }
  template<class T> T* dravik_GetNotUsedObjByIndex(int n) const { return static_cast<T*>(dravik_GetObjectNotUesedByIndex(n, T::objType)); }

  // Cards from the server, and rewards.
  void dravik_AddObjFromXML(const XmlElement& card);
  void dravik_AddChipbagObjFromXML(const XmlElement& chipbag);
  void dravik_AddObjFromNetCardData(const CardNetData&);
  void dravik_AddChipObjFromNetCardData(const CardNetData&);
  void dravik_AddObjFromBoxXML(const XmlElement& item);
  bool dravik_AddDataFromReward(const FightReward&);  // true when the player gained a level

  // Pieces and the merge that the backpack has asked for.
  bool dravik_hasChip(int pieceId, E_OBJ_TYPE kind, int count);  // adds to pieces already held; false when there are none
  void updatePieceNum(int pieceId, E_OBJ_TYPE kind, int count);
  bool dravik_getHasNinjaMerge() const;
  bool dravik_getHasEquipMerge() const;
  bool dravik_getHasNinjutsuMerge() const;
  bool getHasPetMerge() const;
  void dravik_setIndex(int index) { m_merge.index = index; }
  void dravik_setDropCardFrom(E_TAB_TYPE tab) { m_merge.tab = tab; }
  void dravik_setObj(IGameCardBase* piece) { m_merge.piece = piece; }

  // Towers and story.
  void dravik_ReadChapterProcessFromXML(const XmlElement& root);
  void dravik_ChapterProcessForward(int tower, int floor);
  int dravik_GetMaxChapter() const { return int(m_towers.size()); }
  int dravik_GetChapterProcess(int tower) const;
  virtual int getCurrentRound() const { return m_currentRound; }
  virtual void setCurrentRound(int round) { m_currentRound = round; }
  virtual int getRemainResetTimes() const { return m_remainingResets; }
  virtual void setRemainResetTimes(int times) { m_remainingResets = times; }
  virtual int getSweeping() const { return m_sweeping; }
  virtual void setSweeping(int status) { m_sweeping = status; }
  void dravik_InitRoundInfoFromXML(const XmlElement& root);
  void dravik_SetNormalCompleteProcess(int chapter, int round, int subRound);
  void dravik_GetNormalCompleteProcess(int* chapter, int* round, int* subRound) const;
  CChapterList dravik_GetChapterInfo(int chapter) const;
  bool dravik_IsNormalHardLevel(int chapter) const;
  void dravik_SetHardCompleteprocess(int chapter, int round, int subRound);
  void dravik_GetHardCompleteProcess(int*, int*, int*) const {}
  void dravik_GetHeroCompleteProcess(int*, int*, int*) const {}

  // Kept for pages and scripts.
  bool isFuncOpen(E_FuncopenType) const;
  int dravik_GetLotteryProgress() const { return m_lotteryProgress; }
  void dravik_SetLotteryProgress(int level) { m_lotteryProgress = level; }
  int dravik_GetActivityNewsNum() const { return m_activityNewsNum; }
  void dravik_SetActivityNewsNum(int count) { m_activityNewsNum = count; }
  int dravik_GetActivityNews(const char* key);
  void dravik_SetActivityNews(const char* key, int value);
  int dravik_GetMoraOpen() const { return m_moraOpen; }
  void dravik_SetMoraOpen(int open) { m_moraOpen = open; }
  bool dravik_GetVondelOpened() const { return m_vondelOpened; }
  void dravik_SetVondelOpened(bool open) { m_vondelOpened = open; }
  bool dravik_GetNanOpened() const { return m_nanOpened; }
  void dravik_SetNanOpened(bool open) { m_nanOpened = open; }
  bool dravik_GetAwardCenterOpened() const { return m_awardCenterOpened; }
  void dravik_SetAwardCenterOpened(bool open) { m_awardCenterOpened = open; }

  // Local saves; no flow of the game needs them.
  void dravik_SavePlayerData();
  void dravik_LoadPlayerData();
  void dravik_saveInfoData();
  void dravik_loadInfoData();
  void dravik_saveTeamInfo();
  void dravik_loadTeamInfo();
  bool dravik_IsFirstTimeGameLoad() const;
  void dravik_InitPlayerInfoData() {}
  void dravik_InitDefaultData();

  void dravik_ReLoadTableFromFile();  // tables that loose files replace

private:
  const Struct_Playerlevel* levelRow() const;  // of the player's level; may be null
  const Struct_Playemedal* meritRow() const;
  void fillTeam(CActiveTeamMgr&) const;
  int missingEnergy() const;
  int missingAttacks() const;
  const CardList& cards(int kind) const;  // none for an unknown kind
  IGameCardBase* cardAt(int index, int kind) const;
  int notInUseCount(int kind) const;
  bool addCard(int kind, const CardNetData&);
  void finishMerge();

  struct Merge {
    int index = -1;
    E_TAB_TYPE tab = e_obj_ninja;
    IGameCardBase* piece = nullptr;
  };

  Lifetime m_lifetime;
  CProfileData m_profile;
  CConsumableData m_consumables;
  CActiveTeamMgr m_teams[2];
  CardList m_cards[e_obj_count];
  std::unordered_set<IGameCardBase*> m_owned;  // also those taken out: pages and scripts may still know them
  Merge m_merge;
  RegenerationTimer m_energyTimer, m_attackTimer;

  std::vector<int> m_towers;
  int m_currentRound = 0;
  int m_remainingResets = 0;
  int m_sweeping = 0;
  std::map<int, CChapterList> m_hardChapters;

  int m_lotteryProgress = 0;
  int m_activityNewsNum = 0;
  std::map<std::string, int> m_activityNews;
  int m_moraOpen = 0;
  bool m_vondelOpened = true;
  bool m_nanOpened = true;
  bool m_awardCenterOpened = true;
};

inline CPlayerDataMgr& player() { return CPlayerDataMgr::get(); }
inline CProfileData& profile() { return *player().dravik_GetPlayerInfoData(); }
