#pragma once

class CModalLayer;

// Whoever has opened the detail dialog of a ninja: hears of its buttons, and closes it.
class NinjaDetailDelegate {
public:
  virtual void onClose(CModalLayer* dialog) = 0;
  virtual void onBtnChange(CModalLayer* dialog) = 0;
  virtual void onBtnUpgrade(CModalLayer* dialog) = 0;
  virtual void onBtnStrength(CModalLayer* dialog) = 0;

protected:
  ~NinjaDetailDelegate() = default;
};
