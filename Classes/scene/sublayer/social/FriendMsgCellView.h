#pragma once
#include "gameobj/NoticeDataMgr.h"
#include "scene/sublayer/social/NoticeCellView.h"

// Somebody wants to be the player's friend, has answered, or writes.
class CFriendMsgCellView : public CNoticeCellViewBase<CFriendNoticeInfo> {
public:
  CFriendMsgCellView();
  void InitUI() override;

private:
  const char* layout() const override { return "social/FriendMsgView"; }
  void msgHandle();
};
