/*
 * Shows a gift pack with its remaining time, which a timer ticks and redraws once a second until
 * nothing is left. Opening and closing the dialog each give the new-player guide its next step.
 */
#include "scene/dlg/reward/OfficialPackDialogView.h"
#include "gameobj/PlayerDataMgr.h"
#include "ui/GuidePort.h"

bool COfficialPackDialogView::init() {
  openPack("dlg_ui/OfficialPackDialogView");
  showNode("label_desc_container", m_hasDescription);
  showTime();
  schedule(&COfficialPackDialogView::UpdateTimer, 1);
  onStepNext();
  return true;
}

void COfficialPackDialogView::onStepNext() { GuidePort::get().onStepNext(members, 35, 6); }

void COfficialPackDialogView::onClose(engine::Object* sender, unsigned event) {
  onStepNext();
  CCommonPackDialogView::onClose(sender, event);
}

void COfficialPackDialogView::showTime() { setLabelText("label_timer", CPlayerDataMgr::get().dravik_GetTimeText(m_restTime.left())); }

void COfficialPackDialogView::UpdateTimer(float) {
  m_restTime.tick();
  showTime();
  // The label is redrawn before this test, so it has shown the final value when the timer ends.
  if (!m_restTime.left()) unschedule(&COfficialPackDialogView::UpdateTimer);
}
