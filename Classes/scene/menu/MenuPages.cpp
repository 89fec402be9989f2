/*
 * Swaps the main menu's pages in steps, with a pending page beside the current one. change() takes
 * the new page and has it close the door, install() sizes and starts it inside the content node,
 * and showPending() makes it current and calls m_shown. A page with IsOpenAtEnter gets there
 * within install(); another stays hidden until show().
 */
#include "scene/menu/MenuPages.h"
#include "ui/ISubMenu.h"

static constexpr int kPageTag = 1001;

MenuPages::MenuPages(std::function<void()> shown) : m_shown(std::move(shown)) {}
MenuPages::~MenuPages() = default;

ISubMenu* MenuPages::activities() const { return m_pageNumber == E_ACTIVITYVIEW ? m_page.get() : nullptr; }
ISubMenu* MenuPages::activityPage() const { return m_activityPage.get(); }

void MenuPages::change(ISubMenu* next, SUBMENUTYPE nextNumber) {
  // Adopted before the checks, so a page that is refused is released as well.
  const auto page = engine::Ref<ISubMenu>::adopt(next);
  // A second request for the page already there is dropped, except that one activity subpage may
  // replace another.
  if (!page || (nextNumber == number && number != E_ACTIVITYSUBMENUVIEW)) return;
  dropPending();
  if (nextNumber == E_ACTIVITYSUBMENUVIEW) m_activityPage = page.get();
  m_pending = page;
  m_pendingNumber = nextNumber;
  page->RunCloseDoor();
}

// Of two pages asked for at once, the later one counts.
void MenuPages::dropPending() {
  if (m_installed) m_pending->removeFromParent();
  m_pending.reset();
  m_installed = false;
}

bool MenuPages::install(engine::Node* content) {
  // Holds the page through init(), which may lead to another change() and so clear m_pending.
  const engine::Ref<ISubMenu> page = m_pending;
  if (!page || m_installed || !content) return false;
  if (page->IsOpenAtEnter()) content->removeAllChildren();
  page->SetParentSize(content->contentSize());
  page->setVisible(page->IsOpenAtEnter());
  previousNumber = number;
  number = m_pendingNumber;
  // Set together with the numbers before init(), so that a page which opens its door while
  // starting finds show() ready.
  m_installed = true;
  page->init();
  // While it starts, a page may open its door or even lead on to another one.
  if (m_pending.get() == page.get() || m_page.get() == page.get()) content->addChild(page.get(), 0, kPageTag);
  // If the page has already shown itself during init(), m_pending is empty by now and m_shown is
  // not called twice.
  if (m_pending.get() == page.get() && page->IsOpenAtEnter()) showPending();
  return true;
}

void MenuPages::show() {
  if (!m_installed) return;
  if (m_page) m_page->removeFromParent();
  m_pending->setVisible(true);
  showPending();
}

void MenuPages::showPending() {
  m_page = m_pending;
  m_pageNumber = m_pendingNumber;
  m_pending.reset();
  m_installed = false;
  m_shown();
}

void MenuPages::clear() { m_page = m_pending = {}; }
