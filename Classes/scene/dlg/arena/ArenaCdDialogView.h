/*
 * Declares a cool-down panel that answers its base class's two events, time over and cancel, for
 * the arena page.
 */
#pragma once
#include "ui/CoolDownPanel.h"

class CArenaListView;

// The arena's cool-down, which gold shortens.
class CArenaCdDialogView : public CoolDownPanel {
public:
  void SetDialogOwner(CArenaListView*);

private:
  void onCdCancel() override;
  void onCdOver() override;
  void CancelArenaCd();

  // Weak, so the panel doesn't keep the page alive.
  engine::Weak<CArenaListView> m_page;
};
