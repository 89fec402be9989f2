/*
 * Shows cells that a script handler supplies and keeps a scroll bar in step with the content. A
 * reload ends in resetScroll, which decides whether the bar is needed, gives bar and track their
 * length and edge, and hands on to updateScroll; a scroll calls updateScroll alone, which moves
 * them. Sizes are split into along and across, so one set of formulas serves both directions. The
 * setters for bar and track lay nothing out, so a reload has to follow them.
 */
#include "script/LuaProxy/ui/LuaTableView.h"
#include "engine/scene/NineSlice.h"
#include "script/LuaProxy/LuaEventHandler.h"
#include <algorithm>
#include <cmath>

using engine::Node;
using engine::Point;
using engine::Size;

LuaTableView::~LuaTableView() = default;

LuaTableView* LuaTableView::createWithHandler(LuaEventHandler* handler, const Size& view, Node* container) {
  const auto table = engine::make<LuaTableView>();
  table->m_handler = handler;
  table->setDataSource(handler);
  if (!table->initWithViewSize(view, container)) return nullptr;
  table->setDelegate(handler);
  table->reloadData();
  return engine::autoreleased(table);
}

void LuaTableView::reloadData() {
  TableView::reloadData();
  resetScroll();
}

// ---- scroll bar

template<class T> void LuaTableView::exchange(engine::Ref<T>& old, T* node, int z) {
  // The old node is taken out before the Ref is overwritten, as nothing else here remembers it.
  // Null only removes.
  if (old) removeChild(old.get());
  old = node;
  if (node) addChild(node, z);
}

void LuaTableView::setScrollNode(Node* node) { exchange(m_scrollNode, node, 255); }

void LuaTableView::setScrollBar(engine::NineSlice* bar) {
  exchange(m_scrollBar, bar, 255);
  m_barSize = bar ? bar->preferredSize() : Size();
}

void LuaTableView::setScrollTrack(engine::NineSlice* track) {
  exchange(m_scrollTrack, track, 254);
  m_trackSize = track ? track->preferredSize() : Size();
}

LuaTableView::Extent LuaTableView::of(Size size) const {
  return sideways() ? Extent{size.width, size.height} : Extent{size.height, size.width};
}
Point LuaTableView::point(Extent at) const { return sideways() ? Point{at.along, at.across} : Point{at.across, at.along}; }
void LuaTableView::moveAlong(Node* node, float along) const { node->setPosition(point({along, of(node->position()).across})); }

void LuaTableView::resetScroll() {
  if (!m_scrollBar) return;
  const Extent view = of(viewSize()), content = of(contentSize());
  const bool shown = content.along > view.along;
  const Point anchor{sideways() ? 0.0f : 1.0f, 0};
  // The sizes the script gave, not the current ones: lay overwrites the preferred size, and a
  // second reload would otherwise measure the margin from an already resized bar.
  const Extent bar = of(m_barSize), track = of(m_trackSize);
  const auto lay = [&](engine::NineSlice& part, float length, float across) {
    part.setVisible(shown);
    part.setAnchor(anchor);
    if (!shown) return;
    const Point size = point({length, of(part.preferredSize()).across});
    part.setPreferredSize({size.x, size.y});
    part.setPosition(point({0, view.across + m_scrollOffset - across}));
  };
  if (shown) m_barMargin = track.along > 0 ? (track.along - bar.along) / 2 : 0;
  // View 400, content 1000: the bar gets 400 / 1000 * 400 = 160, less both margins. A track 400
  // long and a bar made 380 long give margins of 10, so 140.
  lay(*m_scrollBar, std::max(0.0f, view.along / content.along * view.along - 2 * m_barMargin), track.across > 0 ? (track.across - bar.across) / 2 : 0);
  if (m_scrollTrack) lay(*m_scrollTrack, view.along, 0);
  updateScroll();
}

void LuaTableView::updateScroll() {
  if (!m_scrollBar || !m_scrollBar->isVisible() || !m_scrollNode || !m_scrollNode->isVisible()) return;
  const float view = of(viewSize()).along, content = of(contentSize()).along, offset = of(contentOffset()).along;
  // Also keeps the division below from meeting zero.
  if (content <= view) return;
  const float scrolled = std::fabs(std::trunc(offset));
  const float rest = 1 - scrolled / (content - view);
  const float bar = of(m_scrollBar->preferredSize()).along;
  // Content 1000, view 400, bar 160, no margin: scrolled 0 gives 1000 - 840 - 160 = 0, and
  // scrolled 600 gives 1000 - 0 - 160 = 840, where the bar ends with the content.
  moveAlong(m_scrollBar.get(), content - (content - bar) * rest - bar - m_barMargin);
  moveAlong(m_scrollNode.get(), offset + view * rest);
  if (m_scrollTrack) moveAlong(m_scrollTrack.get(), scrolled);
}

void LuaTableView::didScroll() {
  TableView::didScroll();
  updateScroll();
}

// ---- touches

engine::TableCell* LuaTableView::cellForTouch(engine::Touch* touch) {
  return cellAtIndex(indexAt(container()->toLocal(touch->location())));
}

bool LuaTableView::ccTouchBegan(engine::Touch* touch) {
  // The handler may run script code that lets go of the table, so it is held until the call ends,
  // and the cell likewise.
  const engine::Ref<LuaTableView> self(this);
  if (!TableView::ccTouchBegan(touch)) return false;
  const engine::Ref<engine::TableCell> cell(cellForTouch(touch));
  if (auto* handler = engine::as<LuaEventHandler>(delegate()); handler && cell) handler->cellTouchBegan(this, cell.get(), touch);
  return true;
}

// Hidden meanwhile, it lets go of the finger without a tap.
void LuaTableView::ccTouchEnded(engine::Touch* touch) {
  if (isVisible()) TableView::ccTouchEnded(touch);
  else TableView::ccTouchCancelled(touch);
}
