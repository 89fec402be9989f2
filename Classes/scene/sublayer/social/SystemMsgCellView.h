/*
 * Supplies what the common message cell leaves open: the layout for system messages and how one is
 * shown.
 */
#pragma once
#include "gameobj/NoticeDataMgr.h"
#include "scene/sublayer/social/NoticeCellView.h"

// News from the game.
class CSystemMsgCellView : public CNoticeCellViewBase<CSystemNoticeInfo> {
public:
  CSystemMsgCellView();
  void InitUI() override;

private:
  const char* layout() const override { return "social/SystemMsgView"; }
  void msgHandle();
};
