#pragma once
#include "Rows.h"
#include "Singleton.h"
#include "gameobj/FightRecords.h"
#include "gameobj/FightReward.h"
#include <map>

// Which feature started a fight.
enum FightType {
  FT_GameRound = 0,  // a story stage
  FT_TOWER = 1,
  FT_COUNTRYWAR = 2,
  FT_PLUNDER = 3,
  FT_ARENA = 4,
  FT_DUE = 5,
  FT_FIGHT = 6,      // a duel
  FT_BOSS = 7,
  kFightUnknown = 8,  // replays, and fights that a script starts
  kFightCountryTreasury = 9,
  kFightOwnCountry = 10,
  kFightScript = 11,
  FT_COUNT = 12,
};

// A fight that the server has decided: teams, rounds, opponent, reward and outcome.
// The instance is the fight being shown.
class CFightResultData : public Singleton<CFightResultData> {
public:
  void dravik_Clear();  // keeps the stage, the boss factor and the pets
  void dravik_InitFromXML(const XmlElement& reply);  // adds to the lists: clear first
  void dravik_CalcAttackVal();  // the totals

  int dravik_GetFightType() const { return m_fightType; }
  void dravik_SetFightType(int type) { m_fightType = type; }
  int dravik_GetMyFightType() const { return m_myFightType; }  // 0: the player attacked, 1: defended
  void dravik_SetAttackType(int role) { m_myFightType = role; }
  bool dravik_IsWin() const { return m_result == 1; }
  void dravik_SetFightResult(int result) { m_result = result; }
  FightReward* dravik_GetRewardData() { return &m_reward; }

  EnemyInfo* dravik_GetEnemyInfo() { return &m_enemy; }
  std::string dravik_GetEnemyName() const { return m_enemy.name; }
  void dravik_SetEnemyName(const std::string& name) { m_enemy.name = name; }
  void SetEnemyLevel(int level) { m_enemy.level = level; }
  int dravik_GetVipLevel() const { return m_enemyVipLevel; }  // of the enemy, -1 for none
  void dravik_SetDefenseVipLevel(int level) { m_enemyVipLevel = level; }

  std::vector<FightNinjaData> dravik_GetEnemyNinjas() const { return m_enemySide.ninjas; }
  std::vector<FightNinjaData> dravik_GetMyNinjas() const { return m_mySide.ninjas; }
  std::vector<FightRoundData> dravik_GetFightRound() const { return m_rounds; }
  void dravik_pushEnemyNinja(const FightNinjaData* ninja) { pushRecord(m_enemySide.ninjas, ninja); }
  void dravik_pushMyNinja(const FightNinjaData* ninja) { pushRecord(m_mySide.ninjas, ninja); }
  void dravik_pushFightRoundData(const FightRoundData* round) { pushRecord(m_rounds, round); }
  void dravik_clearEnemyNinjas() { m_enemySide.ninjas.clear(); }
  void dravik_clearMyNinjas() { m_mySide.ninjas.clear(); }
  void dravik_clearFightRoundsData() { m_rounds.clear(); }

  int dravik_GetMyAttack() const { return m_mySide.total; }
  int dravik_GetEnemyDefense() const { return m_enemySide.total; }
  int dravik_getMyRestrained() const { return m_mySide.restrained; }
  int dravik_getEnemyRestrained() const { return m_enemySide.restrained; }
  int GetMyMasterPetid() const { return m_mySide.petId; }  // 0 for none
  void SetMyMasterPetid(int id) { m_mySide.petId = id; }
  int GetEnemyMasterPetid() const { return m_enemySide.petId; }
  void SetEnemyMasterPetid(int id) { m_enemySide.petId = id; }

  float dravik_GetFightbossDamageTimes() const { return m_bossDamageFactor; }
  void dravik_SetFightbossDamageTimes(float factor) { m_bossDamageFactor = factor; }
  Struct_Roundinfo* dravik_GetRoundInfoData() { return &m_stage; }  // of the last story stage
  void dravik_SetRoundInfoData(const Struct_Roundinfo& stage) { m_stage = stage; }

  // Values of the starting feature for the result screens. The first value of a name stays, also the
  // empty one that asking for a missing name leaves.
  void dravik_AddExtData(const std::string& name, int value) { m_numbers.emplace(name, value); }
  void dravik_AddExtString(const std::string& name, const std::string& text) { m_texts.emplace(name, text); }
  int dravik_GetExtData(const std::string& name) { return m_numbers[name]; }
  std::string dravik_GetExtString(const std::string& name) { return m_texts[name]; }

private:
  struct Side {
    std::vector<FightNinjaData> ninjas;
    int total = 0;
    int restrained = 0;
    int petId = 0;
  };
  void readPreview(const XmlElement&);
  void nameEnemyByNinja();
  static void readTeam(const XmlElement&, Side&);
  FightRoundData readRound(const XmlElement&) const;

  int m_fightType = kFightUnknown;
  int m_myFightType = 0;
  int m_result = -1;
  Side m_enemySide, m_mySide;
  std::vector<FightRoundData> m_rounds;
  FightReward m_reward;
  EnemyInfo m_enemy;
  int m_enemyVipLevel = -1;
  std::map<std::string, int> m_numbers;
  std::map<std::string, std::string> m_texts;
  float m_bossDamageFactor = 1;
  Struct_Roundinfo m_stage;
};
