/*
 * Opens the dialog that suits a friend message and carries out what the player answers. The
 * subtype picks the class, and each class brings its layout, text and buttons. The replies to
 * their requests meet in one handler, which removes the message locally after the server has
 * accepted the operation. Accepting or rejecting a friend takes two requests in a row.
 */
#include "scene/dlg/social/FriendMsgDialogs.h"
#include "engine/base/Text.h"
#include "strings/UiText.h"
#include "ui/PageReply.h"

static constexpr int kTextRequest = 20, kTextAnswer = 21, kTextWants = 22, kTextAccepted = 24, kTextRejected = 25;

static engine::Ref<FriendMsgDialog> dialogFor(const std::shared_ptr<CFriendNoticeInfo>& message, CNoticeView* page) {
  switch (message->subtype) {
    case kFriendRequest: return engine::make<CDialogFriendRequest>(message, page);
    case kRequestAccepted:
    case kRequestRejected: return engine::make<CDialogApplyResult>(message, page);
    case kFriendLetter: return engine::make<CDialogReplyRequest>(message, page);
    // Other subtypes have no dialog, and openFriendMessage then does nothing.
    default: return nullptr;
  }
}

void openFriendMessage(std::shared_ptr<CFriendNoticeInfo> message, CNoticeView* page) {
  const auto dialog = dialogFor(message, page);
  if (!dialog) return;
  dialog->openInMenu();
}

bool FriendMsgDialog::open(const char* layout, int title, const std::string& description) {
  openDialog(layout);
  setLabelByID("labelTitle", title);
  setLabelText("labelDescription", description);
  return true;
}

// An answered request is deleted as well; should that fail, it can be opened again.
void FriendMsgDialog::onHttpRequestCompleted(CKVRequest* request) {
  const int operation = request->GetRequestType();
  // On failure the dialog closes and the message stays in the local data.
  if (!PageReply(request).succeeded()) return removeFromParent();
  // The first reply only starts the deletion, and the dialog stays open. The second has the type
  // kDeleteNotice, so it passes this line and reaches the removal below.
  if (operation == kAcceptFriend || operation == kRejectFriend) return sendOperationMsg(kDeleteNotice);
  // Done only after success, so the local messages do not run ahead of the server's.
  CNoticeDataMgr::get().removeFriendNoticeInfo(m_message->ID);
  finish();
}

// ---- what they say, and their buttons

bool CDialogFriendRequest::init() {
  return open("social/AcceptRequestDialogView", kTextRequest, engine::format(menuText(kTextWants), m_message->fromnick, ""));
}

engine::ControlCallback CDialogFriendRequest::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using Dialog = CDialogFriendRequest;
  return engine::pick<Dialog>(this, target, name, {
    {"dialogClose", &Dialog::onBtnClose}, {"leftHandler", &Dialog::onAccept}, {"rightHandler", &Dialog::onReject}});
}

bool CDialogApplyResult::init() {
  // dialogFor makes this class for two subtypes only, so whatever is not kRequestAccepted is a
  // rejection.
  const int text = m_message->subtype == kRequestAccepted ? kTextAccepted : kTextRejected;
  return open("social/ApplyResultMsgView", kTextAnswer, engine::format(menuText(text), m_message->fromnick));
}

engine::ControlCallback CDialogApplyResult::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using Dialog = CDialogApplyResult;
  // Closing goes through onMarkRead here, where CDialogFriendRequest uses onBtnClose.
  return engine::pick<Dialog>(this, target, name, {{"dialogClose", &Dialog::onMarkRead}, {"confirmHandler", &Dialog::onDelete}});
}

// The friend's words are passed on without engine::format, so a percent sign in them is not taken
// for a placeholder here.
bool CDialogReplyRequest::init() { return open("social/ReplyRequestDialogView", kTextRequest, m_message->text); }

engine::ControlCallback CDialogReplyRequest::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using Dialog = CDialogReplyRequest;
  // The left button does the same as closing; only the right one goes to onBtnClose.
  return engine::pick<Dialog>(this, target, name, {
    {"dialogClose", &Dialog::onMarkRead}, {"leftHandler", &Dialog::onMarkRead}, {"rightHandler", &Dialog::onBtnClose}});
}
