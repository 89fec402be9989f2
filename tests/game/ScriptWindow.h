/*
 * Runs Lua scripts inside a game window: the constructor starts the host and defines shared
 * helpers, and run() fails the test when a script fails or leaves values on the Lua stack.
 */
#pragma once
#include "GameWindow.h"
#include "engine/platform/Files.h"
#include "engine/script/ScriptHost.h"
#include "script/LuaProxy/LuaProxy.h"
#include <lua.hpp>

// A window of the game in which scripts run; for them, `page` is the scene.
template<class Window> struct ScriptWindow : Window {
  ScriptWindow() {
    const std::string resources = SOURCE_DIR "/sample/res/";
    engine::Files::setSearchPaths({resources, resources + "script/"});
    startScripts();
    // `fails` searches for its text plainly, so pattern characters in it count as themselves.
    run(R"(
      function fails(text, f, ...)
        local ok, message = pcall(f, ...)
        assert(not ok and tostring(message):find(text, 1, true), text .. " expected, got " .. tostring(message))
      end
      page = stage():scene()
    )");
  }
  ~ScriptWindow() override { engine::ScriptHost::stop(); }

  void run(const std::string& script) {
    EXPECT_TRUE(engine::ScriptHost::get()->runText(script)) << (this->d.logged().empty() ? "" : this->d.logged().back());
    EXPECT_EQ(lua_gettop(engine::ScriptHost::get()->state()), 0);
  }
};
