#pragma once
#include <string>

// The opponent of a fight.
struct EnemyInfo {
  std::string name;
  int level = 0;
  int country = 0;
  int userId = 0;
};

// One ninja of a fighting team.
struct FightNinjaData {
  int m_dataid = 0;
  int m_bagid = 0;
  int m_attackmin = 0;
  int m_attackmax = 0;
  int m_attackvalue = 0;    // what it reached in this fight
  int m_skillid = 0;
  int m_chakraattack = 0;
  int m_level = 0;
  int m_attri = 0;          // its camp
  bool m_isdead = false;
  int m_starlevel = 0;
  int m_newlife = 0;        // reincarnation level
};

// One round as the player sees it: "attack" and "att" are the player, whoever attacked.
struct FightRoundData {
  int m_attackninja = 0;
  int m_attackvalue = 0;
  int m_attackattri = 0;
  int m_defenseninja = 0;
  int m_defensevalue = 0;
  int m_defensattri = 0;
  int m_attpetattack = 0;
  int m_attpetdefense = 0;
  int m_defpetattack = 0;
  int m_defpetdefense = 0;
  int m_attpetskillhurt = 0;
  int m_defpetskillhurt = 0;
  int m_attgateattack = 0;
  int m_attgatedefense = 0;
  int m_defgateattack = 0;
  int m_defgatedefense = 0;
  int m_causelimit = 0;     // 1: the one who attacked restrains the other, -1: the other way round
  int m_limitvalue = 0;
  int m_finalAttack = 0;
  int m_finaldefense = 0;
  int m_skillDataID = 0;    // the player's ninjutsu, 0 for none
  int m_chakraattack = 0;
  int m_chakraval = 0;
  int m_enemyskillDataID = 0;
  int m_enemychakraattack = 0;
  int m_enemychakraval = 0;
};
