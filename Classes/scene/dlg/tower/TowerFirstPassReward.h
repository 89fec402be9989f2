#pragma once
#include "ui/ModalLayer.h"

// The entrance of a tower: what it brings to climb it.
class CTowerFirstPassReward : public CModalLayer {
public:
  void setChpID(int tower) { m_tower = tower; }  // before init

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void onStepNext();
  void showRewardInfo(int item);

  void onBtnEnter(engine::Object*, unsigned);
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
  template<int item> void onBtnReward(engine::Object*, unsigned) { showRewardInfo(item); }

  int m_tower = 1;
};
