#include "CellScroller.h"
#include <algorithm>

namespace engine {

static constexpr int kMostFree = 100;     // a page may make new cells at each reload and never take one back

TableCell* TableCell::create() { return created<TableCell>(); }

CellScroller::CellScroller() { ScrollView::setDirection(Direction::Vertical); }

// ---- places

Rect CellScroller::turned(Rect place) const {
  if (m_fillOrder == 0 && direction() != Direction::Horizontal) place.origin.y = contentSize().height - place.top();
  return place;
}

// Slots lie one behind the other, so the ends of the range are found by halving.
void CellScroller::visibleRange(unsigned& first, unsigned& last) {
  const bool sideways = direction() == Direction::Horizontal;
  const Rect seen = turned({contentOffset() * (-1 / zoom()), viewSize() * (1 / zoom())});
  const float low = sideways ? seen.origin.x : seen.origin.y, high = sideways ? seen.right() : seen.top();
  const auto countWhile = [&](auto test) {
    unsigned from = 0, to = m_count;
    while (from < to) {
      const unsigned middle = from + (to - from) / 2;
      if (test(slot(middle))) from = middle + 1;
      else to = middle;
    }
    return from;
  };
  const unsigned before = countWhile([&](const Rect& place) { return (sideways ? place.right() : place.top()) <= low; });
  const unsigned upTo = countWhile([&](const Rect& place) { return (sideways ? place.origin.x : place.origin.y) < high; });
  if (before < upTo) first = before, last = upTo - 1;
}

unsigned CellScroller::indexAt(Point content) {
  for (unsigned i = std::min(cellCount(), m_count); i-- > 0;)
    if (turned(touchArea(i)).contains(content)) return i;
  return TableCell::kNone;
}

TableCell* CellScroller::cellAtIndex(unsigned index) const {
  for (auto& cell : m_cells)
    if (cell->index() == index) return cell.get();
  return nullptr;
}

void CellScroller::place(TableCell* cell, unsigned index) {
  cell->setIndex(index);
  cell->setAnchor({});
  cell->setPosition(turned(slot(index)).origin);
}

// ---- coming and going of cells

void CellScroller::didScroll() {
  if (m_count) ScrollView::didScroll();
  fill();
}

void CellScroller::fill() {
  const unsigned reloads = m_reloads, count = std::min(cellCount(), m_count);
  unsigned first = 1, last = 0;
  if (count) visibleRange(first, last);
  const auto cells = m_cells;
  for (auto& cell : cells) {
    if (cell->index() < first || cell->index() > last || cell->index() >= count) hide(cell.get());
    if (reloads != m_reloads) return;
  }
  for (unsigned i = first; i <= last && i < count && reloads == m_reloads; ++i)
    if (!cellAtIndex(i)) updateCellAtIndex(i);
}

void CellScroller::updateCellAtIndex(unsigned index) {
  if (index >= cellCount()) return;
  const Ref<CellScroller> self(this);
  if (TableCell* old = cellAtIndex(index)) hide(old);
  const unsigned outer = std::exchange(m_asked, index);
  const Ref<TableCell> cell(makeCell(index));
  m_asked = outer;
  if (!cell || cellAtIndex(index)) return;
  m_cells.erase(std::remove_if(m_cells.begin(), m_cells.end(), [&](auto& other) { return other.get() == cell.get(); }), m_cells.end());
  place(cell.get(), index);
  m_cells.insert(std::find_if(m_cells.begin(), m_cells.end(), [&](auto& other) { return other->index() > index; }), cell);
  if (cell->parent() != container()) container()->addChild(cell.get());
}

bool CellScroller::takeOut(TableCell* cell) {
  const Ref<TableCell> keep(cell);
  cellEvent(CellEvent::WillRecycle, cell, {});
  const auto found = std::find_if(m_cells.begin(), m_cells.end(), [&](auto& other) { return other.get() == cell; });
  if (found == m_cells.end()) return false;
  m_cells.erase(found);
  cell->removeFromParent();
  cellEvent(CellEvent::Gone, cell, {});
  return true;
}

void CellScroller::hide(TableCell* cell) {
  const Ref<TableCell> keep(cell);
  if (cell == m_press.cell.get()) dropPress();
  if (!takeOut(cell)) return;
  cell->reset();
  m_free.push_back(keep);
}

// A reload gives each row its old cell, so that a press and what the cell has loaded live on.
Ref<TableCell> CellScroller::nextFree() {
  const auto take = [](auto& cells, auto at) {
    const Ref<TableCell> cell = *at;
    cells.erase(at);
    return cell;
  };
  const auto own = std::find_if(m_former.begin(), m_former.end(), [&](auto& cell) { return cell->index() == m_asked; });
  if (own != m_former.end()) return take(m_former, own);
  if (!m_free.empty()) return take(m_free, m_free.end() - 1);
  for (auto cell = m_former.end(); cell != m_former.begin();)
    if ((--cell)->get() != m_press.cell.get()) return take(m_former, cell);
  return {};
}

TableCell* CellScroller::dequeueCell() {
  const Ref<TableCell> cell = nextFree();
  if (cell) cell->reset();
  return autoreleased(cell);
}

void CellScroller::reloadData() { reload(false); }
void CellScroller::reloadKeepingOffset() { reload(true); }

bool CellScroller::measure() {
  m_count = cellCount();
  const Size before = contentSize();
  setContentSize(m_count ? fullSize() : Size{});
  return contentSize() != before;
}

void CellScroller::reload(bool keepOffset) {
  const Ref<CellScroller> self(this);
  const unsigned reloads = ++m_reloads;
  if (cellCount() != m_count) dropPress();
  while (!m_cells.empty()) {
    const Ref<TableCell> cell = m_cells.front();
    if (takeOut(cell.get())) m_former.push_back(cell);
    if (reloads != m_reloads) return;    // reloaded from within, and completely
  }
  const float bottom = minOffset().y;
  const bool resized = measure();
  const Point grown{0, m_fillOrder == 0 && direction() != Direction::Horizontal ? minOffset().y - bottom : 0};
  if (!keepOffset) setContentOffset(m_count && direction() != Direction::Horizontal ? Point{0, minOffset().y} : Point{});
  else if (resized) setContentOffset(resting(contentOffset() + grown));
  else fill();
  if (reloads != m_reloads) return;
  if (m_press.cell && cellAtIndex(m_press.index) != m_press.cell.get()) dropPress();
  for (auto& cell : m_former) {
    cell->reset();
    m_free.insert(m_free.begin(), cell);
  }
  m_former.clear();
  if (m_free.size() > kMostFree) m_free.erase(m_free.begin(), m_free.end() - kMostFree);
}

void CellScroller::setVerticalFillOrder(int order) {
  if (order == m_fillOrder) return;
  m_fillOrder = order;
  if (!m_cells.empty()) reloadData();
}

void CellScroller::setDirection(Direction direction) {
  if (direction == this->direction()) return;
  ScrollView::setDirection(direction);
  if (!m_cells.empty()) reloadData();
}

// What lies at the top of the view stays there.
void CellScroller::setViewSize(Size size) {
  const Point top = contentOffset() + Point{0, size.height - viewSize().height};
  ScrollView::setViewSize(size);
  if (!m_count) return;
  measure();
  setContentOffset(resting(top));
}

// ---- touches

void CellScroller::dropPress(CellEvent event) {
  const Press press = std::exchange(m_press, {});
  if (press.cell) cellEvent(event, press.cell.get(), press.at);
}

bool CellScroller::ccTouchBegan(Touch* touch) {
  const Ref<CellScroller> self(this);
  const bool known = holds(touch);
  if (!ScrollView::ccTouchBegan(touch)) return false;
  if (known) return true;
  dropPress();                           // of a first finger
  const Point at = touch->location();
  TableCell* cell = touchCount() == 1 ? cellAtIndex(indexAt(container()->toLocal(at))) : nullptr;
  if (!cell) return true;
  m_press = {cell, cell->index(), at};
  cellEvent(CellEvent::Highlight, cell, at);
  return true;
}

void CellScroller::ccTouchMoved(Touch* touch) {
  const Ref<CellScroller> self(this);
  if (holds(touch)) m_press.at = touch->location();
  ScrollView::ccTouchMoved(touch);
  if (isDragging()) dropPress();
}

void CellScroller::ccTouchEnded(Touch* touch) {
  if (!holds(touch)) return;
  const Ref<CellScroller> self(this);
  ScrollView::ccTouchEnded(touch);
  const Press press = m_press;
  m_press.at = touch->location();
  const bool inside = containsWorld(m_press.at), shown = visibleOnStage();
  dropPress(inside || !shown ? CellEvent::Unhighlight : CellEvent::Left);
  if (inside && shown && press.cell && cellAtIndex(press.index) == press.cell.get())
    cellEvent(CellEvent::Touched, press.cell.get(), touch->location());
}

void CellScroller::ccTouchCancelled(Touch* touch) {
  if (!holds(touch)) return;
  const Ref<CellScroller> self(this);
  ScrollView::ccTouchCancelled(touch);
  dropPress();
}

void CellScroller::onExit() {
  m_press = {};
  ScrollView::onExit();
}

}
