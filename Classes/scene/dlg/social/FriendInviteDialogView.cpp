/*
 * Sends another player an invitation or a message, with one dialog for both. The type decides on
 * the layout, on the command and on what follows the reply. init builds the text, the left button
 * sends it, and any reply closes the dialog. A successful invitation first takes the player off
 * the search's list and shows a tip.
 */
#include "scene/dlg/social/FriendInviteDialogView.h"
#include "engine/base/Text.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "scene/sublayer/social/FriendSearchView.h"
#include "strings/UiText.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

static constexpr int kTextMessage = 175, kTextInvited = 179, kTextOneself = 480013;
enum { kSendInvitation = 3001, kSendMessage = 3002 };  // commands

static void open(const std::string& userId, CFriendInviteDialogView::FRIEND_INVITE_TYPE type, CFriendSearchView* search) {
  const auto dialog = engine::make<CFriendInviteDialogView>();
  dialog->SetFriendId(userId);
  dialog->SetViewOwner(search);
  // Must be set before the dialog opens, since init chooses the layout by it.
  dialog->SetFriendInviteType(type);
  dialog->openInMenu();
}

void CFriendInviteDialogView::invite(const std::string& userId, CFriendSearchView* search) { open(userId, kInvite, search); }
void CFriendInviteDialogView::leaveMessage(const std::string& userId) { open(userId, kLeaveMessage, nullptr); }
void CFriendInviteDialogView::SetViewOwner(CFriendSearchView* search) { m_search = search; }

bool CFriendInviteDialogView::init() {
  openDialog(m_type == kInvite ? "social/FriendInviteDialogView" : "social/LeaveMessageDialogView");
  // Kept in a member because the text shown is also the text sent by onLeftBtnClick.
  m_message = engine::format(menuText(kTextMessage), m_nick);
  setLabelText("label_desc", m_message);
  return true;
}

engine::ControlCallback CFriendInviteDialogView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using Dialog = CFriendInviteDialogView;
  return engine::pick(this, target, name, {{"dialogClose", &Dialog::onBtnClose}, {"leftHandler", &Dialog::onLeftBtnClick},
                                           {"rightHandler", &Dialog::onBtnClose}, {"clickInput", &Dialog::onInputBtnClick}});
}

void CFriendInviteDialogView::onLeftBtnClick(engine::Object*, unsigned) {
  // Players cannot invite themselves. Only a tip appears then: nothing is sent and the dialog
  // stays open. A message is not checked this way.
  if (m_type == kInvite && m_userId == CNetUser::get().GetUserID()) return MainMenuPort::get().ShowTextTip(kTextOneself);
  // Both kinds go to the same address with the same fields, so the command alone tells the server
  // which it is.
  RequestForm(this).command(m_type == kInvite ? kSendInvitation : kSendMessage)
      .add("ToUid", m_userId).add("Msg", m_message).common().busy().sendToArea("/kv_w_friend");
}

void CFriendInviteDialogView::onHttpRequestCompleted(CKVRequest* request) {
  // Must come before the removal, which may free the dialog while m_userId and m_search are still
  // needed.
  if (request->GetCMD() == kSendInvitation) invited(request);
  removeFromParent();
}

void CFriendInviteDialogView::invited(CKVRequest* request) {
  if (!PageReply(request).succeeded()) return;
  // There is no search when the invitation was opened without one, or when its view has gone
  // since.
  if (m_search) m_search->removeFriendFromList(m_userId);
  MainMenuPort::get().ShowTextTip(kTextInvited);
}
