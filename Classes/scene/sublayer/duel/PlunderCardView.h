#pragma once
#include "scene/sublayer/duel/OpponentCardView.h"

// Somebody who may have the fragment that the player looks for.
class CPlunderCardView : public OpponentCardView {
public:
  CPlunderCardView();

  bool init() override;
  void InitUI();
};
