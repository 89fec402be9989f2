/*
 * Declares a node that keeps polygons as ready corners between frames, so they are built once and
 * drawn repeatedly.
 */
#pragma once
#include "engine/scene/Node.h"

namespace engine {

struct Corner;

class DrawNode : public Node {
public:
  DrawNode();
  ~DrawNode() override;
  static DrawNode* create();
  void polygon(const std::vector<Point>& convex, Color4 fill, float border = 0, Color4 borderColor = {});
  void clear();

  void draw() override;

private:
  std::vector<Corner> m_corners;
};

}
