#pragma once
#include "network/server/KVRequest.h"
#include "scene/ServerWait.h"
#include "ui/LayoutView.h"

class XmlReply;

// Between login and main menu: fetches the player's whole state and runs the main script, which opens the menu.
class CLoadInitInfoScene : public LayoutView, public CKVNetDelegate {
public:
  static CLoadInitInfoScene* create();
  static engine::Scene* scene();
  CLoadInitInfoScene();
  ~CLoadInitInfoScene() override;

  bool init() override;
  void onEnterTransitionDidFinish() override;
  void onExit() override;
  void update(float) override;
  void onHttpRequestCompleted(CKVRequest*) override;

  void InitUI();
  void LoadActivityInfo();
  void LoadRoundInfo();                  // opens the main menu

private:
  void returnToLogin(const XmlReply& refusal);

  ServerWait m_wait{*this};
  bool m_left = false;
};

CLoadInitInfoScene* GetLoadScene();      // null when there is none
