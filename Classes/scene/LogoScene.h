#pragma once
#include "ui/LayoutView.h"

// A logo from which a tap leads straight to the main menu, without a login. Nothing opens it now.
class CLogoScene : public LayoutView {
public:
  static engine::Scene* scene();
  bool init() override;
  engine::MenuCallback onResolveCCBCCMenuItemSelector(engine::Object* target, const char* name) override;

private:
  void startGame(engine::Object*);
};
