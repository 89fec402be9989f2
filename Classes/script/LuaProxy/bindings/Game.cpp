/*
 * Fills a Lua state with what the game offers to scripts: the engine's types first, then the
 * game's classes, family by family through one Binder.
 */
#include "script/LuaProxy/bindings/Bindings.h"
#include "trials/TqmTest.h"

// Whoever names another class as base comes after it.
int openGameBindings(lua_State* L) {
  engine::declareEngineTypes(L);
  engine::bindEngine(L);
  engine::Binder b(L);
  b.cls<TqmTest>("TqmTest").make<int, int>().fn("sum", &TqmTest::sum);
  // bindActivityViews relies on the ISubMenu that bindActivities declares, so it can't move ahead
  // of it.
  for (auto bind : {bindConstants, bindActivities, bindViews, bindActivityViews, bindCards, bindFights, bindPlayer, bindShop, bindServers,
                    bindPictures, bindSounds, bindMarks, bindGuide, bindPlatform}) bind(b);
  return 1;
}
