#include "GameWindow.h"
#include "engine/platform/Files.h"
#include "engine/script/ScriptHost.h"
#include "script/LuaProxy/LuaProxy.h"
#include <gmock/gmock.h>
#include <lua.hpp>

using testing::Contains;
using testing::HasSubstr;

namespace {

struct Scripts : GameWindow {
  Scripts() {
    const std::string resources = SOURCE_DIR "/sample/res/";
    engine::Files::setSearchPaths({resources, resources + "script/"});
    startScripts();
    run(R"(
      function fails(text, f, ...)
        local ok, message = pcall(f, ...)
        assert(not ok and tostring(message):find(text, 1, true), text .. " expected, got " .. tostring(message))
      end
      page = stage():scene()
    )");
  }
  ~Scripts() override { engine::ScriptHost::stop(); }

  static engine::ScriptHost& host() { return *engine::ScriptHost::get(); }
  void run(const std::string& script) {
    EXPECT_TRUE(host().runText(script)) << (d.logged().empty() ? "" : d.logged().back());
    EXPECT_EQ(lua_gettop(host().state()), 0);
  }
};

TEST_F(Scripts, ShowALayoutAndHearItsButtons) {
  run(R"(
    local proxy = CCBProxy:create()
    local root = proxy:readCCBFromFile("dlg_ui/GreetingView")
    root:setPosition(stage():size():centre())
    proxy:getNode("label_text"):setText("from a script")
    proxy:handleSelector(function(sender, event) pressed = proxy:getMemberName(sender) .. event end)
    proxy:handleAnimationComplate(root:userObject(), function(animator, name) ended = name end)
    root:userObject():runSequence("showbox")
    page:addChild(root)
  )");
  d.step(1);
  EXPECT_EQ(d.text("label_text"), "from a script");
  d.tap("ctrl_ok");
  run("assert(pressed == 'ctrl_ok32' and ended == 'showbox')");
}

TEST_F(Scripts, ReadTheGameTables) {
  run(R"(
    local row = DataMgr.GetDataByID("Struct_Ninjainfo", 55)
    local other = DataMgr.GetDataByID("Struct_Ninjainfo", 56)
    assert(row.m_id == 55 and other.m_id == 56 and #row.m_ninjaname > 0)
    assert(DataMgr.GetDataCount("Struct_Ninjainfo") > 50)
    assert(DataMgr.GetDataByID("Struct_Ninjainfo", 999999) == nil and DataMgr.GetDataByID("Struct_Nothing", 1) == nil)
    assert(DataMgr.GetDataCount("Struct_String_UI") == 0)
    fails("string expected", DataMgr.GetDataCount)
  )");
}

}
