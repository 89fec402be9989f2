#include "scene/sublayer/bag/GameObjCardView.h"
#include "Features.h"
#include "gameobj/PlayerMark.h"
#include "gameobj/PlayerNinja.h"
#include "scene/dlg/team/EquipDetailView.h"
#include "scene/dlg/team/MarkDetailView.h"
#include "scene/dlg/team/NinjaDetailView.h"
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
  return layouts[kind];
}

IGameCardBase* CGameObjCardView::findCard() const { return m_picker ? m_picker->cardAt(GetIndex()) : nullptr; }

// ---- each kind

void CGameObjCardView::showCard(IGameCardBase& card) {
  using View = CGameObjCardView;
  static constexpr void (View::*shows[])(const IGameCardBase&) = {
    nullptr, &View::initWeapon, &View::initAomors, &View::initAccessoris, &View::initNinjutsu, &View::initMark};
  if (const auto* ninja = engine::as<const CPlayerNinja>(&card)) initNinja(*ninja);
  else (this->*shows[viewType()])(card);
}

void CGameObjCardView::initNinja(const CPlayerNinja& ninja) { showNinja(ninja, ninja.strengthBonus()); }

void CGameObjCardView::initWeapon(const IGameCardBase& weapon) {
  showGear(weapon);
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

// ---- its details

void CGameObjCardView::ViewDetail() {
  auto* card = static_cast<IGameCardBase*>(GetGameObj());
  if (auto* ninja = engine::as<CPlayerNinja>(card)) features.ninjaDetail(ninja, {}, this);
  else if (viewType() == e_obj_marks) features.markDetail(card, this, nullptr);
  else features.equipDetail(card, this, nullptr);
}

// The way back from there is the team page, as nobody could make this picker anew.
static void upgrade(engine::Node* dialog, IGameCardBase* card) {
  dialog->removeFromParent();
  features.upgrade(card, E_GAMEGROUPVIEW);
}

void CGameObjCardView::onBtnChange(CNinjaDetailView* dialog) { dialog->removeFromParent(); }
void CGameObjCardView::onBtnUpgrade(CNinjaDetailView* dialog) { upgrade(dialog, dialog->GetNinja()); }
void CGameObjCardView::onEquipBtnUpgrade(CEquipDetailView* dialog) { upgrade(dialog, dialog->GetEquip()); }
void CGameObjCardView::onMarkBtnUpgrade(CMarkDetailView* dialog) { upgrade(dialog, dialog->GetEquip()); }

void CGameObjCardView::onBtnStrength(CNinjaDetailView* dialog) {
  dialog->removeFromParent();
  features.strengthen(dialog->GetNinja(), E_GAMEGROUPVIEW);
}
