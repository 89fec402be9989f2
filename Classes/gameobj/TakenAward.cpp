/*
 * Turns award XML into a FightReward; takeAward also adds it to the player's data, so call it once
 * per award.
 */
#include "gameobj/TakenAward.h"
#include "gameobj/PlayerDataMgr.h"

FightReward readAward(const XmlElement& award) {
  FightReward reward;
  reward.addFromXml(award);
  return reward;
}

FightReward takeAward(const XmlElement& award) {
  const FightReward reward = readAward(award);
  CPlayerDataMgr::get().dravik_AddDataFromReward(reward);
  return reward;
}
