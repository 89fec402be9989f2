/*
 * Turns the guide's current step into what a page should show for it. The page passes the steps it
 * knows; the one that matches decides between a tip, a mask and a pointer in a list row. Rows are
 * scrolled into sight before they are pointed at.
 */
#include "scene/dlg/guide/GuidedStep.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/CellScrollView.h"
#include "ui/LayoutView.h"
#include "ui/MainMenuPort.h"
#include <algorithm>

static const LayoutView* rowIn(const CellScrollView& list, int index) {
  // Null if the list has no cell for this index at the moment, or the cell holds no layout.
  const auto* cell = list.cellAtIndex(unsigned(index));
  return cell ? engine::as<const LayoutView>(cell->childByTag(kCellViewTag)) : nullptr;
}

// The player can't scroll the list under a mask, so what it points at is brought into sight.
static void showInRow(GuideStep* step, const GuidedStep& known, CellScrollView* list) {
  CUserGuideManager& guide = CUserGuideManager::get();
  const auto find = [&](const LayoutView* row) { return row ? row->getNode(step->action.borderNodeName) : nullptr; };
  const LayoutView* row = list ? rowIn(*list, known.row) : nullptr;
  engine::Node* target = find(row);
  // Scrolls only if the row has no cell or its target is cut off. Both are looked up again
  // afterwards, as scrolling can change which cells exist.
  if (list && (!row || (target && engine::ScrollView::cutsOff(target)))) {
    list->setScrolled(list->corner(known.row), 0);
    row = rowIn(*list, known.row);
    target = find(row);
  }
  if (!row) return;                      // until there is one
  if (target && known.kind == GuidedStep::PlainRow) guide.ShowHighTips(step, target);
  else guide.ShowOrCloseMask(step, target, list);
}

void showGuidedStep(std::initializer_list<GuidedStep> steps, const engine::Members& page, CellScrollView* list) {
  CUserGuideManager& guide = CUserGuideManager::get();
  GuideStep* step = guide.CheckUserGuide();
  // Without a current step nothing matches, and the page's call has no effect.
  const auto known = std::find_if(steps.begin(), steps.end(), [=](const GuidedStep& each) { return step && step->is(each.level, each.step); });
  if (known == steps.end()) return;
  // Comes before the test of possible, so that a mask already shown is closed even if its step can
  // no longer be done.
  if (step->action.closeMask) return guide.CloseMask(step);
  if (!known->possible) return known->otherwise ? guide.skipTo(known->otherwise) : guide.CancelUserGuide();
  if (known->kind == GuidedStep::Tip) return guide.ShowTips(step);
  if (known->kind == GuidedStep::Bar) return guide.ShowOrCloseMask(step, MainMenuPort::get().GetMainMenuNodes());
  if (known->kind == GuidedStep::Page) return guide.ShowOrCloseMask(step, page);
  showInRow(step, *known, list);
}
