/*
 * Runs Lua scripts inside a driven application and checks that they can build a page, fail without
 * harm to the host, find modules and receive HTTP replies. Launching the app starts the script
 * host with openTypes(), which registers the engine's types and the global rows(). Calls go both
 * ways: scripts call bound C++ functions, and the list source calls the script functions makeRow
 * and rowTouched. Errors are checked through the lines that the driver has logged.
 */
#include "TestFolder.h"
#include "engine/app/play/Driver.h"
#include "engine/render/Texture.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "engine/script/Binder.h"
#include "engine/test/LoopbackServer.h"
#include "engine/ui/TableView.h"
#include <gmock/gmock.h>
using namespace engine;
using testing::Contains;
using testing::HasSubstr;

namespace {

// A list whose rows the script function "makeRow" makes.
struct Rows : Object, TableDataSource, TableDelegate {
  Size cellSizeForTable(TableView*) override { return {300, 80}; }
  unsigned numberOfCellsInTableView(TableView*) override { return 30; }
  // Calls makeRow(table, index) and reads the cell from the top of the stack before popping it, so
  // the stack ends as it began. Without such a function, or when it fails, the result is null.
  TableCell* tableCellAtIndex(TableView* table, unsigned index) override {
    ScriptHost* host = ScriptHost::get();
    if (!host->pushGlobal("makeRow")) return nullptr;
    host->push(table), host->push(index);
    if (!host->call(2, 1)) return nullptr;
    TableCell* cell = host->to<TableCell>(-1);
    lua_pop(host->state(), 1);
    return cell;
  }
  void tableCellTouched(TableView*, TableCell* cell, const Point&) override { ScriptHost::get()->callGlobal("rowTouched", cell); }
};
// A global because openTypes() gets only the Lua state and has no way to reach the fixture.
Rows* rows;

int openTypes(lua_State* L) {
  declareEngineTypes(L);
  bindEngine(L);
  // The plus turns the lambda into a plain function pointer. It reads rows at each call, so it can
  // be bound before the fixture's constructor sets rows.
  Binder(L).global("rows", +[] { return rows; });
  return 0;
}

struct ScriptedApp : Application {
  bool launched() override {
    ScriptHost::start(openTypes);
    Stage::get().run(make<Scene>().get());
    return true;
  }
};

struct Scripts : testing::Test {
  TestFolder folder;
  Ref<Rows> source = make<Rows>();
  ScriptedApp app;
  Driver driver{app, {"scripts", folder.path, folder.path, 540, 960, true}};
  // Must stay below driver: members are built in the order of declaration, and the host exists
  // only once the driver has launched the app.
  ScriptHost* host = ScriptHost::get();

  Scripts() { rows = source.get(), driver.frame(); }
  bool run(const std::string& text) { return host->runText(text); }
  void expectLogged(const char* text) { EXPECT_THAT(driver.logged(), Contains(HasSubstr(text))); }
};

TEST_F(Scripts, BuildAPageOfTheirOwn) {
  folder.write("page.lua", R"(
    local page = ColorLayer:create(Color4(40, 60, 90, 255), stage():size())
    stage():scene():addChild(page)
    local title = TtfLabel:create("Shop", "Arial", 40)
    title:setPosition(Point(270, 900))
    page:addChild(title)

    local back = Button:create(NineSlice:create(Frame:create(white(), Rect(0, 0, 4, 4))))
    back:setPreferredSize(Size(160, 60))
    back:setColor(Color(200, 80, 60))
    back:setPosition(Point(270, 60))
    back:setTitle(ButtonState.Normal, "Back")
    back:addHandler(function(sender, event)
      title:setText("Closed")
      title:run(act.sequence{act.fadeOut(0.5), act.call(function(node) node:removeFromParent() titleGone = true end)})
    end, ControlEvent.UpInside)
    page:addChild(back)

    function makeRow(list, index)
      local row = list:dequeueCell()
      if not row then
        row = TableCell:create()
        row.label = TtfLabel:create("", "Arial", 30)
        row.label:setPosition(Point(150, 40))
        row:addChild(row.label)
      end
      row.label:setText("row " .. index)
      return row
    end
    function rowTouched(row) title:setText(row.label:text()) end
    local list = TableView:create(rows(), Size(300, 600))
    list:setDelegate(rows())
    list:setPosition(Point(120, 150))
    list:setVerticalFillOrder(0)
    page:addChild(list)

    function check(text, offset)
      assert(title:text() == text, title:text())
      assert(list:contentOffset().y > offset)
    end
  )");
  // Has to be bound before the file runs, because the page calls white() while it is being built.
  Binder(host->state()).global("white", &Textures::white);
  ASSERT_TRUE(host->runFile("page.lua"));
  driver.frame();
  // The list reaches from y 150 to 750 and its rows are 80 high, so y 700 lies in row 0.
  driver.tapAt({200, 700});
  // Thirty rows of 80 make 2400, and 600 of them are in view, so a list at its top has the offset
  // -1800. The 1 leaves room for rounding.
  EXPECT_TRUE(run("check('row 0', 600 - 2400 - 1)"));
  driver.drag({200, 300}, {200, 600});
  driver.step(2);
  // The drag of 300 must have moved the list by more than 250. The title still says "row 0", so
  // the drag did not count as a touch on another row.
  EXPECT_TRUE(run("check('row 0', 600 - 2400 + 250)"));
  driver.tapAt({270, 60});
  EXPECT_TRUE(run("check('Closed', 600 - 2400 + 250)"));
  // Longer than the fade of 0.5, after which the script removes the title.
  driver.step(0.6);
  EXPECT_TRUE(run("assert(titleGone)"));
  // The script still holds title, but its node is gone. Using it must end in a logged error and a
  // false result.
  EXPECT_FALSE(run("check('Closed', 0)"));
  expectLogged("invalid 'self' in function 'text'");
}

TEST_F(Scripts, LeaveTheGameRunningWhateverTheyDo) {
  // does names the case in a failure message, script is run twice, and logged must then be found
  // in the log.
  const struct { const char* does; const char* script; const char* logged; } cases[] = {
    {"fail", "error('no luck')", "[LUA ERROR] text:1: no luck"},
    {"raise a table", "error({})", "[LUA ERROR] table"},
    {"have no syntax", "if then", "[LUA ERROR] text:1: unexpected symbol near 'then'"},
    {"recurse", "local function f() return 1 + f() end f()", "stack overflow"},
    {"recurse through C++", "local function f() callBack(f) end f()", "C stack overflow"},
    {"recurse through coroutines", "local function f() coroutine.wrap(function() callBack(f) end)() end f()", "stack overflow"},
    {"fail in the report", "__G__TRACKBACK__ = function() error() end error('x')", "[LUA ERROR] error in error handling"},
    {"report themselves", "__G__TRACKBACK__ = function(text) print('mine: ' .. text) end error('x')", "mine: text:1: x"},
    {"redefine globals", "__G__TRACKBACK__, tostring, error, pcall, package, tolua, string = 7 Node = nil print({}, nil, 1.5)", "nil\t1.5"},
    {"guard the globals", "setmetatable(_G, {__index = function(_, name) _error(name .. '?') end}) missing()", "missing?"},
  };
  // Calls the given script function from C++, so that a script can recurse through both languages.
  Binder(host->state()).global("callBack", +[](Callback<int> function) { function(1); });
  // _error keeps the original function for the last case, as an earlier one sets error to nil.
  // rawget is needed because the last case makes reading an absent global raise an error.
  ASSERT_TRUE(run("_error = error function add(sum) total = (rawget(_G, 'total') or 0) + sum end"));
  for (auto& bad : cases) {
    run(bad.script), run(bad.script);    // a report set by the first run is used in the second
    expectLogged(bad.logged);
    // Whatever the script did, nothing may be left on the stack, or leftovers would pile up with
    // each failing script.
    EXPECT_EQ(lua_gettop(host->state()), 0) << bad.does;
    EXPECT_FALSE(host->callGlobal("nothing")) << bad.does;
    // Adds 1 in each of the ten cases, which proves that scripts can still be called.
    EXPECT_TRUE(host->callGlobal("add", 1)) << bad.does;
    driver.frame();
  }
  expectLogged("[LUA ERROR] name 'nothing' does not represent a Lua function");
  // The same call by hand: first the function, then its argument. It brings the total from 10 to
  // 11.
  host->pushGlobal("add");
  host->push(1);
  ASSERT_TRUE(host->call(1));
  // With any other total the expression reads missing, an absent global, and the guard set by the
  // last case raises an error, so run() gives false.
  EXPECT_TRUE(run("_error = total == 11 and total or missing"));
}

TEST_F(Scripts, FindTheirModules) {
  folder.write("first/a/deep.lua", "return 'first'");
  folder.write("second/a/deep.lua", "return 'second'");
  folder.write("second/other.lua", "return 'other'");
  folder.write("plain.lua", "return ...");
  folder.write("broken.lua", "return +");
  // One path is given without a closing slash and the next with one; both forms must work.
  host->addSearchPath(folder.path + "first");
  host->addSearchPath(folder.path + "second/");
  // Both folders have a/deep.lua, and the path added first wins. plain.lua lies in the test's own
  // folder and returns the name that require passes to it.
  EXPECT_TRUE(run("assert(require 'a.deep' == 'first' and require 'other' == 'other' and require 'plain' == 'plain')"));
  EXPECT_FALSE(run("require 'missing'"));
  expectLogged("module 'missing' not found");
  EXPECT_FALSE(run("require 'broken'"));
  expectLogged("broken.lua:1: unexpected symbol");
  EXPECT_FALSE(host->runFile("missing.lua"));
}

TEST_F(Scripts, AskServers) {
  LoopbackServer server;
  server.on("/rank", [](const Request& r) { return Reply{200, r.method + " " + r.body}; });
  host->push(server.url() + "/rank");
  // The address is known only at run time, so it reaches the script as a global.
  lua_setglobal(host->state(), "url");
  ASSERT_TRUE(run(R"(
    local request = HttpRequest:create(url, true)
    request:setBody("id=7")
    request:setReply(function(client, response) answer = response:ok() and response:body() end)
    HttpClient:get():send(request)
  )"));
  // answer is set by the reply function, so the check has to wait until the request is done.
  driver.settle();
  EXPECT_TRUE(run("assert(answer == 'POST id=7')"));
}

}
