#pragma once
#include "ui/ISubView.h"

class IUpgradeable;

// The card that is to be fed, and how far the chosen cards would bring it.
class CUpgradeCardInfoView : public ISubView {
public:
  void SetCardData(IUpgradeable* card) { m_card = card; }  // before init
  void SetUpgradeInfo(int experience, int silver);

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void onChange(engine::Object*, unsigned);

  IUpgradeable* m_card = nullptr;
};
