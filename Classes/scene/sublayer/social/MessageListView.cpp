/*
 * Shows five like cards in the layout of the message box, each with a button that leads to the
 * upgrade page. The cards hold no data beyond their index, and no request is sent.
 */
#include "scene/sublayer/social/MessageListView.h"
#include "scene/MenuCreator.h"
#include "ui/MainMenuPort.h"

// Nothing here uses the object by name: it exists for its constructor, which ties the view to its
// menu id.
static const MenuCreator<CMessageListView> creator(E_MSGLLSTVIEW);

bool CMessageCardView::init() {
  addLayout("social/FriendInfoView");
  return true;
}

engine::ControlCallback CMessageCardView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnUpgrade", &CMessageCardView::onBtnUpgrade}});
}

void CMessageCardView::onBtnUpgrade(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_UPGRADEVIEW); }

// The layout is that of the message box; its tabs have nothing to choose from here.
bool CMessageListView::init() {
  addLayout("social/MessageListView");
  for (const char* other : {"btn_fight", "btn_friend", "btn_system", "label_no_message_tip"}) showNode(other, false);
  showNode("node_title", true);
  // The count is fixed at five, so the list is never empty and the tip about missing messages can
  // stay hidden.
  m_list.show(this, {members.at("node_tablecontent"), members.at("node_cardcontent").contentSize()}, [] { return 5u; },
              [](CMessageCardView& card, int index) { card.SetIndex(index); });
  InitNormalHeader();
  return true;
}

engine::ControlCallback CMessageListView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using Page = CMessageListView;
  // The layout names these three selectors, so each is answered, with a handler that does nothing.
  return engine::pick(this, target, name, {{"clickFightMsgButton", &Page::onBtnClick}, {"clickFriendMsgButton", &Page::onBtnClick},
                                           {"clickSystemMsgButton", &Page::onBtnClick}});
}
