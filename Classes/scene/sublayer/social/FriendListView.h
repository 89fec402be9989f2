/*
 * Declares the list of friends, which is both a view inside the friends page and the delegate of
 * its own requests.
 */
#pragma once
#include "network/server/KVRequest.h"
#include "scene/sublayer/social/FriendCardView.h"
#include "ui/CellList.h"

class CFriendMainView;

// The player's friends, which the server tells page by page.
class CFriendListView : public ISubView, public CKVNetDelegate {
public:
  void SetMenuOwner(CFriendMainView*);   // the page it stands in
  void deleteFriend(const std::string& userId);

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void LoadList();
  void showFriends();
  void onMakeFriend(engine::Object*, unsigned);
  void onMoreFriendsClick(engine::Object*, unsigned);

  // Weak, so the list does not keep its page alive; it is tested before each use.
  engine::Weak<CFriendMainView> m_page;
  std::vector<CFightData> m_friends;
  CellList<CFriendCardView> m_list;
  // Pages count from 1.
  int m_nextPage = 1;
};
