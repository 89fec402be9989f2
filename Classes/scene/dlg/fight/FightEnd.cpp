/*
 * Brings the page back after a fight: it is uncovered, its music and header are renewed, and the
 * new-player guide goes on if it was waiting for this fight. The last two steps work on whatever
 * page is current, so a screen that changes the page has to do so first.
 */
#include "scene/dlg/fight/FightEnd.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"

void uncoverPage() {
  MainMenuPort& menu = MainMenuPort::get();
  menu.SetInFight(false);
  menu.showPage(true);
}

void refreshPage() {
  MainMenuPort& menu = MainMenuPort::get();
  const SUBMENUTYPE type = menu.GetCurrentSubMenuType();
  CSoundMgr::get().OpenBgSoundChange();
  menu.playPageMusic();
  ISubMenu* page = menu.GetCurrentSubMenu();
  if (page && type != E_ACTIVITYVIEW) page->InitNormalHeader();
}

// The steps that begin after a fight, and the page that shows them.
static constexpr struct {
  int level, step;
  SUBMENUTYPE page;
  bool onlyWhenWon = false;
} kGuideSteps[] = {
  {5, 15, E_FIGHTLISTEVIEW}, {10, 13, E_PLUNDERLISTVIEW}, {30, 8, E_TOWERFLOORVIEW}, {1, 23, E_SUBCHAPTERVIEW, true},
};

// Step, page and outcome must all fit. Level 1, step 23 goes on only from E_SUBCHAPTERVIEW and
// only after a win; level 5, step 15 goes on from the fight list after a loss too.
void continueGuide(bool won) {
  const GuideStep* current = CUserGuideManager::get().CheckUserGuide();
  ISubMenu* page = MainMenuPort::get().GetCurrentSubMenu();
  if (!current || !page) return;
  for (const auto& step : kGuideSteps)
    if (current->is(step.level, step.step) && step.page == MainMenuPort::get().GetCurrentSubMenuType() && (won || !step.onlyWhenWon))
      return page->onStepNext();
}
