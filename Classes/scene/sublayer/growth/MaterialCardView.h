#pragma once
#include "ui/CellView.h"

class IGameCardBase;

// A card that may be fed to another one, in the upgrade page's grid.
class CMaterialCardView : public CellView {
public:
  void SetCardData(IGameCardBase* card) { m_card = card; }
  IGameCardBase* dravik_GetCard() const { return m_card; }
  void SetSelected(bool);
  void ToggleSelected() { SetSelected(!m_selected); }
  bool IsSelected() const { return m_selected; }

  bool init() override;
  void InitUI();

private:
  IGameCardBase* m_card = nullptr;
  bool m_selected = false;
};
