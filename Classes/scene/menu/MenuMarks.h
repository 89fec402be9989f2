#pragma once
#include "ui/PageNumbers.h"

class LayoutView;

// The marks on the bar: where the player is, and where something waits.
class MenuMarks {
public:
  explicit MenuMarks(LayoutView& menu) : m_menu(menu) {}
  void showPage(SUBMENUTYPE);
  void showNews();
  void showPack(bool waits);
  void showShop();
  bool shopWaits() const { return m_shopWaits; }

private:
  LayoutView& m_menu;
  bool m_shopWaits = false;
};
