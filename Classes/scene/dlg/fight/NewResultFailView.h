#pragma once
#include "scene/dlg/fight/FightResultScreen.h"
#include "ui/PageNumbers.h"

// After each lost fight: what it brought all the same, and where a player of this level grows stronger.
class CNewResultFailView : public FightResultScreen {
public:
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void showAdvice();
  void openPage(SUBMENUTYPE);
  void openBackpack(int tab);

  void onBtnShowTeamView(engine::Object*, unsigned) { ShowCompareTeam("layer_content"); }
  void onBtnBack(engine::Object*, unsigned) { closeThis(); }
  void onBtnUprade(engine::Object*, unsigned) { openBackpack(0); }
  void onBtnWeapon(engine::Object*, unsigned) { openBackpack(1); }
  void onBtnPray(engine::Object*, unsigned) { openPage(E_STOREITEMSVIEW); }
  void onBtnCuilian(engine::Object*, unsigned) { openPage(E_STRENGTHVIEW); }
  void onBtnNewLife(engine::Object*, unsigned) { openPage(E_REINCARNATIONVIEW); }
};
