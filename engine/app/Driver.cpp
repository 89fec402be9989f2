/*
 * Plays the program without a person: it freezes the clock, moves it on by 1/60 s with each frame
 * and feeds touches, text and keys to the same receivers as Application::readInput(). Nodes are
 * found by member name in the visible tree and tapped at their centre. Replies come in real time,
 * so settle() waits for them while the game's clock stands. What cannot be done goes through
 * fail() to the log and to onFailure.
 */
#include "Driver.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/java/SystemDialog.h"
#include "engine/net/HttpClient.h"
#include "engine/platform/Sound.h"
#include "engine/platform/Window.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "engine/ui/EditBox.h"
#include <SDL.h>
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <mutex>

namespace engine {

static constexpr double kFrame = 1.0 / 60;
static constexpr double kStart = 1767600000;  // a Monday morning
static std::mutex logging;

std::function<void(const std::string&)> Driver::onFailure;

// Clock and srand48 are fixed before open(), since launched() already runs inside it and could
// otherwise start differently from run to run.
Driver::Driver(Application& app, const Config& config) : m_app(app), m_watched(!config.offscreen) {
  setLogSink([this](const std::string& line) {
    std::lock_guard<std::mutex> lock(logging);
    m_logged.push_back(line);
    std::fprintf(stderr, "%s\n", line.c_str());
  });
  Clock::freeze(kStart);
  srand48(1);
  if (!m_watched) Sound::hush();
  if (!m_app.open(config)) fail("the program does not start");
}

Driver::~Driver() {
  // The sink holds this driver's address, so it stays while the program closes and logs, and goes
  // before m_logged does.
  m_app.close();
  setLogSink(nullptr);
  Clock::freeze(-1);
}

bool Driver::fail(const std::string& what) const {
  log("driver: %s", what.c_str());
  if (onFailure) onFailure(what);
  return false;
}

// ---- time

void Driver::frame(int n) {
  while (n-- > 0) {
    Clock::advance(kFrame);
    m_app.frame(kFrame, m_watched || n == 0);  // without a window only the last one can be looked at
    if (m_watched) Window::get().swap();
  }
}

// Rounds to whole frames: 0.03 s is 1.8 frames and plays 2, 0.02 s is 1.2 and plays 1.
void Driver::step(double seconds) { frame(int(seconds / kFrame + 0.5)); }

void Driver::settle() {
  for (int chained = 0; chained < 20; ++chained) {  // replies send further requests
    while (HttpClient::get().openRequests() > 0) SDL_Delay(1);
    frame();
    if (HttpClient::get().openRequests() == 0) return;
  }
}

bool Driver::until(const std::function<bool()>& done, double seconds) {
  // Counts rounds, not time: 10 seconds make about 600, and settle() may play several frames in
  // each. Even 0 seconds test done() once.
  for (int frames = int(seconds / kFrame); frames >= 0; --frames) {
    if (done()) return true;
    settle();
    SDL_Delay(1);                        // other threads have work, too
  }
  return fail("waited in vain");
}

// ---- looking

static void search(Node* node, const std::string& member, const std::string& layout, Node*& found) {
  // A hidden node hides its children too. Later hits replace earlier ones, so a child wins over
  // its parent and a later sibling over an earlier one.
  if (!node || !node->isVisible()) return;
  if (node->memberName() == member && (layout.empty() || node->layoutName() == layout)) found = node;
  for (auto& child : node->children()) search(child.get(), member, layout, found);
}

Node* Driver::node(const std::string& member, const std::string& layout) const {
  Node* found = nullptr;
  // An empty name would match nodes that have none.
  if (member.empty()) return found;
  search(Stage::get().scene(), member, layout, found);
  // Searched last, so that a hit in the overlay wins over one in the scene.
  search(Stage::get().overlay(), member, layout, found);
  return found;
}

static std::string textOf(Node* node) {
  if (auto* label = as<BitmapLabel>(node)) return label->text();
  if (auto* label = as<TtfLabel>(node)) return label->text();
  if (auto* button = as<Button>(node)) return textOf(button->currentTitle());
  if (auto* box = as<EditBox>(node)) return box->text();
  return "";
}

std::string Driver::text(const std::string& member, const std::string& layout) const { return textOf(node(member, layout)); }

bool Driver::png(const std::string& file) { return Stage::get().savePng(file); }
const std::vector<std::string>& Driver::sounds() const { return Sound::played(); }

// ---- hands

bool Driver::tap(const std::string& member, const std::string& layout) {
  Node* target = node(member, layout);
  if (!target) return fail("no visible \"" + member + "\"" + (layout.empty() ? "" : " in " + layout));
  tapAt(target->toWorld(target->contentSize().centre()));
  return true;
}

void Driver::tapAt(Point point) {
  const int finger = press(point);
  // The press gets a frame of its own, so that the program can react to it before the release.
  frame();
  release(finger);
  frame();
}

void Driver::drag(Point from, Point to, double seconds) {
  // 0.21 s is 12.6 frames and makes 12 moves, the last of them to the end point. Even 0 seconds
  // make one move.
  const int finger = press(from), frames = std::max(int(seconds / kFrame), 1);
  for (int i = 1; i <= frames; ++i) {
    frame();
    move(finger, from + (to - from) * (float(i) / frames));
  }
  release(finger);
  frame();
}

int Driver::press(Point point) {
  m_fingers.push_back(point);
  // Numbers are the index plus 1, as 0 is the mouse's. Entries are not removed, so a number is
  // never given twice.
  const int finger = int(m_fingers.size());
  TouchDispatcher::get().began(finger, point);
  return finger;
}

void Driver::move(int finger, Point point) {
  if (finger < 1 || finger > int(m_fingers.size())) return;
  m_fingers[finger - 1] = point;
  TouchDispatcher::get().moved(finger, point);
}

void Driver::release(int finger) {
  if (finger >= 1 && finger <= int(m_fingers.size())) TouchDispatcher::get().ended(finger, m_fingers[finger - 1]);
}

void Driver::type(const std::string& text) {
  TextField::type(text);
  frame();
}

void Driver::key(Key key) {
  switch (key) {
    case Key::Back: Keys::get().back(); break;
    case Key::Menu: Keys::get().menu(); break;
    case Key::Enter: TextField::type("\n"); break;
    case Key::Erase: TextField::erase(); break;
  }
  frame();
}

void Driver::shake(float x, float y, float z) {
  Layer::accelerate(x, y, z);
  frame();
}

bool Driver::systemButton(const std::string& text) {
  SystemDialog* dialog = SystemDialog::newest();
  Node* button = dialog ? dialog->button(text) : nullptr;
  if (!button) return fail("no system button \"" + text + "\"");
  tapAt(button->toWorld(button->contentSize().centre()));
  return true;
}

void Driver::background() { m_app.enteredBackground(); }
void Driver::foreground() { m_app.enteringForeground(); }

}
