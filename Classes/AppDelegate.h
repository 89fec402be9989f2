#pragma once
#include "engine/app/Application.h"
#include "engine/base/Object.h"

class AndroidKeypadDelegate;

// The game: prepares screen, search paths and scripts, and runs the loading scene.
class AppDelegate : public engine::Application {
public:
  AppDelegate();
  ~AppDelegate() override;
  bool launched() override;
  void enteredBackground() override;
  void enteringForeground() override;

private:
  engine::Ref<AndroidKeypadDelegate> m_keypad;
};
