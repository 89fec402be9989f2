#pragma once
#include "engine/base/Geometry.h"
#include <string>

namespace engine {

// The window with its OpenGL ES context; without a display a context alone.
class Window {
public:
  static Window& get();
  bool open(const std::string& title, int width, int height, bool offscreen);
  void close();
  bool isOpen() const { return m_window; }
  Size size() const;                     // in pixels
  void swap();
  bool savePng(const std::string& file);  // what was drawn since the last swap

private:
  void* m_window = nullptr;
  void* m_context = nullptr;
};

}
