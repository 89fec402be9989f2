#include "scene/dlg/reward/TenCardsDialog.h"
#include "engine/base/Text.h"
#include <cstring>

engine::ControlCallback TenCardsDialog::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  if (target == this && std::strncmp(name, "clickCard", 9) == 0) return {this, &TenCardsDialog::clickCard};
  return engine::pick(this, target, name, {{"leftHandler", &TenCardsDialog::onClose}, {"dialogClose", &TenCardsDialog::onClose}});
}

void TenCardsDialog::clickCard(engine::Object* button, unsigned) {
  for (int card = 1; card <= kCards; ++card)
    if (members.find<engine::Object>(engine::format("btn_card%d", card)) == button) return doClickCard(card);
}
