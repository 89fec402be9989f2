#pragma once
#include "gameobj/PassedSeconds.h"

// Brings back one point after each interval. In seconds.
struct RegenerationTimer {
  int elapsed = 0;
  int interval = 0;  // 0: it stands

  void restart(int since);  // the last point
  int tick();        // once a second; how many points are due
  int untilNext(int missing) const;
  int untilFull(int missing) const;

private:
  PassedSeconds m_passed;
};
