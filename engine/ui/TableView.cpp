#include "TableView.h"
#include <algorithm>
#include <climits>

namespace engine {

TableView* TableView::create(TableDataSource* source, Size view, Node* container) {
  const Ref<TableView> table = make<TableView>();
  if (!table->initWithViewSize(view, container)) return nullptr;
  table->setDataSource(source);
  table->reloadData();
  return autoreleased(table);
}

unsigned TableView::cellCount() {
  const Ref<Object> keep(m_source.object());
  const unsigned count = m_source ? m_source->numberOfCellsInTableView(this) : 0;
  return count > INT_MAX ? 0 : count;    // a page that answered -1
}

Size TableView::fullSize() {
  const Ref<Object> keep(m_source.object());
  const bool sideways = direction() == Direction::Horizontal;
  float end = 0;
  m_slots.clear();
  for (unsigned i = 0, count = cellCount(); i < count && m_source; ++i) {
    const Size size = m_source->cellSizeForIndex(this, i);
    m_slots.push_back({sideways ? Point{end, 0} : Point{0, end}, size});
    end += std::max(0.0f, sideways ? size.width : size.height);
  }
  return sideways ? Size{end, viewSize().height} : Size{viewSize().width, end};
}

Rect TableView::slot(unsigned index) { return index < m_slots.size() ? m_slots[index] : Rect{}; }

TableCell* TableView::makeCell(unsigned index) {
  const Ref<Object> keep(m_source.object());
  return m_source ? m_source->tableCellAtIndex(this, index) : nullptr;
}

void TableView::cellEvent(CellEvent event, TableCell* cell, Point at) {
  TableDelegate* delegate = as<TableDelegate>(this->delegate());
  if (!delegate) return;
  const Ref<Object> keep(as<Object>(delegate));
  switch (event) {
    case CellEvent::Highlight: return delegate->tableCellHighlight(this, cell, at);
    case CellEvent::Unhighlight:
    case CellEvent::Left: return delegate->tableCellUnhighlight(this, cell, at);
    case CellEvent::Touched: return delegate->tableCellTouched(this, cell, at);
    case CellEvent::WillRecycle: return delegate->tableCellWillRecycle(this, cell);
    case CellEvent::Gone: return delegate->tableCellGone(this, cell);
  }
}

}
