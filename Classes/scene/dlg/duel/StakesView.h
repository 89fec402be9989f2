#pragma once
#include "gameobj/FightData.h"
#include "gameobj/FightStakes.h"
#include "network/server/KVRequest.h"
#include "ui/ModalLayer.h"

// What is at stake in a fight with another player, and the button that begins it.
class StakesView : public CModalLayer, public CKVNetDelegate {
public:
  explicit StakesView(const CFightData& opponent) : m_opponent(opponent) {}
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

protected:
  void openStakes(const char* layout, const FightStakes&);

  virtual void onStepNext() = 0;         // its part in the new-player guide
  virtual void sendFight() = 0;
  virtual void begin(const XmlElement& reply) = 0;
  virtual void refused(int /*code*/) {}

  const CFightData m_opponent;

private:
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
  void onBtnFight(engine::Object*, unsigned);
};
