/*
 * Turns taps on the bar into changes of page. The layout's control names are matched to handlers,
 * which mostly let openFromBar() compare the wanted page with the current one. Buttons that the
 * guide can point at first call onStepNext(), which lets the guide decide by a table of level and
 * step whether its mask closes.
 */
#include "Features.h"
#include "gameobj/ChapterMgr.h"
#include "scene/MainMenu.h"
#include "ui/GuidePort.h"
#include <algorithm>

using engine::Object;

static constexpr int kScriptNodeTag = 1002;  // what scripts have laid over the home page

engine::ControlCallback CMainMenu::onResolveCCBCCControlSelector(Object* target, const char* name) {
  return pick(this, target, name, {{"BtnMainMenu", &CMainMenu::onBtnDefault}, {"BtnRound", &CMainMenu::onBtnExp},
                                   {"BtnTeam", &CMainMenu::onBtnMyTeam}, {"BtnBag", &CMainMenu::onBtnBackpack},
                                   {"BtnFight", &CMainMenu::onBtnFight}, {"BtnStore", &CMainMenu::onBtnStore},
                                   {"BtnFriends", &CMainMenu::onBtnFriends}, {"BtnInfomation", &CMainMenu::onBtnMessage}});
}

void CMainMenu::openFromBar(SUBMENUTYPE number) {
  // A tap on the button of the open page does nothing, so the page keeps its state and is not
  // built anew.
  if (m_pages.number != number) ChangeToSub(number);
}

void CMainMenu::onBtnDefault(Object*, unsigned) {
  onStepNext();
  // On the home page a second tap keeps the page and only takes away what scripts laid over it.
  if (m_pages.number != E_DEFAULTMENU) ChangeToSub(E_DEFAULTMENU);
  else if (ISubMenu* page = m_pages.current()) page->removeChildByTag(kScriptNodeTag);
}

void CMainMenu::onBtnExp(Object*, unsigned) {
  onStepNext();
  // Bypasses openFromBar(), so a tap opens the current chapter whatever page is shown.
  features.chapters(CChapterMgr::get().dravik_GetCurrentChapter());
}

void CMainMenu::onBtnMyTeam(Object*, unsigned) {
  onStepNext();
  openFromBar(E_GAMEGROUPVIEW);
}

void CMainMenu::onBtnFight(Object*, unsigned) {
  onStepNext();
  openFromBar(E_FIGHTLISTEVIEW);
}

void CMainMenu::onBtnStore(Object*, unsigned) {
  onStepNext();
  openFromBar(E_STOREITEMSVIEW);
}

// These three do not call onStepNext(), so a tap on them leaves the guide's mask alone.
void CMainMenu::onBtnBackpack(Object*, unsigned) { openFromBar(E_BACKPACKVIEW); }
void CMainMenu::onBtnFriends(Object*, unsigned) { openFromBar(E_FRIENDLISTVIEW); }
void CMainMenu::onBtnMessage(Object*, unsigned) { openFromBar(E_MSGLLSTVIEW); }

// ---- the guide

static constexpr struct { int level, step; } kStepsOfTheBar[] = {
  {1, 2},  {1, 7},  {1, 13}, {1, 18}, {5, 1},  {5, 4},  {5, 11},  {5, 16}, {5, 19},  {10, 1}, {10, 7}, {10, 16},
  {10, 20}, {20, 1}, {20, 7}, {20, 11}, {25, 1}, {25, 10}, {30, 1}, {30, 9}, {35, 1}, {35, 10}, {40, 1}, {40, 7},
};

// Level and step must match in the same entry: level 5, step 4 is in the table, level 5, step 7 is
// not, although 7 occurs with other levels.
void CMainMenu::onStepNext() {
  GuidePort::get().closeMask([](int level, int step) {
    return std::any_of(std::begin(kStepsOfTheBar), std::end(kStepsOfTheBar),
                       [&](const auto& done) { return done.level == level && done.step == step; });
  });
}
