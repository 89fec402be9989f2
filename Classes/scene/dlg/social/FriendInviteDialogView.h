#pragma once
#include "network/server/KVRequest.h"
#include "ui/ModalLayer.h"

class CFriendSearchView;

// Invites another player as a friend, or leaves a friend a message.
class CFriendInviteDialogView : public CModalLayer, public CKVNetDelegate {
public:
  enum FRIEND_INVITE_TYPE { kInvite, kLeaveMessage };

  // Opens one. The search that proposes the player is told of success.
  static void invite(const std::string& userId, CFriendSearchView* search = nullptr);
  static void leaveMessage(const std::string& userId);

  void SetFriendId(const std::string& userId) { m_userId = userId; }
  void setFriend(const std::string& userId, const std::string& nick) { m_userId = userId, m_nick = nick; }
  void SetViewOwner(CFriendSearchView* search);
  void SetFriendInviteType(FRIEND_INVITE_TYPE type) { m_type = type; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void onLeftBtnClick(engine::Object*, unsigned);
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
  void onInputBtnClick(engine::Object*, unsigned) {}
  void invited(CKVRequest*);

  std::string m_userId, m_nick, m_message;
  FRIEND_INVITE_TYPE m_type = kInvite;
  engine::Weak<CFriendSearchView> m_search;
};
