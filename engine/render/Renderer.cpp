#include "Renderer.h"

namespace engine {

Renderer& Renderer::get() {
  static Renderer renderer;
  return renderer;
}

void Renderer::beginFrame(Size, const Rect&) {}
void Renderer::endFrame() {}

}
