#pragma once
#include "ui/ModalLayer.h"

// Asks whether to pay for competing for an office. The setters go before init.
class CVieCostDlg : public CModalLayer {
public:
  void SetText(const std::string& text) { m_text = text; }
  void SetDelegate(engine::Callback<> confirmed) { m_confirmed = std::move(confirmed); }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnConfirm(engine::Object*, unsigned);
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }

  std::string m_text;
  engine::Callback<> m_confirmed;
};
