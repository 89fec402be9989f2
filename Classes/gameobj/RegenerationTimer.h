#pragma once

// Brings back one point after each interval. In seconds.
struct RegenerationTimer {
  int elapsed = 0;
  int interval = 0;  // 0: it stands

  bool tick();  // once a second; true when a point is due
  int untilNext(int missing) const;
  int untilFull(int missing) const;
};
