#pragma once
#include "gameobj/PassedSeconds.h"

// Seconds that run down to 0, for everything that makes the player wait or tells him how long. Whoever shows them ticks
// once a second; a game that stood still meanwhile, minimised or asleep, loses none.
class Countdown {
public:
  void set(int seconds);                 // from now on; below 0 counts as 0
  int tick();                            // answers what is left
  int left() const { return m_left; }

private:
  int m_left = 0;
  PassedSeconds m_passed;
};
