#pragma once
#include "gameobj/OpponentPages.h"
#include "network/server/KVRequest.h"
#include "scene/sublayer/social/FriendCardView.h"
#include "ui/CellList.h"

class CFriendMainView;
namespace engine { class EditBox; }

// Players whom the server proposes as friends, page by page, or the one whose name was typed.
class CFriendSearchView : public ISubView, public CKVNetDelegate {
public:
  void SetMenuOwner(CFriendMainView*);   // the page it stands in
  void removeFriendFromList(const std::string& userId);

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void moreFriends();
  void onSearchClick(engine::Object*, unsigned);
  void onMoreFriendsClick(engine::Object*, unsigned) { moreFriends(); }
  void onReturnClick(engine::Object*, unsigned);

  engine::Weak<CFriendMainView> m_page;
  engine::Weak<engine::EditBox> m_nick;
  OpponentPages m_people;
  CellList<CFriendCardView> m_list;
};
