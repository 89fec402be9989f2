#pragma once
#include "ui/ISubMenu.h"
#include "ui/PageNumbers.h"

// Makes the page of one number. A page registers in its own file, before the program starts:
//   static const MenuCreator<CTowerView> creator(E_TOWERVIEW);
class MenuCreatorBase {
public:
  static ISubMenu* createPage(SUBMENUTYPE);  // null for a number that no page has
  virtual ISubMenu* create() const = 0;  // not initialised; the caller's
  virtual ~MenuCreatorBase() = default;

protected:
  explicit MenuCreatorBase(SUBMENUTYPE);
};

template<class Page> class MenuCreator : public MenuCreatorBase {
public:
  explicit MenuCreator(SUBMENUTYPE number) : MenuCreatorBase(number) {}
  ISubMenu* create() const override { return new Page(); }
};
