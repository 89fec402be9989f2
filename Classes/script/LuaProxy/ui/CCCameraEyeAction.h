#pragma once
#include "engine/base/Geometry.h"
#include "engine/scene/Action.h"

// Moves the eye of a node's camera. What else moves it meanwhile adds to the way.
class CCCameraEyeAction : public engine::IntervalAction {
public:
  static CCCameraEyeAction* create(float duration, bool relative, engine::Vec3 way);
  bool initWithDuration(float duration, bool relative, engine::Vec3 way);
  CCCameraEyeAction* setStart(engine::Vec3 eye);  // otherwise from where it is

  void start(engine::Node*) override;
  void step(float progress) override;

private:
  engine::Vec3 m_given, m_way, m_start, m_from, m_previous;
  bool m_relative = true, m_startSet = false;
};
