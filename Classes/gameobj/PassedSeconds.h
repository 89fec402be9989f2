#pragma once

// For what steps once a second: how many seconds have really passed since the last step. More than one when the game
// stood still meanwhile, minimised or asleep; never less, also when somebody sets the clock back. What runs down to 0 is a
// Countdown.
class PassedSeconds {
public:
  PassedSeconds();                       // counts from now on
  int take();

private:
  double m_last;
};
