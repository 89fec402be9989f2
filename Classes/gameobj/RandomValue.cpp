/*
 * Seeds a local nrand48 state from the clock's seconds on each call, so no generator state is
 * shared or kept between calls.
 */
#include "gameobj/RandomValue.h"
#include "Saturate.h"
#include "engine/base/Clock.h"
#include <cstdlib>

int randomValue(int min, int max) {
  const auto seconds = static_cast<long long>(engine::Clock::now());
  unsigned short state[3] = {0x330E, static_cast<unsigned short>(seconds), static_cast<unsigned short>(seconds >> 16)};
  const float share = static_cast<float>(nrand48(state)) / 2147483648.f;
  // The span is taken in float, so max - min cannot overflow an int.
  return saturate(static_cast<float>(min) + share * (static_cast<float>(max) - static_cast<float>(min)));
}
