#pragma once
#include "gameobj/ItemKinds.h"
#include <string>

// The player's profile. Pages and scripts read and write its fields.
struct CProfileData {
  std::string m_name = "noname";
  int m_countrytype = 0;
  int m_avatar = 0;             // the starting ninja
  int m_level = 1;
  int m_exp = 0;                // within the level
  int m_bodyvalue = 8;          // energy
  int m_fightcount = 3;         // attack count
  int m_gold = 100;
  int m_silver = 1000;
  int m_maxmembersize = 0;      // slots of a team
  std::string m_uid;
  int m_maxTowerFloor = 0;
  int m_meritlevel = 1;
  int m_meritexp = 0;           // within the merit level
  int m_runtowercount = 1;
  int m_attactlow = 0;
  int m_attacthigh = 0;
  int m_defenselow = 0;
  int m_defensehigh = 0;
  int m_chakralow = 0;
  int m_chakrahigh = 0;
  int m_caneat = 0;
  int m_normalchapterid = 1;    // how far the player is in the normal story
  int m_normalroundid = 1;
  int m_normalsubroundid = 1;
  int m_normalrestback = 0;
  int m_normalmaxround = 1;
  int m_viplevel = 0;
  int m_warpower = 0;
  int m_totallog = 0;           // login days
  int m_continuelog = 0;
  int m_soulvalue = 0;
  int m_totalm = 0;
  int m_activeTeamId = 0;       // 0 or 1
  int m_selectTeamId = -1;      // the team that is being edited, -1 for none

  // What belongs to a country by its number.
  static std::string dravik_GetCountryLayoutName(int country);
  static std::string dravik_GetCountryIcon(int country);
  static std::string dravik_GetCountryLabel(int country);
  static std::string dravik_GetRealCountryName(int country);  // as players read it
  static std::string dravik_GetBossName(int country);
  static std::string dravik_GetCountryName(int country);      // the key in capitals
  static std::string GetUnionName(bool);
};

struct CConsumableData {
  int counts[e_con_typecount] = {};
};

// How far the player is in the hard mode of a chapter.
struct CChapterList {
  int chapterId = -1;
  int hardLevel = 1;
  int roundId = -1;
  int subRoundId = -1;
  int maxRound = 0;
};
