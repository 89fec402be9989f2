#pragma once
#include "engine/scene/Node.h"

// Counts whole seconds down; its owner calls updateTimer(). Nothing uses it now: pages have a Countdown (gameobj/Countdown.h).
class CCoolDownNode : public engine::Node {
public:
  void Start(float duration, float interval);  // the interval is not used
  void updateTimer(float elapsed);
  bool IsDone() const { return m_remaining <= 0; }
  float GetCurrtTime() const { return float(m_remaining); }

private:
  int m_remaining = 0;
};
