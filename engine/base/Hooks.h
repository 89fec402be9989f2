#pragma once
#include <string>

namespace engine {

// How the engine reaches the game; each may be unset.
struct Hooks {
  std::string (*labelText)(const char* key) = nullptr;   // "member_Layout"; empty: the label keeps its text
  std::string (*buttonText)(const char* key) = nullptr;  // the button's whole text key
  void (*playSound)(int soundId) = nullptr;              // of buttons and timelines
};
inline Hooks hooks;

}
