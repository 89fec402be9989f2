/*
 * Measures how long it takes to build nodes from a layout that already lies in the cache. The
 * layout is stored once; each pass then reads it by name for a fresh owner.
 */
#include "engine/app/Application.h"
#include "engine/layout/CCBICache.h"
#include "engine/layout/LayoutReader.h"
#include <benchmark/benchmark.h>
using namespace engine;

namespace {

struct App : Application {
  App() { open({"bench", "", "", 540, 960, true}); }
  bool launched() override { return true; }
};

// A page of 60 named nodes, read again from the cache as each list cell is.
void readCachedLayout(benchmark::State& state) {
  App app;
  CCBICache::Instance()->AddData("Cell.ccbi", make<Data>(R"(<layout><layer><repeat n="12" step="0,50">
    <node name="node{i}" pos="50%,10" size="400,50"><sprite name="sprite{i}" pos="20,50%"/><nine name="nine{i}" size="100%,100%"/>
    <button name="ctrl{i}" pos="100%-60,50%" size="100,40" title="Go"/><ttf name="label{i}" pos="50%,50%" text="Name {i}"/></node>
    </repeat></layer></layout>)").get());
  ScriptOwner resolver;
  for (auto _ : state) {
    const Ref<Layer> owner = make<Layer>();
    benchmark::DoNotOptimize(LayoutReader(&resolver, &resolver).read("Cell", owner.get()));
    // Drained inside the loop, so that the objects of one pass do not pile up into the next and
    // their end is part of the time.
    drainPool();
  }
  state.SetLabel("goal: CPU below 1000 us, so that a list fills within a frame");
}
BENCHMARK(readCachedLayout)->Unit(benchmark::kMicrosecond);

}
