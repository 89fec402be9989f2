#include "RunningGame.h"
#include "tests/game/MenuWindow.h"
#include <benchmark/benchmark.h>
#include <malloc.h>

namespace {

struct Home : HomeWindow {
  void TestBody() override {}
};

// A frame while a finger turns the town back and forth, without the pixels.
void turnTheTown(benchmark::State& state) {
  Home home;
  RunningGame::paintTiny(true);
  float x = 300, way = 4;
  const int finger = home.d.press({x, 700});
  for (auto _ : state) {
    x += way;
    if (x < 150 || x > 450) way = -way;
    home.d.move(finger, {x, 700});
    home.app.frame(1.0 / 60);
  }
  state.SetLabel("goal: CPU below 4 ms");
}
BENCHMARK(turnTheTown)->Unit(benchmark::kMillisecond);

// In use, but for what the driver keeps of the log.
double memory(const engine::Driver& driver) {
  size_t log = driver.logged().capacity() * sizeof(std::string);
  for (const std::string& line : driver.logged()) log += line.capacity() + 16;
  return double(mallinfo2().uordblks) - double(log);
}

// From the home page to another one and back, 200 changes in all.
void changePages(benchmark::State& state) {
  Home home;
  RunningGame::paintTiny(true);
  const auto change = [&](int times) {
    for (int i = 0; i < times; ++i) {
      home.open(E_STOREITEMSVIEW);
      home.open(E_DEFAULTMENU);
    }
    return memory(home.d);
  };
  const double before = change(20);      // caches are full
  double after = before;
  for (auto _ : state) after = change(100);
  state.SetLabel("goal: no growth");
  state.counters["bytesPerChange"] = (after - before) / 200;
}
BENCHMARK(changePages)->Unit(benchmark::kMillisecond)->Iterations(1);

}
