#pragma once
#include "engine/base/Geometry.h"
#include <string>

namespace engine {

// The window with its OpenGL ES context; without a display a context alone. It stays until the
// process ends: pictures and shaders outlive one run of an application, as tests have many.
class Window {
public:
  static Window& get();
  bool open(const std::string& title, int width, int height, bool offscreen);
  bool isOpen() const { return m_context; }
  Size size() const;                     // in pixels
  void swap();
  bool savePng(const std::string& file);  // what was drawn since the last swap

private:
  void* m_window = nullptr;
  void* m_context = nullptr;
};

}
