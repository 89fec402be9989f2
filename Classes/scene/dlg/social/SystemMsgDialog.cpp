/*
 * Shows the text of a system message; its left button asks the server to mark it read, the right
 * one to delete it, and the reply decides what happens to the local box.
 */
#include "scene/dlg/social/SystemMsgDialog.h"
#include "utils/XmlReader.h"

bool CDialogSystemMsg::init() {
  openDialog("social/SystemMsgDialogView");
  setLabelText("labelDescription", m_message->text);
  return true;
}

engine::ControlCallback CDialogSystemMsg::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using Dialog = CDialogSystemMsg;
  return engine::pick<Dialog>(this, target, name, {
    {"dialogClose", &Dialog::onBtnClose}, {"leftHandler", &Dialog::onMarkRead}, {"rightHandler", &Dialog::onDelete}});
}

void CDialogSystemMsg::onHttpRequestCompleted(CKVRequest* request) {
  CNoticeDataMgr& box = CNoticeDataMgr::get();
  // A refusal closes the dialog and leaves box and page as they were.
  if (!XmlReply(request->GetResponseData()).succeeded()) return removeFromParent();
  if (request->GetRequestType() == kDeleteNotice) box.removeSystemNoticeInfo(m_message->ID);
  else box.readSystemNoticeInfo(m_message->ID);
  finish();
}
