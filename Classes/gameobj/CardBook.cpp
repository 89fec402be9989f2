/*
 * Builds the entries of the collection book from three rank tables, one for each kind.
 * BookEntry::at chooses the table, entryOf finds the row, and the reader for that row joins it
 * with the item's own table and asks the player's data whether the item is owned. A missing book
 * row or item row gives an entry with id 0, so callers that walk up to count must expect such
 * gaps.
 */
#include "gameobj/CardBook.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PlayerNinjutsu.h"
#include "gameobj/TableRow.h"

// The fold asks one card class after the other and stops at the first that has the id. Equipment
// passes three classes, because its book row does not tell which of them the item belongs to.
template<class... Cards> static bool owns(std::uint32_t id) {
  const CPlayerDataMgr& player = CPlayerDataMgr::get();
  return (player.dravik_GetObjByDataID<Cards>(int(id)) || ...);
}

// A ninja who has changed stands there with both ids.
static BookEntry ninja(const Struct_Ninjabookrank& entry) {
  const auto* row = findRow<Struct_Ninjainfo>(int(entry.m_ninjaid1));
  if (!row) return {};
  engine::Frame* icon = CGameObjElement::dravik_GetNinjaIcon(E_FRAMETYPE_SMALL, row->m_ninjaicon);
  // Either id makes the entry owned, while name, icon and quality come from the first one.
  const bool owned = owns<CPlayerNinja>(entry.m_ninjaid1) || owns<CPlayerNinja>(entry.m_ninjaid2);
  return {int(row->m_id), row->m_ninjaname, icon, int(row->m_quality), owned};
}

static BookEntry equipment(const Struct_Equipbookrank& entry) {
  const auto* row = findRow<Struct_Equipmentinfo>(int(entry.m_equipid));
  if (!row) return {};
  // The icon name is the book row's, whereas a ninja's icon is named in its own table.
  engine::Frame* icon = CGameObjElement::dravik_GetEquipIcon(E_FRAMETYPE_SMALL, entry.m_icon);
  const bool owned = owns<CPlayerArmor, CPlayerWeapon, CPlayerAccessories>(entry.m_equipid);
  return {int(row->m_id), row->m_equipname, icon, int(row->m_quality), owned};
}

static BookEntry ninjutsu(const Struct_Ninjutsubookrank& entry) {
  const auto* row = findRow<Struct_Ninjutsuinfo>(int(entry.m_ninjutsuid));
  if (!row) return {};
  engine::Frame* icon = CGameObjElement::dravik_GetNinjutsuIcon(E_FRAMETYPE_SMALL, entry.m_icon);
  return {int(row->m_id), row->m_ninjutsuName, icon, int(row->m_quality), owns<CPlayerNinjutsu>(entry.m_ninjutsuid)};
}

// Row is deduced from the reader, which ties the table that is searched to the function that reads
// it.
template<class Row> static BookEntry entryOf(int id, BookEntry (*read)(const Row&)) {
  const Row* row = findRow<Row>(id);
  return row ? read(*row) : BookEntry();
}

BookEntry BookEntry::at(int kind, int index) {
  switch (kind) {
    // Positions count from 0 and rows from 1, so index 0 reads row 1.
    case e_obj_ninja: return entryOf(index + 1, ninja);
    case e_obj_weapon: return entryOf(index + 1, equipment);
    case e_obj_ninjutsu: return entryOf(index + 1, ninjutsu);
    default: return {};
  }
}

int BookEntry::count(int kind) {
  switch (kind) {
    case e_obj_ninja: return rowCount<Struct_Ninjabookrank>();
    case e_obj_weapon: return rowCount<Struct_Equipbookrank>();
    case e_obj_ninjutsu: return rowCount<Struct_Ninjutsubookrank>();
    default: return 0;
  }
}

std::pair<int, int> ninjasOfEntry(int ninja) {
  // A linear search in which the first entry with the ninja on either side wins. The pair comes
  // back in the table's order, so the ninja asked for may be first or second.
  for (int id = 1; id <= rowCount<Struct_Ninjabookrank>(); ++id) {
    const auto* entry = findRow<Struct_Ninjabookrank>(id);
    if (entry && (int(entry->m_ninjaid1) == ninja || int(entry->m_ninjaid2) == ninja)) return {entry->m_ninjaid1, entry->m_ninjaid2};
  }
  return {-1, -1};
}
