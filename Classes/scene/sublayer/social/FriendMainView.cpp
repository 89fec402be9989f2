/*
 * Shows either the friend list or the search inside the friends page, building the chosen view
 * anew at each change.
 */
#include "scene/sublayer/social/FriendMainView.h"
#include "scene/MenuCreator.h"
#include "scene/sublayer/social/FriendListView.h"
#include "scene/sublayer/social/FriendSearchView.h"

static const MenuCreator<CFriendMainView> creator(E_FRIENDLISTVIEW);

bool CFriendMainView::init() {
  addLayout("social/FriendMainView");
  InitNormalHeader();
  changeToFriendList();
  return true;
}

void CFriendMainView::changeToFriendList() { show<CFriendListView>(); }
void CFriendMainView::changeToSearchList() { show<CFriendSearchView>(); }

template<class View> void CFriendMainView::show() {
  const auto view = engine::make<View>();
  view->SetMenuOwner(this);
  engine::Node& place = members.at("node_content");
  // The old view goes first, so that place holds just one. The local reference keeps the new view
  // alive until it is added.
  place.removeAllChildren();
  view->SetParentSize(place.contentSize());
  view->init();
  place.addChild(view.get());
}
