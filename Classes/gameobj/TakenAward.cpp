#include "gameobj/TakenAward.h"
#include "gameobj/FightResultData.h"
#include "gameobj/PlayerDataMgr.h"

FightReward readAward(const XmlElement& award) {
  CFightResultData& result = CFightResultData::get();
  result.dravik_Clear();
  result.dravik_AddRewardData(award);
  return *result.dravik_GetRewardData();
}

FightReward takeAward(const XmlElement& award) {
  const FightReward reward = readAward(award);
  CPlayerDataMgr::get().dravik_AddDataFromReward(reward);
  return reward;
}
