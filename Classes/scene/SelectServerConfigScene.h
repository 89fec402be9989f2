/*
 * Declares a dialog whose three environment buttons each hand a fixed index and name to choose(),
 * while the close button only removes the dialog.
 */
#pragma once
#include "scene/LoginDelegates.h"
#include "ui/ModalLayer.h"

// Hidden from players: leads the game to the servers of another environment.
class CSelectServerConfigScene : public CModalLayer {
public:
  void SetCallBack(SelectServerConfigDelegate* receiver) { m_receiver = receiver; }
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void choose(int environment, const char* name);
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
  // The numbers 0, 1 and 2 go unchanged to SetSelectConfigByIndex(), so they must keep to the
  // manager's order.
  void onBtnReleaseServer(engine::Object*, unsigned) { choose(0, "release"); }
  void onBtnPreReleaseServer(engine::Object*, unsigned) { choose(1, "pre release"); }
  void onBtnTestServer(engine::Object*, unsigned) { choose(2, "test"); }

  // Weak, so the dialog doesn't keep its receiver alive; without one the environment still
  // changes, but nobody is told.
  engine::Weak<SelectServerConfigDelegate> m_receiver;
};
