#pragma once
#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include <string>
#include <vector>

namespace engine {

class Frame;

// A picture that needs no artist: a box with a text.
struct PaintedBox {
  std::string name;
  Size size;
  Color4 fill, border;
  float round = 0;                       // radius of the corners
  std::string text;
};

// Draws all boxes into as few textures as hold them; answers their frames in the same order.
std::vector<Ref<Frame>> paintBoxes(const std::vector<PaintedBox>&);

}
