/*
 * Gives the view in a cell its touchable nodes. A press marks the area under the finger, a cancel
 * undoes the mark, and a release looks up the area anew where it ends and calls its function.
 */
#include "ui/CellView.h"
#include "engine/scene/NineSlice.h"

using engine::Node;
using engine::Point;

static constexpr int kCoverTag = 123;

const TouchArea* CellView::areaAt(const Point& world) const {
  for (const TouchArea& area : m_areas)
    if (const Node* node = getNode(area.member); node && node->visibleOnStage() && node->containsWorld(world)) return &area;
  return nullptr;
}

void CellView::ClickBegin(const Point& at) {
  // Undoes an earlier press first, so m_scale records the resting scale and not the enlarged one:
  // 0.8 grows to 0.84 and returns to 0.8.
  ClickCancel();
  const TouchArea* area = areaAt(at);
  if (!area) return;
  Node* node = getNode(area->member);
  m_pressed = node;
  m_scale = node->scale();
  if (!area->cover) return node->setScale(m_scale * 1.05f);
  engine::NineSlice* cover = engine::NineSlice::fromFrame(area->cover);
  if (!cover) return;
  cover->setPreferredSize(node->contentSize());
  cover->setAnchor({});
  node->addChild(cover, 0, kCoverTag);
}

void CellView::ClickCancel() {
  if (!m_pressed) return;
  m_pressed->setScale(m_scale);
  m_pressed->removeChildByTag(kCoverTag);
  m_pressed = {};
}

void CellView::ClickEnd(const Point& at) {
  if (const TouchArea* area = areaAt(at)) area->touched();
}
