/*
 * Runs the shop page, where one list of cells serves recruits, gift packs and goods, and a Lua
 * script fills the same place for the privileges. Opening takes two steps: init sends the
 * requests, and the answer with the player's data opens the page and starts update, which waits
 * until the shop list is no longer NotLoaded before InitUI builds the rows. Until then m_list has
 * no view, which focus, ChangeToTab and showNotifyUpdate check. Once a second the page also looks
 * whether the shop list has been replaced and refreshes the cells if so.
 */
#include "scene/sublayer/shop/StoreItemsView.h"
#include "Features.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TradeMgr.h"
#include "network/platform/SDKHelper.h"
#include "network/server/NetUser.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"
#include "ui/Tabs.h"

static const MenuCreator<CStoreItemsView> creator(E_STOREITEMSVIEW);

// Both setters only store their value, so they can be called before the page has a list; InitUI
// applies them later.
static const Offer store(features.store, [](int tab, int goods) {
  auto* page = new CStoreItemsView;
  page->SetTabView(tab);
  page->FocusItemID(goods);
  return page;
});

static constexpr Tabs kTabs{"ctrl_ninja", "ctrl_weapon", "ctrl_armors", "ctrl_vip"};
static constexpr int kPrivilegesTag = 100;  // of what the script adds

static CTradeMgr& shop() { return CTradeMgr::get(); }

// ---- opening

bool CStoreItemsView::init() {
  addLayout("store/StoreItemsView");
  CUserGuideManager::get().SetDelegate(this);
  InitHeader();
  if (shop().GetStatus() == CTradeMgr::NotLoaded) shop().LoadShopList()->busy();
  shop().LoadShopListForConsume();
  CNetUser::get().LoadUserInfoData(this, this)->busy()->background();
  schedule(&CStoreItemsView::showNotifyUpdate, 1);
  return true;
}

// The page opens also when there is no shop list yet; that may still arrive.
void CStoreItemsView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  const XmlElement user = reply.root().child("user");
  if (reply.succeeded() && user) CPlayerDataMgr::get().dravik_UpdatePlayerDataFromXML(user);
  InitHeader();
  openAtFirstAnswer();
  // Scheduling has to come before the direct call. If the shop list is already there, update(0)
  // unschedules itself and builds the rows at once; in the other order a second build would follow
  // in the next frame.
  scheduleUpdate();
  update(0);
}

void CStoreItemsView::update(float) {
  if (shop().GetStatus() == CTradeMgr::NotLoaded) return;
  unscheduleUpdate();
  InitUI();
  onStepNext();                          // the guide points at the rows
}

void CStoreItemsView::InitUI() {
  m_list.show(this, {members.at("node_tablecontent"), members.at("node_cardcontent").contentSize()},
              [this] { return rowCount(); },
              [this](CItemView& cell, int index) {
                cell.SetItemsView(this);
                cell.SetViewType(E_ITEM_TAB_TYPE(m_tab));
                // List rows count from 0 but the cells count from 1, so the first row of the
                // recruits is recruit 1.
                cell.SetIndex(index + 1);
              });
  m_shown = shop().lifetime();
  showTab();
  focus();
}

unsigned CStoreItemsView::rowCount() const {
  switch (m_tab) {
    case kTabRecruits: return 3;
    case kTabPacks: return unsigned(shop().GetGiftPackCount());
    case kTabGoods: return unsigned(shop().GetConsumCount());
    default: return 0;
  }
}

// Moves the list no further than needed.
void CStoreItemsView::focus() {
  // Taking the id out leaves -1 behind, so a wish to focus is used once and does not move the list
  // again.
  const int id = std::exchange(m_focus, -1);
  if (id <= 0 || m_tab == kTabRecruits || !m_list.view()) return;
  const int row = m_tab == kTabPacks ? shop().GetGiftIndexFromID(id) : shop().GetComsumIndexFromID(id);
  // The row's lower edge is brought to the lower edge of the view. With cells 100 high and a view
  // of 350, row 5 ends at 600 and scrolls by 250; row 2 ends at 300, is in sight already and stays
  // at 0.
  const float end = float(row + 1) * members.at("node_cardcontent").contentSize().height;
  m_list.setScrolled({0, std::max(end - m_list.view()->viewSize().height, 0.f)});
}

// ---- tabs

void CStoreItemsView::ChangeToTab(int tab) {
  if (!m_list.view() || tab < 0 || tab > kPrivileges) return;
  m_tab = tab;
  m_list.reload();
  showTab();
}

void CStoreItemsView::showTab() {
  kTabs.choose(*this, m_tab);
  // What the script added before is removed first, so that choosing the privileges again does not
  // stack a second view on the old one.
  members.at("node_tablecontent").removeChildByTag(kPrivilegesTag);
  m_list.view()->setVisible(m_tab != kPrivileges);
  showNode("node_recruits", m_tab == kTabRecruits && members.at("node_recruits").contentSize().height > 0);  // below the rows
  showNode("label_empty", m_tab != kPrivileges && rowCount() == 0);
  if (m_tab == kPrivileges) LuaHelper::callLuaScript("script/VipListView.lua", "InitVipListView", engine::typed(this, "ISubView"));
}

void CStoreItemsView::Refresh() {
  m_list.refresh();
  InitHeader();
}

void CStoreItemsView::showNotifyUpdate(float) {
  showNode("sprite_notify_pray", MainMenuPort::get().getNeedShowShopNotify());
  // m_shown is a weak reference that empties when its shop list ends. While it holds, the cells
  // are up to date; once it is empty, it is tied to the current list before the refresh.
  if (!m_list.view() || m_shown) return;
  m_shown = shop().lifetime();
  m_list.refresh();
}

// ---- buttons

engine::ControlCallback CStoreItemsView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnPray", &CStoreItemsView::onBtnClick},
    {"BtnGiftPack", &CStoreItemsView::onBtnClick},
    {"BtnConsum", &CStoreItemsView::onBtnClick},
    {"BtnVipInfo", &CStoreItemsView::onBtnClick},
    {"BtnPurchase", &CStoreItemsView::BtnPurchase},
  });
}

void CStoreItemsView::onBtnClick(engine::Object* button, unsigned) { ChangeToTab(kTabs.pressed(*this, button, m_tab)); }

void CStoreItemsView::BtnPurchase(engine::Object*, unsigned) {
  onStepNext();
  LuaHelper::execLuaScript("business_proxy/purchase_business.lua");
}

void CStoreItemsView::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(); }

// ---- the guide

void CStoreItemsView::onStepNext() {
  using Step = GuidedStep;
  const GuideStep* step = CUserGuideManager::get().CheckUserGuide();
  if (step && step->is(25, 12)) SDKHelper::sharedSDKHelper()->setDataeyeEvent("新手引导", CNetUser::get().GetUserID() + "_商城页面");
  const auto landing = CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(kRecruitMain);
  // A recruit that cannot be found counts as free here, so the steps 8 and 9 are not held back by
  // it.
  const bool isFree = !landing || landing->isFree();  // nobody is led to pay
  showGuidedStep({{1, 8, Step::Tip, isFree, 0, 13}, {1, 9, Step::Row, isFree, 0, 13}, {1, 12, Step::Tip}, {1, 13, Step::Bar},
                  {25, 11, Step::Tip}, {25, 12, Step::Page}}, members, m_list.view());
}
