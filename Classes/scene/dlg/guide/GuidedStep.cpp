#include "scene/dlg/guide/GuidedStep.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/CellScrollView.h"
#include "ui/LayoutView.h"
#include "ui/MainMenuPort.h"
#include <algorithm>

static void showInRow(GuideStep* step, const GuidedStep& known, CellScrollView* list) {
  CUserGuideManager& guide = CUserGuideManager::get();
  const auto* cell = list ? list->cellAtIndex(unsigned(known.row)) : nullptr;
  const auto* row = cell ? engine::as<const LayoutView>(cell->childByTag(kCellViewTag)) : nullptr;
  engine::Node* target = row ? row->getNode(step->action.borderNodeName) : nullptr;
  if (!row) return;                      // until it comes into sight
  if (target && known.kind == GuidedStep::PlainRow) guide.ShowHighTips(step, target);
  else guide.ShowOrCloseMask(step, target, list);
}

void showGuidedStep(std::initializer_list<GuidedStep> steps, const engine::Members& page, CellScrollView* list) {
  CUserGuideManager& guide = CUserGuideManager::get();
  GuideStep* step = guide.CheckUserGuide();
  const auto known = std::find_if(steps.begin(), steps.end(), [=](const GuidedStep& each) { return step && step->is(each.level, each.step); });
  if (known == steps.end()) return;
  if (step->action.closeMask) return guide.CloseMask(step);
  if (!known->possible) return known->otherwise ? guide.skipTo(known->otherwise) : guide.CancelUserGuide();
  if (known->kind == GuidedStep::Tip) return guide.ShowTips(step);
  if (known->kind == GuidedStep::Bar) return guide.ShowOrCloseMask(step, MainMenuPort::get().GetMainMenuNodes());
  if (known->kind == GuidedStep::Page) return guide.ShowOrCloseMask(step, page);
  showInRow(step, *known, list);
}
