#pragma once
#include "RowType.h"
#include "gameobj/TableRow.h"

// One game table as scripts read it.
class LuaDataHelper {
public:
  virtual int GetDataCount() const = 0;
  virtual const void* GetDataByID(int id) const = 0;  // null without such a row
  virtual const RowType& type() const = 0;

protected:
  ~LuaDataHelper() = default;
};

template<class Row> class LuaDataer final : public LuaDataHelper {
public:
  int GetDataCount() const override { return rowCount<Row>(); }
  const void* GetDataByID(int id) const override { return findRow<Row>(id); }
  const RowType& type() const override { return rowType<Row>; }
};
