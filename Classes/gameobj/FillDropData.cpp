/*
 * Finds the display row of a reward in the table, or builds one from a story stage's own columns.
 */
#include "gameobj/FillDropData.h"
#include "gameobj/TableRow.h"

Struct_FillDropData findFillDropData(int type1, int type2, int id) {
  // Row ids start at 1, and an id that findRow answers with null is passed over; of several
  // matching rows the lowest id wins.
  for (int i = 1; i <= rowCount<Struct_FillDropData>(); ++i) {
    const auto* row = findRow<Struct_FillDropData>(i);
    if (row && int(row->m_drop_value_type1) == type1 && int(row->m_drop_value_type2) == type2 && int(row->m_drop_value_id) == id) return *row;
  }
  return {};
}

Struct_FillDropData showcaseOf(const Struct_Roundinfo& content) {
  Struct_FillDropData item;
  item.m_drop_value_name = content.m_jiangli_name;
  item.m_drop_value_icon = content.m_drop_value_icon;
  item.m_drop_value_star = content.m_drop_value_star;
  item.m_drop_value_type1 = content.m_drop_value_type1;
  item.m_drop_value_type2 = content.m_drop_value_type2;
  item.m_drop_value_id = content.m_drop_value_id;
  return item;
}
