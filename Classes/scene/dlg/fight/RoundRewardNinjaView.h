#pragma once
#include "gameobj/PlayerNinja.h"
#include "ui/ModalLayer.h"

// Tells that a ninja has been won, not yet which one. Nothing opens it now.
class CRoundRewardNinjaView : public CModalClickOnceLayer {
public:
  void SetNinja(CPlayerNinja* ninja) { m_ninja = ninja; }
  bool init() override { return openDialog("dlg_ui/ShowNinjaReward"), true; }

private:
  engine::Weak<CPlayerNinja> m_ninja;
};
