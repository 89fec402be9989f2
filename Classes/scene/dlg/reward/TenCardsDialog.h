#pragma once
#include "ui/ModalLayer.h"

// A dialog with up to ten cards of things that the player has won. A tap on one tells more about it.
class TenCardsDialog : public CModalLayer {
public:
  static constexpr int kCards = 10;

  virtual void doClickCard(int card) = 0;  // from 1
  void remove() { removeFromParent(); }
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

protected:
  static constexpr int kRareQuality = 5;
  void showName(int card, const std::string&, int quality, engine::Color plain);  // rare things have a colour of their own

private:
  void clickCard(engine::Object* button, unsigned);
  void onClose(engine::Object*, unsigned) { remove(); }
};
