/*
 * Turns clock readings into whole-second steps and carries the rounding remainder over.
 */
#include "gameobj/PassedSeconds.h"
#include "Saturate.h"
#include "engine/base/Clock.h"
#include <algorithm>
#include <cmath>

PassedSeconds::PassedSeconds() : m_last(engine::Clock::now()) {}

int PassedSeconds::take() {
  const double now = engine::Clock::now();
  const int seconds = std::max(saturate(std::round(now - m_last)), 1);
  // After 1.4 s take() gives 1 and 0.4 s carry over; the min keeps m_last from passing the clock.
  m_last = std::min(m_last + seconds, now);
  return seconds;
}
