#pragma once
#include "gameobj/Countdown.h"
#include "ui/ISubView.h"

// Lies on a page while the player has to wait for the next fight, and offers to end that.
class CoolDownPanel : public ISubView {
public:
  void SetRestTime(int seconds) { m_restTime.set(seconds); }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

protected:
  virtual void onCdCancel() = 0;         // its button
  virtual void onCdOver() = 0;

private:
  void showTime();
  void TimerUpdate(float);
  void onClickCancel(engine::Object*, unsigned) { onCdCancel(); }

  Countdown m_restTime;
};
