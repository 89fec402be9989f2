#include "AppDelegate.h"
#include "Managers.h"
#include "engine/app/Play.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "layouts/Preview.h"
#include "layouts/Skeleton.h"
#include "network/ServerAddress.h"
#include <cstdio>
#include <cstdlib>
#include <getopt.h>

namespace {

// Prints the layout in place of the game: its texts lie in the tables.
struct Skeleton : AppDelegate {
  explicit Skeleton(const std::string& layout) : layout(layout) {}
  engine::Scene* firstScene() override {
    makeManagers();
    std::fputs(layoutSkeleton(layout).c_str(), stdout);
    engine::Stage::get().end();
    return engine::Scene::create();
  }
  const std::string layout;
};

std::string playersFolder() {
  const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
  if (data && *data == '/') return std::string(data) + "/kovaris";
  return home ? std::string(home) + "/.local/share/kovaris" : "kovaris-data";
}

int usage(const char* program) {
  std::fprintf(stderr, "usage: %s [--offscreen] [--play FILE] [--resources DIR:DIR] [--writable DIR] [--server URL] [--size WIDTHxHEIGHT]"
                       " [--page LAYOUT [--picture FILE]] [--skeleton LAYOUT]\n", program);
  return 2;
}

}

int main(int count, char** words) {
  static const option options[] = {
      {"offscreen", no_argument, nullptr, 'o'},       {"play", required_argument, nullptr, 'p'},
      {"page", required_argument, nullptr, 'l'},      {"resources", required_argument, nullptr, 'r'},
      {"writable", required_argument, nullptr, 'w'},  {"server", required_argument, nullptr, 's'},
      {"size", required_argument, nullptr, 'x'},      {"picture", required_argument, nullptr, 'i'},
      {"skeleton", required_argument, nullptr, 'k'},  {}};
  engine::Config config;
  config.title = "Kovaris";
  config.writable = playersFolder();
  std::string steps, page, picture, skeleton;
  for (int option; (option = getopt_long(count, words, "", options, nullptr)) != -1;) {
    switch (option) {
      case 'o': config.offscreen = true; break;
      case 'p': steps = optarg; break;
      case 'l': page = optarg; break;
      case 'i': picture = optarg; break;
      case 'k': skeleton = optarg; break;
      case 'r': config.resources = optarg; break;
      case 'w': config.writable = optarg; break;
      case 's': setServerAddress(optarg); break;
      case 'x':
        if (std::sscanf(optarg, "%dx%d", &config.width, &config.height) != 2 || config.width <= 0 || config.height <= 0) return usage(words[0]);
        break;
      default: return usage(words[0]);
    }
  }
  if (!picture.empty() || !skeleton.empty()) config.offscreen = true;
  if (!picture.empty()) return page.empty() ? usage(words[0]) : Preview(page).savePicture(config, picture);
  std::unique_ptr<engine::Application> program;
  if (!skeleton.empty()) program = std::make_unique<Skeleton>(skeleton);
  else if (!page.empty()) program = std::make_unique<Preview>(page);
  else program = std::make_unique<AppDelegate>();
  return steps.empty() ? program->run(config) : engine::play(*program, config, steps);
}
