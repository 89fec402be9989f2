/*
 * Counts seconds down by the time that passes between ticks.
 */
#include "gameobj/Countdown.h"
#include <algorithm>

void Countdown::set(int seconds) {
  m_left = std::max(seconds, 0);
  m_passed = {};
}

int Countdown::tick() { return m_left = std::max(m_left - m_passed.take(), 0); }
