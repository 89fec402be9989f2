#pragma once
#include "engine/base/Object.h"
#include "network/platform/CCAlertViewDelegate.h"
#include <string>
#include <vector>

// The platform's dialogs. Several may be open; a press in any of them reaches the receiver named last.
class ConfirmDialog {
public:
  static ConfirmDialog* sharedConfirmDialog();

  void showConfirmDialog(CCAlertViewDelegate*, const char* message, const char* title, int count, const char** buttons);
  void showConfirmDialog(CCAlertViewDelegate*, const char* message, const char* title, std::vector<std::string>& buttons);
  void triggleClickButton(unsigned index);

private:
  static ConfirmDialog* m_pInstance;
  engine::Weak<CCAlertViewDelegate> m_receiver;
};

// Shows nothing without a message.
void showConfirmDialogJNI(const char* message, const char* title, std::vector<std::string>& buttons);

// Called by the Java side on the main thread.
extern "C" void Java_engine_DialogHandler_didClickButton(int index);

// Leaves `out` as it is when the Java side has no texts.
void LocalizedString(const std::string& key, std::string& out);
