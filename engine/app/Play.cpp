/*
 * Reads a script line by line, takes the first word as the name of a step and hands the remaining
 * words to the function listed for it. The functions act through one Driver, and those that may
 * set off requests mostly settle afterwards, so that the next line meets a program whose replies
 * have come. The first step to answer false ends the run.
 */
#include "Play.h"
#include "engine/app/Driver.h"
#include "engine/java/SystemDialog.h"
#include "engine/scene/Stage.h"
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <map>
#include <sstream>

namespace engine {

using Words = std::istringstream;

static bool wait(Driver& driver, Words& words) {
  double seconds = 0;
  words >> seconds;
  driver.step(seconds);
  driver.settle();
  return !words.fail();
}

static bool tap(Driver& driver, Words& words) {
  // Without a second word layout stays empty, which lets node() accept whatever layout the member
  // is in.
  std::string member, layout;
  words >> member >> layout;
  if (!driver.until([&] { return driver.node(member, layout) != nullptr; })) return false;
  const bool done = driver.tap(member, layout);
  driver.settle();
  return done;
}

static bool touch(Driver& driver, Words& words) {
  Point part;
  words >> part.x >> part.y;
  const Size window = Stage::get().size();
  // On a stage of 540 by 960, "touch 50 25" taps at 270, 240.
  driver.tapAt({window.width * part.x / 100, window.height * part.y / 100});
  driver.settle();
  return !words.fail();
}

static std::string rest(Words& words) {
  std::string text;
  // Skips blanks before the text but keeps those inside and at the end: "expect title Level 3"
  // looks for "Level 3" in title.
  std::getline(words >> std::ws, text);
  return text;
}

static bool type(Driver& driver, Words& words) {
  driver.type(rest(words));
  return true;
}

static bool key(Driver& driver, Words& words) {
  static const std::map<std::string, Key> keys{{"back", Key::Back}, {"menu", Key::Menu}, {"enter", Key::Enter}, {"erase", Key::Erase}};
  const auto found = keys.find(rest(words));
  if (found == keys.end()) return false;
  driver.key(found->second);
  driver.settle();
  return true;
}

static bool answer(Driver& driver, Words& words) {
  const std::string text = rest(words);
  if (!driver.until([] { return SystemDialog::newest() != nullptr; })) return false;
  const bool done = driver.systemButton(text);
  driver.settle();
  return done;
}

static bool picture(Driver& driver, Words& words) { return driver.png(rest(words)); }

static bool expect(Driver& driver, Words& words) {
  std::string member;
  words >> member;
  const std::string text = rest(words);
  // node() is asked first because text() is empty for a missing node, which would pass for an
  // expected empty text.
  return driver.until([&] { return driver.node(member) && driver.text(member) == text; });
}

int play(Application& app, const Config& config, const std::string& file) {
  static const std::map<std::string, bool (*)(Driver&, Words&)> steps{
      {"wait", wait}, {"tap", tap}, {"touch", touch}, {"type", type}, {"key", key}, {"answer", answer}, {"picture", picture}, {"expect", expect}};
  std::ifstream in(file);
  if (!in) {
    std::fprintf(stderr, "cannot read %s\n", file.c_str());
    return 1;
  }
  Driver driver(app, config);
  std::string line, name;
  // Blank lines and remarks count as well, so that the printed number fits the file.
  for (int number = 1; std::getline(in, line); ++number) {
    Words words(line);
    if (!(words >> name) || name[0] == '#') continue;
    const auto step = steps.find(name);
    if (step != steps.end() && step->second(driver, words)) continue;
    std::fprintf(stderr, "%s:%d: cannot do: %s\n", file.c_str(), number, line.c_str());
    return 1;
  }
  return 0;
}

}
