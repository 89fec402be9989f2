#pragma once
#include "ui/CommonDialogs.h"
#include <algorithm>

// A gift pack that comes again and again, with the time until then. The setters go before init.
class COfficialPackDialogView : public CCommonPackDialogView {
public:
  void SetRestTime(int seconds) { m_restTime = std::max(seconds, 0); }
  void HideDescContent() { m_hasDescription = false; }

  bool init() override;

private:
  void onClose(engine::Object*, unsigned) override;
  void onStepNext();
  void showTime();
  void UpdateTimer(float);

  int m_restTime = 0;
  bool m_hasDescription = true;
};
