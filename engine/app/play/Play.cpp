/*
 * Turns each line of a text file into a call on one shared Driver: play() looks the first word up
 * in a table of functions and hands the rest of the line to the one it finds. The functions read
 * on from the same stream, so takeRow() must come first, because it cuts from the end, and rest()
 * last, because it empties the line. A step that answers false ends the run; after any other the
 * driver settles before the next line.
 */
#include "Play.h"
#include "engine/app/play/Driver.h"
#include "engine/app/play/Roam.h"
#include "engine/scene/Stage.h"
#include "engine/ui/SystemDialog.h"
#include <cctype>
#include <csignal>
#include <cstdio>
#include <fstream>
#include <map>
#include <sstream>

namespace engine {

using Words = std::istringstream;

static std::string rest(Words& words) {
  std::string text;
  std::getline(words >> std::ws, text);
  return text;
}

// Takes " in TEXT" off the end.
static std::string takeRow(Words& words) {
  // The space in front lets a row be found even where the text begins with "in". The last " in "
  // counts: " sprite_move in Tom" has it at 12, so the stream keeps the 12 characters before it,
  // and "Tom", from 16 on, is returned.
  const std::string text = ' ' + rest(words);
  const size_t at = text.rfind(" in ");
  // Reading to the end has set the stream's end flag, which str() does not reset; without this all
  // further reading would fail.
  words.clear();
  words.str(text.substr(0, at));
  return at == std::string::npos ? "" : text.substr(at + 4);
}

// A member or a quoted text.
static std::string name(Words& words) {
  std::string name;
  // The quotes are put back on, since the search tells a text from a member by them.
  if ((words >> std::ws).peek() != '"') return words >> name, name;
  std::getline(words.ignore(), name, '"');
  return '"' + name + '"';
}

static bool tap(Driver& driver, Words& words) {
  const std::string row = takeRow(words), member = name(words);
  return driver.tap({member, rest(words), row});
}

static bool hold(Driver& driver, Words& words) {
  const std::string row = takeRow(words), member = name(words);
  double seconds = 0;
  words >> seconds;
  // The stream is tested first, so without a number nothing is held.
  return !words.fail() && driver.hold({member, "", row}, seconds);
}

static bool place(Driver& driver, Words& words, const std::string& row, Point& at) {
  const int next = (words >> std::ws).peek();
  // At the end of the line peek() gives EOF, which counts as no digit. In a window 800 wide an x
  // of 25 becomes 200.
  if (!std::isdigit(next)) return driver.reach({name(words), "", row}, at);
  words >> at.x >> at.y;
  const Size window = Stage::get().size();
  at = {window.width * at.x / 100, window.height * at.y / 100};
  return !words.fail();
}

static bool touch(Driver& driver, Words& words) {
  Point at;
  if (!place(driver, words, "", at)) return false;
  driver.tapAt(at);
  return true;
}

static bool drag(Driver& driver, Words& words) {
  // The row belongs to the start of the drag; the end is looked for without one.
  const std::string row = takeRow(words);
  Point from, to;
  if (!place(driver, words, row, from) || !place(driver, words, "", to)) return false;
  driver.drag(from, to);
  return true;
}

static bool expect(Driver& driver, Words& words) {
  const std::string row = takeRow(words), member = name(words);
  return driver.expect({member, "", row}, rest(words));
}

static bool absent(Driver& driver, Words& words) {
  const std::string row = takeRow(words), member = name(words);
  return driver.absent({member, rest(words), row});
}

static bool wait(Driver& driver, Words& words) {
  double seconds = 0;
  words >> seconds;
  driver.wait(seconds);
  return !words.fail();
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
  return true;
}

static bool shake(Driver& driver, Words&) {
  driver.shake();
  return true;
}

static bool answer(Driver& driver, Words& words) {
  return driver.until([] { return SystemDialog::newest() != nullptr; }) && driver.systemButton(rest(words));
}

static bool roam(Driver& driver, Words& words) {
  int seed = 0, actions = 0;
  words >> seed >> actions;
  // A missing count leaves actions at 0, so nothing is played before the step fails.
  engine::roam(driver, unsigned(seed), actions);
  return !words.fail();
}

// As the system ends a program: nothing is written any more.
static bool kill(Driver&, Words&) { return std::raise(SIGKILL) == 0; }

static bool picture(Driver& driver, Words& words) { return driver.png(rest(words)); }

static void report(Driver& driver, const Config& config) {
  std::string all;
  for (const std::string& text : sight::texts()) all += (all.empty() ? "" : " | ") + text;
  std::fprintf(stderr, "on the screen: %s\n", all.c_str());
  driver.png(config.writable + "/failed.png");
}

static bool isSound(Driver& driver, const StateCheck& check) {
  const auto faults = check ? check(driver) : std::vector<std::string>{};
  for (const std::string& fault : faults) std::fprintf(stderr, "%s\n", fault.c_str());
  return faults.empty();
}

int play(Application& app, const Config& config, const std::string& file, const StateCheck& check) {
  static const std::map<std::string, bool (*)(Driver&, Words&)> steps{
      {"tap", tap},       {"hold", hold},     {"drag", drag}, {"touch", touch}, {"expect", expect}, {"absent", absent}, {"wait", wait},
      {"picture", picture}, {"type", type}, {"key", key},   {"shake", shake}, {"answer", answer}, {"roam", roam},     {"kill", kill}};
  std::ifstream in(file);
  if (!in) {
    std::fprintf(stderr, "cannot read %s\n", file.c_str());
    return 1;
  }
  Driver driver(app, config);
  if (!driver.started()) return 1;
  std::string line, name;
  // Blank lines and remarks are counted too, so that the printed number fits the file.
  for (int number = 1; std::getline(in, line); ++number) {
    Words words(line);
    if (!(words >> name) || name[0] == '#') continue;
    const auto step = steps.find(name);
    // "check" is not in the table because it needs the StateCheck, which step functions do not
    // get.
    if (name == "check" ? isSound(driver, check) : step != steps.end() && step->second(driver, words)) {
      driver.settle();
      continue;
    }
    report(driver, config);
    std::fprintf(stderr, "%s:%d: cannot do: %s\n", file.c_str(), number, line.c_str());
    return 1;
  }
  // The check needs the program still running, while mistakes are read after close(), which may
  // log more.
  const bool sound = isSound(driver, check);
  driver.close();
  return sound && driver.mistakes().empty() ? 0 : 1;
}

}
