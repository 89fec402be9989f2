/*
 * Offers a duel with a friend, a message or the end of the friendship. The duel and the deletion
 * are requests whose replies both come to onHttpRequestCompleted, which tells them apart by
 * command. A message is left to a dialog of its own. The friend's id must be set before a button
 * is used.
 */
#include "scene/dlg/social/FriendChatDialogView.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/dlg/social/FriendInviteDialogView.h"
#include "scene/sublayer/fight/FightStart.h"
#include "scene/sublayer/social/FriendListView.h"
#include "ui/PageReply.h"

enum { kDuel = 2701, kDelete = 3000 };   // commands

void CDialogFriendChatView::SetDialogOwner(CFriendListView* list) { m_list = list; }

bool CDialogFriendChatView::init() {
  openDialog("social/FriendChatDialogView");
  return true;
}

engine::ControlCallback CDialogFriendChatView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using Dialog = CDialogFriendChatView;
  return engine::pick(this, target, name, {{"clickPk", &Dialog::onFightFriend}, {"clickLeaveMessage", &Dialog::onLeaveMessage},
                                           {"clickDeleteFriend", &Dialog::onDeleteFriend}, {"clickReturn", &Dialog::onReturn}});
}

void CDialogFriendChatView::onFightFriend(engine::Object*, unsigned) {
  CNetUser::get().Duel(m_userId, this, this)->busy();
}

void CDialogFriendChatView::onLeaveMessage(engine::Object*, unsigned) { CFriendInviteDialogView::leaveMessage(m_userId); }

void CDialogFriendChatView::onDeleteFriend(engine::Object*, unsigned) {
  RequestForm(this).command(kDelete).add("ToUid", m_userId).add("Msg", "").common().busy().sendToArea("/kv_w_friend");
}

void CDialogFriendChatView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (request->GetCMD() == kDuel) {
    // A refused duel leaves the dialog open for another try, except for kNoSpirit, which falls
    // through to the removal below.
    if (reply.succeeded()) startFight(kFightUnknown, reply.root());
    else if (reply.codeNumber() != kNoSpirit) return;  // with none, another try is in vain
  } else if (reply.succeeded() && m_list) {
    // The list drops the friend only once the server has done so. It is held weakly and may be
    // gone by now.
    m_list->deleteFriend(m_userId);
  }
  // A failed deletion closes the dialog too. This comes last, as it may free the dialog.
  removeFromParent();
}
