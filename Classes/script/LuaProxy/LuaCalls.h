#pragma once
#include "engine/script/ScriptHost.h"

// Calls of script functions by the id under which the script engine keeps them.

engine::ScriptHost* sharedEngine();
lua_State* luaStateForEngine(engine::ScriptHost*);   // the one there is

// Push the arguments first. With `wantResult` the answer is the function's result as a number, 1 for what is none.
// Otherwise it is 1 for success, and the result is left on the stack for finishRunLuaFunction(). After an error: 0,
// and nothing is left.
int runLuaFunction(int refid, int arguments, bool wantResult);
void finishRunLuaFunction(lua_State*);
bool pushLuaFunction(int refid);                     // false, and logged, when there is no such function
bool isSameLuaFunction(int refid, int other);        // kept twice, a function has two ids
