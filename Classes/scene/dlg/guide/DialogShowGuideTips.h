#pragma once
#include "ui/ModalLayer.h"

// Tells a new player something. A tap anywhere leads on.
class CDialogShowGuideTips : public CModalClickOnceLayer {
public:
  void SetDescription(const std::string& text) { m_description = text; }  // these two before init
  void SetConfirmCallbackFunc(const engine::Callback<>& dismissed) { m_dismissed = dismissed; }

  bool init() override;
  void OnClicked() override;
  void onBtnClose(engine::Object*, unsigned) {}  // a tap on the button is one on the dialog
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override {
    return engine::pick(this, target, name, {{"clickContinue", &CDialogShowGuideTips::onBtnClose}});
  }
  void remove();                         // and shows the next step

private:
  std::string m_description;
  engine::Callback<> m_dismissed;
};
