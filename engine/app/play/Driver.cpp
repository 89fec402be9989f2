/*
 * Plays the program on a frozen clock that moves 1/60 s per frame, with touches, text and keys
 * sent in directly. Searches and expectations meet in await(), which repeats a test, lets replies
 * in and, for things in lists, pulls the scroll views until the spot shows. reach() then pulls a
 * found spot clear of the list that cuts it off, before tap() or hold() presses it. Without a
 * window many frames stay undrawn, so settle(), comes() and frame() draw at their end.
 */
#include "Driver.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/net/HttpClient.h"
#include "engine/platform/Sound.h"
#include "engine/platform/Window.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/SystemDialog.h"
#include "engine/ui/TextField.h"
#include <GLES2/gl2.h>
#include <SDL.h>
#include <algorithm>
#include <cstdlib>
#include <mutex>

namespace engine {

static constexpr double kFrame = 1.0 / 60;
static constexpr int kPatience = 10;         // seconds
static constexpr uint64_t kLeastWait = 4000;  // real milliseconds: other threads are late on a busy machine
static constexpr int kMostPulls = 300;        // some lists have no end
static constexpr double kStart = 1767600000;  // a Monday morning
static std::mutex logging;

std::function<void(const std::string&)> Driver::onFailure;

// Clock and random numbers are fixed before open(), as the program's start already runs inside it.
Driver::Driver(Application& app, const Config& config) : m_app(app), m_watched(!config.offscreen) {
  setLogSink([this](const std::string& line) {
    std::lock_guard<std::mutex> lock(logging);
    m_logged.push_back(line);
  });
  Clock::freeze(kStart);
  srand48(1);
  if (!m_watched) Sound::hush();
  m_started = m_app.open(config);
  if (!m_started) fail("the program does not start");
}

// May be called ahead of the destructor, which calls it again: Application::close() does nothing
// the second time.
void Driver::close() { m_app.close(); }

Driver::~Driver() {
  close();
  setLogSink(nullptr);
  Clock::freeze(-1);
}

bool Driver::fail(const std::string& what) const {
  warn("driver: %s", what.c_str());
  if (onFailure) onFailure(what);
  return false;
}

// ---- time

void Driver::tick(bool seen) {
  Clock::advance(kFrame);
  m_app.frame(kFrame, m_watched || seen);
  if (m_watched) Window::get().swap();
  else glFlush();                        // or a software renderer keeps gigabytes of frames
}

void Driver::frame(int n) {
  while (n-- > 0) tick(n == 0);          // only the last one can be looked at
}

void Driver::step(double seconds) { frame(int(seconds / kFrame + 0.5)); }

void Driver::awaitReplies() {
  while (HttpClient::get().openRequests() > 0) SDL_Delay(1);
}

// Without a window the frames of settleUnseen() are not drawn, and a picture taken now would show
// an older state.
void Driver::settle() {
  settleUnseen();
  Stage::get().draw();
}

void Driver::settleUnseen() {
  for (int chained = 0; chained < 20; ++chained) {  // replies send further requests
    awaitReplies();
    tick(false);
    if (HttpClient::get().idle()) return;
  }
}

void Driver::wait(double seconds) {
  for (int frames = int(seconds / kFrame + 0.5); frames > 0; --frames) {
    // Waiting before each frame makes the result independent of the network's speed: a reply is
    // there for the next frame, however long it took.
    awaitReplies();
    tick(false);
  }
  settle();
}

// done() is tested before a frame is played, so what is already true costs no time. One second
// makes about 60 rounds, each of one frame or more.
bool Driver::comes(const std::function<bool()>& done, double seconds) {
  bool drawn = true;
  for (int frames = int(seconds / kFrame); frames > 0 && !done(); --frames) {
    settleUnseen();
    SDL_Delay(1);                        // other threads have work, too
    drawn = false;
  }
  if (!drawn) Stage::get().draw();
  return done();
}

// What is listed may lie out of sight, or in a list that fills later.
bool Driver::await(const std::function<bool()>& done, const Spot* listed) {
  const uint64_t end = SDL_GetTicks64() + kLeastWait;
  // Goes on until both limits have passed: ten rounds of comes(), and four real seconds by SDL's
  // clock, which runs on while the game's is frozen.
  for (int second = 0; second < kPatience || SDL_GetTicks64() < end; ++second) {
    if (comes(done, 1)) return true;
    if (listed && !node(*listed)) searchLists(*listed);
  }
  return done();
}

bool Driver::until(const std::function<bool()>& done) { return await(done) || fail("waited in vain"); }

// ---- looking

static std::string nameOf(const Spot& spot) {
  return spot.name + (spot.layout.empty() ? "" : " of " + spot.layout) + (spot.row.empty() ? "" : " in \"" + spot.row + '"');
}

// Counts as listed what names a row or is itself a quoted text; for the rest no list is pulled.
static const Spot* ifListed(const Spot& spot) { return !spot.row.empty() || spot.name[0] == '"' ? &spot : nullptr; }

bool Driver::find(const Spot& spot) {
  return await([&] { return node(spot) != nullptr; }, ifListed(spot)) || fail("there is no " + nameOf(spot));
}

bool Driver::expect(const Spot& spot, const std::string& text) {
  if (await([&] { return node(spot) && this->text(spot) == text; }, ifListed(spot))) return true;
  return fail(node(spot) ? nameOf(spot) + " shows \"" + this->text(spot) + '"' : "there is no " + nameOf(spot));
}

bool Driver::absent(const Spot& spot) {
  // The row must be found first, or a missing row would pass for a missing spot inside it.
  if (!spot.row.empty() && !find('"' + spot.row + '"')) return false;
  return await([&] { return !node(spot); }) || fail(nameOf(spot) + " is there");
}

bool Driver::png(const std::string& file) { return Stage::get().savePng(file); }

std::vector<std::string> Driver::mistakes() const {
  std::vector<std::string> mistakes;
  for (const std::string& line : m_logged)
    if (line.rfind(kMistake, 0) == 0) mistakes.push_back(line);
  return mistakes;
}

const std::vector<std::string>& Driver::sounds() const { return Sound::played(); }

// ---- hands

bool Driver::reach(const Spot& spot, Point& at) {
  if (!find(spot)) return false;
  for (int pulls = 0; pulls < kMostPulls; ++pulls) {
    // Looked up anew after each pull, because the frames played there may remove or replace the
    // node.
    Node* target = node(spot);
    if (!target) return fail(nameOf(spot) + " has gone");
    at = target->toWorld(target->contentSize().centre());
    ScrollView* list = ScrollView::cutsOff(target, at);
    if (!list) return true;
    // Asks for the way that brings the spot to the middle: at local y -100 in a view 400 high it
    // is 200 + 100 = 300, which pull() then cuts down.
    if (!pull(*list, list->viewSize().centre() - list->toLocal(at))) break;
  }
  return fail(nameOf(spot) + " is cut off");
}

bool Driver::tap(const Spot& spot) {
  Point at;
  if (!reach(spot, at)) return false;
  tapAt(at);
  return true;
}

bool Driver::hold(const Spot& spot, double seconds) {
  Point at;
  if (!reach(spot, at)) return false;
  const int finger = press(at);
  wait(seconds);
  release(finger);
  frame();
  return true;
}

void Driver::tapAt(Point point) {
  const int finger = press(point);
  tick(false);
  release(finger);
  frame();
}

void Driver::drag(Point from, Point to, double seconds) {
  const int finger = press(from), frames = std::max(int(seconds / kFrame), 1);
  for (int i = 1; i <= frames; ++i) {
    frame();
    move(finger, from + (to - from) * (float(i) / frames));
  }
  release(finger);
  frame();
}

// Drags by half a view at most and lets go at rest. False when that has moved nothing.
bool Driver::pull(ScrollView& list, Point way) {
  // The frames below may take the list out of the scene; this keeps it alive until its offset is
  // read.
  const Ref<ScrollView> keep(&list);
  const auto far = [](Point a, Point b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y) > 1; };
  const Point middle = list.viewSize().centre(), from = list.contentOffset();
  // In a view 400 high a way of 300 is held to 200 and then to 190, so the finger ends at 390,
  // still inside the view.
  const Point end = middle + Point{std::clamp(way.x, -middle.x, middle.x), std::clamp(way.y, -middle.y, middle.y)} * 0.95f;
  const int finger = press(list.toWorld(middle));
  for (int i = 1; i <= 10; ++i) {
    frame();
    move(finger, list.toWorld(middle + (end - middle) * (i / 10.0f)));
  }
  frame(6);
  release(finger);
  // Starts far off to let the loop in, which then plays 6 frames at a time until the offset
  // changes by 1 or less, 120 frames at most.
  Point before = middle * 1e6f;
  for (int i = 0; i < 20 && far(before, list.contentOffset()); ++i) {  // it may spring back, or on to a whole page
    before = list.contentOffset();
    frame(6);
  }
  // Compared with the offset before the drag: a list at its end springs back and so answers false,
  // which ends the loops in reach() and searchLists().
  return far(from, list.contentOffset());
}

void Driver::searchLists(const Spot& spot) {
  std::vector<Ref<ScrollView>> lists;
  for (Node* node : sight::all([](Node* node) { return as<ScrollView>(node) != nullptr; })) lists.push_back(as<ScrollView>(node));
  for (auto list = lists.rbegin(); list != lists.rend(); ++list) {
    // The length only has to exceed a view, as pull() cuts it to size. Pulling left or up uncovers
    // what lies to the right or below.
    const Point onward = (*list)->direction() == Direction::Horizontal ? Point{-1e6f, 0} : Point{0, 1e6f};
    // Onward first, then back, as the list may have stood anywhere. A direction ends when the spot
    // shows, the list leaves the scene or a pull moves nothing.
    for (const Point way : {onward, onward * -1})
      for (int pulls = 0; pulls < kMostPulls && !node(spot) && (*list)->isRunning() && pull(**list, way);) ++pulls;
  }
}

int Driver::press(Point point) {
  // A finger's number is its index plus 1; entries stay after the release, so that numbers are not
  // reused.
  m_fingers.push_back(point);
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

void Driver::shake() {
  Layer::shake();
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
