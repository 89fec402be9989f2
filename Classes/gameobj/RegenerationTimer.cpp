/*
 * Adds up passed seconds and turns each full interval into a point, carrying the remainder over to
 * the next tick.
 */
#include "gameobj/RegenerationTimer.h"
#include "Saturate.h"

void RegenerationTimer::restart(int since) {
  elapsed = since;
  m_passed = {};
}

int RegenerationTimer::tick() {
  if (interval <= 0) return 0;
  elapsed = saturatedSum(elapsed, m_passed.take());
  if (elapsed < interval) return 0;
  // With an interval of 300 and 650 seconds elapsed, 2 points are due and 50 seconds stay.
  const int points = elapsed / interval;
  elapsed %= interval;
  return points;
}

int RegenerationTimer::untilNext(int missing) const {
  const int rest = saturate(double(interval) - elapsed);
  return missing > 0 && rest > 0 ? rest : 0;
}

int RegenerationTimer::untilFull(int missing) const {
  return missing > 0 ? saturate(double(interval) * missing - elapsed) : 0;
}
