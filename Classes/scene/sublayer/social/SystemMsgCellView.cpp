/*
 * Shows a system message with its time, and a further label once its status is not zero; its
 * button opens the message in a dialog.
 */
#include "scene/sublayer/social/SystemMsgCellView.h"
#include "scene/dlg/social/SystemMsgDialog.h"
#include "ui/MainMenuPort.h"

CSystemMsgCellView::CSystemMsgCellView() {
  setTouchAreas({{"btn_handle_system_msg", {this, &CSystemMsgCellView::msgHandle}, "com_btn_blue_02"}});
}

void CSystemMsgCellView::InitUI() {
  setLabelText("label_system_msg", m_message->text);
  showNode("labelMsgDone", m_message->iStatus != 0);
  setLabelText("label_timestamp", CNoticeDataMgr::get().GetTimeStampText(m_message->iTime));
}

void CSystemMsgCellView::msgHandle() {
  const auto dialog = engine::make<CDialogSystemMsg>(m_message, m_page.get());
  // The dialog is set up before it joins the menu's layer. Without such a layer it is not shown.
  dialog->init();
  // Not among the dialogs, which close with their page.
  if (engine::Node* menu = MainMenuPort::get().GetModelLayer()) menu->addChild(dialog.get(), 3);
}
