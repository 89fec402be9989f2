/*
 * Carries a dialog request to the Java side and the pressed button back to a C++ receiver. Both
 * ways of showing a dialog end in one call that takes the texts as a vector; the receiver stays
 * here in a weak pointer. The Java side reports only a button index, so the shared object is what
 * links a press to its receiver.
 */
#include "network/platform/ConfirmDialog.h"
#include "engine/base/Callback.h"
#include "network/platform/JavaMethods.h"

ConfirmDialog* ConfirmDialog::m_pInstance = nullptr;

ConfirmDialog* ConfirmDialog::sharedConfirmDialog() {
  // Made at first use and kept for the rest of the run, so a late press still finds it.
  if (!m_pInstance) m_pInstance = new ConfirmDialog();
  return m_pInstance;
}

void ConfirmDialog::showConfirmDialog(CCAlertViewDelegate* receiver, const char* message, const char* title, int count,
                                      const char** buttons) {
  std::vector<std::string> texts;
  // Copies the texts, so the caller's array is needed only during the call. With a count of 0 the
  // array isn't touched.
  for (int i = 0; i < count; ++i) texts.push_back(buttons[i]);
  showConfirmDialog(receiver, message, title, texts);
}

void ConfirmDialog::showConfirmDialog(CCAlertViewDelegate* receiver, const char* message, const char* title,
                                      std::vector<std::string>& buttons) {
  // Set before the dialog is shown, and replaced even when a missing message means that none
  // appears.
  m_receiver = receiver;
  showConfirmDialogJNI(message, title, buttons);
}

void ConfirmDialog::triggleClickButton(unsigned index) {
  engine::Callback<int>(m_receiver.get(), &CCAlertViewDelegate::alertViewClickedButtonAtIndex)(int(index));
}

void showConfirmDialogJNI(const char* message, const char* title, std::vector<std::string>& buttons) {
  // The title goes first here, the reverse of this function's own parameters. Both are strings, so
  // a mix-up would still compile.
  if (message) JavaMethods::showConfirmDialog.call(title, message, buttons);
}

void Java_engine_DialogHandler_didClickButton(int index) { ConfirmDialog::sharedConfirmDialog()->triggleClickButton(unsigned(index)); }

void LocalizedString(const std::string& key, std::string& out) {
  // Asking first tells a missing method from an empty text: the former keeps the caller's default,
  // the latter overwrites it.
  if (JavaMethods::getLocalizedString.exists()) out = JavaMethods::getLocalizedString.call<std::string>(key);
}
