/*
 * Queues messages for later display, taking ownership of each and ignoring null.
 */
#include "gameobj/RoundEventMgr.h"
#include "network/server/KVRequest.h"

CTimeOutMsg::~CTimeOutMsg() = default;
void CTimeOutMsg::SetRequest(CKVRequest* request) { m_request = request; }

void CRoundEventMgr::AddMsg(CRoundMsg* message) {
  if (message) m_events.emplace_back(message);
}
