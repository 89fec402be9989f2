/*
 * Shows what lies over the main menu's pages: dialogs, busy signs, tips and the lost-connection
 * dialog. Dialogs go into a layer that can be emptied in one call, while signs and tips are added
 * to the menu itself, stacked by the z constants. The ordinary loading sign has two sources, the
 * m_waits flag and the running requests, and UpdateBusySign() settles both into one state.
 */
#include "Features.h"
#include "engine/base/Log.h"
#include "gameobj/RoundEventMgr.h"
#include "network/KVRequest.h"
#include "scene/MainMenu.h"
#include "ui/ModalLoadingLayer.h"
#include "ui/ShowTipView.h"
#include "ui/TimeOutDialogs.h"
#include "utils/XmlReader.h"

using engine::Node;

static constexpr int kBlockerTag = 10010;
static constexpr int kTextTipZ = 4, kLoadingZ = 7, kTimeOutZ = 8, kErrorTipZ = 40;

void CMainMenu::AddDialog(Node* dialog, int z) { m_dialogs->addChild(dialog, z); }
void CMainMenu::ClearDialogLayer() { m_dialogs->removeAllChildren(); }

void CMainMenu::ShowNinjaDetail(CPlayerNinja* ninja) { features.ninjaDetail(ninja, {}, nullptr); }
void CMainMenu::OnShowUserInfo() { features.playerInfo(); }

void CMainMenu::ShowArenaView(const char* xml) {
  const XmlReply reply(xml ? xml : "");
  if (reply.root()) features.playFight(reply.root());
}

// ---- busy signs

static void showOnce(Node* menu, Node* sign, int z) {
  // A sign that is already up keeps its place, so a caller may ask for it repeatedly.
  if (!sign->parent()) menu->addChild(sign, z);
}

void CMainMenu::ShowLoadingDlg() {
  m_waits = true;
  UpdateBusySign();
}

void CMainMenu::UpdateBusySign() {
  if (!m_loading) return;                // not initialised yet
  if (m_waits || CKVRequest::anyBusy()) showOnce(this, m_loading.get(), kLoadingZ);
  else m_loading->removeFromParent();
}

void CMainMenu::ShowSpecialLoading() { showOnce(this, m_specialLoading.get(), kLoadingZ); }

void CMainMenu::ShowUnvisibleLoadingDlg() {
  CModalLoadingLayer* blocker = CModalLoadingLayer::create();
  blocker->setVisible(false);
  addChild(blocker, kLoadingZ, kBlockerTag);
}

void CMainMenu::CloseLoadding() {
  removeChildByTag(kBlockerTag);
  // Clearing the flag does not by itself take the sign down: it stays while CKVRequest::anyBusy()
  // still reports a request.
  m_waits = false;
  UpdateBusySign();
}

void CMainMenu::CloseSpecialLoading() { m_specialLoading->removeFromParent(); }

// ---- tips and lost connections

void CMainMenu::ShowTextTip(const char* text, float y) { m_tip->show(this, kTextTipZ, text, y); }

void CMainMenu::ShowErrorTip(int code, float y) {
  engine::log("1111----errorid:%d", code);
  m_tip->show(this, kErrorTipZ, code, y);
}

void CMainMenu::ShowTimeOutDlg(CTimeOutMsg* message) {
  if (!message) return;
  // One dialog serves several lost requests: a second message finds it open and just adds its own
  // request.
  showOnce(this, m_timeOut.get(), kTimeOutZ);
  m_timeOut->AddRequest(message->GetRequest());
}
