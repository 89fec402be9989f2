/*
 * Packs the opener and its scroll position into a message, and later hands that message to a newly
 * made page of the opener.
 */
#include "scene/sublayer/growth/WayBack.h"
#include "Features.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"

engine::Ref<CUIMessger> placeIn(SUBMENUTYPE opener, engine::Point scrolled) {
  return CUIMessger::with({{"from", opener}, {"offsetx", int(scrolled.x)}, {"offsety", int(scrolled.y)}});
}

void goBack(SUBMENUTYPE opener, int tab, SUBMENUTYPE from, const CUIMessger* message) {
  ISubMenu* page = opener == E_BACKPACKVIEW ? features.backpack.make(tab) : MainMenuPort::get().CreateSubMenu(opener);
  if (page && message) {
    // A copy gets the new "from", so the caller's message stays as it was.
    const auto answer = engine::make<CUIMessger>();
    message->CopyTo(answer.get());
    answer->AddData("from", from);
    page->SetInitMessager(answer.get());
  }
  MainMenuPort::get().ChangeToSub(page, opener);
}
