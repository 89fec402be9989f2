#pragma once
#include "ui/ISubView.h"

class CArenaListView;

// Lies on the arena page while the player has to wait for the next fight, which gold shortens.
class CArenaCdDialogView : public ISubView {
public:
  void SetDialogOwner(CArenaListView*);
  void SetRestTime(int seconds) { m_restTime = seconds; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void showTime();
  void TimerUpdate(float);
  void onCdCancel(engine::Object*, unsigned);
  void CancelArenaCd();

  engine::Weak<CArenaListView> m_page;
  int m_restTime = 0, m_price = 0;
};
