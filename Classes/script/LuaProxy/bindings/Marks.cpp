/*
 * Binds mark fragments and the manager that gets and adds them; the shared manager comes from
 * instance(), while make<>() lets scripts build separate objects of both classes.
 */
#include "gameobj/MarkFragments.h"
#include "script/LuaProxy/bindings/Bindings.h"

void bindMarks(engine::Binder& b) {
  using F = CPlayerMarkFragment;
  b.cls<F>("CPlayerMarkFragment").make<>().fn("GetMark", &F::dravik_GetMark).fn("GetCount", &F::dravik_GetCount)
    .fn("IncCount", &F::dravik_IncCount).fn("DecCount", &F::dravik_DecCount);
  using M = CPlayerMarkFragmentsMgr;
  bindManager<M>(b, "CPlayerMarkFragmentsMgr", "Singleton<CPlayerMarkFragmentsMgr>").make<>()
    .fn("GetFragment", &M::dravik_GetFragment).fn("AddFragment", &M::dravik_AddFragment);
}
