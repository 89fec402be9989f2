#pragma once
#include "network/server/RequestForm.h"

// What the player does with a message, as the server is told. The request's type is the operation, its extra data the
// message: until the answer comes, whoever sent it may show another one.
enum NoticeKind { kFightNotice = 2901, kFriendNotice = 2902, kSystemNotice = 2903 };
enum NoticeOperation { kDeleteNotice = 1, kReadNotice = 2, kAcceptFriend = 4, kRejectFriend = 5 };

template<class View> void sendNoticeOperation(View* sender, NoticeKind kind, NoticeOperation operation, int id) {
  RequestForm form(sender);
  form.command(kind).type(operation).add("Op", int(operation)).add("Index", id).common().busy();
  if (operation == kReadNotice) form.background();  // at worst the message is unread again
  form.sendToArea("/kv_w_msg")->SetExtraData(std::to_string(id));
}
