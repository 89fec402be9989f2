/*
 * Collects filled convex polygons with optional borders as quad corners and draws them all in one
 * call. polygon() appends to the list, so shapes add up, later ones on top, until clear() empties
 * it.
 */
#include "DrawNode.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include <algorithm>
#include <cmath>

namespace engine {

DrawNode::DrawNode() = default;
DrawNode::~DrawNode() = default;
DrawNode* DrawNode::create() { return created<DrawNode>(); }
void DrawNode::clear() { m_corners.clear(); }

// Unit normal to the right of the way, which is outward when the points run counterclockwise.
// Equal points would divide by zero, which is why polygon() drops repeated neighbours first.
static Point normal(Point from, Point to) {
  const Point d = to - from;
  const float length = std::hypot(d.x, d.y);
  return {d.y / length, -d.x / length};
}

// How far the corner of a one unit wide border lies from the corner it surrounds.
static Point mitre(Point before, Point corner, Point after) {
  const Point a = normal(before, corner), b = normal(corner, after);
  // Straight on, turn is 2 and the offset has length 1; at a right angle turn is 1 and the length
  // about 1.41, which keeps both edges at full width.
  const float turn = 1 + a.x * b.x + a.y * b.y;
  return (a + b) * (1 / std::max(turn, 0.2f));  // sharp corners are cut
}

void DrawNode::polygon(const std::vector<Point>& convex, Color4 fill, float border, Color4 borderColor) {
  std::vector<Point> points = convex;
  points.erase(std::unique(points.begin(), points.end()), points.end());
  while (points.size() > 1 && points.front() == points.back()) points.pop_back();
  std::vector<Corner> corners;
  for (const Point p : points) corners.push_back({{}, p, fill.premultiplied()});
  addPolygon(m_corners, corners);
  const size_t count = points.size();
  if (border <= 0 || count < 2) return;
  const Color4 color = borderColor.premultiplied();
  std::vector<Point> offsets;
  // Half the border lies inside the edge and half outside, so a border of 4 reaches 2 units beyond
  // the points.
  for (size_t i = 0; i < count; ++i) offsets.push_back(mitre(points[(i + count - 1) % count], points[i], points[(i + 1) % count]) * (border / 2));
  for (size_t i = 0; i < count; ++i) {
    const size_t next = (i + 1) % count;
    for (const Point p : {points[i] - offsets[i], points[next] - offsets[next], points[i] + offsets[i], points[next] + offsets[next]})
      m_corners.push_back({{}, p, color});
  }
}

void DrawNode::draw() { Renderer::get().quads(Textures::white(), m_corners, drawMatrix(), drawColor(), blend(), shader()); }

}
