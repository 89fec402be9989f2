#pragma once
#include "scene/ComingPage.h"
#include "ui/PageNumbers.h"
#include <vector>

class CPlayerNinja;
class IGameCardBase;
class NinjaDetailDelegate;

// What the main menu and the home page open of the features above them, besides the pages that have a number (see
// MenuCreator). Each feature sets its own entries in its own file, before the program starts; until then there is a
// plain page, or nothing.
struct MenuFeatures {
  // New pages, not initialised; the caller's.
  ISubMenu* (*firstPage)() = CComingPage::make;  // the home page as it greets the player after login
  ISubMenu* (*chapters)(int chapter) = [](int) { return CComingPage::make(); };  // the map that shows the chapter
  ISubMenu* (*cardPicker)() = CComingPage::make;  // reads what to list from its init message
  ISubMenu* (*upgrade)(IGameCardBase*, SUBMENUTYPE back) = [](IGameCardBase*, SUBMENUTYPE) { return CComingPage::make(); };
  ISubMenu* (*strengthen)(IGameCardBase*, SUBMENUTYPE back) = [](IGameCardBase*, SUBMENUTYPE) { return CComingPage::make(); };
  ISubMenu* (*activities)(const char* activity) = [](const char*) { return CComingPage::make(); };
  // The activities on one of the two packs that have a button on the home page; the page knows that it came from there.
  ISubMenu* (*pack)(const char* activity) = [](const char*) { return CComingPage::make(); };
  // Runs a function of the activity script; the argument may be null.
  ISubMenu* (*activityScript)(const char* function, const char* argument) = [](const char*, const char*) { return CComingPage::make(); };

  // New dialogs, initialised and autoreleased.
  engine::Node* (*levelUp)(int from, int to) = [](int, int) -> engine::Node* { return nullptr; };
  engine::Node* (*playerInfo)() = CComingPage::tell;
  // From a place of the team: with the combinations active there, and the place's view. Else with neither.
  engine::Node* (*ninjaDetail)(CPlayerNinja*, const std::vector<int>& combins, NinjaDetailDelegate*) =
      [](CPlayerNinja*, const std::vector<int>&, NinjaDetailDelegate*) { return CComingPage::tell(); };

  void (*playFight)(engine::Node* menu, int z) = [](engine::Node*, int) {};  // the one in CFightResultData
  void (*startAutoWar)() = [] {};
  void (*scrollActivities)(int offset) = [](int) {};  // of the list that opens next
  void (*everySecond)() = [] {};
  void (*loggedOut)() = [] {};
};
inline MenuFeatures menuFeatures;
