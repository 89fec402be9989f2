/*
 * Loads the player's friends page by page and shows them in a list. Each answer adds its players
 * to m_friends, from which the list's callbacks take the number of rows and each card's data.
 * Whatever changes m_friends must therefore call showFriends afterwards, which refreshes the cells
 * and the label for an empty list.
 */
#include "scene/sublayer/social/FriendListView.h"
#include "network/server/RequestForm.h"
#include "scene/sublayer/social/FriendMainView.h"
#include "ui/PageReply.h"
#include <algorithm>

void CFriendListView::SetMenuOwner(CFriendMainView* page) { m_page = page; }

bool CFriendListView::init() {
  addLayout("social/FriendListView");
  m_list.show(this, {members.at("node_tablecontent"), members.at("node_touchcontent").contentSize()},
              [this] { return m_friends.size(); },
              [this](CFriendCardView& card, int index) { card.SetCardData(m_friends[size_t(index)]); });
  LoadList();
  return true;
}

engine::ControlCallback CFriendListView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"clickMakeFriend", &CFriendListView::onMakeFriend},
    {"clickMoreFriends", &CFriendListView::onMoreFriendsClick},
  });
}

void CFriendListView::onMakeFriend(engine::Object*, unsigned) {
  if (m_page) m_page->changeToSearchList();
}

void CFriendListView::onMoreFriendsClick(engine::Object*, unsigned) { LoadList(); }

void CFriendListView::LoadList() {
  RequestForm(this).command(1900).add("Page", m_nextPage).common().busy().sendToArea("/kv_r_friend");
}

void CFriendListView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (reply.succeeded())
    for (const CFightData& player : readPlayers(reply.root().child("userlist"))) m_friends.push_back(player);
  if (!m_friends.empty()) ++m_nextPage;
  showFriends();
  // This is outside the check for success, so that the surrounding page opens after a failed
  // answer too.
  if (m_page) m_page->MainOpen();
}

void CFriendListView::deleteFriend(const std::string& userId) {
  const auto found = std::find_if(m_friends.begin(), m_friends.end(), [&](const CFightData& player) { return player.userId == userId; });
  // An unknown id leaves the list as it is; otherwise only the first match is erased.
  if (found == m_friends.end()) return;
  m_friends.erase(found);
  showFriends();
}

void CFriendListView::showFriends() {
  m_list.refresh();
  showNode("label_empty", m_friends.empty());
}
