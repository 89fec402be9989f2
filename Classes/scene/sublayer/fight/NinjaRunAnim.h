#pragma once
#include "ui/ISubView.h"

// A courier on the road.
class CNinjaRunAnim : public ISubView {
public:
  CNinjaRunAnim() { SetParentSize({548, 280}); }
  bool init() override { return addLayout("animations/NinjaRunAnim"), true; }
  void RunAnim() { play("NinjaRun"); }
};
