/*
 * Fills the content area with one colour or with a linear gradient, drawing the white texture
 * tinted by colour. The plain layer keeps its colour and opacity in the node, while the gradient
 * computes four corner colours on each draw and leaves the blending between them to the renderer.
 */
#include "ColorLayer.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include <algorithm>
#include <cmath>

namespace engine {

ColorLayer* ColorLayer::create(Color4 color, Size size) { return created<ColorLayer>(color, size); }

bool ColorLayer::init(Color4 color, Size size) {
  setColor({color.r, color.g, color.b});
  setOpacity(color.a);
  setContentSize(size);
  return init();
}

void ColorLayer::draw() { Renderer::get().quad(Textures::white(), {}, {{}, contentSize()}, drawMatrix(), drawColor(), blend(), shader()); }

GradientLayer* GradientLayer::create(Color4 from, Color4 to, Point direction) { return created<GradientLayer>(from, to, direction); }

bool GradientLayer::init(Color4 from, Color4 to, Point direction) {
  m_from = from.premultiplied(), m_to = to.premultiplied(), m_direction = direction;
  return init();
}

void GradientLayer::draw() {
  static auto& corners = *new std::vector<Corner>(4);
  const Size size = contentSize();
  const Point way{m_direction.x * size.width, m_direction.y * size.height};
  // The lower bound prevents a division by zero: without a direction or a size every corner gets
  // the even mix.
  const float length = std::max(std::fabs(way.x) + std::fabs(way.y), 1e-6f);
  for (int i = 0; i < 4; ++i) {
    const float x = i & 1, y = i >> 1;
    // With direction (1, 1) and size 100 by 50, length is 150: the lower left corner gets 0, the
    // upper left 1/3, the lower right 2/3 and the upper right 1.
    const float part = 0.5f + ((x - 0.5f) * way.x + (y - 0.5f) * way.y) / length;
    const auto mix = [&](int a, int b) { return uint8_t(std::lround(a + (b - a) * part)); };
    corners[i] = {{}, {x * size.width, y * size.height}, {mix(m_from.r, m_to.r), mix(m_from.g, m_to.g), mix(m_from.b, m_to.b), mix(m_from.a, m_to.a)}};
  }
  Renderer::get().quads(Textures::white(), corners, drawMatrix(), drawColor(), blend(), shader());
}

}
