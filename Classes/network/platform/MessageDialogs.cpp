/*
 * Logs a message and shows it in a dialog with a single "Ok" button. The two kinds differ in the
 * receiver they hand to the shared confirm dialog: one names none, the other a helper object that
 * ends the game when the button is pressed.
 */
#include "network/platform/MessageDialogs.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"
#include "network/platform/ConfirmDialog.h"

UnrecoverMessageDialogHelper* UnrecoverMessageDialogHelper::m_pInstance = nullptr;

UnrecoverMessageDialogHelper* UnrecoverMessageDialogHelper::getInstance() {
  // Never deleted: the confirm dialog holds its receiver weakly, so the helper must still exist
  // when the button is pressed.
  if (!m_pInstance) m_pInstance = new UnrecoverMessageDialogHelper();
  return m_pInstance;
}

void UnrecoverMessageDialogHelper::alertViewClickedButtonAtIndex(int index) {
  // The only button has index 0; other numbers are ignored.
  if (index == 0) engine::Stage::get().end();
}

static void showMessage(CCAlertViewDelegate* receiver, const std::string& message, const std::string& title) {
  const char* ok = "Ok";
  // The address of a local is enough, because the dialog copies the button texts before it
  // returns.
  ConfirmDialog::sharedConfirmDialog()->showConfirmDialog(receiver, message.c_str(), title.c_str(), 1, &ok);
}

void RecoverMessageDialog(const std::string& message, const std::string& title) {
  // The texts are passed as arguments, not as the format, so a percent sign in a message does no
  // harm.
  engine::log("RecoverMsg %s : %s", title.c_str(), message.c_str());
  showMessage(nullptr, message, title);
}

void UnrecoverMessageDialog(const std::string& message, const std::string& title) {
  engine::log("UnrecoverMsg %s : %s", title.c_str(), message.c_str());
  showMessage(UnrecoverMessageDialogHelper::getInstance(), message, title);
}

void moreGameDialog() {}
