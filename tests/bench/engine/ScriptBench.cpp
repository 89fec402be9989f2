/*
 * Measures what a script statement that uses engine types costs, for six kinds of statement. Each
 * run starts a script host, wraps the statement in a loop inside the script function run, and has
 * each iteration call that function once, so that the way from C++ into the script is shared by
 * 1000 statements.
 */
#include "engine/scene/Node.h"
#include "engine/script/Binder.h"
#include <benchmark/benchmark.h>
using namespace engine;

// What scripts do all the time, a thousand times.
static void call(benchmark::State& state, const char* statement) {
  ScriptHost::start([](lua_State* L) { return declareEngineTypes(L), bindEngine(L), 0; });
  ScriptHost* host = ScriptHost::get();
  const auto parent = make<Node>();
  host->push(parent.get());
  lua_setglobal(host->state(), "parent");
  // These locals become upvalues of run, so the measured loop reaches them without a lookup among
  // the globals.
  host->runText("local parent, child, at = parent, Node:create(), Point(1, 2) parent:addChild(child)"
                " function run(times) for i = 1, times do " + std::string(statement) + " end end");
  for (auto _ : state) host->callGlobal("run", 1000);
  state.SetLabel("goal: CPU below 2 ms for a thousand");
  state.SetItemsProcessed(state.iterations() * 1000);
  ScriptHost::stop();
}

BENCHMARK_CAPTURE(call, number, "child:setRotation(i)");
BENCHMARK_CAPTURE(call, record, "child:setPosition(at)");
BENCHMARK_CAPTURE(call, newRecord, "child:setPosition(Point(i, 2))");
BENCHMARK_CAPTURE(call, field, "at.x = at.y");
BENCHMARK_CAPTURE(call, object, "child:parent()");
BENCHMARK_CAPTURE(call, overload, "act.scaleTo(1, 2)");
