#pragma once
#include "engine/ui/CellScroller.h"

namespace engine {

class TableView;

struct TableDataSource {
  virtual Size cellSizeForTable(TableView*) = 0;
  virtual Size cellSizeForIndex(TableView* table, unsigned) { return cellSizeForTable(table); }
  virtual TableCell* tableCellAtIndex(TableView*, unsigned) = 0;
  virtual unsigned numberOfCellsInTableView(TableView*) = 0;

protected:
  ~TableDataSource() = default;
};

// Points are in world coordinates.
struct TableDelegate : ScrollDelegate {
  virtual void tableCellTouched(TableView*, TableCell*, const Point&) {}
  virtual void tableCellHighlight(TableView*, TableCell*, const Point&) {}
  virtual void tableCellUnhighlight(TableView*, TableCell*, const Point&) {}
  virtual void tableCellWillRecycle(TableView*, TableCell*) {}
  virtual void tableCellGone(TableView*, TableCell*) {}

protected:
  ~TableDelegate() = default;
};

// A column or a row of cells.
class TableView : public CellScroller {
public:
  static TableView* create(TableDataSource*, Size view, Node* container = nullptr);
  void setDataSource(TableDataSource* source) { m_source = source; }

protected:
  unsigned cellCount() override;
  Rect slot(unsigned index) override;
  TableCell* makeCell(unsigned index) override;
  Size fullSize() override;
  void cellEvent(CellEvent, TableCell*, Point world) override;

private:
  Weak<TableDataSource> m_source;
  std::vector<Rect> m_slots;
};

}
