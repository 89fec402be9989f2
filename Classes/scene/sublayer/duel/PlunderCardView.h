#pragma once
#include "scene/sublayer/duel/DuelOpponentView.h"

// Somebody who may have the fragment that the player looks for.
class CPlunderCardView : public DuelOpponentView {
public:
  CPlunderCardView();

  bool init() override;
  void InitUI();
};
