#include "ui/ShowTipView.h"
#include "DbStringMgr.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"
#include <cstring>

bool CShowTipView::init() {
  addLayout("animations/TipDlgView", engine::Stage::get().size());
  InitUI();
  return true;
}

void CShowTipView::SetText(int menuText) {
  char text[256];
  CDbStringMgr<Struct_String_Menu>::GetUtf8String(menuText, text, sizeof text);
  m_text = *text ? text : "code:" + std::to_string(menuText);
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
