#include "MenuWindow.h"
#include "gameobj/FightReward.h"
#include "scene/DialogShowBox.h"

namespace {

struct RewardDisplay : MenuWindow {};

TEST_F(RewardDisplay, Look) {
  FightReward reward;
  CardNetData ninja;
  ninja.m_type = kRewardNinja;
  ninja.m_guid = 7;
  ninja.m_dataid = 55;
  reward.m_carddatas = {ninja};
  reward.m_gold = 500;
  player().dravik_AddDataFromReward(reward);
  menu().ShowCommonBox(&reward);
  d.step(0.4);
  expectPicture("reward1");
  d.step(1);
  expectPicture("reward2");
}

}
