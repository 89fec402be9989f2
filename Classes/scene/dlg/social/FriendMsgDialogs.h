/*
 * Dialogs for messages of kind kFriendNotice, chosen by the message's subtype. They share the
 * sending of an operation from NoticeDialog and a single reply handler in FriendMsgDialog, so a
 * button only starts a request and what follows depends on the answer. Each dialog adds its own
 * init and button table.
 */
#pragma once
#include "scene/dlg/social/NoticeDialog.h"

enum FriendMsgSubtype { kFriendRequest, kRequestAccepted, kRequestRejected, kFriendLetter };

void openFriendMessage(std::shared_ptr<CFriendNoticeInfo>, CNoticeView*);  // in the dialog for its subtype

class FriendMsgDialog : public NoticeDialog<CFriendNoticeInfo, kFriendNotice> {
public:
  using NoticeDialog::NoticeDialog;
  void onHttpRequestCompleted(CKVRequest*) override;

protected:
  bool open(const char* layout, int title, const std::string& description);
};

// Somebody wants to be the player's friend.
class CDialogFriendRequest : public FriendMsgDialog {
public:
  using FriendMsgDialog::FriendMsgDialog;
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  // Nothing changes here yet: the operation goes out with the message's ID, and the reply comes to
  // onHttpRequestCompleted.
  void onAccept(engine::Object*, unsigned) { sendOperationMsg(kAcceptFriend); }
  void onReject(engine::Object*, unsigned) { sendOperationMsg(kRejectFriend); }
};

// Somebody has answered the player's own request.
class CDialogApplyResult : public FriendMsgDialog {
public:
  using FriendMsgDialog::FriendMsgDialog;
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
};

// Somebody has written.
class CDialogReplyRequest : public FriendMsgDialog {
public:
  using FriendMsgDialog::FriendMsgDialog;
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
};
