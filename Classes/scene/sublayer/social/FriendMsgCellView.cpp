/*
 * Shows one message between friends and opens it when its button is tapped. The subtype chooses
 * the sentence, and iStatus decides between the button at 0 and the "done" label at other values.
 */
#include "scene/sublayer/social/FriendMsgCellView.h"
#include "engine/base/Text.h"
#include "scene/dlg/social/FriendMsgDialogs.h"
#include "strings/UiText.h"
#include "ui/CardFace.h"
#include "ui/SoundMgr.h"

CFriendMsgCellView::CFriendMsgCellView() {
  setTouchAreas({{"btn_handle_friend_msg", {this, &CFriendMsgCellView::msgHandle}, "com_btn_blue_02"}});
}

static std::string tell(const CFriendNoticeInfo& message) {
  switch (message.subtype) {
    case kFriendRequest: return engine::format(menuText(22), message.fromnick, message.text);
    case kRequestAccepted: return engine::format(menuText(24), message.fromnick);
    case kRequestRejected: return engine::format(menuText(25), message.fromnick);
    // A letter comes here, like an unknown subtype, and shows its own text without a sentence
    // around it.
    default: return message.text;
  }
}

void CFriendMsgCellView::InitUI() {
  const bool isLetter = m_message->subtype == kFriendLetter;
  setLabelText("label_level", m_message->fromlevel);
  CardFace::ofNinja(m_message->fromninja, m_message->firstninjastar, m_message->newlife).show(*this);
  setLabelByID("label_friend_request_type", isLetter ? 21 : 20);
  setLabelText("label_friend_request", tell(*m_message));
  showNode("labelMsgDone", m_message->iStatus != 0);
  showNode("btn_handle_friend_msg", m_message->iStatus == 0);
  setLabelText("label_timestamp", CNoticeDataMgr::get().GetTimeStampText(m_message->iTime));
}

void CFriendMsgCellView::msgHandle() {
  PlayEffectBySoundId(SOUND_BUTTON);
  // The status is asked again at the tap, because the button reflects only the moment when the row
  // was filled.
  if (m_message->iStatus == 0) openFriendMessage(m_message, m_page.get());
}
