/*
 * Opens the dialog and turns its buttons into calls. The three environment buttons meet in
 * choose(), which sets the server list manager first and then tells the receiver.
 */
#include "scene/SelectServerConfigScene.h"
#include "network/server/ServerListMgr.h"

bool CSelectServerConfigScene::init() {
  openDialog("SelectServerConfig");
  return true;
}

engine::ControlCallback CSelectServerConfigScene::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnClose", &CSelectServerConfigScene::onBtnClose},
    {"BtnReleaseServer", &CSelectServerConfigScene::onBtnReleaseServer},
    {"BtnPreReleaseServer", &CSelectServerConfigScene::onBtnPreReleaseServer},
    {"BtnTestServer", &CSelectServerConfigScene::onBtnTestServer},
  });
}

void CSelectServerConfigScene::choose(int environment, const char* name) {
  // Set before the receiver is told, so that a receiver that reads the manager in
  // OnRefreshServer() finds the new environment.
  CServerListMgr::get().SetSelectConfigByIndex(environment);
  if (m_receiver) m_receiver->OnRefreshServer(name, this);
}
