#pragma once
#include "ui/ModalLayer.h"

// What an action in the arena has brought.
class CDialogArenaGetReward : public CModalLayer {
public:
  enum Mode { Victory = 0, Defeat = 1, Reward = 2 };
  void InitUI(const std::string& coin, const std::string& renown, int mode);  // an unknown one is a victory

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
};
