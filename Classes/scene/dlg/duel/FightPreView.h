#pragma once
#include "scene/dlg/duel/StakesView.h"

// Before a duel.
class CFightPreView : public StakesView {
public:
  using StakesView::StakesView;
  static void open(const CFightData& opponent);
  bool init() override;

protected:
  void onStepNext() override;
  void sendFight() override;
  void begin(const XmlElement& reply) override;
};
