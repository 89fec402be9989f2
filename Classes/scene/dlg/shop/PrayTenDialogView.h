#pragma once
#include "gameobj/FightReward.h"
#include "ui/ModalLayer.h"

// Ten drawn cards, which turn over one after another; a tap on one tells more about it. The rewards must be in the
// player's data before.
class CPrayTenDialogView : public CModalLayer {
public:
  static void show(const std::vector<FightReward>&);  // on the main menu

  void SetAwardList(const std::vector<FightReward>& rewards) { m_rewards = rewards; }  // before init; up to ten are shown
  bool init() override;
  void InitUI();
  void doClickCard(int card);            // from 1
  void remove() { removeFromParent(); }

  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void completedAnimationSequenceNamed(const char* name) override;

private:
  void clickCard(engine::Object* button, unsigned);
  void onClose(engine::Object*, unsigned) { remove(); }
  void showCard(int card, const FightReward&);
  void enableButtons(bool);

  std::vector<FightReward> m_rewards;
};
