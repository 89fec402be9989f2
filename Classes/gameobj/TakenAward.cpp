#include "TakenAward.h"
#include "FightResultData.h"
#include "PlayerDataMgr.h"

FightReward takeAward(const XmlElement& award) {
  CFightResultData& result = CFightResultData::get();
  result.dravik_Clear();
  result.dravik_AddRewardData(award);
  CPlayerDataMgr::get().dravik_AddDataFromReward(*result.dravik_GetRewardData());
  return *result.dravik_GetRewardData();
}
