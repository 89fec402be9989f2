/*
 * Exposes the main menu, its pages, the modal layers and the loading scene to scripts. bindViews
 * is the entry and goes from base to derived class: ISubView, then ISubMenu, then the pages built
 * on it, and CModalLayer before CGameSettingView. Free functions such as GetMainMenu and
 * GetLoadScene are bound as globals, which gives scripts a way to objects they did not create.
 */
#include "engine/scene/ClipNode.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/TableView.h"
#include "gameobj/FightReward.h"
#include "gameobj/PlayerNinja.h"
#include "scene/LoadInitInfoScene.h"
#include "scene/MainMenu.h"
#include "scene/dlg/home/GameSettingView.h"
#include "scene/sublayer/adventure/ListLevelView.h"
#include "scene/sublayer/bag/MyBackpackView.h"
#include "scene/sublayer/home/DefaultMainMenu.h"
#include "script/LuaProxy/bindings/Bindings.h"
#include "ui/ModalLayer.h"

using engine::Layer;
using engine::over;
using engine::ScriptFunction;

static void bindMainMenu(engine::Binder& b) {
  using M = CMainMenu;
  // ChangeToSub has two forms under one name, with a page and a number or with the number alone.
  // The one-argument form of ChangeToActivitySubMenu leaves the second argument to its C++
  // default, which a bound member pointer could not supply.
  b.cls<M, Layer>("CMainMenu")
    .fn("GetCurrentSubMenu", &M::GetCurrentSubMenu).fn("GetSubContentNode", &M::GetSubContentNode).fn("GetModelLayer", &M::GetModelLayer)
    .fn("GetCurrentSubMenuType", &M::GetCurrentSubMenuType).fn("SetCurrentSubMenuType", &M::SetCurrentSubMenuType)
    .fn("GetPreSubMenuType", &M::GetPreSubMenuType).fn("SetPreSubMenuType", &M::SetPreSubMenuType)
    .fn("GetActivityMenu", &M::GetActivityMenu).fn("GetActivitySubMenuView", &M::GetActivitySubMenuView)
    // The menu takes over a reference, and scripts have none to give.
    .fn("ChangeToSub", [](M* me, ISubMenu* page, SUBMENUTYPE number) {
      // If the page has one reference on entry, this makes it two, and the menu can later drop its
      // own without taking the one that was there before. A null page is passed on without
      // retaining.
      if (page) page->retain();
      me->ChangeToSub(page, number);
    })
    .fn("ChangeToSub", over<SUBMENUTYPE>(&M::ChangeToSub)).fn("ChangeToActivity", &M::ChangeToActivity)
    .fn("ChangeToActivitySubMenu", [](M* me, const char* function) { me->ChangeToActivitySubMenu(function); })
    .fn("ChangeToActivitySubMenu", &M::ChangeToActivitySubMenu)

    .fn("AddDialog", &M::AddDialog, 3).fn("ClearDialogLayer", &M::ClearDialogLayer)
    .fn("ShowErrorTip", &M::ShowErrorTip).fn("ShowTextTip", &M::ShowTextTip)
    .fn("ShowLoadingDlg", &M::ShowLoadingDlg).fn("ShowUnvisibleLoadingDlg", &M::ShowUnvisibleLoadingDlg).fn("CloseLoadding", &M::CloseLoadding)
    .fn("ShowCommonBox", &M::ShowCommonBox)
    .fn("ShowCommonBoxForCallBack", [](M* me, const FightReward* reward, ScriptFunction done) { me->ShowCommonBoxForCallBack(reward, done.id); })
    .fn("ShowNinjaDetail", &M::ShowNinjaDetail).fn("OnShowUserInfo", &M::OnShowUserInfo).fn("ShowArenaView", &M::ShowArenaView)
    .fn("ShowPurchasList", &M::ShowPurchasList)

    .fn("ConvertToMainMenuSpace", &M::ConvertToMainMenuSpace).fn("getCircleClipNode", &M::getCircleClipNode)
    .fn("SetNinjalistNeedtoReLoad", &M::SetNinjalistNeedtoReLoad).fn("doPromoter", &M::doPromoter);
  b.global("GetMainMenu", &CMainMenu::GetMainMenu);
  // The same function is also bound on the class above, so scripts can call it with or without a
  // menu at hand.
  b.global("doPromoter", &M::doPromoter);
}

static void bindHomePage(engine::Binder& b) {
  using H = CDefaultMainMenu;
  // Both network replies and guide steps reach this page through interfaces, and each is
  // registered under its own script name.
  asReader(b.cls<H, ISubMenu>("CDefaultMainMenu"))
    .iface<CKVNetDelegate>("__CKVNetDelegate__").iface<GuideStepDelegate>("__GuideStepDelegate__")
    .fn("onStepNextForLua", &H::onStepNextForLua).fn("onStepNext", &H::onStepNext);
  b.global("RefreshActivityTips", RefreshActivityTips);
}

void bindViews(engine::Binder& b) {
  // Declared first because the home page, the loading scene and the settings view below all name
  // it as an interface.
  b.declare<CKVNetDelegate>("CKVNetDelegate");
  asReader(b.cls<ISubView, Layer>("ISubView")).fn("getNode", &ISubView::getNode);
  b.cls<ISubMenu, ISubView>("ISubMenu").fn("InitNormalHeader", &ISubMenu::InitNormalHeader);
  bindMainMenu(b);
  bindHomePage(b);
  b.cls<CListLevelView, ISubMenu>("CListLevelView").fn("ReFreshRoundInfo", &CListLevelView::ReFreshRoundInfo);
  asReader(b.cls<CLoadInitInfoScene, Layer>("CLoadInitInfoScene")).iface<CKVNetDelegate>("__CKVNetDelegate__")
    .fn("LoadRoundInfo", &CLoadInitInfoScene::LoadRoundInfo);
  b.global("GetLoadScene", GetLoadScene);

  using D = CModalLayer;
  // Lua names are case-sensitive: SetLabelText writes a number or a text directly, while
  // setLabelByID starts in lower case and takes an int in place of the text. Each wrapper fixes
  // exactly these arguments and returns nothing.
  asReader(b.cls<D, Layer>("CModalLayer")).fn("create", &D::create).fn("addDelegate", over<engine::TouchReceiver*>(&D::addDelegate))
    .fn("SetLabelText", [](D* me, engine::Node* label, int number) { me->setLabelText(label, number); })
    .fn("SetLabelText", [](D* me, engine::Node* label, const std::string& text) { me->setLabelText(label, text); })
    .fn("setLabelByID", [](D* me, engine::Node* label, int text) { me->setLabelByID(label, text); });
  b.cls<CMyBackpackView, ISubMenu>("CMyBackpackView").fn("ReFreshData", &CMyBackpackView::ReFreshData);
  b.global("getMyBackpackView", getMyBackpackView);
  b.cls<CGameSettingView, D>("CGameSettingView").iface<CKVNetDelegate>("__CKVNetDelegate__").fn("create", &CGameSettingView::create);
}
