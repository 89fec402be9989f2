#include "RowInfo.h"

#define ROW(type, table, access, members)                                                         \
  template struct RowRecord<type>;                                                                \
  template std::uint32_t columnOf(const type&, std::uint32_t type::*first, int count, int index); \
  template float columnOf(const type&, float type::*first, int count, int index);                 \
  template std::string columnOf(const type&, std::string type::*first, int count, int index);
#include "Rows.def"
