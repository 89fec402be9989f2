#pragma once
#include "gameobj/Countdown.h"
#include <vector>

class XmlElement;

struct CCountryDefeatInfo {
  int country = 0;
  int attackCount = 0;                   // how often it was robbed
  int defenceCount = 0;                  // how often it was driven off
};

struct CCountrySnatchInfo {
  int country = 0;
  int treasureCount = 0;
  int snatchCount = 0;
};

enum TREASURE_FIGHT_STATE { kSnatchCoolingDown = 0, kSnatchReady = 1, kNoSnatchLeft = 2 };

// What the player has to do with the country's treasury.
struct CMyBankInfo {
  bool canAttack = false;
  Countdown restTime;                    // to the next snatch
  int restAttackCount = 0;               // snatches left today
  std::vector<CCountryDefeatInfo> defeats;
  int myTreasure = 0;                    // not yet handed in
  int historyCoin = 0, historyMerit = 0;
  int countryTreasureCount = 0;
  bool isGuard = false;

  TREASURE_FIGHT_STATE snatchState() const;
  bool readFromXml(const XmlElement& treasury);  // false when only the snatches, or nothing, could be read
};

std::vector<CCountrySnatchInfo> readSnatchList(const XmlElement& reply, int ownCountry);
