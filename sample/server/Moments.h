#pragma once
#include <algorithm>
#include <ctime>

// Moments are seconds since 1970, as a player's record keeps them. A new one for which the player waits is also named in
// Role.cpp, so that it follows a clock that is set back.
inline constexpr int kDay = 24 * 60 * 60, kWeek = 7 * kDay;
inline int now() { return int(std::time(nullptr)); }
// The same by the clock where the player is: it decides when a day begins, and how late it is.
inline int clockTime(int moment = now()) {
  const std::time_t time = moment;
  std::tm clock{};
  localtime_r(&time, &clock);
  return int(time + clock.tm_gmtoff);
}
inline int today() { return clockTime() / kDay; }
inline int timeOfDay(int moment = now()) { return clockTime(moment) % kDay; }
// Whether a day or week that has been noted still goes on, also when the clock was set back over its beginning.
inline bool isStill(int noted, int current) { return noted == current || noted == current + 1; }
inline int secondsUntil(int moment) { return std::max(moment - now(), 0); }
