#pragma once
#include "scene/ComingPage.h"

class CPlayerNinja;

// What the main menu opens of the features above it. Each feature sets its own entries in its own file, before the
// program starts; until then there is a plain page, or nothing.
struct MenuFeatures {
  // New pages, not initialised; the caller's.
  ISubMenu* (*firstPage)() = CComingPage::make;  // the home page as it greets the player after login
  ISubMenu* (*chapters)(int chapter) = [](int) { return CComingPage::make(); };  // the map that shows the chapter
  ISubMenu* (*activities)(const char* activity) = [](const char*) { return CComingPage::make(); };
  // Runs a function of the activity script; the argument may be null.
  ISubMenu* (*activityScript)(const char* function, const char* argument) = [](const char*, const char*) { return CComingPage::make(); };

  // New dialogs, initialised and autoreleased.
  engine::Node* (*levelUp)(int from, int to) = [](int, int) -> engine::Node* { return nullptr; };
  engine::Node* (*ninjaDetail)(CPlayerNinja*) = [](CPlayerNinja*) -> engine::Node* { return nullptr; };
  engine::Node* (*playerInfo)() = CComingPage::tell;

  void (*playFight)(engine::Node* menu, int z) = [](engine::Node*, int) {};  // the one in CFightResultData
  void (*everySecond)() = [] {};
  void (*loggedOut)() = [] {};
};
inline MenuFeatures menuFeatures;
