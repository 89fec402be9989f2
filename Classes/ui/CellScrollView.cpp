/*
 * Connects a scrolling grid to the functions that count, fill and answer for its cells. The grid
 * asks for its size and cells through the overridden methods, and these call into m_cells. Those
 * functions belong to a page that may go before the list does, so each such call first takes hold
 * of the page and gives up if it is gone.
 */
#include "ui/CellScrollView.h"
#include "ui/CellView.h"
#include "ui/ModalLayer.h"
#include <algorithm>

using engine::CellEvent;
using engine::Direction;
using engine::Object;
using engine::Point;
using engine::Ref;
using engine::Size;
using engine::TableCell;

CellScrollView* CellScrollView::show(LayoutView* page, const ListPlace& place, Cells cells) {
  const auto list = engine::make<CellScrollView>();
  list->initWithViewSize(place.holder.contentSize(), nullptr);
  list->setDirection(place.columns == ListPlace::kSideways ? Direction::Horizontal : Direction::Vertical);
  list->setVerticalFillOrder(0);
  list->m_cell = place.cell;
  list->m_touched = place.touched;
  list->m_columns = std::max(1u, unsigned(place.columns));
  list->m_cells = std::move(cells);
  list->m_page = engine::Lifeline(page);

  // A copy, since removing a list changes the holder's children during the loop.
  const auto others = place.holder.children();
  for (const auto& other : others)
    if (engine::as<CellScrollView>(other.get())) other->removeFromParent();
  place.holder.addChild(list.get());
  if (auto* dialog = engine::as<CModalLayer>(page)) dialog->addDelegate(list.get());
  // Comes last: counting and filling need the cell size, the columns, the functions and the page
  // set above.
  list->reloadData();
  return list.get();
}

// ---- cells

unsigned CellScrollView::cellCount() {
  const Ref<Object> page(m_page.object());
  if (!page || !(m_cell.width > 0 && m_cell.height > 0)) return 0;  // they would all be in sight at once
  return m_cells.count();
}

Size CellScrollView::fullSize() {
  const unsigned count = cellCount();
  if (direction() == Direction::Horizontal) m_columns = std::max(1u, count);
  // Rows are rounded up: 7 cells in 3 columns give (7 + 2) / 3 = 3. Sideways there are as many
  // columns as cells, so 7 give (7 + 6) / 7 = 1.
  return {float(m_columns) * m_cell.width, float((count + m_columns - 1) / m_columns) * m_cell.height};
}

TableCell* CellScrollView::makeCell(unsigned index) {
  const Ref<Object> page(m_page.object());
  if (!page) return nullptr;
  // A cell used again still carries its old view, which fill has to expect.
  TableCell* cell = dequeueCell();
  if (!cell) cell = TableCell::create();
  m_cells.fill(*cell, int(index));
  return cell;
}

void CellScrollView::refresh(int index) {
  const Ref<Object> page(m_page.object());
  const Ref<TableCell> cell(cellAtIndex(unsigned(index)));
  // A negative index turns into a huge unsigned one and fails the comparison with the count.
  if (page && cell && unsigned(index) < cellCount()) m_cells.fill(*cell, index);
}

void CellScrollView::refresh() {
  if (cellCount() != shownCount()) return reloadKeepingOffset();
  // Fill is the caller's code and might remove this list during the loop.
  const Ref<CellScrollView> self(this);
  // Starts as an empty range, so the loop does nothing unless visibleRange() sets one.
  unsigned first = 1, last = 0;
  visibleRange(first, last);
  for (unsigned index = first; index <= last; ++index) refresh(int(index));
}

void CellScrollView::cellEvent(CellEvent event, TableCell* cell, Point at) {
  const Ref<Object> page(m_page.object());
  if (!page) return;
  if (event == CellEvent::Touched && cell->index() >= cellCount()) return;  // no longer in the data
  auto* view = engine::as<CTouchCellDelegate>(cell->childByTag(kCellViewTag));
  // A touched function replaces only ClickEnd; the view still hears of the press and its
  // cancelling.
  if (event == CellEvent::Touched && m_cells.touched) m_cells.touched(*cell, int(cell->index()), at);
  else if (!view) return;
  else if (event == CellEvent::Highlight) view->ClickBegin(at);
  else if (event == CellEvent::Unhighlight || event == CellEvent::Left) view->ClickCancel();
  else if (event == CellEvent::Touched) view->ClickEnd(at);
}

// ---- places

Point CellScrollView::scrolled() const { return {-contentOffset().x, contentOffset().y - minOffset().y}; }
void CellScrollView::setScrolled(Point distance, float seconds) {
  // The reverse of scrolled(): with a least offset of -300, a distance of 100 asks for -300 + 100
  // = -200, and scrolled() turns that back into 100.
  const Point to = resting({-distance.x, minOffset().y + distance.y});
  if (seconds > 0) scrollTo(to, seconds);
  else setContentOffset(to);
}
