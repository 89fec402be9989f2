#include "AppDelegate.h"
#include "engine/app/Play.h"
#include "engine/layout/CCBICache.h"
#include "engine/layout/LayoutFile.h"
#include "engine/layout/LayoutReader.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "network/ServerAddress.h"
#include <cstdio>
#include <cstdlib>
#include <getopt.h>

namespace {

// In place of the game, for trying out a layout.
struct Page : engine::Application {
  explicit Page(const std::string& layout) : layout(layout) {}
  bool launched() override {
    if (!engine::CCBICache::Instance()->layout(engine::LayoutFile::fileName(layout))->root) return false;  // the log says why
    engine::Stage::get().setDesign({768, 1366});
    engine::Stage::get().run(engine::Scene::create(engine::LayoutReader().read(layout.c_str())));
    return true;
  }
  const std::string layout;
};

std::string playersFolder() {
  const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
  if (data && *data == '/') return std::string(data) + "/kovaris";
  return home ? std::string(home) + "/.local/share/kovaris" : "kovaris-data";
}

int usage(const char* program) {
  std::fprintf(stderr, "usage: %s [--offscreen] [--play FILE] [--page LAYOUT] [--resources DIR:DIR] [--writable DIR] [--server URL]"
                       " [--size WIDTHxHEIGHT]\n", program);
  return 2;
}

}

int main(int count, char** words) {
  static const option options[] = {
      {"offscreen", no_argument, nullptr, 'o'},       {"play", required_argument, nullptr, 'p'},
      {"page", required_argument, nullptr, 'l'},      {"resources", required_argument, nullptr, 'r'},
      {"writable", required_argument, nullptr, 'w'},  {"server", required_argument, nullptr, 's'},
      {"size", required_argument, nullptr, 'x'},      {}};
  engine::Config config;
  config.title = "Kovaris";
  config.writable = playersFolder();
  std::string steps, page;
  for (int option; (option = getopt_long(count, words, "", options, nullptr)) != -1;) {
    switch (option) {
      case 'o': config.offscreen = true; break;
      case 'p': steps = optarg; break;
      case 'l': page = optarg; break;
      case 'r': config.resources = optarg; break;
      case 'w': config.writable = optarg; break;
      case 's': setServerAddress(optarg); break;
      case 'x':
        if (std::sscanf(optarg, "%dx%d", &config.width, &config.height) != 2 || config.width <= 0 || config.height <= 0) return usage(words[0]);
        break;
      default: return usage(words[0]);
    }
  }
  std::unique_ptr<engine::Application> program;
  if (page.empty()) program = std::make_unique<AppDelegate>();
  else program = std::make_unique<Page>(page);
  return steps.empty() ? program->run(config) : engine::play(*program, config, steps);
}
