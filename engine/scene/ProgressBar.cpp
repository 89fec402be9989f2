/*
 * Draws the part of a frame that a percentage uncovers, either as a rectangle or as a clock
 * sector. barPart() and clockPart() work in fractions of the picture, and draw() maps each point
 * twice, to the texture and to the node, so the picture is cut and not squeezed.
 */
#include "ProgressBar.h"
#include "engine/render/Frames.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Sprite.h"
#include <algorithm>
#include <cmath>

namespace engine {

ProgressBar::ProgressBar() { setAnchor({0.5f, 0.5f}); }
ProgressBar::~ProgressBar() = default;

// Without a sprite or frame the result is still a bar, one that draws nothing.
ProgressBar* ProgressBar::create(Sprite* sprite) {
  ProgressBar* bar = created<ProgressBar>();
  if (!sprite || !sprite->frame()) return bar;
  bar->m_frame = sprite->frame();
  bar->setContentSize(sprite->contentSize());
  bar->setColor(sprite->color());
  bar->setOpacity(sprite->opacity());
  bar->setBlend(sprite->blend());
  bar->setShader(sprite->shader());
  return bar;
}

void ProgressBar::setPercent(float percent) { m_percent = percent > 0 ? std::min(percent, 100.0f) : 0; }

// Parts are fractions of the picture, y upwards.
static void grow(float middle, float length, float& low, float& size) {
  size = std::clamp(length, 0.0f, 1.0f);
  low = std::clamp(middle - size / 2, 0.0f, 1 - size);
}

Rect ProgressBar::barPart() const {
  Rect part;
  // At 25 percent a rate of 1 shows 0.25 of the axis, while a rate of 0 shows all of it.
  grow(m_midpoint.x, 1 - m_rate.x * (1 - m_percent / 100), part.origin.x, part.size.width);
  grow(m_midpoint.y, 1 - m_rate.y * (1 - m_percent / 100), part.origin.y, part.size.height);
  return part;
}

static constexpr float kTurn = 6.2831853f;

// Where a hand that points there leaves the picture.
static Point edge(Point from, float angle) {
  const Point way{std::sin(angle), std::cos(angle)};
  float length = 2;
  if (way.x != 0) length = std::min(length, ((way.x > 0 ? 1 : 0) - from.x) / way.x);
  if (way.y != 0) length = std::min(length, ((way.y > 0 ? 1 : 0) - from.y) / way.y);
  return from + way * length;
}

// The midpoint, the top, the corners already passed in clockwise order, then the hand. From the
// centre, 30 percent is 108 degrees: the corner at 45 is included, the one at 135 not yet.
std::vector<Point> ProgressBar::clockPart() const {
  const float end = kTurn * m_percent / 100;
  std::vector<Point> points{m_midpoint, edge(m_midpoint, 0)};
  for (const Point corner : {Point{1, 1}, Point{1, 0}, Point{0, 0}, Point{0, 1}}) {
    const float angle = std::atan2(corner.x - m_midpoint.x, corner.y - m_midpoint.y);
    if ((angle < 0 ? angle + kTurn : angle) < end) points.push_back(corner);
  }
  points.push_back(edge(m_midpoint, end));
  return points;
}

void ProgressBar::draw() {
  if (!m_frame || m_percent <= 0) return;
  const Rect rect = m_frame->rect();
  const Size size = rect.size;
  const auto texel = [&](Point p) { return Point{rect.origin.x + p.x * size.width, rect.top() - p.y * size.height}; };
  const auto local = [&](Point p) { return m_frame->offset() + Point{p.x * size.width, p.y * size.height}; };
  // Shared by all bars, so it has to be emptied before each use.
  static auto& corners = *new std::vector<Corner>;  // kept for its memory
  corners.clear();
  if (m_radial) {
    std::vector<Corner> points;
    for (const Point p : clockPart()) points.push_back({texel(p), local(p)});
    addPolygon(corners, points);
  } else {
    const Rect part = barPart();
    for (const Point p : {part.origin, Point{part.right(), part.origin.y}, Point{part.origin.x, part.top()}, Point{part.right(), part.top()}})
      corners.push_back({texel(p), local(p)});
  }
  Renderer::get().quads(m_frame->texture(), corners, drawMatrix(), drawColor(), blend(), shader());
}

}
