#pragma once
#include "DatabaseMgr.h"

// The row of that key as the game tables have it, or an empty one.
template<class Row> Row tableRow(int id) {
  Row row;
  DatabaseMgr::instance()->GetTable<Row>()->GetEntry(id, &row);
  return row;
}
