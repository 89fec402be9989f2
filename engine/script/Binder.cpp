/*
 * Puts C++ callables into Lua tables and runs them when scripts call. pushClassTable() or
 * pushModule() pushes the target table first; define() stores a closure in it and pops it. The
 * closure holds the callable and whatever the name stood for before, so overloads form a chain
 * from newest to oldest. dispatch() tries its own callable and passes the arguments on when they
 * don't fit, so a mismatch is raised at the end of the chain.
 */
#include "Binder.h"
#include "engine/base/Log.h"
#include <cstdio>
#include <cstring>

namespace engine {

namespace {
struct Entry {
  Callable* callable;
  Use use;
  std::string name;
};
}

// Lua frees the memory of an Entry itself after __gc, so the destructor is called by hand and only
// the callable, which came from new, is deleted.
static int dropEntry(lua_State* L) {
  Entry* entry = static_cast<Entry*>(lua_touserdata(L, 1));
  delete entry->callable;
  entry->~Entry();
  return 0;
}

static int raise(lua_State* L, const Entry& entry, Outcome outcome, tolua_Error& error) {
  char text[128];
  if (outcome == Outcome::NoSelf) {
    const char* format = entry.use == Use::Function ? "invalid 'self' in function '%s'" : "invalid 'self' in accessing variable '%s'";
    return luaL_error(L, format, entry.name.c_str());
  }
  if (entry.use == Use::Setter) std::strcpy(text, "#vinvalid type in variable assignment.");
  else std::snprintf(text, sizeof text, "#ferror in function '%s'.", entry.name.c_str());
  tolua_error(L, text, &error);
  return 0;
}

static int dispatch(lua_State* L) {
  const Entry* entry = static_cast<Entry*>(lua_touserdata(L, lua_upvalueindex(1)));
  const int given = lua_gettop(L);
  tolua_Error error;
  Outcome outcome = Outcome::Done;
  int results = 0;
  char thrown[256] = "";
  try {
    outcome = entry->callable->call(L, &error, results);
  } catch (const std::exception& e) {
    // The exception ends with this block, so its text is copied. An empty one becomes "error", as
    // an empty buffer means that nothing was thrown.
    std::snprintf(thrown, sizeof thrown, "%s", *e.what() ? e.what() : "error");
  }
  // From here on no C++ object is alive: errors may jump.
  if (*thrown) return luaL_error(L, "%s", thrown);
  if (outcome == Outcome::Done) return results;
  lua_settop(L, given);                  // the runtime names the type that it finds at the failing index
  if (outcome == Outcome::NoSelf || lua_isnil(L, lua_upvalueindex(2))) return raise(L, *entry, outcome, error);
  // With the arguments a, b the stack becomes f, a, b. lua_call replaces all three, so whatever is
  // left are results.
  lua_pushvalue(L, lua_upvalueindex(2));
  lua_insert(L, 1);
  lua_call(L, given, LUA_MULTRET);
  return lua_gettop(L);
}

void pushUndeclared(lua_State* L, const std::type_info& type) {
  warn("scripts get nil for a value of the undeclared type %s", type.name());
  lua_pushnil(L);
}

void pushClassTable(lua_State* L, const char* type, Use use) {
  luaL_getmetatable(L, type);
  if (use == Use::Function) return;
  const char* accessors = use == Use::Getter ? ".get" : ".set";
  lua_pushstring(L, accessors);
  lua_rawget(L, -2);
  if (!lua_istable(L, -1)) {
    lua_pop(L, 1);
    lua_newtable(L);
    lua_pushstring(L, accessors);
    lua_pushvalue(L, -2);
    lua_rawset(L, -4);
  }
  lua_remove(L, -2);
}

void pushModule(lua_State* L, const char* name) {
  lua_pushvalue(L, LUA_GLOBALSINDEX);
  if (!name) return;
  luaL_findtable(L, -1, name, 0);
  lua_remove(L, -2);
}

static void put(lua_State* L, const char* name) {  // the value on top into the table beneath it
  lua_pushstring(L, name);
  lua_insert(L, -2);
  lua_rawset(L, -3);
  lua_pop(L, 1);
}

void define(lua_State* L, const char* name, Callable* callable, Use use, const char* type) {
  const bool constructor = !std::strcmp(name, "new_local") || !std::strcmp(name, ".call");
  // Errors name each constructor after new: ".call" of Menu reads "Menu.new".
  new (lua_newuserdata(L, sizeof(Entry))) Entry{callable, use, (type ? type + std::string(".") : "") + (constructor ? "new" : name)};
  if (luaL_newmetatable(L, "engine.function")) {
    lua_pushcfunction(L, dropEntry);
    lua_setfield(L, -2, "__gc");
  }
  lua_setmetatable(L, -2);
  // The earlier value, or nil, becomes the second upvalue, the next one in dispatch().
  lua_pushstring(L, name);
  lua_rawget(L, -3);
  lua_pushcclosure(L, dispatch, 2);
  put(L, name);
}

void define(lua_State* L, const char* name, lua_CFunction function) {
  lua_pushcfunction(L, function);
  put(L, name);
}

void define(lua_State* L, const char* name, double constant) {
  lua_pushnumber(L, constant);
  put(L, name);
}

}
