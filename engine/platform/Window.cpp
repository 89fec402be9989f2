/*
 * Creates the one SDL window with its OpenGL ES 2 context, shows finished frames and saves them as
 * pictures. open() has to succeed before anything is drawn; later calls only resize the window,
 * and the context marks it as open. size() and swap() do no harm without a window.
 */
#include "Window.h"
#include "engine/base/Log.h"
#include <GLES2/gl2.h>
#include <SDL.h>
#include <SDL_image.h>
#include <algorithm>
#include <cstring>
#include <vector>

namespace engine {

Window& Window::get() {
  static Window window;
  return window;
}

static SDL_Window* sdl(void* window) { return static_cast<SDL_Window*>(window); }

// Smaller, but of the same shape, when the display has no room for the window and its title.
static void fitDisplay(int& width, int& height) {
  constexpr int kTitle = 40;
  SDL_Rect room;
  if (SDL_GetDisplayUsableBounds(0, &room) != 0 || room.h <= kTitle) return;
  // The tightest side decides: 1000 x 2000 in a room of 1920 x 1040 gives 1000 / 2000 = 0.5, hence
  // 500 x 1000. The 1.0 prevents enlarging.
  const float scale = std::min({1.0f, float(room.w) / width, float(room.h - kTitle) / height});
  width = int(width * scale);
  height = int(height * scale);
}

bool Window::open(const std::string& title, int width, int height, bool offscreen) {
  if (m_context) {
    SDL_SetWindowSize(sdl(m_window), width, height);
    return true;
  }
  // The driver is chosen while the video system starts, so the hint must come before that.
  if (offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  // Locale and signals are the program's own business.
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");  // the input method shows what is typed so far: fields don't
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");  // a game left open doesn't keep the screen lit
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
    warn("no video: %s", SDL_GetError());
    return false;
  }
  // SDL uses these attributes when it creates the window and context; set later, they would not
  // affect this one.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
  if (!offscreen) fitDisplay(width, height);
  m_window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                              SDL_WINDOW_OPENGL | (offscreen ? SDL_WINDOW_HIDDEN : SDL_WINDOW_RESIZABLE));
  if (m_window) m_context = SDL_GL_CreateContext(sdl(m_window));
  if (!m_context) {
    warn("no window: %s", SDL_GetError());
    return false;
  }
  SDL_GL_SetSwapInterval(1);
  return true;
}

Size Window::size() const {
  int width = 0, height = 0;
  if (m_window) SDL_GL_GetDrawableSize(sdl(m_window), &width, &height);
  // On a dense display this can exceed the size given to open(), which counts in window units.
  return {float(width), float(height)};
}

void Window::swap() {
  if (m_window) SDL_GL_SwapWindow(sdl(m_window));
}

bool Window::savePng(const std::string& file) {
  if (!m_window) return false;
  const int width = int(size().width), height = int(size().height), row = width * 4;
  std::vector<unsigned char> pixels(size_t(row) * height), upright(pixels.size());
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  // OpenGL delivers the bottom row first, a PNG begins at the top: with three rows, row 0 comes
  // from row 2.
  for (int y = 0; y < height; ++y) std::memcpy(&upright[size_t(y) * row], &pixels[size_t(height - 1 - y) * row], row);
  // Blending leaves arbitrary alpha in the frame, which would make parts of the saved picture
  // transparent.
  for (size_t i = 3; i < upright.size(); i += 4) upright[i] = 255;
  // The surface only borrows these pixels, so the vector must live until it is freed.
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(upright.data(), width, height, 32, row, SDL_PIXELFORMAT_RGBA32);
  const bool saved = surface && IMG_SavePNG(surface, file.c_str()) == 0;
  if (!saved) warn("cannot save %s: %s", file.c_str(), SDL_GetError());
  SDL_FreeSurface(surface);
  return saved;
}

}
