#pragma once
#include "scene/sublayer/social/FightMsgCellView.h"
#include "scene/sublayer/social/FriendMsgCellView.h"
#include "scene/sublayer/social/SystemMsgCellView.h"
#include "ui/CellList.h"
#include "ui/ISubMenu.h"

enum E_NOTICE_TAB_TYPE { kFightTab, kFriendTab, kSystemTab };

// The message box, with a tab for each kind of message. It shows what CNoticeDataMgr holds.
class CNoticeView : public ISubMenu {
public:
  void SetViewType(E_NOTICE_TAB_TYPE tab) { m_tab = tab; }
  void refreshData();                    // messages have been read or deleted
  bool isMoving() const { return m_isMoving; }  // the next message has just come under the finger

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onMenuCallBack(CUIMessger*) override;

private:
  void onBtnClick(engine::Object* sender, unsigned);
  void showTab();
  void showTip();
  void comeToRest(float) { m_isMoving = false; }
  template<class Cell, class List> void showList(CellList<Cell>&, const List& messages, const char* row);

  CellList<CFightMsgCellView> m_fights;  // only that of the tab is shown
  CellList<CFriendMsgCellView> m_friends;
  CellList<CSystemMsgCellView> m_system;
  E_NOTICE_TAB_TYPE m_tab = kFightTab;
  bool m_isMoving = false;
};
