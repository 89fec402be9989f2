#pragma once
#include "ui/ISubMenu.h"

// Stands where a page is still being built.
class CComingPage : public ISubMenu {
public:
  bool init() override;
};
