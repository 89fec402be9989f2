/*
 * Keeps one Lua state at a time and runs scripts in it. Text and files go through run(), which
 * compiles them, and call(), which runs them protected: a script error ends there and gives false.
 * To call a script function, C++ pushes it, then its arguments, and then uses call(). loadModule()
 * and releaseFunction() reach the host through a static pointer, which is null before start() and
 * after stop().
 */
#include "ScriptHost.h"
#include "engine/base/Log.h"
#include "engine/base/WholeFile.h"
#include "engine/platform/Files.h"
#include <algorithm>
#include <lua.hpp>
#include <memory>

namespace engine {

static std::unique_ptr<ScriptHost> host;

ScriptHost* ScriptHost::get() { return host.get(); }

// Scripts may give the table of globals a metatable that raises errors; nothing here may meet one.
static void pushRawGlobal(lua_State* L, const char* name) {
  lua_pushstring(L, name);
  lua_rawget(L, LUA_GLOBALSINDEX);
}

void ScriptHost::start(int (*open)(lua_State*)) {
  stop();
  lua_State* L = luaL_newstate();
  // Set before open runs, so that code called from there can already use get(). An error in open
  // ends in call(), and start() goes on.
  host.reset(new ScriptHost(L));
  luaL_openlibs(L);
  openValues(L);
  lua_pushcfunction(L, open);
  host->call(0);

  lua_getglobal(L, "tostring");
  lua_pushcclosure(L, print, 1);
  lua_setglobal(L, "print");
  // Modules come from the program's own folders only, after those that a script has preloaded.
  lua_getglobal(L, "package");
  lua_getfield(L, -1, "loaders");
  lua_pushcfunction(L, loadModule);
  // "require" tries the loaders in order up to the first nil. The first, for preloaded modules,
  // stays; with the third and fourth gone it loads no C libraries.
  lua_rawseti(L, -2, 2);
  for (int other : {3, 4}) lua_pushnil(L), lua_rawseti(L, -2, other);
  lua_settop(L, 0);
}

void ScriptHost::stop() {
  // The pointer is null before the values are closed, so a callback that dies meanwhile finds no
  // host in releaseFunction() and leaves the state alone.
  if (const auto old = std::exchange(host, nullptr)) closeValues(old->L);
}

// ---- running

void ScriptHost::addSearchPath(const std::string& folder) {
  // An empty folder stays empty: with a slash it would mean the root.
  m_searchPaths.push_back(folder.empty() || folder.back() == '/' ? folder : folder + "/");
}

bool ScriptHost::run(const std::string& text, const std::string& name) {
  if (luaL_loadbuffer(L, text.data(), text.size(), name.c_str()) == 0) return call(0);
  warn("[LUA ERROR] %s", lua_tostring(L, -1));
  lua_pop(L, 1);
  return false;
}

bool ScriptHost::runFile(const std::string& name) {
  std::string text;
  return Files::read(name, text) && run(text, "@" + name);
}

bool ScriptHost::runText(const std::string& text) { return run(text, "=text"); }

bool ScriptHost::call(int arguments, int results) {
  // The index of the function: with 5 values on the stack and 2 arguments it is 3. The handler
  // goes in at 3 and the function moves to 4; once the handler is removed, results start at 3.
  const int first = lua_gettop(L) - arguments;
  pushRawGlobal(L, "__G__TRACKBACK__");
  const bool reports = lua_isfunction(L, -1);
  lua_insert(L, first);
  const int status = lua_pcall(L, arguments, results, reports ? first : 0);
  lua_remove(L, first);
  if (status == 0) return true;
  // A handler that ran has the error already; one that failed itself has not reported it.
  if (!reports || status == LUA_ERRERR) {
    const char* text = lua_tostring(L, -1);
    warn("[LUA ERROR] %s", text ? text : luaL_typename(L, -1));
  }
  lua_pop(L, 1);
  return false;
}

// ---- the stack

bool ScriptHost::pushGlobal(const char* name) {
  // Room for the function and the arguments pushed after it: Lua doesn't grow the stack on a push
  // from C++.
  lua_checkstack(L, LUA_MINSTACK);
  pushRawGlobal(L, name);
  if (lua_isfunction(L, -1)) return true;
  lua_pop(L, 1);
  warn("[LUA ERROR] name '%s' does not represent a Lua function", name);
  return false;
}

bool ScriptHost::pushFunction(int id) {
  lua_checkstack(L, LUA_MINSTACK);
  // Without engine:: the name would mean this method, which hides the free function.
  return engine::pushFunction(L, id);
}

void ScriptHost::pushNil() { lua_pushnil(L); }
void ScriptHost::pushBoolean(bool value) { lua_pushboolean(L, value); }
void ScriptHost::pushNumber(double value) { lua_pushnumber(L, value); }
void ScriptHost::push(const char* text) { lua_pushstring(L, text); }
void ScriptHost::push(const std::string& text) { lua_pushlstring(L, text.data(), text.size()); }
void ScriptHost::push(Typed value) { pushTyped(L, value.object, value.type); }

int ScriptHost::keep(int stackIndex) { return keepFunction(L, stackIndex); }

void ScriptHost::releaseFunction(int id) {
  if (host) engine::releaseFunction(host->L, id);
}

// ---- for scripts

int ScriptHost::print(lua_State* L) {
  const int count = lua_gettop(L);
  luaL_Buffer line;
  luaL_buffinit(L, &line);
  for (int i = 1; i <= count; ++i) {
    if (i > 1) luaL_addchar(&line, '\t');
    lua_pushvalue(L, lua_upvalueindex(1));  // "tostring", as it was at the start
    lua_pushvalue(L, i);
    lua_call(L, 1, 1);
    if (!lua_isstring(L, -1)) return luaL_error(L, "'tostring' must return a string to 'print'");
    luaL_addvalue(&line);
  }
  luaL_pushresult(&line);
  log("%s", lua_tostring(L, -1));
  return 0;
}

// "a.b" is a/b.lua in a search path of scripts, else of files.
static std::string findModule(std::string name, const std::vector<std::string>& folders) {
  std::replace(name.begin(), name.end(), '.', '/');
  // Added after the dots are replaced, or its own dot would become a slash: "ui.menu" gives
  // "ui/menu.lua".
  name += ".lua";
  for (const std::string& folder : folders)
    if (isFile(folder + name)) return folder + name;
  return Files::fullPath(name);
}

// Leaves what "require" wants: the loaded text, or why there is none. Not 0: an error.
static int loadText(lua_State* L, const char* module, const std::vector<std::string>& folders) {
  const std::string path = findModule(module, folders);
  std::string text;
  // With 0 the text counts as a loader's answer: "require" goes on and adds it to its own message
  // if no loader has the module.
  if (path.empty()) return lua_pushfstring(L, "\n\tno file for '%s'", module), 0;
  if (!Files::read(path, text)) return lua_pushfstring(L, "cannot read '%s'", path.c_str()), 1;
  return luaL_loadbuffer(L, text.data(), text.size(), ("@" + path).c_str());
}

int ScriptHost::loadModule(lua_State* L) {
  const int failed = loadText(L, luaL_checkstring(L, 1), host->m_searchPaths);
  return failed ? lua_error(L) : 1;      // raised here, where no C++ object is left
}

}
