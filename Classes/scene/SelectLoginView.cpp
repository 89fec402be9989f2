/*
 * Offers the ways to sign in on a panel that slides in from the left and leaves to the right. The
 * signing in itself is done by the login scene, which the view holds weakly and checks before
 * using. An account or publisher login closes the view at once. A guest login keeps it open under
 * a loading sign until the reply arrives here, and the reply is then handed on to the scene.
 */
#include "scene/SelectLoginView.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Button.h"
#include "network/platform/SDKHelper.h"
#include "network/server/LoginReply.h"
#include "network/server/ServerLogin.h"
#include "scene/AccountDialogs.h"
#include "scene/LoginScene.h"

using engine::Ease;
using engine::Stage;
namespace act = engine::act;

SelectLoginVIew* SelectLoginVIew::create() { return engine::created<SelectLoginVIew>(); }
void SelectLoginVIew::setLoginSceneDelegate(CLoginScene* scene) { m_scene = scene; }

bool SelectLoginVIew::init() {
  addLayout("SelectLoginView", Stage::get().size());
  for (const char* button : {"ctrl_login_guest", "ctrl_login_account", "ctrl_login_facebook", "ctrl_close"}) addDelegate(button);
  const engine::Size window = Stage::get().size();
  // Starts outside the window: at a width of 800 the panel waits at -400, onEnter() brings it to
  // 400, and removeWithAction() takes it to 1200.
  members.at("fix_node").setPosition({-window.width / 2, window.height / 2});
  return true;
}

engine::ControlCallback SelectLoginVIew::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnLoginGuest", &SelectLoginVIew::onBtnLoginGuest},
    {"BtnLoginAccount", &SelectLoginVIew::onBtnLoginAccount},
    {"BtnLoginFB", &SelectLoginVIew::onBtnLoginFB},
    {"BtnClose", &SelectLoginVIew::onBtnClosed},
  });
}

void SelectLoginVIew::onEnter() {
  CModalLayer::onEnter();
  InitUI();
  slideTo(0.5f, Ease::SineOut);
}

void SelectLoginVIew::InitUI() {
  const CServerLogin& account = CServerLogin::get();
  // After a publisher login the buttons stay as laid out. Otherwise the guest button goes, and a
  // guest who has a session is offered to bind an account instead.
  if (account.getLastLoginType() == kPublisherLogin) return;
  if (account.GetLoginType() == kGuestWay && !account.GetSession().empty())
    setLabelText(members.at<engine::Button>("ctrl_login_account").currentTitle(), "Bind Account");
  showNode("ctrl_login_guest", false);
}

// To that many window widths.
void SelectLoginVIew::slideTo(float x, Ease way, engine::NodeCallback arrived) {
  const engine::Size window = Stage::get().size();
  engine::Node& panel = members.at("fix_node");
  // Drops a slide in progress together with its callback, so closing the panel while it is still
  // coming in turns into one clean exit.
  panel.stopAllActions();
  panel.run(act::sequence({act::ease(way, act::moveTo(0.25f, {window.width * x, window.height / 2})), act::call(arrived)}));
}

void SelectLoginVIew::removeWithAction() { slideTo(1.5f, Ease::SineIn, {this, &SelectLoginVIew::close}); }

void SelectLoginVIew::onBtnLoginGuest(engine::Object*, unsigned) {
  if (!m_scene) return;
  showLoadingView();
  m_scene->RequestSessionByGuest(this, this);
}

void SelectLoginVIew::onBtnLoginAccount(engine::Object*, unsigned) {
  if (m_scene) CBindAccountScene::open(*m_scene.get());
  removeFromParent();
}

void SelectLoginVIew::onBtnLoginFB(engine::Object*, unsigned) {
  SDKHelper::sharedSDKHelper()->FBlogin(m_scene.get());
  removeFromParent();
}

void SelectLoginVIew::onHttpRequestCompleted(CKVRequest* request) {
  const bool askedAgain = LoginReply(request->GetResponseData()).tellsNothing();  // when the player agrees
  // A reply that tells nothing leaves view and loading sign in place, because the same request may
  // be sent again.
  if (!askedAgain) {
    removeLoadingView();
    removeWithAction();
  }
  // The view still exists here, since removeWithAction() has only begun the slide; close() follows
  // at its end.
  if (m_scene) m_scene->onHttpRequestCompleted(request);
}
