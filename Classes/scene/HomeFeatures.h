#pragma once
#include "scene/ComingPage.h"
#include "ui/PageNumbers.h"
#include <vector>

class CPlayerNinja;
class IGameCardBase;
class NinjaDetailDelegate;

// What the home page opens of the features above it, besides the pages that have a number. Each feature sets its own
// entries in its own file, before the program starts; until then there is a plain page, or nothing.
struct HomeFeatures {
  // New pages, not initialised; the caller's.
  ISubMenu* (*cardPicker)() = CComingPage::make;  // reads what to list from its init message
  ISubMenu* (*upgrade)(IGameCardBase*, SUBMENUTYPE back) = [](IGameCardBase*, SUBMENUTYPE) { return CComingPage::make(); };
  ISubMenu* (*strengthen)(IGameCardBase*, SUBMENUTYPE back) = [](IGameCardBase*, SUBMENUTYPE) { return CComingPage::make(); };
  // The activities on one of the two packs that have a button of their own here; the page knows that it came from there.
  ISubMenu* (*pack)(const char* activity) = [](const char*) { return CComingPage::make(); };

  // New dialogs, initialised and autoreleased.
  engine::Node* (*ninjaDetail)(CPlayerNinja*, const std::vector<int>& combins, NinjaDetailDelegate*) =
      [](CPlayerNinja*, const std::vector<int>&, NinjaDetailDelegate*) { return CComingPage::tell(); };

  void (*startAutoWar)() = [] {};
  void (*scrollActivities)(int offset) = [](int) {};  // of the list that opens next
};
inline HomeFeatures homeFeatures;
