#include "ui/MyTableView.h"
#include "engine/scene/Actions.h"
#include <algorithm>
#include <climits>

using engine::CellEvent;
using engine::Object;
using engine::Point;
using engine::Ref;
using engine::Size;
using engine::TableCell;

CCMyTableView* CCMyTableView::create(CCMyTableViewDataSource* source, Size view, engine::Node* container) {
  const auto table = engine::make<CCMyTableView>();
  if (!table->initWithViewSize(view, container)) return nullptr;
  table->setDataSource(source);
  table->reloadData();
  return engine::autoreleased(table);
}

unsigned CCMyTableView::cellCount() {
  const Ref<Object> keep(m_source.object());
  if (!m_source) return 0;
  const Size cell = m_source->cellSizeForTable(this);
  if (!(cell.width > 0 && cell.height > 0)) return 0;  // they would all be in sight at once
  const unsigned count = m_source->numberOfCellsInTableView(this);
  return count > INT_MAX ? 0 : count;    // a page that answered -1
}

Size CCMyTableView::fullSize() {
  const Ref<Object> keep(m_source.object());
  m_cell = m_source->cellSizeForTable(this);
  m_touched = m_source->cellTouchedSize(this);
  const bool sideways = direction() == engine::Direction::Horizontal;
  m_columns = std::max(1u, sideways ? cellCount() : m_source->numberOfColumsInTableView(this));
  return {float(m_columns) * m_cell.width, float(sideways ? 1 : m_source->numberOfRowsInTableView(this)) * m_cell.height};
}

TableCell* CCMyTableView::makeCell(unsigned index) {
  const Ref<Object> keep(m_source.object());
  return m_source ? m_source->tableCellAtIndex(this, index) : nullptr;
}

void CCMyTableView::cellEvent(CellEvent event, TableCell* cell, Point at) {
  auto* delegate = engine::as<CCMyTableViewDelegate>(this->delegate());
  if (!delegate) return;
  const Ref<Object> keep(engine::as<Object>(delegate));
  if (event == CellEvent::Highlight) delegate->tableCellHighlight(this, cell, at);
  if (event == CellEvent::Unhighlight) delegate->tableCellUnhighlight(this, cell, at);
  if (event == CellEvent::Touched) delegate->tableCellTouched(this, cell, at);
}

void CTableHelper::CellActionIn(engine::TableView* table, const Size& size, int count) {
  for (int i = 0; i < count; ++i) {
    TableCell* cell = table->cellAtIndex(unsigned(i));
    if (!cell) continue;
    const Point place = cell->position();
    cell->setPosition(place - Point{float(i + 1) * size.width / float(count), 0});
    cell->run(engine::act::ease(engine::Ease::BackOut, engine::act::moveTo(0.5f, place)));
  }
}
