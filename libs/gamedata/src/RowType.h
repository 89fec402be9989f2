#pragma once
#include "RowInfo.h"

// A row type at run time, for code that serves all tables alike.
struct RowType {
  const char* name;
  const char* table;
  const char* format;
  const RowField* fields;
  const RowField* fieldsEnd;
  std::size_t size;
  bool keyed;  // otherwise a row is found by its position in the file
  void* (*create)();
  void (*copy)(void* to, const void* from);
  void (*destroy)(void*);

  template<class Visitor> void forEachField(void* row, Visitor&& visitor) const {
    walkFields(static_cast<char*>(row), fields, fieldsEnd, visitor);
  }
  template<class Visitor> void forEachField(const void* row, Visitor&& visitor) const {
    walkFields(static_cast<const char*>(row), fields, fieldsEnd, visitor);
  }
};

template<class Row> inline constexpr RowType rowType = {
  RowInfo<Row>::name, RowInfo<Row>::table, rowFormat<Row>.data(),
  std::begin(RowInfo<Row>::fields), std::end(RowInfo<Row>::fields), sizeof(Row), Row::HasIndex(),
  []() -> void* { return new Row; },
  [](void* to, const void* from) { *static_cast<Row*>(to) = *static_cast<const Row*>(from); },
  [](void* row) { delete static_cast<Row*>(row); }};
