/*
 * Leads the main menu from one page to the next in stages. ChangeToSub() keeps the new page as
 * pending and starts the closing of the door, ChangeToLoadData() initialises the page and puts it
 * into the content node, and ChangeToSubView() lets it take the old one's place. The calls must
 * come in that order; the later two do nothing if their stage has not been reached. m_currentType
 * names the new page from loading on, while m_page and m_pageType follow when it is shown. A page
 * that is open at enter skips the last stage.
 */
#include "Features.h"
#include "engine/base/Log.h"
#include "gameobj/ChapterMgr.h"
#include "scene/MainMenu.h"
#include "ui/SoundMgr.h"
#include <algorithm>

using engine::Node;
using engine::Object;
using engine::Ref;

static constexpr int kPageTag = 1001, kScriptNodeTag = 1002;

// ---- making pages

MenuCreatorBase::MenuCreatorBase(SUBMENUTYPE number) { CMainMenu::m_creators[number] = this; }

// Pages that others open by their number alone.
static constexpr SUBMENUTYPE kNumbered[] = {
  E_DEFAULTMENU, E_GAMELEVELLIST, E_GAMEROUND, E_GAMEGROUPVIEW, E_BACKPACKVIEW, E_UPGRADEVIEW, E_FIGHTLISTEVIEW,
  E_PLUNDERLISTVIEW, E_STOREITEMSVIEW, E_FRIENDLISTVIEW, E_MSGLLSTVIEW, E_MARKLSTVIEW, E_GAMEBOOKLISTVIEW, E_TOWERVIEW,
  E_TOWERFLOORVIEW, E_ACTIVITYVIEW, E_INFORMATIONVIEW, E_COUNTRYWARDEFAULT, E_COUNTRYTREASURE, E_ARENAVIEW, E_RAMENVIEW,
  E_MONEYTREEVIEW, E_STRENGTHVIEW, E_REINCARNATIONVIEW, E_ROULETTEVIEW, E_POTENTIALVIEW, E_SUBCHAPTERVIEW,
};

ISubMenu* CMainMenu::CreateSubMenu(SUBMENUTYPE number) const {
  // The range test has to come before the table is read. A registered creator wins over the list
  // of numbers, which only yields the placeholder page; a number found in neither gives null, and
  // ChangeToSub() ignores that.
  const MenuCreatorBase* creator = number >= 0 && number < E_SUBMENUCOUNT ? m_creators[number] : nullptr;
  if (creator) return creator->create();
  if (std::find(std::begin(kNumbered), std::end(kNumbered), number) != std::end(kNumbered)) return comingPage();
  engine::log("no page %d", number);
  return nullptr;
}

// ---- from one page to the next

void CMainMenu::ChangeToSub(SUBMENUTYPE number) { ChangeToSub(CreateSubMenu(number), number); }
void CMainMenu::ChangeToActivity(const char* name) { features.activities(name); }

void CMainMenu::ChangeToActivitySubMenu(const char* function, const char* argument) { features.activityScript(function, argument); }

void CMainMenu::ChangeToSub(ISubMenu* next, SUBMENUTYPE number) {
  // Taken over before the checks, so that a page refused below is released on return. The activity
  // page may follow itself, since one number serves different script functions.
  const Ref<ISubMenu> page = Ref<ISubMenu>::adopt(next);
  if (!page || (number == m_currentType && number != E_ACTIVITYSUBMENUVIEW)) return;
  dropPending();
  if (number == E_ACTIVITYSUBMENUVIEW) m_activityPage = page.get();
  m_pending = page;
  m_pendingType = number;
  page->RunCloseDoor();
  ResetNoTouchTime();
}

// Of two pages asked for at once, the later one counts.
void CMainMenu::dropPending() {
  // Only a page whose loading has begun can already sit in the content node; one that still waits
  // just loses its reference.
  if (m_pendingLoaded) m_pending->removeFromParent();
  m_pending.reset();
  m_pendingLoaded = false;
}

void CMainMenu::ChangeToLoadData() {
  // A reference of its own keeps the page alive through init(), which may ask for another page and
  // so drop m_pending.
  const Ref<ISubMenu> page = m_pending;
  Node* content = GetSubContentNode();
  if (!page || m_pendingLoaded || !content) return;
  // A page that is open at enter replaces the old one right here. Others are loaded invisibly
  // beside it and wait for ChangeToSubView().
  if (page->IsOpenAtEnter()) content->removeAllChildren();
  page->SetParentSize(content->contentSize());
  page->setVisible(page->IsOpenAtEnter());
  m_previousType = m_currentType;
  m_currentType = m_pendingType;
  // Set before init(), because a page that opens its door from there reaches ChangeToSubView(),
  // which needs this flag and the new type.
  m_pendingLoaded = true;
  page->init();
  // While it starts, a page may open its door or even lead on to another one.
  if (m_pending.get() == page.get() || m_page.get() == page.get()) content->addChild(page.get(), 0, kPageTag);
  // If init() has already shown the page, it is no longer pending and is not shown a second time.
  if (m_pending.get() == page.get() && page->IsOpenAtEnter()) showPending();
  ClearDialogLayer();
}

void CMainMenu::ChangeToSubView() {
  if (!m_pendingLoaded) return;
  // The old page has to leave before showPending() overwrites m_page.
  if (m_page) m_page->removeFromParent();
  m_pending->setVisible(true);
  showPending();
}

void CMainMenu::showPending() {
  m_page = m_pending;
  m_pageType = m_pendingType;
  m_pending.reset();
  m_pendingLoaded = false;
  markBar();
  ChangeToPlaySound();
}

void CMainMenu::ChangeToPlaySound() {
  CSoundMgr::get().PlayBgSoundByTypeId(m_currentType, 1);
}

// ---- the bar

struct BarButton { SUBMENUTYPE page; const char* member; };
static constexpr BarButton kBar[] = {
  {E_DEFAULTMENU, "btn_mainpage"},      {E_GAMEGROUPVIEW, "btn_maingroup"}, {E_BACKPACKVIEW, "btn_mainpackage"},
  {E_GAMEROUND, "btn_mainround"}, {E_FIGHTLISTEVIEW, "btn_mainfight"}, {E_STOREITEMSVIEW, "btn_mainstore"},
};

void CMainMenu::markBar() {
  Node* mark = getNode("sprite_clickbk");
  if (!mark) return;
  // Hidden first, so that a page without a button here, such as E_FRIENDLISTVIEW, leaves no button
  // marked.
  mark->setVisible(false);
  for (const BarButton& button : kBar) {
    const Node* node = button.page == m_currentType ? getNode(button.member) : nullptr;
    if (!node) continue;
    mark->setPosition(node->position());
    mark->setVisible(true);
  }
}

engine::ControlCallback CMainMenu::onResolveCCBCCControlSelector(Object* target, const char* name) {
  return pick(this, target, name, {{"BtnMainMenu", &CMainMenu::onBtnDefault}, {"BtnRound", &CMainMenu::onBtnExp},
                                   {"BtnTeam", &CMainMenu::onBtnMyTeam}, {"BtnBag", &CMainMenu::onBtnBackpack},
                                   {"BtnFight", &CMainMenu::onBtnFight}, {"BtnStore", &CMainMenu::onBtnStore},
                                   {"BtnFriends", &CMainMenu::onBtnFriends}, {"BtnInfomation", &CMainMenu::onBtnMessage}});
}

void CMainMenu::openFromBar(SUBMENUTYPE number) {
  // ChangeToSub() would refuse the current page too, but only after a new one had been made for
  // nothing.
  if (m_currentType != number) ChangeToSub(number);
}

void CMainMenu::onBtnDefault(Object*, unsigned) {
  onStepNext();
  // On the home page already, the button clears away the script node lying on it instead of
  // loading the page again.
  if (m_currentType != E_DEFAULTMENU) ChangeToSub(E_DEFAULTMENU);
  else if (m_page) m_page->removeChildByTag(kScriptNodeTag);
}

void CMainMenu::onBtnExp(Object*, unsigned) {
  onStepNext();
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

void CMainMenu::onBtnBackpack(Object*, unsigned) { openFromBar(E_BACKPACKVIEW); }
void CMainMenu::onBtnFriends(Object*, unsigned) { openFromBar(E_FRIENDLISTVIEW); }
void CMainMenu::onBtnMessage(Object*, unsigned) { openFromBar(E_MSGLLSTVIEW); }
