#pragma once
#include "engine/ui/TableView.h"
#include "ui/GridScroller.h"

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

// A grid whose data source and delegate are objects of their own. Pages have it easier with a CellList.
class CCMyTableView : public GridScroller {
public:
  static CCMyTableView* create(CCMyTableViewDataSource*, engine::Size view, engine::Node* container = nullptr);
  void setDataSource(CCMyTableViewDataSource* source) { m_source = source; }

  engine::TableCell* cellAtTableIndex(unsigned index) const { return cellAtIndex(index); }
  unsigned checkTouched(engine::Point content) { return indexAt(content); }

protected:
  unsigned cellCount() override;
  engine::TableCell* makeCell(unsigned index) override;
  engine::Size fullSize() override;
  void cellEvent(engine::CellEvent, engine::TableCell*, engine::Point world) override;

private:
  engine::Weak<CCMyTableViewDataSource> m_source;
};

struct CTableHelper {
  // The first cells slide in from the left, the lower the faster.
  static void CellActionIn(engine::TableView*, const engine::Size&, int count);
};
