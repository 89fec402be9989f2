/*
 * Shows a prepared question: leftHandler runs the callback and then closes the dialog, while
 * rightHandler and dialogClose close it without calling anything.
 */
#include "scene/dlg/war/VieCostDlg.h"

bool CVieCostDlg::init() {
  openDialog("countrywar/VieCostDlg");
  setLabelText("labelDescription", m_text);
  return true;
}

engine::ControlCallback CVieCostDlg::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CVieCostDlg;
  return engine::pick(this, target, name, {{"leftHandler", &V::onBtnConfirm}, {"rightHandler", &V::onBtnClose}, {"dialogClose", &V::onBtnClose}});
}

void CVieCostDlg::onBtnConfirm(engine::Object*, unsigned) {
  m_confirmed();
  removeFromParent();
}
