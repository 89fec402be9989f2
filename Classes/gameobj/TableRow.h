#pragma once
#include "DatabaseMgr.h"

template<class Row> CTableCache<Row>& gameTable() { return *DatabaseMgr::get().GetTable<Row>(); }

// Null without a row of that key; valid while the table is not loaded anew.
template<class Row> const Row* findRow(int id) { return const_cast<const CTableCache<Row>&>(gameTable<Row>()).GetEntry(id); }

// A copy, or an empty row.
template<class Row> Row tableRow(int id) {
  const Row* row = findRow<Row>(id);
  return row ? *row : Row();
}

// False and no change without a row of that key.
template<class Row> bool copyRow(int id, Row& row) { return gameTable<Row>().GetEntry(id, &row); }

template<class Row> int rowCount() { return gameTable<Row>().GetNumRows(); }
