#pragma once

struct lua_State;
namespace engine { class Binder; }

// For ScriptHost::start(): binds the engine's types and the game's.
int openGameBindings(lua_State*);

// The game's classes, constants and functions, one source for each family.
void bindConstants(engine::Binder&);

// A number that scripts know by the name that it has here.
#define NUMBER(name) b.constant(#name, name);
