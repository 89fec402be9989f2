/*
 * Counts a wait down by one tick a second and shows what is left; the subclass hears of the end
 * and of the cancel button.
 */
#include "ui/CoolDownPanel.h"
#include "gameobj/PlayerDataMgr.h"

bool CoolDownPanel::init() {
  SetParentSize({400, 150});
  setContentSize(parentSize());
  addLayout("dlg_ui/ArenaCdDialogView");
  schedule(&CoolDownPanel::TimerUpdate, 1);
  showTime();
  return true;
}

engine::ControlCallback CoolDownPanel::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"clickCancelCd", &CoolDownPanel::onClickCancel}});
}

void CoolDownPanel::showTime() { setLabelText("label_time", CPlayerDataMgr::get().dravik_GetTimeText(m_restTime.left())); }

void CoolDownPanel::TimerUpdate(float) {
  m_restTime.tick();
  showTime();
  if (m_restTime.left()) return;
  // Stopped before onCdOver, so the end is reported once and not again each second.
  unschedule(&CoolDownPanel::TimerUpdate);
  onCdOver();
}
