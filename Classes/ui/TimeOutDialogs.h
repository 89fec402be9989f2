#pragma once
#include "ui/ModalLayer.h"
#include <vector>

class CKVRequest;

// Collects the requests that got no answer and sends them again. A scene keeps one for its whole life and shows
// it when a request fails; the retry button takes it off.
class CTimeOutDlg : public CModalLayer {
public:
  CTimeOutDlg();
  ~CTimeOutDlg() override;
  void AddRequest(CKVRequest*);          // may stand in the list twice

  bool init() override;
  void onExit() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnReTry(engine::Object*, unsigned);
  std::vector<engine::Ref<CKVRequest>> m_requests;
};

// Hidden, it counts the seconds without a touch; after 300 it shows itself and leads back to the home page.
// Nothing opens it now.
class CNoTouchTimeOutDlg : public CModalLayer {
public:
  CNoTouchTimeOutDlg();
  void ResetTime() { m_idle = 0; }

  bool init() override;
  void onEnter() override;
  void update(float dt) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  // Every touch counts, also while the dialog is hidden.
  bool ccTouchBegan(engine::Touch* touch) override { return ResetTime(), CModalLayer::ccTouchBegan(touch); }
  void ccTouchMoved(engine::Touch* touch) override { ResetTime(), CModalLayer::ccTouchMoved(touch); }
  void ccTouchEnded(engine::Touch* touch) override { ResetTime(), CModalLayer::ccTouchEnded(touch); }
  void ccTouchCancelled(engine::Touch* touch) override { ResetTime(), CModalLayer::ccTouchCancelled(touch); }

private:
  void show(bool);
  void onBtnReTry(engine::Object*, unsigned);
  float m_idle = 0;                      // seconds
};
