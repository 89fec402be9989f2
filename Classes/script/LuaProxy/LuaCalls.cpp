/*
 * Calls script functions by id and keeps the Lua stack in order around the call. Arguments are
 * pushed first by the caller, then runLuaFunction() puts the function beneath them and runs it.
 */
#include "script/LuaProxy/LuaCalls.h"
#include "engine/base/Log.h"
#include "engine/script/Binder.h"

engine::ScriptHost* sharedEngine() { return engine::ScriptHost::get(); }
lua_State* luaStateForEngine(engine::ScriptHost*) { return sharedEngine()->state(); }

bool pushLuaFunction(int refid) {
  if (sharedEngine()->pushFunction(refid)) return true;
  engine::warn("[LUA ERROR] function refid '%d' does not reference a Lua function", refid);
  return false;
}

// Looks at the actual type, so a string such as "5" is not converted and gives 1, like nil or a
// table.
static int asNumber(lua_State* L, int index) {
  switch (lua_type(L, index)) {
    case LUA_TNUMBER: return engine::saturate<int>(lua_tonumber(L, index));
    case LUA_TBOOLEAN: return lua_toboolean(L, index);
    default: return 1;
  }
}

int runLuaFunction(int refid, int arguments, bool wantResult) {
  lua_State* L = luaStateForEngine(sharedEngine());
  if (!pushLuaFunction(refid)) return lua_pop(L, arguments), 0;
  // Lua wants the function below its arguments: with two of them, a b f becomes f a b.
  lua_insert(L, -arguments - 1);
  if (!sharedEngine()->call(arguments, 1)) return 0;
  if (!wantResult) return 1;
  // A function that returns 0 or false looks the same to the caller as a failed call.
  const int result = asNumber(L, -1);
  finishRunLuaFunction(L);
  return result;
}

void finishRunLuaFunction(lua_State* L) { lua_pop(L, 1); }

// Compares by identity without metamethods; an id that leads to no function matches nothing.
bool isSameLuaFunction(int refid, int other) {
  engine::ScriptHost* scripts = sharedEngine();
  if (!scripts->pushFunction(refid)) return false;
  lua_State* L = scripts->state();
  const bool same = scripts->pushFunction(other) && lua_rawequal(L, -1, -2);
  lua_settop(L, lua_gettop(L) - (same ? 2 : 1));
  return same;
}
