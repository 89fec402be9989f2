/*
 * Declares layers that fill their content size with a plain colour or with a gradient between two
 * colours.
 */
#pragma once
#include "engine/scene/Layer.h"

namespace engine {

class ColorLayer : public Layer {
public:
  static ColorLayer* create(Color4, Size);
  bool init(Color4, Size);
  using Node::init;
  void draw() override;
};

class GradientLayer : public ColorLayer {
public:
  // The direction points from the first colour to the second.
  static GradientLayer* create(Color4 from, Color4 to, Point direction);
  bool init(Color4 from, Color4 to, Point direction);
  using ColorLayer::init;
  void draw() override;

private:
  // Stored premultiplied by init(), so draw() can mix the channels directly.
  Color4 m_from, m_to;
  Point m_direction;
};

}
