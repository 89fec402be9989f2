#pragma once
#include "gameobj/NoticeDataMgr.h"
#include "scene/sublayer/social/NoticeOperation.h"
#include "scene/sublayer/social/NoticeView.h"
#include "ui/ModalLayer.h"

// A message of the message box, opened. What the player does with it is told to the server; when that agrees, the
// message changes in the box and the dialog closes.
template<class Info, NoticeKind kind> class NoticeDialog : public CModalLayer, public CKVNetDelegate {
public:
  NoticeDialog(std::shared_ptr<Info> message, CNoticeView* page) : m_message(std::move(message)), m_page(page) {}

protected:
  void sendOperationMsg(NoticeOperation operation) { sendNoticeOperation(this, kind, operation, m_message->ID); }
  void onDelete(engine::Object*, unsigned) { sendOperationMsg(kDeleteNotice); }
  void onMarkRead(engine::Object*, unsigned) { sendOperationMsg(kReadNotice); }
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
  void finish() {
    if (m_page) m_page->refreshData();
    removeFromParent();
  }

  const std::shared_ptr<Info> m_message;

private:
  engine::Weak<CNoticeView> m_page;
};
