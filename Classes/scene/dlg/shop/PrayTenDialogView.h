#pragma once
#include "gameobj/FightReward.h"
#include "scene/dlg/reward/TenCardsDialog.h"

// Ten drawn cards, which turn over one after another. The rewards must be in the player's data before.
class CPrayTenDialogView : public TenCardsDialog {
public:
  static void show(const std::vector<FightReward>&);  // on the main menu

  void SetAwardList(const std::vector<FightReward>& rewards) { m_rewards = rewards; }  // before init; up to ten are shown
  bool init() override;
  void InitUI();
  void doClickCard(int card) override;
  void completedAnimationSequenceNamed(const char* name) override;

private:
  void showCard(int card, const FightReward&);
  void enableButtons(bool);

  std::vector<FightReward> m_rewards;
};
