#include "scene/LoadScene.h"
#include "Features.h"
#include "Managers.h"
#include "engine/render/Shader.h"
#include "engine/scene/Stage.h"
#include "network/platform/KVPlatForm.h"
#include "network/server/AreaList.h"
#include "network/server/KVRequestFiller.h"
#include "network/server/RequestForm.h"
#include "network/server/ServerListMgr.h"
#include "network/server/ServerLogin.h"
#include "ui/GreyShader.h"
#include "utils/XmlReader.h"

using engine::Stage;

enum RequestType { kMachine = 100, kAreaList = 1000, kNoticeList = 1001 };

CLoadScene::CLoadScene() = default;
CLoadScene::~CLoadScene() = default;
CLoadScene* CLoadScene::create() { return engine::created<CLoadScene>(); }
engine::Scene* CLoadScene::scene() { return engine::Scene::create(create()); }

bool CLoadScene::init() {
  engine::Shaders::add("greysprite", makeGreyShader());
  makeManagers();
  const ServerConfig config = CServerListMgr::get().LoadServerConfig();
  CKVTrack::get().SetTrackServer(config.url.c_str());
  CKVTrack::get().ActiveReport();
  addCentredLayout("LogoScene");
  scheduleUpdate();
  DownLoadServerList();
  return true;
}

// The picture can be tapped only where it stands alone, in CLogoScene.
engine::MenuCallback CLoadScene::onResolveCCBCCMenuItemSelector(engine::Object*, const char*) {
  return engine::MenuCallback::of(this, [](engine::Object*) {});
}

void CLoadScene::DownLoadServerList() {
  m_wait.showLoading();
  requestAreaList(kAreaList, this, this);
}

void CLoadScene::LoginMachine() {
  m_wait.showLoading();
  const ServerConfig config = CServerListMgr::get().GetServerConfig();
  RequestForm(this).command(3).type(kMachine)
    .device().add("Pt", config.Pt)
    .send(config.url + "/" + config.cgi);
}

void CLoadScene::onHttpRequestCompleted(CKVRequest* request) {
  const XmlReply reply(request->GetResponseData());
  switch (request->GetRequestType()) {
    case kAreaList: return areaListRead(request, reply);
    case kMachine: return machineRead(reply);
    case kNoticeList:
      if (reply.succeeded()) m_notices = readNotices(reply.root());
      m_noticeDone = true;
  }
}

void CLoadScene::areaListRead(CKVRequest* request, const XmlReply& reply) {
  if (reply.succeeded() && reply.root().child("serverlist")) {
    readAreaList(reply.root());
    m_listReady = true;
    m_wait.hideLoading();
  } else {
    m_wait.offerRetry(request);          // without a list there is no way on
  }
  LoadMsg();
}

void CLoadScene::machineRead(const XmlReply& reply) {
  if (!reply.succeeded()) return LoginMachine();
  CServerLogin::get().SetLoginType(reply.root().child("way").attribute("val").number());
  DownLoadServerList();
}

void CLoadScene::LoadMsg() {
  if (CServerListMgr::get().GetNoticeURL().empty()) m_noticeDone = true;
  else KVPlatForm::showNoticeDialog(this);
}

void CLoadScene::update(float) {
  if (m_listReady && (m_noticeDone || g_iNoticeDialogOpen == 0)) {
    unscheduleUpdate();
    Stage::get().replace(features.loginScene());
  }
  m_wait.update();
}

void CLoadScene::onExit() {
  ISubView::onExit();
  unscheduleUpdate();
}
