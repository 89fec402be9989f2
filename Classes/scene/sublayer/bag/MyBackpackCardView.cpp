/*
 * Fills a row of the backpack for ten kinds, whole cards first and then pieces. The kind picks the
 * layout in layoutOf and the init method in showCard, so both tables have to keep the order of
 * E_TAB_TYPE. Whole cards go through showNinja or showGear of the base class and pieces through
 * showPieces, after which an init method can add what is peculiar to its kind. Several buttons are
 * shown or hidden by what the card allows at the moment of filling.
 */
#include "engine/base/Text.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/PlayerMark.h"
#include "gameobj/PlayerNinja.h"
#include "scene/sublayer/bag/MyBackpackView.h"
#include "ui/CardParts.h"

using View = CMyBackpackCardView;

const char* View::layoutOf(E_TAB_TYPE kind) const {
  // Kind 7, for example, loads "backpack/BackpackEquipPiece" here and runs initEquipPiece in
  // showCard. A new kind needs a place in both tables.
  static constexpr const char* layouts[] = {
    "backpack/BackpackNinja",      "backpack/BackpackWeapon",     "backpack/BackpackArmor",         "backpack/BackpackAcciess",
    "backpack/BackpackNinjutsu",   "backpack/BackpackMark",       "backpack/BackpackNinjaPiece",    "backpack/BackpackEquipPiece",
    "backpack/BackpackNinjutsuPiece", "backpack/BackpackPetPiece"};
  return layouts[kind];
}

void View::showCard(IGameCardBase& card) {
  static constexpr void (View::*shows[])(IGameCardBase&) = {
    &View::initNinja, &View::initWeapon,     &View::initAomors,     &View::initAccessoris,    &View::initNinjutsu,
    &View::initMark,  &View::initNinjaPiece, &View::initEquipPiece, &View::initNinjutsuPiece, &View::initPetPiece};
  (this->*shows[viewType()])(card);
  // Pieces come after the marks and are left out; the label is set for whole cards only.
  if (viewType() <= e_obj_marks) showNode("label_equiped", card.dravik_IsUsingInAnyTeam());
}

// ---- cards

void View::initNinja(IGameCardBase& card) {
  // The cast is unchecked and relies on the table in showCard, where only the ninja kind leads
  // here.
  const auto& ninja = static_cast<const CPlayerNinja&>(card);
  showNinja(ninja, ninja.bonus(), "node_ninjaicon");
  // Set at each filling, whether shown or hidden, as the row may have held another ninja before.
  showNode("spr_btn_inherit", ninja.canInherit());
  showNode("spr_btn_trainsoul", ninja.canTrainSoul());
  showNode("spr_btn_split", ninja.canSplit());
}

void View::initWeapon(IGameCardBase& weapon) {
  showGear(weapon);
  showRange("label_attack", "%d--%d", weapon.dravik_GetAttackMin(), weapon.dravik_GetAttackMax());
  // Only weapons and armour set this button; the other kinds leave it alone.
  showNode("sprite_btn_advance", weapon.canEquipNewlife());
}

void View::initAomors(IGameCardBase& armour) {
  showGear(armour);
  showRange("label_defense", "%d--%d", armour.dravik_GetDefenseMin(), armour.dravik_GetDefenseMax());
  showNode("sprite_btn_advance", armour.canEquipNewlife());
}

void View::initAccessoris(IGameCardBase& accessory) {
  showGear(accessory);
  showRange("label_charkra", "%d-%d", accessory.dravik_GetChakraMin(), accessory.dravik_GetChakraMax());
}

void View::initNinjutsu(IGameCardBase& ninjutsu) {
  showGear(ninjutsu, 0.9f);
  showRange("label_attack", "%d--%d", ninjutsu.dravik_GetAttackMin(), ninjutsu.dravik_GetAttackMax());
  showRange("label_defense", "%d--%d", ninjutsu.dravik_GetDefenseMin(), ninjutsu.dravik_GetDefenseMax());
}

void View::initMark(IGameCardBase& mark) {
  showGear(mark, 0.9f);
  // The picker's row shows dravik_GetDesc in this label, so the two texts may differ.
  setLabelText("label_desctype", static_cast<const CPlayerMark&>(mark).dravik_GetEffectDesc());
}

// ---- pieces

void View::showPieces(const IGameCardBase& card, const char* icon, float iconScale) {
  // Goes by the card's real type: a card that is no stack of pieces makes this throw
  // std::bad_cast.
  const auto& pieces = dynamic_cast<const PieceStack&>(card);
  const Struct_Piece_Info& row = pieces.dravik_GetPieceData();
  setLabelText("label_name", row.m_piece_name);
  setFrame("sprite_ninjaicon", card.dravik_GetCardFrame(E_FRAMETYPE_SMALL));
  // The frame stays on sprite_ninjaicon, while the caller names the node for the picture, which
  // differs between the kinds.
  putIcon(icon, card.dravik_GetCardIcon(E_FRAMETYPE_SMALL), iconScale);
  putStars(*this, int(row.m_piece_star));
  // Pieces held against pieces needed: 12 of a card that takes 30 read "12/30".
  setLabelText("label_collect", engine::format("%d/%d", pieces.dravik_getCount(), row.m_piece_exchangenum));
  // Exactly one of these two nodes is shown, as both follow dravik_hasMerge.
  showNode("node_lack", !pieces.dravik_hasMerge());
  showNode("sprite_btn_merge", pieces.dravik_hasMerge());
}

void View::initNinjaPiece(IGameCardBase& pieces) {
  showPieces(pieces, "node_ninjaicon");
  const auto type = static_cast<const CPlayerNinjaPiece&>(pieces).dravik_GetPieceData().m_piece_subtype;
  // Subtype 2 shows sprite_ninja_type2 and hides 1 and 3; a subtype outside 1 to 3 hides all
  // three.
  for (unsigned i = 1; i <= 3; ++i) showNode(engine::format("sprite_ninja_type%d", i), i == type);
}

void View::initEquipPiece(IGameCardBase& pieces) { showPieces(pieces, "sprite_ninjaicon"); }
void View::initNinjutsuPiece(IGameCardBase& pieces) { showPieces(pieces, "sprite_ninjaicon", 0.9f); }

void View::initPetPiece(IGameCardBase& pieces) {
  showPieces(pieces, "node_ninjaicon");
  // Comes after showPieces, which has already called putStars with the same number.
  putPetStars(*this, int(dynamic_cast<const PieceStack&>(pieces).dravik_GetPieceData().m_piece_star));
}
