/*
 * Declares the cell for one fight notice. The base class is set up for CFightNoticeInfo, while the
 * cell supplies the layout and the filling, and receives the answers to its own requests as their
 * delegate.
 */
#pragma once
#include "gameobj/NoticeDataMgr.h"
#include "scene/sublayer/social/NoticeCellView.h"

// Somebody has fought the player, who can take revenge.
class CFightMsgCellView : public CNoticeCellViewBase<CFightNoticeInfo>, public CKVNetDelegate {
public:
  static CFightMsgCellView* create() { return engine::created<CFightMsgCellView>(); }
  static engine::Scene* scene() { return engine::Scene::create(create()); }
  CFightMsgCellView();
  void InitUI() override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  const char* layout() const override { return "social/FightMsgView"; }
  void showCoin();
  void showOutcome();
  void ingoreFightMsg();
  void revengeFightMsg();
  void addFriend();
};
