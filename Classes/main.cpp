/*
 * Reads the command line, sets up the writable folder and the log, and then runs one of three
 * programs: the game, the preview of a layout or the printing of a skeleton. Options go into the
 * engine's configuration or into Wish, except the server's address, which is set while they are
 * being read. A picture takes a shorter way and returns before a program is chosen.
 */
#include "AppDelegate.h"
#include "Managers.h"
#include "PlayerCheck.h"
#include "engine/app/play/Play.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "layouts/Preview.h"
#include "layouts/Skeleton.h"
#include "network/server/ServerAddress.h"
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
    // Ends the run as soon as the text is out; the empty scene is there only because one has to be
    // returned.
    engine::Stage::get().end();
    return engine::Scene::create();
  }
  const std::string layout;
};

// A relative XDG_DATA_HOME is passed over, as the XDG rules demand. With neither variable usable,
// the folder is relative to the working directory.
std::string playersFolder() {
  const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
  if (data && *data == '/') return std::string(data) + "/kovaris";
  return home ? std::string(home) + "/.local/share/kovaris" : "kovaris-data";
}

// What the command line asks for beside the configuration.
struct Wish {
  // An empty string means that the option was not given.
  std::string steps, page, picture, skeleton;
};

int usage(const char* program) {
  std::fprintf(stderr, "usage: %s [--offscreen] [--play FILE] [--resources DIR:DIR] [--writable DIR] [--server URL] [--size WIDTHxHEIGHT]"
                       " [--page LAYOUT [--picture FILE]] [--skeleton LAYOUT]\n", program);
  return 2;
}

// False when it can't be understood.
bool readOptions(int count, char** words, engine::Config& config, Wish& wish) {
  // The letters are only labels for the switch: the string of short options is empty, so "-o" is
  // refused. The empty entry at the end is what getopt_long stops at.
  static const option options[] = {
      {"offscreen", no_argument, nullptr, 'o'},       {"play", required_argument, nullptr, 'p'},
      {"page", required_argument, nullptr, 'l'},      {"resources", required_argument, nullptr, 'r'},
      {"writable", required_argument, nullptr, 'w'},  {"server", required_argument, nullptr, 's'},
      {"size", required_argument, nullptr, 'x'},      {"picture", required_argument, nullptr, 'i'},
      {"skeleton", required_argument, nullptr, 'k'},  {}};
  for (int option; (option = getopt_long(count, words, "", options, nullptr)) != -1;) {
    switch (option) {
      case 'o': config.offscreen = true; break;
      case 'p': wish.steps = optarg; break;
      case 'l': wish.page = optarg; break;
      case 'i': wish.picture = optarg; break;
      case 'k': wish.skeleton = optarg; break;
      case 'r': config.resources = optarg; break;
      case 'w': config.writable = optarg; break;
      case 's': setServerAddress(optarg); break;
      case 'x':
        // "1280x720" gives both numbers, "1280" only one and is refused, as is "0x720" for its
        // width.
        if (std::sscanf(optarg, "%dx%d", &config.width, &config.height) != 2 || config.width <= 0 || config.height <= 0) return false;
        break;
      // Unknown options and missing arguments end up here.
      default: return false;
    }
  }
  return true;
}

// A skeleton goes before a page when both are asked for.
std::unique_ptr<engine::Application> programFor(const Wish& wish) {
  if (!wish.skeleton.empty()) return std::make_unique<Skeleton>(wish.skeleton);
  if (!wish.page.empty()) return std::make_unique<Preview>(wish.page);
  return std::make_unique<AppDelegate>();
}

}

int main(int count, char** words) {
  engine::Config config;
  config.title = "Kovaris";
  // Set before the options are read, so that --writable can replace it.
  config.writable = playersFolder();
  Wish wish;
  // A picture needs a page to show.
  if (!readOptions(count, words, config, wish) || (!wish.picture.empty() && wish.page.empty())) return usage(words[0]);
  engine::Files::setWritablePath(config.writable);
  // The log lies in the writable folder, so the path has to be set first.
  engine::logTo(engine::Files::writablePath() + "log.txt");
  if (!wish.picture.empty() || !wish.skeleton.empty()) config.offscreen = true;
  // Returns before the seeding below, so the clock does not seed the draws behind a picture.
  if (!wish.picture.empty()) return Preview(wish.page).savePicture(config, wish.picture);
  srand48(long(engine::Clock::now()));   // whatever plays steps begins with draws of its own
  const std::unique_ptr<engine::Application> program = programFor(wish);
  return wish.steps.empty() ? program->run(config) : engine::play(*program, config, wish.steps, playerDifferences);
}
