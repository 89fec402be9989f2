#pragma once
#include "engine/ui/TableView.h"
#include "ui/ISubView.h"

// The active team as a strip of cards, with the first locked place at its end.
class CTableGroupViewInfo : public ISubView, public engine::TableDataSource, public engine::TableDelegate {
public:
  void InitWithNode(const engine::Size& view, const engine::Size& cell);
  void MoveToNext() { move(-1, 0.2f); }
  void MoveToPre() { move(1, 0.1f); }

  engine::Size cellSizeForTable(engine::TableView*) override { return m_cellSize; }
  engine::TableCell* tableCellAtIndex(engine::TableView*, unsigned) override;
  unsigned numberOfCellsInTableView(engine::TableView*) override { return unsigned(m_cellCount); }
  void tableCellTouched(engine::TableView*, engine::TableCell*, const engine::Point&) override;

private:
  void move(int cells, float seconds);

  engine::Size m_cellSize;
  engine::Weak<engine::TableView> m_table;
  int m_cellCount = 0;
};
