#pragma once
#include "gameobj/PassedSeconds.h"
#include "ui/ISubView.h"
#include <algorithm>

// Lies on a page while the player has to wait for the next fight, and offers to end that.
class CoolDownPanel : public ISubView {
public:
  void SetRestTime(int seconds) { m_restTime = std::max(seconds, 0), m_passed = {}; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

protected:
  virtual void onCdCancel() = 0;         // its button
  virtual void onCdOver() = 0;

private:
  void showTime();
  void TimerUpdate(float);
  void onClickCancel(engine::Object*, unsigned) { onCdCancel(); }

  int m_restTime = 0;
  PassedSeconds m_passed;
};
