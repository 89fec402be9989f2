#include "FillDropData.h"
#include "TableRow.h"

Struct_FillDropData findFillDropData(int type1, int type2, int id) {
  for (int i = 1; i <= rowCount<Struct_FillDropData>(); ++i) {
    const auto* row = findRow<Struct_FillDropData>(i);
    if (row && int(row->m_drop_value_type1) == type1 && int(row->m_drop_value_type2) == type2 && int(row->m_drop_value_id) == id) return *row;
  }
  return {};
}
