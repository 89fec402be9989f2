#pragma once
#include "gameobj/Countdown.h"
#include "scene/sublayer/duel/FightCardView.h"
#include "scene/sublayer/duel/OpponentListPage.h"

namespace engine { class EditBox; }

// The duels: whom the server proposes, or whom the player has searched for by name.
class CFightListView : public OpponentListPage<CFightCardView> {
public:
  float getMeritRate() const { return m_meritRate; }  // of the bonus for won duels
  int getMeritResttime() const { return m_meritRestTime.left(); }  // in seconds

  bool init() override;
  void onStepNext() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  CKVRequest* LoadList();
  void onClickSearch(engine::Object*, unsigned);
  void onClickMoreFights(engine::Object*, unsigned);
  void readBonus(const XmlReply&);
  void TimerUpdate(float);
  void showStakes(const CFightData&) override;
  void prepare(CFightCardView& row) override { row.SetFightListView(this); }

  engine::Ref<engine::EditBox> m_name;
  float m_meritRate = 0;
  Countdown m_meritRestTime;
};
