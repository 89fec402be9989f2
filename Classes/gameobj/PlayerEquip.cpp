/*
 * Loads equipment rows and works out the values that grow with a card's level. A range getter
 * names two columns to valueOf, which reads them from the card's own row and passes them with the
 * level to grownValue. Weapons and armour scale both columns first, by a second row picked by
 * reincarnation level, so that level has to be set before the rows are loaded.
 */
#include "gameobj/PlayerEquip.h"
#include "gameobj/CardPictures.h"
#include "gameobj/FrameTypes.h"

using Row = Struct_Equipmentinfo;

engine::Frame* EquipCard::dravik_GetCardIcon(int size) const { return equipIcons.picture(size, m_row.m_equipicon).load(); }
LevelRules EquipCard::levelRules() const { return LevelRules::of<Struct_Equipupgrade>(); }
int EquipCard::valueOf(Column atLevelOne, Column growth) const { return grownValue(m_row.*atLevelOne, m_row.*growth, level()); }

bool EquipCard::loadRow(int dataId) { return copyRow(dataId, m_row); }

bool RebornEquip::loadRow(int dataId) {
  const bool found = EquipCard::loadRow(dataId);
  // Picks the factors by the reincarnation level as it stands now. The returned result speaks for
  // the equipment's row alone.
  copyRow(m_reincarnationLevel, m_newLife);
  return found;
}

void RebornEquip::dravik_SetReincarnationLevel(int level) {
  if (level != m_reincarnationLevel && dravik_IsUsingInAnyTeam()) reloadActiveTeam();
  m_reincarnationLevel = level;
}

void RebornEquip::dravik_InitFromNetData(const CardNetData& data) {
  // Goes before the base call, since a loadRow made from there picks m_newLife by this level.
  m_reincarnationLevel = data.m_reincarnationLevel;
  EquipCard::dravik_InitFromNetData(data);
}

int RebornEquip::valueOf(Column atLevelOne, Column growth) const {
  // Without a reincarnation, or with quality 0, m_newLife is left out and the plain growth holds.
  if (m_reincarnationLevel <= 0 || dravik_GetQuality() == 0) return EquipCard::valueOf(atLevelOne, growth);
  const Row& row = dravik_GetData();
  // With m_newlife_times_basis at 0.5, a column of 100 goes in as 150. The 1.0 makes the product a
  // double, so it does not wrap as an unsigned one could.
  return grownValue((m_newLife.m_newlife_times_basis + 1.0) * (row.*atLevelOne),
                    (m_newLife.m_newlife_times_grow + 1.0) * (row.*growth), level());
}

int CPlayerWeapon::dravik_GetAttackMin() const { return valueOf(&Row::m_attackmin, &Row::m_attackmin_up); }
int CPlayerWeapon::dravik_GetAttackMax() const { return valueOf(&Row::m_attackmax, &Row::m_attackmax_up); }
int CPlayerArmor::dravik_GetDefenseMin() const { return valueOf(&Row::m_defensemin, &Row::m_defensemin_up); }
int CPlayerArmor::dravik_GetDefenseMax() const { return valueOf(&Row::m_defensemax, &Row::m_defensemax_up); }
int CPlayerAccessories::dravik_GetChakraMin() const { return valueOf(&Row::m_chakrasmin, &Row::m_chakrasmin_up); }
int CPlayerAccessories::dravik_GetChakraMax() const { return valueOf(&Row::m_chakrasmax, &Row::m_chakrasmax_up); }
int CPlayerEquipPiece::dravik_GetAttackMin() const { return valueOf(&Row::m_attackmin, &Row::m_attackmin_up); }
int CPlayerEquipPiece::dravik_GetAttackMax() const { return valueOf(&Row::m_attackmax, &Row::m_attackmax_up); }

// The middle frames of items count their qualities downwards.
std::string CPlayerAccessories::dravik_GetFrameIcon(int size, int quality) {
  // At the middle size quality 1 takes frame 4 and quality 4 takes frame 1.
  return dravik_GetEqiupFrame(size, size == E_FRAMETYPE_MIDDLE ? 5 - quality : quality);
}

LevelRules CPlayerAccessories::levelRules() const {
  LevelRules rules = EquipCard::levelRules();
  rules.fullAtTop = false;
  return rules;
}

void CPlayerEquipPiece::dravik_InitFromNetData(const CardNetData& data) {
  initPieces(data);
  EquipCard::dravik_InitFromNetData(data);
}
