/*
 * Turns the draws in a server reply into rewards and shows them. takeAward runs on each award
 * while the reply is read, so the dialogs get finished rewards.
 */
#include "scene/dlg/shop/DrawnCards.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TakenAward.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include "scene/dlg/shop/PrayTenDialogView.h"
#include "utils/XmlReader.h"

std::vector<FightReward> takeDraws(const XmlElement& reply) {
  std::vector<FightReward> rewards;
  for (const XmlElement& item : reply.child("recruit_list").children("item")) rewards.push_back(takeAward(item.child("award")));
  return rewards;
}

void takeTenDraws(const XmlElement& reply) {
  const std::vector<FightReward> rewards = takeDraws(reply);
  // The dialog opens for exactly ten rewards. The price is taken from the player's gold whatever
  // their number.
  if (rewards.size() == 10) CPrayTenDialogView::show(rewards);
  CPlayerDataMgr::get().payGold(tenDrawCost());
}

void showDraw(const FightReward& reward) {
  // A reward without cards opens no box.
  if (!RewardEntry::holds(reward, kRewardsCards)) return;
  const auto box = engine::make<CDialogShowBox>();
  box->SetRewardData(reward);
  box->showOnly(kRewardsCards);
  box->SetForJieYin(true);
  box->open(6);
}
