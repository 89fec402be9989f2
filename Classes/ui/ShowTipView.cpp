#include "ui/ShowTipView.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"
#include "strings/UiText.h"
#include <cstring>

bool CShowTipView::init() {
  addLayout("animations/TipDlgView", engine::Stage::get().size());
  InitUI();
  return true;
}

void CShowTipView::SetText(int id) {
  m_text = menuText(id);
  if (m_text.empty()) m_text = "code:" + std::to_string(id);
}

void CShowTipView::SetText(const char* text) { m_text = text ? text : ""; }

void CShowTipView::InitUI() {
  if (auto* label = members.find<engine::TtfLabel>("label_tiptext")) label->setText(m_text);
}

void CShowTipView::RunAnim() { play("showtip"); }

void CShowTipView::completedAnimationSequenceNamed(const char* name) {
  if (std::strcmp(name, "showtip") == 0) removeFromParent();
}

void CShowTipView::showAgain(engine::Node* host, int z, float y) {
  removeFromParent();
  host->addChild(this, z);
  setPosition({0, y == -1 ? 0 : y});
  setVisible(true);
  InitUI();
  RunAnim();
}
