/*
 * Puts the loading sign and the retry dialog on the scene when they are needed, making each once
 * and using it again. update() takes the top message from the shared event manager and turns a
 * time-out into an offer to retry.
 */
#include "scene/ServerWait.h"
#include "gameobj/RoundEventMgr.h"
#include "ui/ModalLoadingLayer.h"
#include "ui/TimeOutDialogs.h"

ServerWait::ServerWait(engine::Node& scene) : m_scene(scene) {}
// Defined here because the header only declares the types that the two Refs hold.
ServerWait::~ServerWait() = default;

void ServerWait::showLoading() {
  if (!m_loading) m_loading = CModalLoadingLayer::create();
  // The check for a parent lets showLoading() be called repeatedly without adding the sign twice.
  if (!m_loading->parent()) m_scene.addChild(m_loading.get(), 5, 1001);
}

void ServerWait::hideLoading() {
  if (m_loading) m_loading->removeFromParent();
}

void ServerWait::update() {
  CRoundEventMgr& events = CRoundEventMgr::get();
  if (auto* timeOut = dynamic_cast<CTimeOutMsg*>(events.TopMsg())) offerRetry(timeOut->GetRequest());
  // Pops only after the request has been read from the message, and drops messages of other kinds
  // as well.
  events.Pop();
}

void ServerWait::offerRetry(CKVRequest* request) {
  if (!m_retry) m_retry = engine::created<CTimeOutDlg>();
  if (!m_retry->parent()) m_scene.addChild(m_retry.get(), 6);  // above the loading sign, which stays
  m_retry->AddRequest(request);
}
