#include "SampleWorldServer.h"
#include <benchmark/benchmark.h>
#include <cstdlib>
#include <filesystem>

// The whole program, from its start to the login. Waiting for animations costs the driver no time, only their
// frames.
static void startToLogin(benchmark::State& state) {
  const SampleWorldServer server;
  const std::string players = std::filesystem::temp_directory_path() / "start-bench";
  const std::string command = BINARY_DIR "/kovaris --offscreen --resources " SOURCE_DIR "/sample/res:" BINARY_DIR "/sample --writable " + players
                            + " --server " + server.url() + " --play " SOURCE_DIR "/tests/bench/game/login.txt 2>/dev/null";
  for (auto _ : state)
    if (std::system(command.c_str()) != 0) state.SkipWithError("the login did not come");
  state.SetLabel("goal: less than a second");
  std::filesystem::remove_all(players);
}
BENCHMARK(startToLogin)->Unit(benchmark::kMillisecond)->UseRealTime();
