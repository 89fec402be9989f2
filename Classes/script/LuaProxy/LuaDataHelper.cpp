/*
 * Gives scripts read access to game tables through the Lua library "DataMgr". InitLuaDataHeler()
 * enters the permitted row types in a map by name, and the two library functions look their table
 * up there. Rows are copied field by field into fresh Lua tables, so a script that changes one
 * leaves the game's row untouched.
 */
#include "script/LuaProxy/LuaDataHelper.h"
#include "script/LuaProxy/LuaProxy.h"
#include <lua.hpp>
#include <map>
#include <string_view>

// The keys are views, so the names in RowInfo must outlive the map.
static std::map<std::string_view, const LuaDataHelper*> m_datacreaters;  // by the row type's name

// Null for a table that scripts may not read, and before the tables are loaded.
static const LuaDataHelper* tableNamed(const char* key) {
  const auto found = m_datacreaters.find(key);
  return found == m_datacreaters.end() || !DatabaseMgr::instance() ? nullptr : found->second;
}

// The arguments are checked first: their errors jump over destructors.
static int GetDataCount(lua_State* L) {
  const LuaDataHelper* table = tableNamed(luaL_checkstring(L, 1));
  lua_pushinteger(L, table ? table->GetDataCount() : 0);
  return 1;
}

static void pushValue(lua_State* L, const std::string& text) { lua_pushlstring(L, text.data(), text.size()); }
// Goes through a signed 32-bit number, so 4294967295 arrives in the script as -1.
static void pushValue(lua_State* L, std::uint32_t number) { lua_pushinteger(L, std::int32_t(number)); }
template<class N> static void pushValue(lua_State* L, N number) { lua_pushnumber(L, lua_Number(number)); }

static int GetDataByID(lua_State* L) {
  const char* key = luaL_checkstring(L, 1);
  const int id = int(luaL_checkinteger(L, 2));
  const LuaDataHelper* table = tableNamed(key);
  const void* row = table ? table->GetDataByID(id) : nullptr;
  if (!row) return lua_pushnil(L), 1;
  lua_newtable(L);
  table->type().forEachField(row, [L](const RowField& field, const auto& value) {
    // The value now lies on top and the new table beneath it, hence -2; lua_setfield() pops the
    // value again.
    pushValue(L, value);
    lua_setfield(L, -2, field.scriptName);
  });
  return 1;
}

int InitLuaDataHeler(lua_State* L) {
  forEachRowType([](auto* row) {
    using Row = std::remove_pointer_t<decltype(row)>;
    // One static object for each row type, so the pointers in the map stay valid between calls.
    static const LuaDataer<Row> table;
    if (RowInfo<Row>::access == RowAccess::Scripts) m_datacreaters.emplace(RowInfo<Row>::name, &table);
  });
  static const luaL_Reg functions[] = {{"GetDataCount", GetDataCount}, {"GetDataByID", GetDataByID}, {}};
  luaL_register(L, "DataMgr", functions);
  // luaL_register() leaves the library table on the stack, and this returns it to the caller.
  return 1;
}
