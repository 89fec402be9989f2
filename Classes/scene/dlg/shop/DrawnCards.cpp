#include "scene/dlg/shop/DrawnCards.h"
#include "gameobj/TakenAward.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include "utils/XmlReader.h"

std::vector<FightReward> takeDraws(const XmlElement& reply) {
  std::vector<FightReward> rewards;
  for (const XmlElement& item : reply.child("recruit_list").children("item")) rewards.push_back(takeAward(item.child("award")));
  return rewards;
}

void showDraw(const FightReward& reward) {
  if (!RewardEntry::holds(reward, kRewardsCards)) return;
  const auto box = engine::make<CDialogShowBox>();
  box->SetRewardData(reward);
  box->SetShowType(kRewardsCards);
  box->SetCurrShowType(kRewardsCards);
  box->SetForJieYin(true);
  box->open(6);
}
