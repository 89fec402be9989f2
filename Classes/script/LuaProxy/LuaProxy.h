#pragma once

struct lua_State;

// Starts the script engine with all that scripts may use. The two below are its parts beyond the game's own classes.
void startScripts();

int luaopen_LuaProxy(lua_State*);   // layouts, handlers, lists and other tools for scripts
int InitLuaDataHeler(lua_State*);   // the game's tables, as "DataMgr"
