/*
 * Puts loading layers over the main menu and takes them off again. The ordinary sign follows the
 * fight flag, m_waits and the busy requests; update() weighs them afresh, so it must be called
 * when one of the outside two changes. The special sign depends on none of these.
 */
#include "scene/menu/MenuBusySigns.h"
#include "network/server/KVRequest.h"
#include "ui/ModalLoadingLayer.h"

static constexpr int kZ = 7, kBlockerTag = 10010;

MenuBusySigns::MenuBusySigns(engine::Node& menu, const bool& inFight)
    : m_menu(menu), m_inFight(inFight), m_sign(engine::created<CModalLoadingLayer>()), m_special(engine::created<CModalLoadingLayer>()) {}
MenuBusySigns::~MenuBusySigns() = default;

void MenuBusySigns::show(CModalLoadingLayer& sign) {
  // A sign that already has a parent is left where it is, so repeated calls add it once.
  if (!sign.parent()) m_menu.addChild(&sign, kZ);
}

void MenuBusySigns::wait() {
  m_waits = true;
  update();
}

void MenuBusySigns::block() {
  CModalLoadingLayer* blocker = CModalLoadingLayer::create();
  blocker->setVisible(false);
  m_menu.addChild(blocker, kZ, kBlockerTag);
}

void MenuBusySigns::close() {
  m_menu.removeChildByTag(kBlockerTag);
  // m_waits is a flag, not a count: after two wait() calls a single close() ends the waiting.
  m_waits = false;
  update();
}

// What loads behind a fight is for the page, which is covered only once it can be seen again.
void MenuBusySigns::update() {
  if (!m_inFight && (m_waits || CKVRequest::anyBusy())) show(*m_sign);
  else m_sign->removeFromParent();
}

void MenuBusySigns::showSpecial() { show(*m_special); }
void MenuBusySigns::closeSpecial() { m_special->removeFromParent(); }
