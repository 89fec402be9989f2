#pragma once
#include "ui/ModalLayer.h"

// A word about the country war, with the way there. Nothing opens it now.
class CWarNotice : public CModalLayer {
public:
  void SetContent(const std::string& content) { m_content = content; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
  void onBtnClicked(engine::Object*, unsigned);

  std::string m_content;
};
