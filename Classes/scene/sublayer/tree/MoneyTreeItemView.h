#pragma once
#include "ui/CellView.h"

// A swing of the money tree and what it has brought.
class CMoneyTreeItemView : public CellView {
public:
  void dravik_SetData(int swing, int silver) { m_swing = swing, m_silver = silver; }

  bool init() override;
  void InitUI();

private:
  int m_swing = 0, m_silver = 0;
};
