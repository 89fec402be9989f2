/*
 * Shows a tip and, once tapped, moves the guide on and then calls back whoever asked for it.
 */
#include "scene/dlg/guide/DialogShowGuideTips.h"
#include "scene/dlg/guide/UserGuideManager.h"

bool CDialogShowGuideTips::init() {
  openDialog("dlg_ui/DialogShowTips", {"btn_continue"});
  setLabelText("label_tips", m_description);
  return true;
}

void CDialogShowGuideTips::remove() {
  removeFromParent();
  CUserGuideManager& guide = CUserGuideManager::get();
  guide.ClearTipsDialog();
  guide.dravik_NextStep();
}

void CDialogShowGuideTips::OnClicked() {
  // Keeps m_dismissed valid after the removal, for the call below.
  const engine::Ref<CDialogShowGuideTips> self(this);
  remove();
  std::exchange(m_dismissed, {})();
}
