#pragma once
#include <array>
#include <iterator>
#include <type_traits>
#include "Rows.h"

enum class RowAccess {
  Scripts,  // read by scripts, replaced by loose files
  Reloads,  // replaced by loose files only
  Fixed,
  Text,     // one file for each language
};

struct RowField {
  const char* name;
  const char* scriptName;
  char letter;
};

// RowInfo<Row>: name, table, access, fields[], and visit(row, visitor), which calls
// visitor(field, value) for each field.
template<class Row> struct RowInfo;

template<class... Rows> struct RowList {};

#define U(member) {#member, #member, 'u'},
#define I(member) {#member, #member, 'i'},
#define F(member) {#member, #member, 'f'},
#define FN(member, scriptName) {#member, scriptName, 'f'},
#define S(member) {#member, #member, 's'},
#define ROW(type, tableName, rowAccess, members)                \
  template<> struct RowInfo<type> {                             \
    static constexpr const char* name = #type;                  \
    static constexpr const char* table = tableName;             \
    static constexpr RowAccess access = RowAccess::rowAccess;   \
    static constexpr RowField fields[] = {members};             \
    template<class R, class V> static void visit(R& row, V&&);  \
  };
#include "Rows.def"

#define U(member) visitor(*field++, row.member);
#define I U
#define F U
#define S U
#define FN(member, scriptName) U(member)
#define ROW(type, table, access, members)                                          \
  template<class R, class V> void RowInfo<type>::visit(R& row, V&& visitor) {      \
    const RowField* field = fields;                                                \
    members                                                                        \
  }
#include "Rows.def"

template<class None, class... Rows> RowList<Rows...> rowList();  // None: the list begins with a comma
#define ROW(type, table, access, members) , type
using AllRows = decltype(rowList<void
#include "Rows.def"
>());

// Calls visitor(field, value) for each field of a row, in format order.
template<class Row, class Visitor> void forEachField(Row& row, Visitor&& visitor) {
  RowInfo<std::remove_const_t<Row>>::visit(row, visitor);
}

// Calls visitor(static_cast<Row*>(nullptr)) for each row type, in load order.
template<class Visitor, class... Rows> void forEachRowType(Visitor&& visitor, RowList<Rows...>) {
  (visitor(static_cast<Rows*>(nullptr)), ...);
}
template<class Visitor> void forEachRowType(Visitor&& visitor) { forEachRowType(visitor, AllRows()); }

template<class Row> const char* RowRecord<Row>::GetTableName() { return RowInfo<Row>::table; }

template<class Row> const char* RowRecord<Row>::GetFormat() {
  static constexpr auto format = [] {
    std::array<char, std::size(RowInfo<Row>::fields) + 1> text{};
    for (std::size_t i = 0; i + 1 < text.size(); ++i) text[i] = RowInfo<Row>::fields[i].letter;
    return text;
  }();
  return format.data();
}

template<class Row> void RowRecord<Row>::InitMemberNames() {
  if (RowInfo<Row>::access == RowAccess::Text) return;
  m_membernames.clear();
  for (const RowField& field : RowInfo<Row>::fields) m_membernames.emplace_back(field.scriptName);
}

template<class Row> std::string RowRecord<Row>::GetMemberName(int index) {
  return index >= 0 && std::size_t(index) < m_membernames.size() ? m_membernames[index] : "";
}

template<class Row> int RowRecord<Row>::GetKey() const {
  int key = 0;
  forEachField(static_cast<const Row&>(*this), [&](const RowField& field, const auto& value) {
    if constexpr (std::is_same_v<decltype(value), const std::uint32_t&>)
      if (&field == RowInfo<Row>::fields) key = int(value);
  });
  return key;
}

template<class Row, class Value> Value columnOf(const Row& row, Value Row::*first, int count, int index) {
  Value found{};
  if (index < 0 || index >= count) return found;
  int column = -1;
  forEachField(row, [&](const RowField&, const auto& value) {
    if constexpr (std::is_same_v<decltype(value), const Value&>) {
      if (column < 0 && &value == &(row.*first)) column = 0;
      if (column == index) found = value;
    }
    if (column >= 0) ++column;
  });
  return found;
}
