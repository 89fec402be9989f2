/*
 * Gives callers the running main menu or, without one, a stand-by whose methods do nothing. The
 * helpers here work through the virtual methods, so they serve both.
 */
#include "ui/MainMenuPort.h"
#include "engine/layout/Layout.h"
#include "strings/UiText.h"
#include "ui/ISubMenu.h"
#include "ui/SoundMgr.h"

static engine::Weak<MainMenuPort>& current() {
  // Being weak, it turns null by itself when the menu is gone.
  static engine::Weak<MainMenuPort> menu;
  return menu;
}

MainMenuPort* MainMenuPort::running() { return current().get(); }
void MainMenuPort::setRunning(MainMenuPort* menu) { current() = menu; }

MainMenuPort& MainMenuPort::get() {
  static MainMenuPort none;
  return running() ? *running() : none;
}

// Adopting the reference and dropping it at once frees a page that no menu takes.
void MainMenuPort::ChangeToSub(ISubMenu* page, SUBMENUTYPE) { engine::Ref<ISubMenu>::adopt(page); }

void MainMenuPort::ChangeToSub(SUBMENUTYPE number, CUIMessger* message) {
  ISubMenu* page = CreateSubMenu(number);
  if (!page) return;
  // Given before the change, so the page has its message when it is installed.
  page->SetInitMessager(message);
  ChangeToSub(page, number);
}

void MainMenuPort::refreshHeader() {
  if (ISubMenu* page = GetCurrentSubMenu()) page->InitNormalHeader();
}

void MainMenuPort::showPage(bool visible) {
  if (ISubMenu* page = GetCurrentSubMenu()) page->setVisible(visible);
}

void MainMenuPort::playPageMusic() { CSoundMgr::get().PlayBgSoundByTypeId(GetCurrentSubMenuType(), 1); }
void MainMenuPort::ShowTextTip(int id) { ShowTextTip(menuText(id)); }

engine::Members& MainMenuPort::GetMainMenuNodes() {
  static engine::Members none;
  return none;
}
