#include "ui/TimeOutDialogs.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/KVRequest.h"
#include "ui/MainMenuPort.h"

using engine::ControlCallback;
using engine::Object;

CTimeOutDlg::CTimeOutDlg() : CModalLayer(-133) {}
CTimeOutDlg::~CTimeOutDlg() = default;

void CTimeOutDlg::AddRequest(CKVRequest* request) {
  if (request) m_requests.emplace_back(request);
}

bool CTimeOutDlg::init() { return openDialog("dlg_ui/TimeOutDialogView", {"ctrl_retry"}); }

ControlCallback CTimeOutDlg::onResolveCCBCCControlSelector(Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnReLoad", &CTimeOutDlg::onBtnReTry}});
}

// A request holds the scene it was sent for, and the scene holds this dialog.
void CTimeOutDlg::onExit() {
  CModalLayer::onExit();
  m_requests.clear();
}

// The loading sign stays on the page until the answers come: it must not be used meanwhile.
void CTimeOutDlg::onBtnReTry(Object*, unsigned) {
  const auto requests = std::exchange(m_requests, {});
  for (const auto& request : requests) request->ReStart();
  removeFromParent();
}

// ---- idle player

static constexpr float kLongestIdle = 300;
static constexpr int kBeginnersLevel = 4;

CNoTouchTimeOutDlg::CNoTouchTimeOutDlg() { show(false); }

bool CNoTouchTimeOutDlg::init() { return openDialog("dlg_ui/NoTouchTimeOutDialogView", {"ctrl_retry"}); }

ControlCallback CNoTouchTimeOutDlg::onResolveCCBCCControlSelector(Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnReLoad", &CNoTouchTimeOutDlg::onBtnReTry}});
}

// Before everything else on the screen, which gets the touches too while the dialog is hidden.
void CNoTouchTimeOutDlg::show(bool shown) {
  setVisible(shown);
  setTouch(engine::TouchMode::Single, -134, shown);
}

void CNoTouchTimeOutDlg::onEnter() {
  CModalLayer::onEnter();
  scheduleUpdate();
}

void CNoTouchTimeOutDlg::update(float dt) {
  MainMenuPort& menu = MainMenuPort::get();
  if (CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_level <= kBeginnersLevel || menu.GetCurrentSubMenuType() == E_DEFAULTMENU) return;
  m_idle += dt;
  if (m_idle <= kLongestIdle || isVisible()) return;
  show(true);
  menu.CloseLoadding();
}

void CNoTouchTimeOutDlg::onBtnReTry(Object*, unsigned) {
  MainMenuPort::get().ClearDialogLayer();
  MainMenuPort::get().ChangeToSub(E_DEFAULTMENU);
  show(false);
}
