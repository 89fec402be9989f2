/*
 * Gives the screen back to the page that was open before a fight: the in-fight flag falls and the
 * page shows, then music and header are renewed, then the guide may take a step. Each function
 * asks the main menu for the current page anew and does without it if there is none.
 */
#include "scene/sublayer/fight/FightEnd.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"

void showPageAfterFight() {
  MainMenuPort::get().SetInFight(false);
  if (ISubMenu* page = MainMenuPort::get().GetCurrentSubMenu()) page->setVisible(true);
}

void refreshPageAfterFight() {
  const SUBMENUTYPE number = MainMenuPort::get().GetCurrentSubMenuType();
  if (auto* sounds = CSoundMgr::instance()) {
    sounds->OpenBgSoundChange();
    sounds->PlayBgSoundByTypeId(number, 1);
  }
  ISubMenu* page = MainMenuPort::get().GetCurrentSubMenu();
  if (page && number != E_ACTIVITYVIEW) page->InitNormalHeader();
}

// The steps of the guide that follow on a fight, and the page that shows what comes next.
static constexpr struct { int level, step; SUBMENUTYPE page; } kSteps[] = {
  {5, 15, E_FIGHTLISTEVIEW}, {10, 13, E_PLUNDERLISTVIEW}, {1, 23, E_SUBCHAPTERVIEW}, {30, 8, E_TOWERFLOORVIEW},
};

void guideAfterFight() {
  auto* guide = CUserGuideManager::instance();
  const GuideStep* current = guide ? guide->CheckUserGuide() : nullptr;
  ISubMenu* page = MainMenuPort::get().GetCurrentSubMenu();
  if (!current || !page) return;
  // Level, step and open page must all match a row: at level 5, step 15, the guide goes on only
  // while E_FIGHTLISTEVIEW is open.
  for (const auto& step : kSteps)
    if (current->is(step.level, step.step) && MainMenuPort::get().GetCurrentSubMenuType() == step.page) return page->onStepNext();
}
