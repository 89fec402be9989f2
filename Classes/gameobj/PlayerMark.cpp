/*
 * Draws a mark, computes what it gives and moves it through buffers. The row is reloaded from its
 * id, while the level is kept beside it in m_level, which effect() reads. Writing and reading a
 * buffer follow one fixed order, so the two methods have to change together.
 */
#include "gameobj/PlayerMark.h"
#include "ByteBuffer.h"
#include "gameobj/CardPictures.h"
#include "gameobj/FrameTypes.h"

engine::Frame* CPlayerMark::dravik_GetCardIcon(int size) const {
  const Picture own = markIcons.picture(size, m_row.m_markicon);
  // A mark without a picture of its own gets the fallback of the equipment icons.
  return (own.exists() ? own : equipIcons.picture(size, equipIcons.fallback)).load();
}

std::string CPlayerMark::dravik_GetFrameIcon(int size) const {
  const char* name = size == E_FRAMETYPE_SMALL || size == E_FRAMETYPE_MIDDLE ? "small_box_skill_0" : "frame_big_mark_0";
  return name + std::to_string(dravik_GetQuality());
}

float CPlayerMark::effect(int element, int value) const {
  using Column = float Struct_Markinfo::*;
// The columns are separate members, so tables of member pointers let two indices choose one:
// element 2 and value 0 lead to effectval2_1.
#define FOUR(name) {&Struct_Markinfo::name##_1, &Struct_Markinfo::name##_2, &Struct_Markinfo::name##_3, &Struct_Markinfo::name##_4}
  static constexpr Column base[][4] = {FOUR(effectval1), FOUR(effectval2), FOUR(effectval3), FOUR(effectval4), FOUR(effectval5)};
  static constexpr Column growth[][4] = {FOUR(effectval_up1), FOUR(effectval_up2), FOUR(effectval_up3), FOUR(effectval_up4), FOUR(effectval_up5)};
#undef FOUR
  // Anything outside the tables gives 0, which keeps the indices below in range.
  if (element < 1 || element > 5 || value < 0 || value > 3) return 0;
  // Growth counts the full level, not the steps above level 1. A base of 0.05 and a growth of 0.01
  // give 6 at level 1 and 8 at level 3.
  return m_row.*base[element - 1][value] * 100 + m_row.*growth[element - 1][value] * 100 * float(m_level);
}

LevelRules CPlayerMark::levelRules() const {
  LevelRules rules = LevelRules::of<Struct_Markupgrade>();
  rules.scansOn = true;
  return rules;
}

bool CPlayerMark::loadRow(int dataId) { return copyRow(dataId, m_row); }

void CPlayerMark::dravik_InitFromNetData(const CardNetData& data) {
  LockableCard::dravik_InitFromNetData(data);
  // Comes after the base call because loading a row would overwrite the column. A level of 0
  // leaves it as it is.
  if (data.m_level != 0) m_row.m_marklevel = unsigned(data.m_level);
}

// The level stands there twice; the last one holds.
void CPlayerMark::dravik_OutPutBuffer(ByteBuffer& out) const {
  out << m_locked << m_exp << m_level << dravik_GetGUID() << rowId() << m_level;
}

void CPlayerMark::dravik_InitFromBuffer(ByteBuffer& in) {
  in >> m_locked >> m_exp >> m_level;
  dravik_SetGUID(in.read<int>());
  // The buffer holds just the id; the rest of the row comes from the table.
  loadRow(in.read<int>());
  in >> m_level;
}
