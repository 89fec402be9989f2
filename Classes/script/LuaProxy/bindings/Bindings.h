#pragma once
#include "Singleton.h"
#include "engine/layout/Layout.h"
#include "engine/script/Binder.h"

// For ScriptHost::start(): binds the engine's types and the game's.
int openGameBindings(lua_State*);

// The game's classes, constants and functions, one source for each family. A class is bound in a few lines:
//   b.cls<CTowerView, ISubMenu>("CTowerView").fn("Refresh", &CTowerView::Refresh);
void bindConstants(engine::Binder&);
void bindActivities(engine::Binder&);
void bindViews(engine::Binder&);
void bindActivityViews(engine::Binder&);
void bindCards(engine::Binder&);
void bindFights(engine::Binder&);
void bindPlayer(engine::Binder&);
void bindShop(engine::Binder&);
void bindServers(engine::Binder&);
void bindPictures(engine::Binder&);
void bindSounds(engine::Binder&);
void bindMarks(engine::Binder&);
void bindGuide(engine::Binder&);
void bindPlatform(engine::Binder&);

// A number that scripts know by the name that it has here.
#define NUMBER(name) b.constant(#name, name);

// A manager with its one instance; the base has no members.
template<class T> engine::Class<T> bindManager(engine::Binder& b, const char* name, const char* base) {
  b.declare<Singleton<T>>(base);
  return b.cls<T, Singleton<T>>(name).fn("instance", &T::instance);
}

// What can read layouts, as functions of the engine want it.
template<class View> engine::Class<View> asReader(engine::Class<View> view) {
  return view.template iface<engine::SelectorResolver>("__SelectorResolver__").template iface<engine::MemberAssigner>("__MemberAssigner__");
}

engine::Object* playerLifetime();        // what scripts know of the player's data ends at log-out
