/*
 * Shows a given text about the country war, and its right button leads to the war's page. Before
 * changing pages it removes whatever the current page has opened over itself.
 */
#include "scene/dlg/war/WarNotice.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"

bool CWarNotice::init() {
  openDialog("dlg_ui/WarNotice");
  setLabelText("labelDescription", m_content);
  return true;
}

engine::ControlCallback CWarNotice::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"dialogClose", &CWarNotice::onBtnClose}, {"rightHandler", &CWarNotice::onBtnClicked}});
}

void CWarNotice::onBtnClicked(engine::Object*, unsigned) {
  // Changing the page may already take this dialog away, and removeFromParent is still to come.
  const engine::Ref<CWarNotice> self(this);
  MainMenuPort& menu = MainMenuPort::get();
  constexpr int overPage = 1002;         // the tag of what a page has opened over itself
  if (ISubMenu* page = menu.GetCurrentSubMenu())
    if (engine::Node* cover = page->childByTag(overPage)) cover->removeFromParent();
  menu.ChangeToSub(E_COUNTRYWARDEFAULT);
  removeFromParent();
}
