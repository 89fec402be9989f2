#pragma once
#include "scene/dlg/duel/StakesView.h"

class CDialogFightResultView;

// Before a duel.
class CFightPreView : public StakesView {
public:
  using StakesView::StakesView;
  static void open(const CFightData& opponent);
  bool init() override;
  void onBtnFightAgain(CDialogFightResultView*);  // from the result of this duel; no button leads here

protected:
  void onStepNext() override;
  void sendFight() override;
  void begin(const XmlElement& reply) override;
};
