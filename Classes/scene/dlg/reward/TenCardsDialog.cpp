/*
 * Gives dialogs with ten cards their shared handling of taps and names. The layout's selectors
 * lead to clickCard, which finds the number of the tapped button and passes it to doClickCard of
 * the derived class.
 */
#include "scene/dlg/reward/TenCardsDialog.h"
#include "engine/base/Text.h"
#include "ui/CardParts.h"
#include <cstring>

engine::ControlCallback TenCardsDialog::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  // Compares the first nine characters alone, so "clickCard1" and "clickCard10" share one handler.
  if (target == this && std::strncmp(name, "clickCard", 9) == 0) return {this, &TenCardsDialog::clickCard};
  return engine::pick(this, target, name, {{"leftHandler", &TenCardsDialog::onClose}, {"dialogClose", &TenCardsDialog::onClose}});
}

void TenCardsDialog::showName(int card, const std::string& text, int quality, engine::Color plain) {
  engine::Node* label = getNode(engine::format("label_cardname%d", card));
  setLabelText(label, text);
  setLabelColor(label, quality == kRareQuality ? engine::Color{202, 88, 240} : plain);
}

void TenCardsDialog::clickCard(engine::Object* button, unsigned) {
  // The number comes from comparing the button with btn_card1 to btn_card10; a sender that is none
  // of them has no effect.
  for (int card = 1; card <= kCards; ++card)
    if (members.find<engine::Object>(engine::format("btn_card%d", card)) == button) return doClickCard(card);
}
