#pragma once
#include "network/server/KVRequest.h"
#include "ui/ModalLayer.h"

class XmlElement;

// The guard of a tower's floor has something to say, and can be fought.
class CTowerBossView : public CModalLayer, public CKVNetDelegate {
public:
  static void open(int tower, int floor);

  void SetChapterID(int tower) { m_tower = tower; }  // both before init
  void SetRoundID(int floor) { m_floor = floor; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void InitUI();
  void onStepNext();
  void fight(const XmlElement& reply);

  void onBtnFight(engine::Object*, unsigned);
  void onBtnBack(engine::Object*, unsigned) { removeFromParent(); }
  void onBtnGiveup(engine::Object*, unsigned) { removeFromParent(); }

  int m_tower = 1, m_floor = 1;
};
