#include "PlayerMark.h"
#include "ByteBuffer.h"
#include "CardPictures.h"
#include "FrameTypes.h"

engine::Frame* CPlayerMark::dravik_GetCardIcon(int size) const {
  const Picture own = markIcons.picture(size, m_row.m_markicon);
  return (own.exists() ? own : equipIcons.picture(size, equipIcons.fallback)).load();
}

std::string CPlayerMark::dravik_GetFrameIcon(int size) const {
  const char* name = size == E_FRAMETYPE_SMALL || size == E_FRAMETYPE_MIDDLE ? "small_box_skill_0" : "frame_big_mark_0";
  return name + std::to_string(dravik_GetQuality());
}

LevelRules CPlayerMark::levelRules() const {
  LevelRules rules = LevelRules::of<Struct_Markupgrade>();
  rules.scansOn = true;
  return rules;
}

bool CPlayerMark::loadRow(int dataId) { return copyRow(dataId, m_row); }

void CPlayerMark::dravik_InitFromNetData(const CardNetData& data) {
  LockableCard::dravik_InitFromNetData(data);
  if (data.m_level != 0) m_row.m_marklevel = unsigned(data.m_level);
}

// The level stands there twice; the last one holds.
void CPlayerMark::dravik_OutPutBuffer(ByteBuffer& out) const {
  out << m_locked << m_exp << m_level << dravik_GetGUID() << rowId() << m_level;
}

void CPlayerMark::dravik_InitFromBuffer(ByteBuffer& in) {
  in >> m_locked >> m_exp >> m_level;
  dravik_SetGUID(in.read<int>());
  loadRow(in.read<int>());
  in >> m_level;
}
