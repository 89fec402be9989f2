#pragma once
#include "scene/sublayer/home/ActiveCardView.h"
#include "ui/CellList.h"

// The active team as a strip of cards, with the first locked place at its end.
class CTableGroupViewInfo : public ISubView {
public:
  void InitWithNode(const engine::Size& view, const engine::Size& cell);
  void MoveToNext() { move(1, 0.2f); }
  void MoveToPre() { move(-1, 0.1f); }

private:
  void move(int cells, float seconds);

  CellList<CActiveCardView> m_list;
  float m_cellWidth = 0;
};
