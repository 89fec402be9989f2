#pragma once
#include "engine/ui/TableView.h"

class CCMyTableView;

struct CCMyTableViewDataSource {
  virtual engine::Size cellSizeForTable(CCMyTableView*) = 0;
  virtual engine::Size cellTouchedSize(CCMyTableView*) = 0;  // in the middle of the cell
  virtual engine::TableCell* tableCellAtIndex(CCMyTableView*, unsigned index) = 0;
  virtual unsigned numberOfRowsInTableView(CCMyTableView*) = 0;
  virtual unsigned numberOfColumsInTableView(CCMyTableView*) = 0;
  virtual unsigned numberOfCellsInTableView(CCMyTableView* table) {
    return numberOfRowsInTableView(table) * numberOfColumsInTableView(table);
  }

protected:
  ~CCMyTableViewDataSource() = default;
};

// Points are in world coordinates.
struct CCMyTableViewDelegate : engine::TableDelegate {
  using TableDelegate::tableCellTouched, TableDelegate::tableCellHighlight, TableDelegate::tableCellUnhighlight;
  virtual void tableCellTouched(CCMyTableView*, engine::TableCell*, const engine::Point&) = 0;
  virtual void tableCellHighlight(CCMyTableView*, engine::TableCell*, const engine::Point&) {}
  virtual void tableCellUnhighlight(CCMyTableView*, engine::TableCell*, const engine::Point&) {}

protected:
  ~CCMyTableViewDelegate() = default;
};

// A grid of equal cells, numbered row by row. Scrolled sideways it is a single row.
class CCMyTableView : public engine::CellScroller {
public:
  static CCMyTableView* create(CCMyTableViewDataSource*, engine::Size view, engine::Node* container = nullptr);
  void setDataSource(CCMyTableViewDataSource* source) { m_source = source; }

  engine::TableCell* cellAtTableIndex(unsigned index) const { return cellAtIndex(index); }
  unsigned checkTouched(engine::Point content) { return indexAt(content); }
  void insertCellAtIndex(unsigned);      // the data has it already; the offset stays
  void removeCellAtIndex(unsigned);      // one in sight

protected:
  unsigned cellCount() override;
  engine::Rect slot(unsigned index) override;
  engine::Rect touchArea(unsigned index) override;
  engine::TableCell* makeCell(unsigned index) override;
  engine::Size fullSize() override;
  void cellEvent(engine::CellEvent, engine::TableCell*, engine::Point world) override;

private:
  void shift(unsigned from, int by);

  engine::Weak<CCMyTableViewDataSource> m_source;
  engine::Size m_cell, m_touched;        // of one cell
  unsigned m_columns = 1;
};

struct CTableHelper {
  // The first cells slide in from the left, the lower the faster.
  static void CellActionIn(engine::TableView*, const engine::Size&, int count);
};
