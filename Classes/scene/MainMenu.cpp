#include "scene/MainMenu.h"
#include "Features.h"
#include "Managers.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/DrawNode.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/RoundEventMgr.h"
#include "gameobj/SystemADMgr.h"
#include "gameobj/TradeMgr.h"
#include "network/SDKHelper.h"
#include "ui/AnimationView.h"
#include "ui/GuidePort.h"
#include "ui/ModalLoadingLayer.h"
#include "ui/ShowTipView.h"
#include "ui/TimeOutDialogs.h"
#include <cmath>

using engine::Node;
using engine::Point;
using engine::Stage;
using engine::make;

// ---- life

CMainMenu* CMainMenu::GetMainMenu() { return engine::as<CMainMenu>(MainMenuPort::running()); }
CMainMenu* CMainMenu::create() { return engine::created<CMainMenu>(); }
engine::Scene* CMainMenu::scene() { return engine::Scene::create(create()); }

CMainMenu::CMainMenu() {
  setRunning(this);
  initHorn();
  CSystemADMgr::get().LoadLocalCache();
  CSystemADMgr::get().LoadNotice();
  scheduleOnce(&CMainMenu::ShowSystemNotice, 100);
}

CMainMenu::~CMainMenu() = default;

bool CMainMenu::init() {
  addCentredLayout("MainMenu");
  m_dialogs = make<engine::Layer>();
  addChild(m_dialogs.get(), 3);
  CTradeMgr::get().LoadShopList();
  m_tip = engine::created<CShowTipView>();
  m_timeOut = engine::created<CTimeOutDlg>();
  schedule(&CMainMenu::UpdateGlobalSecTimer, 1);
  scheduleUpdate();
  m_loading = engine::created<CModalLoadingLayer>();
  m_specialLoading = engine::created<CModalLoadingLayer>();
  GuidePort::get().prepare();
  InitUI();
  CAnimationView::renew().init();
  return true;
}

void CMainMenu::InitUI() {
  InitAnnounceMsg();
  InitTopInfo();
  ISubMenu* home = features.firstPage.make();
  home->SetRunDoor(false);
  ChangeToSub(home, E_DEFAULTMENU);
  CRoundEventMgr::get().SetIsInRound(false);
  schedule(&CMainMenu::updateNotify, 1);
}

void CMainMenu::InitTopInfo() {
  const CProfileData& profile = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  setLabelText("label_level", profile.m_level);
  setLabelText("label_bodyval", profile.m_bodyvalue);
  setLabelText("label_attackval", profile.m_fightcount);
  setLabelText("label_goldval", profile.m_gold);
  setLabelText("label_silverval", profile.m_silver);
}

void CMainMenu::onExit() {
  ISubView::onExit();
  unscheduleAll();
}

// The pages go first: they may know the player's cards.
void CMainMenu::LogOut() {
  const engine::Ref<CMainMenu> self(this);
  removeFromParent();
  removeAllChildren();
  m_page = m_pending = {};
  features.loggedOut();
  renewPlayer();
  Stage::get().replace(features.loginScene());
}

// ---- time

// Shows the oldest event, one in each frame.
void CMainMenu::update(float) {
  CRoundEventMgr& events = CRoundEventMgr::get();
  CRoundMsg* event = events.TopMsg();
  if (!event || events.GetIsIndRound() || m_inFight) return;
  if (auto* levelUp = dynamic_cast<CLevelUpMsg*>(event)) {
    int from, to;
    levelUp->GetData(from, to);
    if (Node* dialog = features.levelUp(from, to)) addChild(dialog, 6);
  }
  ShowTimeOutDlg(dynamic_cast<CTimeOutMsg*>(event));
  events.Pop();
}

void CMainMenu::UpdateGlobalSecTimer(float) {
  CPlayerDataMgr::get().dravik_UpdateEnergyPassTime();
  CPlayerDataMgr::get().dravik_UpdatePkPassTime();
  features.everySecond();
}

// ---- smaller services

Point CMainMenu::ConvertToMainMenuSpace(const Point& inContent) const {
  const Node* content = GetSubContentNode();
  return content ? content->toWorld(inContent) : inContent;
}

void CMainMenu::SetNinjalistNeedtoReLoad(bool) { CPlayerDataMgr::get().dravik_GetActiveTeam()->dravik_SetNeedReload(true); }
void CMainMenu::ShowPurchasList() { features.runScript("script/business_proxy/purchase_business.lua"); }
void CMainMenu::doPromoter() { SDKHelper::sharedSDKHelper()->doPromoter(); }

engine::ClipNode* CMainMenu::getCircleClipNode(float radius, engine::Sprite* picture) const {
  constexpr int corners = 200;
  std::vector<Point> circle;
  for (int i = 0; i < corners; ++i) {
    const float angle = float(i) * 2 * float(M_PI) / corners;
    circle.push_back({radius * std::cos(angle), radius * std::sin(angle)});
  }
  auto* stencil = engine::DrawNode::create();
  stencil->polygon(circle, {255, 0, 0, 255});
  auto* clip = engine::ClipNode::create(stencil);
  clip->setAnchor({0.5f, 0.5f});
  if (picture) clip->addChild(picture);
  return clip;
}
