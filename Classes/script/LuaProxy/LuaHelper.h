#pragma once
#include "engine/script/ScriptHost.h"
#include <string>

// Runs the game's scripts. What goes wrong in them is logged, and the game goes on.
class LuaHelper {
public:
  static bool execLuaScript(const std::string& file);  // false only when the file is unreadable
  static bool execLuaText(const char* text);           // always true

  // Runs the file, then calls its global function with numbers, texts or typed(object, "ISubMenu").
  template<class... A> static void callLuaScript(const std::string& file, const char* function, const A&... arguments) {
    execLuaScript(file);
    if (auto* scripts = engine::ScriptHost::get()) scripts->callGlobal(function, arguments...);
  }

  // Folders, ending in "/".
  static std::string getDownloadPath();                // updates of this major version
  static std::string getResDownloadPath();             // updated resources of any version
  static std::string getStoragePath();
};
