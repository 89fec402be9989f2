#pragma once
#include "network/server/KVRequest.h"
#include "ui/ModalLayer.h"

class CFriendListView;

// What the player can do with a friend: a duel, a message, an end to the friendship. Nothing opens it now.
class CDialogFriendChatView : public CModalLayer, public CKVNetDelegate {
public:
  void SetFriendId(const std::string& userId) { m_userId = userId; }
  void SetDialogOwner(CFriendListView*);  // hears when the friend is one no more

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void onFightFriend(engine::Object*, unsigned);
  void onLeaveMessage(engine::Object*, unsigned);
  void onDeleteFriend(engine::Object*, unsigned);
  void onReturn(engine::Object*, unsigned) { removeFromParent(); }

  std::string m_userId;
  engine::Weak<CFriendListView> m_list;
};
