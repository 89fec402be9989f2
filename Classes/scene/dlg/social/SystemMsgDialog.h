#pragma once
#include "scene/dlg/social/NoticeDialog.h"

// News from the game, to be kept as read or deleted.
class CDialogSystemMsg : public NoticeDialog<CSystemNoticeInfo, kSystemNotice> {
public:
  using NoticeDialog::NoticeDialog;
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;
};
