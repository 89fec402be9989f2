/*
 * Asks before the game is left: the back key opens a dialog, and only its button 0 ends the stage.
 */
#include "AndroidKeypadDelegate.h"
#include "engine/scene/Stage.h"
#include "network/platform/ConfirmDialog.h"

void AndroidKeypadDelegate::keyBack() {
  std::string title, message;
  LocalizedString("ExitTitle", title);
  LocalizedString("ExitMsg", message);
  std::vector<std::string> buttons{"Ok", "Cancel"};
  ConfirmDialog::sharedConfirmDialog()->showConfirmDialog(this, message.c_str(), title.c_str(), buttons);
}

void AndroidKeypadDelegate::alertViewClickedButtonAtIndex(int index) {
  // Any other index leaves the game running.
  if (index == 0) engine::Stage::get().end();
}
