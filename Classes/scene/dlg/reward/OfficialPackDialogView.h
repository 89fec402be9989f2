#pragma once
#include "gameobj/Countdown.h"
#include "ui/CommonDialogs.h"

// A gift pack that comes again and again, with the time until then. The setters go before init.
class COfficialPackDialogView : public CCommonPackDialogView {
public:
  void SetRestTime(int seconds) { m_restTime.set(seconds); }
  void HideDescContent() { m_hasDescription = false; }

  bool init() override;

private:
  void onClose(engine::Object*, unsigned) override;
  void onStepNext();
  void showTime();
  void UpdateTimer(float);

  Countdown m_restTime;
  bool m_hasDescription = true;
};
