#include "ui/MainMenuPort.h"
#include "engine/layout/Layout.h"
#include "ui/ISubMenu.h"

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

void MainMenuPort::ChangeToSub(ISubMenu* page, SUBMENUTYPE) { engine::Ref<ISubMenu>::adopt(page); }

void MainMenuPort::ChangeToSub(SUBMENUTYPE number, CUIMessger* message) {
  ISubMenu* page = CreateSubMenu(number);
  if (!page) return;
  page->SetInitMessager(message);
  ChangeToSub(page, number);
}

engine::Members& MainMenuPort::GetMainMenuNodes() {
  static engine::Members none;
  return none;
}
