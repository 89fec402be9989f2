/*
 * Lays out a button for each activity in a sideways list and scrolls that list. InitWithNode gives
 * each cell its index, its name, the page and this bar; the scrolling and refreshing methods work
 * on the list's view and do nothing while there is none.
 */
#include "scene/sublayer/activity/ActivityTopBarView.h"
#include "scene/sublayer/activity/ActivityDefaultView.h"
#include "scene/sublayer/activity/ActivityList.h"

void CActivityTopBarView::SetNameList(const std::vector<std::string>& names) {
  // New names go in front of those already there, so a second call puts its names first.
  m_names.insert(m_names.begin(), names.begin(), names.end());
}

void CActivityTopBarView::InitWithNode(const engine::Size& view, const engine::Size& cell) {
  setContentSize(view);
  m_cellWidth = cell.width;
  m_list.show(this, {*this, cell, ListPlace::kSideways},
              [count = m_names.size()] { return unsigned(count); },
              [this](CActivityCardView& card, int index) {
                card.SetIndex(index);
                card.SetName(m_names[size_t(index)]);
                card.SetCellOwner(m_page.get());
                card.SetBarOwner(this);
              },
              [](CActivityCardView& card, int, const engine::Point&) { card.onCellClick(); });
}

// The offset may go beyond the end of a short bar, whose first buttons would otherwise stay in front.
void CActivityTopBarView::SetItemOffset(int index) {
  CellScrollView* view = m_list.view();
  if (!view || index < 0 || index >= int(activityIconNameList.size())) return;
  // Counted from where the bar stands now: at offset 0, with cells 100 wide, index 3 leads to
  // -300.
  view->setContentOffset(view->contentOffset() - engine::Point{m_cellWidth * float(index), 0});
}

void CActivityTopBarView::Refresh() {
  CellScrollView* view = m_list.view();
  if (!view) return;
  const engine::Point before = view->contentOffset();
  view->reloadData();
  if (before.x < view->maxOffset().x || before.x > view->minOffset().x) view->setContentOffset(before);
}

void CActivityTopBarView::scrollBy(float distance, float seconds) {
  CellScrollView* view = m_list.view();
  view->scrollTo(view->contentOffset() + engine::Point{distance, 0}, seconds);
}

void CActivityTopBarView::MoveToNext() {
  CellScrollView* view = m_list.view();
  // Moving on lowers the offset, so minOffset is the far end and maxOffset the near one.
  if (view && view->contentOffset().x > view->minOffset().x) scrollBy(-m_cellWidth, 0.2f);
}

void CActivityTopBarView::MoveToPre() {
  CellScrollView* view = m_list.view();
  if (view && view->contentOffset().x < view->maxOffset().x) scrollBy(m_cellWidth, 0.1f);
}
