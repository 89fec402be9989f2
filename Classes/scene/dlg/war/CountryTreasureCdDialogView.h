#pragma once
#include "ui/CoolDownPanel.h"

class CCountryTreasure;

// The cool-down between two snatches. The treasury's page itself asks with a message box. Nothing opens it now.
class CCountryTreasureCdDialogView : public CoolDownPanel {
public:
  void SetDialogOwner(CCountryTreasure*);

private:
  void onCdCancel() override;
  void onCdOver() override;

  engine::Weak<CCountryTreasure> m_page;
};
