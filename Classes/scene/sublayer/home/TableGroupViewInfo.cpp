#include "scene/sublayer/home/TableGroupViewInfo.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/sublayer/home/ActiveCardView.h"
#include "ui/CellViews.h"
#include <algorithm>

using engine::TableCell;
using engine::TableView;

void CTableGroupViewInfo::InitWithNode(const engine::Size& view, const engine::Size& cell) {
  m_cellCount = std::clamp(CPlayerDataMgr::newInstance()->dravik_GetMaxTeamMembers(), 0, CActiveTeamMgr::maxSlots) + 1;
  m_cellSize = cell;
  TableView* table = TableView::create(this, view);
  table->setDirection(engine::Direction::Horizontal);
  table->setVerticalFillOrder(0);
  table->setDelegate(this);
  addChild(table);
  table->reloadData();
  m_table = table;
}

TableCell* CTableGroupViewInfo::tableCellAtIndex(TableView* table, unsigned index) {
  return cellWithView<CActiveCardView>(table, m_cellSize, [index](CActiveCardView& card) { card.SetIndex(int(index)); });
}

void CTableGroupViewInfo::tableCellTouched(TableView*, TableCell* cell, const engine::Point&) {
  if (CActiveCardView* card = viewIn<CActiveCardView>(cell)) card->onCellClick();
}

// A whole card farther, unless that end has been reached.
void CTableGroupViewInfo::move(int cells, float seconds) {
  if (!m_table) return;
  const engine::Point offset = m_table->contentOffset();
  if (cells < 0 ? offset.x <= m_table->minOffset().x : offset.x >= m_table->maxOffset().x) return;
  m_table->scrollTo({offset.x + m_cellSize.width * float(cells), offset.y}, seconds);
}
