/*
 * Runs the program: open() sets up window, stage, paths and settings and calls launched(), frame()
 * plays one step of the loop, and close() takes things down again. run() joins the three and paces
 * them by the real clock, while another caller may use them singly with a time step of its own.
 * Input goes from SDL events to touches, text fields and keys, and the Stage singleton tells the
 * loop when to pause or end.
 */
#include "Application.h"
#include "engine/base/Log.h"
#include "engine/java/Java.h"
#include "engine/layout/NameCheck.h"
#include "engine/net/HttpClient.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Sound.h"
#include "engine/platform/Window.h"
#include "engine/render/Texture.h"
#include "engine/scene/Action.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Scheduler.h"
#include "engine/scene/Stage.h"
#include "engine/script/ScriptHost.h"
#include "engine/ui/TextField.h"
#include <SDL.h>
#include <algorithm>
#include <sstream>

namespace engine {

Application::~Application() { close(); }

// Splits at colons: "a:b" gives a and b, "a::b" an empty folder between them, and an empty list
// none.
static std::vector<std::string> foldersOf(const std::string& list) {
  std::vector<std::string> folders;
  std::istringstream in(list);
  for (std::string folder; std::getline(in, folder, ':');) folders.push_back(folder);
  return folders;
}

bool Application::open(const Config& config) {
  if (!Window::get().open(config.title, config.width, config.height, config.offscreen)) return false;
  // Set before launched(), so that close() also takes down a program whose launched() has refused.
  // When the window fails it stays false, and close() does nothing.
  m_open = true;
  Stage::get().setFrame(Window::get().size());
  if (!config.writable.empty()) Files::setWritablePath(config.writable);
  Files::setSearchPaths(foldersOf(config.resources));
  Settings::reload();
  return launched();
}

void Application::close() {
  // A second call ends here, as run() closes and the destructor closes again.
  if (!std::exchange(m_open, false)) return;
  nameCheck::report();
  drainPool();
  Stage::get().close();
  drainPool();
  HttpClient::get().close();
  java::dropPosted();
  drainPool();
  ScriptHost::stop();                    // what scripts kept goes now
  drainPool();
  Settings::flush();
  Sound::end();
}

void Application::frame(double dt, bool seen) {
  Stage& stage = Stage::get();
  Scheduler& scheduler = Scheduler::get();
  scheduler.beginFrame();
  if (!stage.isPaused()) stage.changeScene();
  readInput();
  drainPool();
  // A paused stage still reads input, or neither a quit nor a restored window would be noticed;
  // timers, actions, replies and drawing stand still.
  if (stage.isPaused()) return;
  java::runPosted();
  HttpClient::get().deliver();
  scheduler.runTimers(dt);
  ActionRunner::runAll(float(dt));
  Animator::report();
  scheduler.runUpdates(float(dt));
  if (seen) stage.draw();
  Settings::flush();
  drainPool();
  Textures::endFrame();
}

int Application::run(const Config& config) {
  if (!open(config)) return 1;
  uint64_t last = SDL_GetPerformanceCounter();
  const double tick = 1.0 / double(SDL_GetPerformanceFrequency());
  while (!Stage::get().hasEnded()) {
    const uint64_t start = SDL_GetPerformanceCounter();
    // A long stall counts as a quarter of a second at most, so that timers and actions do not
    // leap.
    frame(std::min((start - last) * tick, 0.25));
    last = start;
    Window::get().swap();
    // With an interval of 1/60 s and 5 ms of work, 11.7 ms remain and SDL_Delay gets 11.
    const double rest = Stage::get().frameInterval() - (SDL_GetPerformanceCounter() - start) * tick;
    if (rest > 0.001) SDL_Delay(uint32_t(rest * 1000));
  }
  close();
  return 0;
}

// ---- input

static void paste() {
  char* text = SDL_GetClipboardText();
  TextField::paste(text);
  SDL_free(text);
}

static void pressed(const SDL_Keysym& key) {
  switch (key.sym) {
    case SDLK_RETURN: case SDLK_KP_ENTER: case SDLK_TAB: TextField::type("\n"); break;
    case SDLK_ESCAPE: Keys::get().back(); break;
    case SDLK_F2: Keys::get().menu(); break;
    case SDLK_F8: Layer::shake(); break;
    case SDLK_F12: Stage::get().savePng("picture.png"); break;
    case SDLK_v: if (key.mod & KMOD_CTRL) paste(); break;
  }
}

static Point mouse(int x, int y) { return Stage::get().toDesign({float(x), float(y)}); }

void Application::readInput() {
  TouchDispatcher& touches = TouchDispatcher::get();
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    switch (event.type) {
      case SDL_QUIT: Stage::get().end(); break;
      case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT) touches.began(0, mouse(event.button.x, event.button.y));
        break;
      case SDL_MOUSEMOTION: touches.moved(0, mouse(event.motion.x, event.motion.y)); break;
      case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT) touches.ended(0, mouse(event.button.x, event.button.y));
        break;
      case SDL_TEXTINPUT: TextField::type(event.text.text); break;
      case SDL_KEYDOWN:
        // Stands before the repeat test, so that a held backspace goes on erasing while the other
        // keys act once per press.
        if (event.key.keysym.sym == SDLK_BACKSPACE) TextField::erase();
        if (!event.key.repeat) pressed(event.key.keysym);
        break;
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) Stage::get().setFrame(Window::get().size());
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) {
          enteredBackground();
          Settings::flush();             // no frame follows that would do it
        }
        if (event.window.event == SDL_WINDOWEVENT_RESTORED) enteringForeground();
        break;
    }
  }
}

}
