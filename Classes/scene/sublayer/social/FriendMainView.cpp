#include "scene/sublayer/social/FriendMainView.h"
#include "Features.h"
#include "scene/sublayer/social/FriendListView.h"
#include "ui/MenuCreator.h"

static const MenuCreator<CFriendMainView> creator(E_FRIENDLISTVIEW);

bool CFriendMainView::init() {
  addLayout("social/FriendMainView");
  InitNormalHeader();
  changeToFriendList();
  return true;
}

void CFriendMainView::changeToFriendList() {
  const auto list = engine::make<CFriendListView>();
  list->SetMenuOwner(this);
  show(list.get());
}

void CFriendMainView::changeToSearchList() {
  if (ISubView* search = features.playerSearch(this)) show(search);
  else tellComing();
}

void CFriendMainView::show(ISubView* view) {
  engine::Node& place = members.at("node_content");
  place.removeAllChildren();
  view->SetParentSize(place.contentSize());
  view->init();
  place.addChild(view);
}

void CFriendMainView::MainOpen() {
  if (!std::exchange(m_isOpen, true)) RunOpenDoor();
}
