/*
 * Places equal cells in rows and keeps those in sight numbered rightly when the data gains or
 * loses one.
 */
#include "ui/GridScroller.h"

using engine::Rect;
using engine::TableCell;

Rect GridScroller::slot(unsigned index) {
  // With 3 columns, index 5 lies in column 2 of row 1.
  return {{float(index % m_columns) * m_cell.width, float(index / m_columns) * m_cell.height}, m_cell};
}

Rect GridScroller::touchArea(unsigned index) {
  return {slot(index).origin + (m_cell - m_touched).centre(), m_touched};
}

void GridScroller::insertCellAtIndex(unsigned index) {
  if (index >= cellCount()) return;
  measure();
  shift(index, 1);
  fill();
}

void GridScroller::removeCellAtIndex(unsigned index) {
  TableCell* cell = cellAtIndex(index);
  if (!cell) return;
  // Goes before the shift, which would renumber it as well.
  hide(cell);
  shift(index, -1);
  fill();
}

// The cells in sight from that index on become others; all find their places anew.
void GridScroller::shift(unsigned from, int by) {
  // unsigned(-1) wraps around, so adding it to 5 gives 4.
  for (const auto& child : container()->children())
    if (auto* cell = engine::as<TableCell>(child.get())) place(cell, cell->index() < from ? cell->index() : cell->index() + unsigned(by));
}
