#pragma once
#include "engine/base/Object.h"
#include <chrono>

namespace engine {

class TtfLabel;

// Frames a second and draw calls, in the lower left corner.
class Stats {
public:
  Stats();
  ~Stats();
  void draw();

private:
  using Clock = std::chrono::steady_clock;  // frames are counted in real time
  Ref<TtfLabel> m_label;
  Clock::time_point m_since = Clock::now();
  int m_frames = 0;
};

}
