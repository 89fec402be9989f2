/*
 * Gives the system's time, or a held one that moves by advance() alone.
 */
#include "Clock.h"
#include <atomic>
#include <chrono>

namespace engine {

// Any negative value means that the clock runs, so freeze(-1) thaws it.
static std::atomic<double> frozen{-1};

double Clock::now() {
  const double fixed = frozen;
  return fixed >= 0 ? fixed : std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

tm Clock::local() {
  const time_t seconds = time_t(now());
  tm result{};
  localtime_r(&seconds, &result);
  return result;
}

void Clock::freeze(double now) { frozen = now; }
void Clock::advance(double seconds) {
  if (frozen >= 0) frozen = frozen + seconds;
}

}
