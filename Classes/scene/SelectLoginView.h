#pragma once
#include "engine/scene/Actions.h"
#include "network/server/KVRequest.h"
#include "scene/LoginDelegates.h"
#include "scene/ServerWait.h"
#include "ui/ModalLayer.h"

class CLoginScene;

// The ways to sign in: as a guest, with an own account or through the publisher. It slides in and out.
class SelectLoginVIew : public CModalLayer, public CKVNetDelegate, public BindAccounterDelegate {
public:
  static SelectLoginVIew* create();

  bool init() override;
  void onEnter() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

  // The scene that does the work; set before the view is shown.
  virtual CLoginScene* getLoginSceneDelegate() { return m_scene.get(); }
  virtual void setLoginSceneDelegate(CLoginScene* scene);

  void showLoadingView() { m_wait.showLoading(); }
  void removeLoadingView() { m_wait.hideLoading(); }
  void removeWithAction();

  void onHttpRequestCompleted(CKVRequest*) override;
  void OnBind(const char*, engine::Layer*) override {}

private:
  void InitUI();
  void close() { removeFromParent(); }
  void slideTo(float x, engine::Ease, engine::NodeCallback arrived = {});
  void onBtnLoginGuest(engine::Object*, unsigned);
  void onBtnLoginAccount(engine::Object*, unsigned);
  void onBtnLoginFB(engine::Object*, unsigned);
  void onBtnClosed(engine::Object*, unsigned) { removeWithAction(); }

  engine::Weak<CLoginScene> m_scene;
  ServerWait m_wait{*this};
};
