#pragma once
#include "engine/app/Application.h"
#include "engine/base/Object.h"

class AndroidKeypadDelegate;
namespace engine { class Scene; }

// The game: prepares screen, search paths and scripts, and runs the loading scene.
class AppDelegate : public engine::Application {
public:
  AppDelegate();
  ~AppDelegate() override;
  bool launched() override;
  void enteredBackground() override;
  void enteringForeground() override;

protected:
  virtual engine::Scene* firstScene();   // null ends the program

private:
  engine::Ref<AndroidKeypadDelegate> m_keypad;
};
