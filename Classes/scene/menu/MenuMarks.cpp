/*
 * Moves the highlight to the bar button of the current page and switches the notify sprites of
 * pack and shop. showNews works out both from the game data, while showPack also takes a ready
 * answer from outside. The shop's result is kept for shopWaits().
 */
#include "scene/menu/MenuMarks.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TradeMgr.h"
#include "ui/LayoutView.h"

static constexpr struct { SUBMENUTYPE page; const char* button; } kBar[] = {
  {E_DEFAULTMENU, "btn_mainpage"}, {E_GAMEGROUPVIEW, "btn_maingroup"}, {E_BACKPACKVIEW, "btn_mainpackage"},
  {E_GAMEROUND, "btn_mainround"},  {E_FIGHTLISTEVIEW, "btn_mainfight"}, {E_STOREITEMSVIEW, "btn_mainstore"},
};

void MenuMarks::showPage(SUBMENUTYPE page) {
  engine::Node* mark = m_menu.getNode("sprite_clickbk");
  if (!mark) return;
  // Hidden first, so that a page without an entry in kBar, or without its button in the menu,
  // leaves no mark on the bar.
  mark->setVisible(false);
  for (const auto& entry : kBar) {
    const engine::Node* button = entry.page == page ? m_menu.getNode(entry.button) : nullptr;
    if (!button) continue;
    mark->setPosition(button->position());
    mark->setVisible(true);
  }
}

void MenuMarks::showNews() {
  const CPlayerDataMgr& player = CPlayerDataMgr::get();
  showPack(player.dravik_getHasNinjaMerge() || player.dravik_getHasEquipMerge() || player.dravik_getHasNinjutsuMerge());
  showShop();
}

void MenuMarks::showPack(bool waits) { m_menu.showNode("sprite_notify_mainpack", waits); }

// A free draw of one of the first two recruits, or a ticket for one.
void MenuMarks::showShop() {
  bool waits = false;
  // One free recruit is enough: if the first is free, the second is not looked up.
  for (int id = 1; id <= 2 && !waits; ++id) {
    const auto recruit = CPlayerNinjaRecruitMgr::get().GetNinjaRecruitByID(id);
    // Leaving here keeps both m_shopWaits and the sprite as they were, even when there are
    // tickets.
    if (!recruit) return;                // not known yet
    waits = recruit->isFree();
  }
  m_shopWaits = waits || CTradeMgr::get().GetConsumItemCountByID(CONSUM_PRAY_CARD_ID) > 0;
  m_menu.showNode("sprite_notify_shop", m_shopWaits);
}
