#pragma once

namespace engine { class Scene; }

// How any layer reaches the login scene and the scripts, both above it. Filled when the game starts. What is asked
// of the main menu goes through MainMenuPort.
struct GameHooks {
  engine::Scene* (*loginScene)() = []() -> engine::Scene* { return nullptr; };  // a new one, autoreleased
  bool (*runScript)(const char* file) = [](const char*) { return false; };
};

inline GameHooks gameHooks;
