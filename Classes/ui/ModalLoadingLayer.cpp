/*
 * Shows the loading view over the whole window and restarts its animation at each entry, while
 * taking touches at priority -132.
 */
#include "ui/ModalLoadingLayer.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/Stage.h"

CModalLoadingLayer::CModalLoadingLayer() { setTouch(engine::TouchMode::Single, -132); }

CModalLoadingLayer* CModalLoadingLayer::create() { return engine::created<CModalLoadingLayer>(); }

bool CModalLoadingLayer::init() {
  addLayout("sub_ui/LoadingView", engine::Stage::get().size());
  return true;
}

void CModalLoadingLayer::SetLabelText(engine::Node* label, int value) { SetLabelText(label, std::to_string(value)); }

void CModalLoadingLayer::SetLabelText(engine::Node* label, const std::string& text) {
  auto* bitmap = engine::as<engine::BitmapLabel>(label);
  // Only bitmap labels are written to; null or another kind of node is left alone.
  if (!bitmap) return;
  bitmap->setBreakAnywhere(true);
  bitmap->setText(text);
}

void CModalLoadingLayer::onEnter() {
  ISubView::onEnter();
  play("loadinganim");
}

void CModalLoadingLayer::onExit() {
  ISubView::onExit();
  // Forgotten on leaving, so that no later touch goes to them.
  m_delegates.clear();
}
