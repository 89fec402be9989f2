#pragma once
#include "scene/sublayer/fight/NewTeamCompareView.h"
#include "ui/ModalLayer.h"

using CTeamCompareItem = CNewTeamCompareItem;

// Both teams of the last fight in a dialog of its own, with who led them.
class CTeamCompareView : public CModalLayer {
public:
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void onBtnClose(engine::Object*, unsigned) { onRemove(); }
  void onBtnChangeTeam(engine::Object*, unsigned);
  void onRemove() { removeFromParent(); }

  TeamCompareList m_rows;
};
