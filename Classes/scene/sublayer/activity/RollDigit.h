#pragma once
#include "engine/scene/Node.h"

// One digit of a counter, which rolls from below like those of a mechanical one. Its middle lies on its position.
class CRollDigit : public engine::Node {
public:
  using Done = engine::Callback<CRollDigit*>;
  static CRollDigit* create(int digit, const char* prefix, const engine::Size&);  // shows the frames "prefix0" to "prefix9"
  bool init(int digit, const char* prefix, const engine::Size&);

  int GetCurrentDigit() const { return m_digit; }
  int GetNextDigit() const { return (m_digit + 1) % 10; }
  void SetIndex(int index) { m_index = index; }  // its place in the counter
  int GetIndex() const { return m_index; }

  void SetCallbackFunc(const Done& done) { m_done = done; }  // for the end of the next roll
  void RollRound(int rounds, float speed);  // full turns
  void RollToNumber(int digit, float speed);  // a full turn when it shows that already
  void RollToNext();

private:
  void RollEnd();                        // of a step
  void roll(int target, int passes, float speed);
  engine::Ref<engine::Node> picture(int digit) const;

  int m_digit = 0, m_index = 0;
  int m_target = -1, m_passes = 0;       // how often it has still to come to the target
  float m_speed = 1;
  bool m_stepping = false;
  std::string m_prefix;
  Done m_done;
  engine::Ref<engine::Node> m_shown, m_incoming;
};

// The picture of a digit; empty for any other number.
class CRollContainerDigit : public engine::Node {
public:
  static CRollContainerDigit* create(int digit, const char* prefix, const engine::Size&);
  bool init(int digit, const char* prefix, const engine::Size&);
};
