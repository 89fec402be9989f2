/*
 * Shows one of three message lists from CNoticeDataMgr, chosen by m_tab. Opening the page and
 * pressing a tab both end in showTab, which fills the list, marks the tab and updates the tip for
 * an empty one. After messages change, refreshData redraws the lists and reports the page as
 * moving for half a second.
 */
#include "scene/sublayer/social/NoticeView.h"
#include "gameobj/NoticeDataMgr.h"
#include "scene/MenuCreator.h"
#include "ui/SoundMgr.h"
#include "ui/Tabs.h"

static const MenuCreator<CNoticeView> creator(E_INFORMATIONVIEW);

static constexpr Tabs kTabs{"btn_fight", "btn_friend", "btn_system"};

// The array follows the order of E_NOTICE_TAB_TYPE, as the tab is its index.
static bool isEmpty(int tab) {
  const CNoticeDataMgr& box = CNoticeDataMgr::get();
  const bool empty[] = {box.getFightNoticeList().empty(), box.getFriendNoticeList().empty(), box.getSystemNoticeList().empty()};
  return empty[tab];
}

bool CNoticeView::init() {
  addLayout("social/MessageListView");
  InitNormalHeader();
  // The last tab that has messages wins, so the loop runs from the least to the most important.
  // With friend and system messages but no fights, m_tab becomes first kSystemTab, then
  // kFriendTab. If all are empty, the tab set earlier stays.
  for (const E_NOTICE_TAB_TYPE tab : {kSystemTab, kFriendTab, kFightTab})
    if (!isEmpty(tab)) m_tab = tab;
  showTab();
  return true;
}

engine::ControlCallback CNoticeView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"clickFightMsgButton", &CNoticeView::onBtnClick},
    {"clickFriendMsgButton", &CNoticeView::onBtnClick},
    {"clickSystemMsgButton", &CNoticeView::onBtnClick},
  });
}

void CNoticeView::onBtnClick(engine::Object* sender, unsigned) {
  m_tab = E_NOTICE_TAB_TYPE(kTabs.pressed(*this, sender, m_tab));
  showTab();
}

// The lists may change while the page is open, before it hears of it.
template<class Cell, class List> void CNoticeView::showList(CellList<Cell>& list, const List& messages, const char* row) {
  // The callbacks keep a reference to the manager's own list, not a copy, so they see later
  // changes to it.
  list.show(this, {members.at("node_tablecontent"), members.at(row).contentSize()},
            [&messages] { return messages.size(); },
            [this, &messages](Cell& cell, int index) {
              cell.SetCellOwner(this);
              if (size_t(index) < messages.size()) cell.SetInfoData(messages[size_t(index)]);
            });
}

void CNoticeView::showTab() {
  const CNoticeDataMgr& box = CNoticeDataMgr::get();
  if (m_tab == kFightTab) showList(m_fights, box.getFightNoticeList(), "fight_msg_item_content");
  if (m_tab == kFriendTab) showList(m_friends, box.getFriendNoticeList(), "friend_msg_item_content");
  if (m_tab == kSystemTab) showList(m_system, box.getSystemNoticeList(), "system_msg_item_content");
  kTabs.choose(*this, m_tab);
  showTip();
}

void CNoticeView::showTip() { showNode("label_no_message_tip", isEmpty(m_tab)); }

void CNoticeView::refreshData() {
  m_fights.refresh();
  m_friends.refresh();
  m_system.refresh();
  showTip();
  constexpr float doubleClick = 0.5f;
  m_isMoving = true;
  // A second change restarts the wait: after calls at 0 and 0.3 seconds the page comes to rest at
  // 0.8, not at 0.5.
  unschedule(&CNoticeView::comeToRest);
  scheduleOnce(&CNoticeView::comeToRest, doubleClick);
}

void CNoticeView::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(); }
