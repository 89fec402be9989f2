#pragma once
#include "engine/ui/CellScroller.h"

// Equal cells, numbered row by row. Scrolled sideways they are a single row.
class GridScroller : public engine::CellScroller {
public:
  void insertCellAtIndex(unsigned);      // the data has it already; the offset stays
  void removeCellAtIndex(unsigned);      // one in sight

protected:
  engine::Rect slot(unsigned index) override;
  engine::Rect touchArea(unsigned index) override;

  engine::Size m_cell, m_touched;        // of one cell; it is touched in its middle
  unsigned m_columns = 1;

private:
  void shift(unsigned from, int by);
};
