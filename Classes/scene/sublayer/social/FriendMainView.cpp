#include "scene/sublayer/social/FriendMainView.h"
#include "FeatureEntry.h"
#include "scene/MenuCreator.h"
#include "scene/sublayer/social/FriendListView.h"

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

void CFriendMainView::changeToSearchList() { tellComing(); }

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
