/*
 * Turns the frame times passed to advance() into steps, from press() until release() or stop().
 */
#include "scene/sublayer/growth/HeldSteps.h"
#include <algorithm>
#include <utility>

bool HeldSteps::release() { return std::exchange(m_phase, Idle) == Waiting; }

int HeldSteps::advance(float seconds) {
  if (m_phase == Idle) return 0;
  m_held += seconds;
  if (m_phase == Waiting) {
    if (m_held > 0.5f) press(), m_phase = Running;
    return 0;
  }
  if (m_held - m_last <= m_interval) return 0;
  m_last = m_held;
  // The size worked out below counts from the next step on; after a hold of 3 seconds it is 10.
  const int due = m_size;
  m_size = m_held > 5 ? 100 : m_held > 2 ? 10 : m_held > 1 ? 5 : 1;
  m_interval = std::max(m_interval - seconds, 0.0f);
  return due;
}
