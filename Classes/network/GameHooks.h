#pragma once
#include <string>

namespace engine { class Scene; }

// What the server connection asks of the game above it. Each entry is filled by the feature that owns it,
// when the game starts; until then it answers what a game without that feature would.
struct GameHooks {
  std::string (*hornFlag)() = [] { return std::string(); };       // of the main menu, "" without one
  bool (*logOut)() = [] { return false; };                        // through the main menu; false without one
  engine::Scene* (*loginScene)() = []() -> engine::Scene* { return nullptr; };  // a new one, autoreleased
  bool (*runScript)(const char* file) = [](const char*) { return false; };
};

extern GameHooks gameHooks;
