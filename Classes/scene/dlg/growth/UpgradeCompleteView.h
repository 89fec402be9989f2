#pragma once
#include "ui/ModalLayer.h"

class IUpgradeable;

// What a card was worth before it ate, and what it is worth now.
class CUpgradeCompleteView : public CModalClickOnceLayer {
public:
  static void open(const IUpgradeable* card, int levelBefore);
  static void refreshPage();             // the one in front: the player's cards and silver have changed

  void SetTarget(const IUpgradeable* card, int oldLevel, int newLevel);  // before init
  bool init() override;
  void OnClicked() override;

private:
  void InitUI();
  void showValues();

  const IUpgradeable* m_card = nullptr;
  int m_oldLevel = 1, m_newLevel = 1;
};
