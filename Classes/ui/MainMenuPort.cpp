#include "ui/MainMenuPort.h"
#include "engine/base/Object.h"

static engine::Weak<MainMenuPort>& current() {
  static engine::Weak<MainMenuPort> menu;
  return menu;
}

MainMenuPort* MainMenuPort::running() { return current().get(); }
void MainMenuPort::setRunning(MainMenuPort* menu) { current() = menu; }

MainMenuPort& MainMenuPort::get() {
  static MainMenuPort none;
  return running() ? *running() : none;
}
