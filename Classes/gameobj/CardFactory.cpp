/*
 * Makes empty cards by kind and defines the order of card lists. newCard compares the kind with
 * the objType of the classes it lists, so a new card class has to be added there before it can be
 * made.
 */
#include "gameobj/CardFactory.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerMark.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PlayerNinjutsu.h"
#include "gameobj/PlayerPet.h"

// The fold stops at the first class whose objType matches, because the new pointer is not null and
// makes that operand true. Without a match card stays null.
template<class... Cards> static IGameCardBase* newCardOf(int kind) {
  IGameCardBase* card = nullptr;
  ((Cards::objType == kind && (card = new Cards)), ...);
  return card;
}

IGameCardBase* newCard(int kind) {
  return newCardOf<CPlayerNinja, CPlayerWeapon, CPlayerArmor, CPlayerAccessories, CPlayerNinjutsu, CPlayerMark,
                   CPlayerNinjaPiece, CPlayerEquipPiece, CPlayerNinjutsuPiece, CPlayerPetPiece>(kind);
}

// A step decides only when the two cards differ in it, and equal cards give false both ways, as
// sorting requires. Among unused cards, quality 4 with book id 90 comes before quality 3 with book
// id 2.
bool CLess::operator()(const IGameCardBase* a, const IGameCardBase* b) const {
  if (a->dravik_IsUsingInAnyTeam() != b->dravik_IsUsingInAnyTeam()) return a->dravik_IsUsingInAnyTeam();
  if (a->dravik_GetQuality() != b->dravik_GetQuality()) return a->dravik_GetQuality() > b->dravik_GetQuality();
  if (a->dravik_GetReincarnationLevel() != b->dravik_GetReincarnationLevel())
    return a->dravik_GetReincarnationLevel() > b->dravik_GetReincarnationLevel();
  if (a->dravik_GetBookID() != b->dravik_GetBookID()) return a->dravik_GetBookID() < b->dravik_GetBookID();
  return a->dravik_GetDataID() < b->dravik_GetDataID();
}
