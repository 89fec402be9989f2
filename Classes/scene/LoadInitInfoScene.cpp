#include "scene/LoadInitInfoScene.h"
#include "Features.h"
#include "Managers.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"
#include "engine/script/ScriptHost.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/platform/SDKHelper.h"
#include "network/server/NetUser.h"
#include "network/server/ServerLogin.h"
#include "scene/MainMenu.h"
#include "ui/AnimLayer.h"
#include "ui/AnimationView.h"
#include "ui/ShowTipView.h"
#include "utils/XmlReader.h"

using engine::Stage;
using engine::log;

static constexpr int kPlayerState = 1302;
static CLoadInitInfoScene* current;

CLoadInitInfoScene* GetLoadScene() { return current; }

CLoadInitInfoScene::CLoadInitInfoScene() { current = this; }

CLoadInitInfoScene::~CLoadInitInfoScene() {
  if (current == this) current = nullptr;
}

CLoadInitInfoScene* CLoadInitInfoScene::create() { return engine::created<CLoadInitInfoScene>(); }
engine::Scene* CLoadInitInfoScene::scene() { return engine::Scene::create(create()); }

bool CLoadInitInfoScene::init() {
  log("CLoadInitInfoScene::init()");
  CAnimationView::get().init();
  CAnimLayer::show(this, "animations/LoadInitInfo", "RunLoading");
  InitUI();
  reloadTables();
  scheduleUpdate();
  return true;
}

void CLoadInitInfoScene::InitUI() { CServerLogin::get().AddLoginLog(); }

void CLoadInitInfoScene::onEnterTransitionDidFinish() {
  LayoutView::onEnterTransitionDidFinish();
  CNetUser::get().NewLoadUserInfoData(this, this);
}

void CLoadInitInfoScene::update(float) { m_wait.update(); }

void CLoadInitInfoScene::onExit() {
  LayoutView::onExit();
  removeAllChildren();
}

void CLoadInitInfoScene::onHttpRequestCompleted(CKVRequest* request) {
  if (request->GetCMD() != kPlayerState) return;
  const XmlReply reply(request->GetResponseData());
  if (reply.isDamaged() || (reply.succeeded() && !reply.root().child("user"))) return m_wait.offerRetry(request);
  if (!reply.succeeded()) return returnToLogin(reply);
  CPlayerDataMgr::get().readPlayerState(reply.root());
  LoadActivityInfo();
  CChapterMgr::get().dravik_InitRoundInfo();
}

// Which gets a new session and lets the player try again.
void CLoadInitInfoScene::returnToLogin(const XmlReply& refusal) {
  if (std::exchange(m_left, true)) return;
  engine::Scene* login = features.loginScene();
  const auto tip = engine::created<CShowTipView>();
  const std::string reason = refusal.root().attribute("message").text();
  if (reason.empty()) tip->show(login, 3, refusal.codeNumber());
  else tip->show(login, 3, reason.c_str());
  Stage::get().replace(login);
}

void CLoadInitInfoScene::LoadActivityInfo() {
  log("LoadActivityInfo==%s", "LoadActivityInfo");
  engine::ScriptHost* scripts = engine::ScriptHost::get();
  if (!scripts || !scripts->runFile("mainActivity.lua")) LoadRoundInfo();
}

void CLoadInitInfoScene::LoadRoundInfo() {
  if (std::exchange(m_left, true)) return;
  Stage::get().replace(CMainMenu::scene());
  SDKHelper::sharedSDKHelper()->setRoleInfo();  // the store may have receipts of this player
}
