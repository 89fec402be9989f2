#pragma once
#include "engine/base/Object.h"
#include "ui/PageNumbers.h"
#include <functional>

class ISubMenu;
namespace engine { class Node; }

// The page of the main menu, and the one that takes its place behind the door. A page that waits for its data becomes
// the current one only when it opens the door; its number does so as soon as it is installed.
class MenuPages {
public:
  explicit MenuPages(std::function<void()> shown);
  ~MenuPages();

  void change(ISubMenu* next, SUBMENUTYPE);  // takes over the caller's reference
  bool install(engine::Node* content);   // the page that was asked for; false when there is none
  void show();                           // one that was installed hidden
  void clear();

  ISubMenu* current() const { return m_page.get(); }
  ISubMenu* activities() const;          // the current page when it is theirs
  ISubMenu* activityPage() const;        // the one opened last, while it lives
  SUBMENUTYPE number = E_SUBMENUNULL, previousNumber = E_SUBMENUNULL;

private:
  void dropPending();
  void showPending();

  std::function<void()> m_shown;
  engine::Ref<ISubMenu> m_page, m_pending;
  SUBMENUTYPE m_pageNumber = E_SUBMENUNULL, m_pendingNumber = E_SUBMENUNULL;
  bool m_installed = false;              // the pending page stands hidden behind the door
  engine::Weak<ISubMenu> m_activityPage;
};
