#include "engine/app/Play.h"
#include "engine/layout/LayoutReader.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "network/ServerAddress.h"
#include <cstdio>
#include <getopt.h>

using namespace engine;

namespace {

// Until there is a game: a page with every kind of node.
struct SamplePage : Application {
  bool launched() override {
    Stage::get().setDesign({768, 1366});
    Stage::get().run(Scene::create(LayoutReader().read("test/EveryNode")));
    return true;
  }
};

int usage(const char* program) {
  std::fprintf(stderr, "usage: %s [--offscreen] [--play FILE] [--resources DIR] [--server URL]\n", program);
  return 2;
}

}

int main(int count, char** words) {
  static const option options[] = {{"offscreen", no_argument, nullptr, 'o'},       {"play", required_argument, nullptr, 'p'},
                                   {"resources", required_argument, nullptr, 'r'}, {"server", required_argument, nullptr, 's'}, {}};
  Config config;
  config.title = "Kovaris";
  std::string steps;
  for (int option; (option = getopt_long(count, words, "", options, nullptr)) != -1;) {
    switch (option) {
      case 'o': config.offscreen = true; break;
      case 'p': steps = optarg; break;
      case 'r': config.resources = optarg; break;
      case 's': setServerAddress(optarg); break;
      default: return usage(words[0]);
    }
  }
  SamplePage page;
  return steps.empty() ? page.run(config) : play(page, config, steps);
}
