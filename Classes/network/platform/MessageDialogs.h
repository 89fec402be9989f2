#pragma once
#include "network/platform/CCAlertViewDelegate.h"
#include <string>

// A message with one button, "Ok".
void RecoverMessageDialog(const std::string& message, const std::string& title);
void UnrecoverMessageDialog(const std::string& message, const std::string& title);  // its button ends the game
void moreGameDialog();                   // there are none

class UnrecoverMessageDialogHelper : public CCAlertViewDelegate {
public:
  static UnrecoverMessageDialogHelper* getInstance();
  void alertViewClickedButtonAtIndex(int index) override;
  virtual ~UnrecoverMessageDialogHelper() = default;

private:
  static UnrecoverMessageDialogHelper* m_pInstance;
};
