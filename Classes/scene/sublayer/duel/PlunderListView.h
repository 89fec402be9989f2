#pragma once
#include "scene/sublayer/duel/OpponentListPage.h"
#include "scene/sublayer/duel/PlunderCardView.h"

// Whom to plunder for a fragment of a mark.
class CPlunderListView : public OpponentListPage<CPlunderCardView> {
public:
  void SetMarkID(int fragment) { m_fragment = fragment; }  // before init
  void Reload();                         // from the first page on

  bool init() override;
  void onStepNext() override;
  void backAfterFight() override;        // to the marks, where the player left them
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  CKVRequest* LoadList();
  void onBtnBack(engine::Object*, unsigned);
  void onMoreFights(engine::Object*, unsigned);
  void showStakes(const CFightData&) override;

  int m_fragment = 0;
};
