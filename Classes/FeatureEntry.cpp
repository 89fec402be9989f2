/*
 * Hands pages, dialogs and tips to the main menu.
 */
#include "FeatureEntry.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"

// A null page still reaches ChangeToSub() with its number; only the message is dropped.
void openPage(ISubMenu* page, SUBMENUTYPE number, CUIMessger* message) {
  if (page && message) page->SetInitMessager(message);
  MainMenuPort::get().ChangeToSub(page, number);
}

void openDialog(engine::Node* dialog) {
  if (dialog) MainMenuPort::get().AddDialog(dialog);
}

void tellNotOpenYet() { MainMenuPort::get().ShowTextTip(166); }
