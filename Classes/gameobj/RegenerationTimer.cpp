#include "gameobj/RegenerationTimer.h"
#include "Saturate.h"

bool RegenerationTimer::tick() {
  if (interval <= 0) return false;
  elapsed = saturatedSum(elapsed, 1);
  if (elapsed < interval) return false;
  elapsed = 0;
  return true;
}

int RegenerationTimer::untilNext(int missing) const {
  const int rest = saturate(double(interval) - elapsed);
  return missing > 0 && rest > 0 ? rest : 0;
}

int RegenerationTimer::untilFull(int missing) const {
  return missing > 0 ? saturate(double(interval) * missing - elapsed) : 0;
}
