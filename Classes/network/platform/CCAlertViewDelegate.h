#pragma once

// Hears which button of a confirm dialog was pressed, 0 being the first.
class CCAlertViewDelegate {
public:
  virtual void alertViewClickedButtonAtIndex(int index) = 0;
};
