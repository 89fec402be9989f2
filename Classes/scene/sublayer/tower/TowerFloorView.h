#pragma once
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/ISubMenu.h"

// Who guards the seven floors of a tower. The player climbs them one after the other.
class CTowerFloorView : public ISubMenu, public GuideStepDelegate {
public:
  void SetTowerID(int tower) { m_tower = tower; }  // before init
  void NextProcess();                    // after a won fight

  bool init() override;
  void onStepNext() override;
  void onMenuCallBack(CUIMessger*) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void showGuards();
  void showTower();

  void onBtnBack(engine::Object*, unsigned);
  void onIconClick(engine::Object* sender, unsigned);

  int m_tower = 1;
  int m_progress = 0;                    // the floor to climb next; 8 when all are done
};
