#pragma once

// How far a number moves while its button is held: by one for a short press, after a while faster and faster.
class HeldSteps {
public:
  void press() { *this = {}, m_phase = Waiting; }
  bool release();                        // true after a short press: one step is due
  void stop() { m_phase = Idle; }        // there is nothing more to count
  int advance(float seconds);            // the steps due in this frame

private:
  enum { Idle, Waiting, Running } m_phase = Idle;
  float m_held = 0, m_last = 0, m_interval = 0.1f;
  int m_size = 1;
};
