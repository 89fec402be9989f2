#include "engine/script/Binder.h"
#include "script/LuaProxy/bindings/Bindings.h"

int openGameBindings(lua_State* L) {
  engine::declareEngineTypes(L);
  engine::bindEngine(L);
  engine::Binder b(L);
  bindConstants(b);
  return 1;
}
