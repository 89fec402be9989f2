/*
 * Fills a row of the card picker with the figures for its kind and handles the taps in it. The
 * card comes from the picker by the row's index, so the row follows whatever the picker lists.
 * showCard chooses the init method, which sets the shared parts through showNinja or showGear and
 * then the labels of that kind. The select button only marks the row; the picker decides
 * afterwards whether the choice holds.
 */
#include "scene/sublayer/bag/GameObjCardView.h"
#include "gameobj/PlayerMark.h"
#include "gameobj/PlayerNinja.h"
#include "scene/sublayer/bag/GameObjListView.h"

CGameObjCardView::CGameObjCardView() {
  using View = CGameObjCardView;
  setTouchAreas({{"sprite_ninjaicon", {this, &View::ViewDetail}, TouchArea::kPlain},
                 {"sprite_btn_upgrade", {this, &View::SelectClick}},
                 {"sprite_gotostore", {this, &View::GotoStore}}, {"sprite_gotopage", {this, &View::GotoPage}}});
}

const char* CGameObjCardView::layoutOf(E_TAB_TYPE kind) const {
  static constexpr const char* layouts[] = {"gameobjlist/ListNinja",   "gameobjlist/ListWeapon",   "gameobjlist/ListArmor",
                                            "gameobjlist/ListAcciess", "gameobjlist/ListNinjutsu", "gameobjlist/ListMark"};
  // Indexed without a check, for the six kinds from ninja to mark. The picker counts no rows for
  // other kinds, so pieces do not get here.
  return layouts[kind];
}

// Once the picker is gone, the row finds no card and shows the tip.
IGameCardBase* CGameObjCardView::findCard() const { return m_picker ? m_picker->cardAt(GetIndex()) : nullptr; }

// ---- each kind

void CGameObjCardView::showCard(IGameCardBase& card) {
  using View = CGameObjCardView;
  // The first place is null because ninjas are caught by their type below. The entries point to
  // virtual methods, so a subclass's override is the one that runs.
  static constexpr void (View::*shows[])(const IGameCardBase&) = {
    nullptr, &View::initWeapon, &View::initAomors, &View::initAccessoris, &View::initNinjutsu, &View::initMark};
  if (const auto* ninja = engine::as<const CPlayerNinja>(&card)) initNinja(*ninja);
  else (this->*shows[viewType()])(card);
}

// Adds strengthBonus where the backpack's row adds bonus, so the two rows need not show the same
// figures for one ninja.
void CGameObjCardView::initNinja(const CPlayerNinja& ninja) { showNinja(ninja, ninja.strengthBonus()); }

void CGameObjCardView::initWeapon(const IGameCardBase& weapon) {
  showGear(weapon);
  // The upper value alone, where the backpack shows the range.
  setLabelText("label_attack", weapon.dravik_GetAttackMax());
}

void CGameObjCardView::initAomors(const IGameCardBase& armour) {
  showGear(armour);
  setLabelText("label_defense", armour.dravik_GetDefenseMax());
}

void CGameObjCardView::initAccessoris(const IGameCardBase& accessory) {
  showGear(accessory);
  showRange("label_charkra", "%d-%d", accessory.dravik_GetChakraMin(), accessory.dravik_GetChakraMax());
}

void CGameObjCardView::initNinjutsu(const IGameCardBase& ninjutsu) {
  showGear(ninjutsu);
  showRange("label_attack", "%d--%d", ninjutsu.dravik_GetAttackMin(), ninjutsu.dravik_GetAttackMax());
  showRange("label_defense", "%d--%d", ninjutsu.dravik_GetDefenseMin(), ninjutsu.dravik_GetDefenseMax());
}

void CGameObjCardView::initMark(const IGameCardBase& mark) {
  showGear(mark, 0.88f);
  setLabelText("label_desctype", mark.dravik_GetDesc());
}

// The way back from there is the team page, as nobody could make this picker anew.
void CGameObjCardView::grow(IGameCardBase* card, const GrowthPage& page) { page(card, E_GAMEGROUPVIEW); }
