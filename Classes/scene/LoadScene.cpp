#include "scene/LoadScene.h"
#include "Features.h"
#include "engine/render/Shader.h"
#include "engine/scene/Stage.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/FightResultData.h"
#include "gameobj/FuncOpenMgr.h"
#include "gameobj/LockForSection.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/NoticeDataMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayingRoundMgr.h"
#include "gameobj/RoundEventMgr.h"
#include "gameobj/SystemADMgr.h"
#include "gameobj/TradeMgr.h"
#include "network/AreaList.h"
#include "network/CommonFileManager.h"
#include "network/KVPlatForm.h"
#include "network/KVRequestFiller.h"
#include "network/NetUser.h"
#include "network/NetWork.h"
#include "network/RequestForm.h"
#include "network/ServerListMgr.h"
#include "network/ServerLogin.h"
#include "scene/GameTables.h"
#include "scene/MainMenu.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/AnimationView.h"
#include "ui/GreyShader.h"
#include "ui/SoundMgr.h"
#include "ui/UserPlistCache.h"
#include "utils/UserDefaultMgr.h"
#include "utils/XmlReader.h"

using engine::Stage;

enum RequestType { kMachine = 100, kAreaList = 1000, kNoticeList = 1001 };

// Those that are there already stay, as after an update.
static void makeManagers() {
  CServerLogin::newInstance();
  CServerListMgr::newInstance();
  loadGameTables();
  CFightResultData::newInstance();
  UserPlistCache::newInstance();
  CMainMenu::RegistCreator();
  CPlayerDataMgr::newInstance();
  CPlayingRoundMgr::newInstance();
  CRoundEventMgr::newInstance();
  KVRequestFiller::newInstance();
  CNetUser::newInstance();
  CNetWork::newInstance();
  CPlayerMarkFragmentsMgr::newInstance();
  CNoticeDataMgr::newInstance();
  CCommonFileManager::newInstance();
  CUserGuideManager::newInstance();
  CChapterMgr::newInstance();
  CUserDefaultMgr::newInstance();
  CFuncOpenMgr::newInstance()->InitDataFromXml();
  CLockForSection::newInstance();
  CSystemADMgr::newInstance();
  CSoundMgr::newInstance()->init();
  CTradeMgr::newInstance();
  CAnimationView::newInstance();
  CPlayerNinjaRecruitMgr::newInstance();
}

CLoadScene::CLoadScene() = default;
CLoadScene::~CLoadScene() = default;
CLoadScene* CLoadScene::create() { return engine::created<CLoadScene>(); }
engine::Scene* CLoadScene::scene() { return engine::Scene::create(create()); }

bool CLoadScene::init() {
  engine::Shaders::add("greysprite", makeGreyShader());
  makeManagers();
  const ServerConfig config = CServerListMgr::instance()->LoadServerConfig();
  CKVTrack* usage = CKVTrack::newInstance();
  usage->SetTrackServer(config.url.c_str());
  usage->ActiveReport();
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
  const ServerConfig config = CServerListMgr::instance()->GetServerConfig();
  RequestForm(this, this).command(3).type(kMachine)
    .device().add("Pt", config.Pt)
    .send(config.url + "/" + config.cgi);
}

void CLoadScene::onHttpRequestCompleted(CKVRequest* request) {
  if (request->GetState() != CKVRequest::Replied) return m_wait.hideLoading();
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
  CServerLogin::instance()->SetLoginType(reply.root().child("way").attribute("val").number());
  DownLoadServerList();
}

void CLoadScene::LoadMsg() {
  if (CServerListMgr::instance()->GetNoticeURL().empty()) m_noticeDone = true;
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
