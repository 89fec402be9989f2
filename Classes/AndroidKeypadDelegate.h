#pragma once
#include "engine/scene/Touch.h"
#include "network/platform/CCAlertViewDelegate.h"

// The back key asks whether to end the game.
class AndroidKeypadDelegate : public engine::Object, public engine::KeyReceiver, public CCAlertViewDelegate {
public:
  void keyBack() override;
  void alertViewClickedButtonAtIndex(int index) override;
};
