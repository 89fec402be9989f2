#pragma once
#include "engine/scene/Node.h"

namespace engine {

class Frame;
class Sprite;

// Shows a part of a picture, as a bar or like the hand of a clock.
class ProgressBar : public Node {
public:
  ProgressBar();
  ~ProgressBar() override;
  static ProgressBar* create(Sprite*);   // takes over its picture, not its place

  float percent() const { return m_percent; }
  void setPercent(float);                // 0 to 100
  void setRadial(bool radial) { m_radial = radial; }
  void setMidpoint(Point fraction) { m_midpoint = fraction; }  // from where it grows
  void setRate(Point rate) { m_rate = rate; }  // how far it grows along each axis: (1, 0) is a bar of full height

  void draw() override;

private:
  Rect barPart() const;
  std::vector<Point> clockPart() const;

  Ref<Frame> m_frame;
  Point m_midpoint{0.5f, 0.5f}, m_rate{1, 1};
  float m_percent = 0;
  bool m_radial = false;
};

}
