#pragma once
#include "network/server/KVRequest.h"
#include "scene/sublayer/adventure/LevelView.h"
#include "ui/CellList.h"
#include "ui/ISubMenu.h"

// The chapters whose hard run the player can walk, three in a row.
class CListLevelView : public ISubMenu, public CKVNetDelegate {
public:
  void ReFreshRoundInfo() { LoadChapterInfo(); }  // for scripts that have changed something

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void InitUI();
  void LoadChapterInfo();
  void openLevel(const CLevelView&);
  void onBtnBack(engine::Object*, unsigned);

  CellList<CLevelView> m_levels;
};
