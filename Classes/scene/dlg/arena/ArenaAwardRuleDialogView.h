#pragma once
#include "ui/ModalLayer.h"

// What each range of ranks brings. Nothing opens it now.
class CArenaAwardRuleDialogView : public CModalLayer {
public:
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
};
