#pragma once
#include "ui/PageNumbers.h"
#include <functional>

namespace engine { class Node; }
class CUIMessger;
class ISubMenu;

// What entries do on the running main menu.
void openPage(ISubMenu*, SUBMENUTYPE, CUIMessger* with = nullptr);
void openDialog(engine::Node*);          // null opens nothing
void tellNotOpenYet();

// The kinds of entries in Features.h follow. An entry is called like a function and does what its feature has set.

// Opens a page. The feature makes a new one, not initialised.
template<class> class PageEntry;
template<class... A> class PageEntry<void(A...)> {
public:
  explicit PageEntry(SUBMENUTYPE number) : m_number(number) {}
  void operator()(A... arguments) const { openPage(make(arguments...), m_number); }
  void openWith(CUIMessger* message, A... arguments) const { openPage(make(arguments...), m_number, message); }
  ISubMenu* make(A... arguments) const { return m_make(arguments...); }  // the caller's
  void set(std::function<ISubMenu*(A...)> make) { m_make = std::move(make); }

private:
  SUBMENUTYPE m_number;
  std::function<ISubMenu*(A...)> m_make;
};

// Opens a dialog. The feature makes a new one, initialised and autoreleased.
template<class> class DialogEntry;
template<class... A> class DialogEntry<void(A...)> {
public:
  void operator()(A... arguments) const { openDialog(m_make(arguments...)); }
  void set(std::function<engine::Node*(A...)> make) { m_make = std::move(make); }

private:
  std::function<engine::Node*(A...)> m_make;
};

// Anything else.
template<class> class ActionEntry;
template<class R, class... A> class ActionEntry<R(A...)> {
public:
  R operator()(A... arguments) const { return m_act(arguments...); }
  void set(std::function<R(A...)> act) { m_act = std::move(act); }

private:
  std::function<R(A...)> m_act;
};

// Sets an entry before the program starts; see Features.h.
struct Offer {
  template<class Entry, class Function> Offer(Entry& entry, Function function) { entry.set(function); }
};
