/*
 * Runs the hub around the pages: it builds the layout and its helpers, opens the home page, and
 * from then on is driven by timers, by update() and by calls through MainMenuPort. Queued events
 * are taken in update(), where lost answers go to one shared dialog and new levels wait their
 * turn. Pages, marks, news and busy signs are left to the member objects, while things outside the
 * menu are reached through the features table. The constructor registers the menu as the running
 * one, init() must follow before pages or tips are used, and LogOut() takes it all down in a fixed
 * order.
 */
#include "scene/MainMenu.h"
#include "Features.h"
#include "Managers.h"
#include "engine/base/Log.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/RoundEventMgr.h"
#include "gameobj/SystemADMgr.h"
#include "gameobj/TradeMgr.h"
#include "network/platform/SDKHelper.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include "scene/menu/MenuHorn.h"
#include "ui/AnimationView.h"
#include "ui/GuidePort.h"
#include "ui/ShowTipView.h"
#include "ui/SoundMgr.h"
#include "ui/TimeOutDialogs.h"
#include "utils/XmlReader.h"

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
  // Made here and not in init(), so that a text or flag can be set before the layout exists.
  m_horn = make<MenuHorn>();
  CSystemADMgr::get().LoadLocalCache();
  CSystemADMgr::get().LoadNotice();
  scheduleOnce(&CMainMenu::ShowSystemNotice, 100);
}

// Defaulted here because the header only declares the types that m_horn, m_tip and m_timeOut
// release.
CMainMenu::~CMainMenu() = default;

bool CMainMenu::init() {
  addCentredLayout("MainMenu");
  // ClearDialogLayer() uses this layer without a check, so it must exist before InitUI() opens a
  // page.
  m_dialogs = make<engine::Layer>();
  // Depth 3 lies below text tips (4), the new level (6), lost answers (8) and error tips (40).
  addChild(m_dialogs.get(), 3);
  CTradeMgr::get().LoadShopList();
  m_tip = engine::created<CShowTipView>();
  m_timeOut = engine::created<CTimeOutDlg>();
  schedule(&CMainMenu::UpdateGlobalSecTimer, 1);
  scheduleUpdate();
  GuidePort::get().prepare();
  InitUI();
  CAnimationView::renew().init();
  return true;
}

void CMainMenu::InitUI() {
  InitAnnounceMsg();
  InitTopInfo();
  CSoundMgr::get().OpenBgSoundChange();  // the player may have left the last menu during a fight
  // The first page comes from features.firstPage; later returns to E_DEFAULTMENU go through
  // CreateSubMenu().
  ISubMenu* home = features.firstPage.make();
  home->SetRunDoor(false);
  ChangeToSub(home, E_DEFAULTMENU);
  CRoundEventMgr::get().SetIsInRound(false);
  schedule(&CMainMenu::updateNotify, 1);
}

void CMainMenu::InitTopInfo() {
  // Dereferenced unchecked, so the player's data must exist before the menu is built. The labels
  // are copies: this class fills them once and does not follow later changes.
  const CProfileData& profile = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  setLabelText("label_level", profile.m_level);
  setLabelText("label_bodyval", profile.m_bodyvalue);
  setLabelText("label_attackval", profile.m_fightcount);
  setLabelText("label_goldval", profile.m_gold);
  setLabelText("label_silverval", profile.m_silver);
}

void CMainMenu::onExit() {
  ISubView::onExit();
  // Stops the timers from the constructor, init() and InitUI(), so that none fires on a menu that
  // has left the stage.
  unscheduleAll();
}

// The pages go first: they may know the player's cards.
void CMainMenu::LogOut() {
  // Keeps the menu alive to the end of the method, since removeFromParent() may drop the last
  // other reference.
  const engine::Ref<CMainMenu> self(this);
  removeFromParent();
  removeAllChildren();
  m_pages.clear();
  renewPlayer();
  // Comes after renewPlayer(), so the login scene does not start with the old player's data.
  Stage::get().replace(features.loginScene());
}

// ---- time

// News would cover what the guide points at.
void CMainMenu::ShowSystemNotice(float) {
  // Asks again every 10 seconds while the guide leads: if it is busy at 100, the next tries are at
  // 110 and 120.
  if (GuidePort::get().isLeading()) scheduleOnce(&CMainMenu::ShowSystemNotice, 10);
  else m_news.showBulletin(*this);
}

// New levels wait for the end of a fight, and for each other. Lost answers never do: without them the player may be stuck.
void CMainMenu::update(float) {
  CRoundEventMgr& events = CRoundEventMgr::get();
  // Takes at most one message a frame; without one the pointer is null and ShowTimeOutDlg()
  // returns at once.
  ShowTimeOutDlg(events.take<CTimeOutMsg>().get());
  // Returns before the level message is taken, so it stays queued instead of being lost. m_levelUp
  // is weak and becomes empty once the view is gone, which lets the next message through.
  if (events.GetIsIndRound() || m_inFight || m_levelUp) return;
  const auto levelUp = events.take<CLevelUpMsg>();
  if (!levelUp) return;
  int from, to;
  levelUp->GetData(from, to);
  m_levelUp = features.levelUp(from, to);
  // With no view to show, the message is used up and the next one may follow in the next frame.
  if (m_levelUp) addChild(m_levelUp.get(), 6);
}

void CMainMenu::SetInFight(bool inFight) {
  // m_busy was built with this flag, so the flag has to change before the signs are updated.
  m_inFight = inFight;
  m_busy.update();
}

void CMainMenu::UpdateGlobalSecTimer(float) {
  CPlayerDataMgr::get().dravik_UpdateEnergyPassTime();
  CPlayerDataMgr::get().dravik_UpdatePkPassTime();
  CPlayerNinjaRecruitMgr::get().countDown();
  features.everySecond();
}

// ---- pages

ISubMenu* CMainMenu::CreateSubMenu(SUBMENUTYPE number) const { return MenuCreatorBase::createPage(number); }
void CMainMenu::ChangeToActivity(const char* name) { features.activities(name); }
void CMainMenu::ChangeToActivitySubMenu(const char* function, const char* argument) { features.activityScript(function, argument); }

void CMainMenu::ChangeToLoadData() {
  // Dialogs close only if a page was really installed; otherwise they stay open.
  if (m_pages.install(GetSubContentNode())) ClearDialogLayer();
}

// Called back by m_pages. Both marks and music go by m_pages.number, so it must already name the
// new page.
void CMainMenu::pageShown() {
  m_marks.showPage(m_pages.number);
  CSoundMgr::get().PlayBgSoundByTypeId(m_pages.number, 1);
}

// ---- dialogs

static constexpr int kTextTipZ = 4, kTimeOutZ = 8, kErrorTipZ = 40;

void CMainMenu::AddDialog(Node* dialog, int z) { m_dialogs->addChild(dialog, z); }
void CMainMenu::ClearDialogLayer() { m_dialogs->removeAllChildren(); }

void CMainMenu::ShowNinjaDetail(CPlayerNinja* ninja) { features.ninjaDetail(ninja, {}, nullptr); }
void CMainMenu::OnShowUserInfo() { features.playerInfo(); }

void CMainMenu::ShowArenaView(const char* xml) {
  // A null text becomes an empty one, which has no root, so nothing is played. The reply lives
  // only for this call.
  const XmlReply reply(xml ? xml : "");
  if (reply.root()) features.playFight(reply.root());
}

// The -1 stands for no script function.
void CMainMenu::ShowCommonBox(const FightReward* reward) { ShowCommonBoxForCallBack(reward, -1); }

void CMainMenu::ShowCommonBoxForCallBack(const FightReward* reward, int handler) {
  if (!reward) return;
  const auto box = engine::make<CDialogShowBox>();
  box->SetRewardData(*reward);
  box->CheckFirstShow();
  box->setConfirmCallbackScriptFun(handler);
  box->open(6);
}

void CMainMenu::ShowTextTip(const char* text, float y) { m_tip->show(this, kTextTipZ, text, y); }

// Shares the m_tip view with ShowTextTip(); only the depth differs, so errors also lie above the
// dialog for lost answers.
void CMainMenu::ShowErrorTip(int code, float y) {
  engine::log("1111----errorid:%d", code);
  m_tip->show(this, kErrorTipZ, code, y);
}

void CMainMenu::ShowTimeOutDlg(CTimeOutMsg* message) {
  if (!message) return;
  // The dialog is added only when it is not on the menu yet: three lost answers in a row give one
  // dialog with three requests.
  if (!m_timeOut->parent()) addChild(m_timeOut.get(), kTimeOutZ);
  m_timeOut->AddRequest(message->GetRequest());
}

// ---- the horn

void CMainMenu::setHornInfo(const char* text) { m_horn->setText(text ? text : ""); }
void CMainMenu::setHornFlag(const char* flag) { m_horn->setFlag(flag ? flag : ""); }
std::string CMainMenu::getHornFlag() const { return m_horn->flag(); }
void CMainMenu::InitAnnounceMsg() { m_horn->scrollIn(getNode("node_inform")); }

// ---- smaller services

Point CMainMenu::ConvertToMainMenuSpace(const Point& inContent) const {
  const Node* content = GetSubContentNode();
  // Without a content node the point comes back unconverted.
  return content ? content->toWorld(inContent) : inContent;
}

void CMainMenu::SetNinjalistNeedtoReLoad(bool) { CPlayerDataMgr::get().dravik_GetActiveTeam()->dravik_SetNeedReload(true); }
void CMainMenu::ShowPurchasList() { features.runScript("script/business_proxy/purchase_business.lua"); }
void CMainMenu::showAd() { SDKHelper::sharedSDKHelper()->showInterstitialAd(); }
void CMainMenu::doPromoter() { SDKHelper::sharedSDKHelper()->doPromoter(); }

engine::ClipNode* CMainMenu::getCircleClipNode(float radius, engine::Sprite* picture) const {
  return engine::ClipNode::circle(radius, picture);
}
