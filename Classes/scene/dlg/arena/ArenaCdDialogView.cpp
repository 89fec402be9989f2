#include "scene/dlg/arena/ArenaCdDialogView.h"
#include "engine/base/Text.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/sublayer/arena/ArenaListView.h"
#include "scene/sublayer/arena/ArenaRequests.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"

static constexpr int kPrice = 22;        // of the tuning numbers
static constexpr int kNoGold = 8, kEndForGold = 139;  // menu texts

void CArenaCdDialogView::SetDialogOwner(CArenaListView* page) { m_page = page; }

bool CArenaCdDialogView::init() {
  SetParentSize({400, 150});
  setContentSize(parentSize());
  addLayout("dlg_ui/ArenaCdDialogView");
  m_price = dravik_GetKVConfigValue(kPrice);
  schedule(&CArenaCdDialogView::TimerUpdate, 1);
  showTime();
  return true;
}

engine::ControlCallback CArenaCdDialogView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"clickCancelCd", &CArenaCdDialogView::onCdCancel}});
}

void CArenaCdDialogView::showTime() { setLabelText("label_time", CPlayerDataMgr::get().dravik_GetTimeText(m_restTime)); }

void CArenaCdDialogView::TimerUpdate(float) {
  --m_restTime;
  if (m_restTime >= 0) showTime();
  if (m_restTime > 0) return;
  unschedule(&CArenaCdDialogView::TimerUpdate);
  if (m_page) m_page->SetArenaState(kArenaReady);
}

void CArenaCdDialogView::onCdCancel(engine::Object*, unsigned) {
  CCommonDialogView::show(this, engine::format(menuText(kEndForGold), m_price), {this, &CArenaCdDialogView::CancelArenaCd});
}

void CArenaCdDialogView::CancelArenaCd() {
  if (CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_gold > m_price) return ArenaRequests::endCoolDown(m_price);
  MainMenuPort::get().ShowErrorTip(kNoGold);
  offerTopUp();
}
