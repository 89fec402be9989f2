/*
 * Loads ninjutsu rows and grows the one attack value by level; a piece fills its stack and its
 * shown ninjutsu from the same record.
 */
#include "gameobj/PlayerNinjutsu.h"
#include "gameobj/CardPictures.h"

engine::Frame* NinjutsuCard::dravik_GetCardIcon(int size) const { return ninjutsuIcons.picture(size, m_row.m_icon).load(); }
LevelRules NinjutsuCard::levelRules() const { return LevelRules::of<Struct_Ninjutsuupgrade>(); }
int NinjutsuCard::dravik_GetAttackMin() const { return grownValue(m_row.m_attackvalue, m_row.m_attackvalue_up, level()); }

bool NinjutsuCard::loadRow(int dataId) { return copyRow(dataId, m_row); }

void CPlayerNinjutsuPiece::dravik_InitFromNetData(const CardNetData& data) {
  initPieces(data);
  NinjutsuCard::dravik_InitFromNetData(data);
}
