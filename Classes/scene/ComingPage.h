#pragma once
#include "ui/ISubMenu.h"

// Stands where a page is still being built.
class CComingPage : public ISubMenu {
public:
  static ISubMenu* make() { return new CComingPage; }
  bool init() override;
  static engine::Node* tell();           // in place of a dialog; null
};
