#include "scene/sublayer/duel/DuelPage.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"
#include <algorithm>

void DuelPage::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(SOUND_DUOBAOJINGJI); }

void DuelPage::answered() {
  if (std::exchange(m_isOpen, true)) return;
  RunOpenDoor();
  CUserGuideManager::get().SetDelegate(this);
  onStepNext();
}

void DuelPage::showStep(std::initializer_list<GuidedStep> steps, const LayoutView* firstRow, CellScrollView* list) {
  CUserGuideManager& guide = CUserGuideManager::get();
  GuideStep* step = guide.CheckUserGuide();
  const auto known = std::find_if(steps.begin(), steps.end(), [=](const GuidedStep& each) { return step && step->is(each.level, each.step); });
  if (known == steps.end()) return;
  if (known->kind == GuidedStep::Tip) return guide.ShowTips(step);
  if (known->kind == GuidedStep::Bar) return guide.ShowOrCloseMask(step, MainMenuPort::get().GetMainMenuNodes());
  if (step->action.closeMask) return guide.CloseMask(step);
  if (!known->possible) return guide.CancelUserGuide();
  if (firstRow) guide.ShowOrCloseMask(step, firstRow->getNode(step->action.borderNodeName), list);
}
