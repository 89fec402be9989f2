#pragma once
#include <array>
#include <cstddef>
#include <cstdio>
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
  std::size_t offset;
};

// RowInfo<Row>: name, table, access and fields[].
template<class Row> struct RowInfo;

#define FIELD(member, scriptName, letter) {#member, scriptName, letter, offsetof(Row, member)},
#define U(member) FIELD(member, #member, 'u')
#define I(member) FIELD(member, #member, 'i')
#define F(member) FIELD(member, #member, 'f')
#define FN(member, scriptName) FIELD(member, scriptName, 'f')
#define S(member) FIELD(member, #member, 's')
#define ROW(type, tableName, rowAccess, members)              \
  template<> struct RowInfo<type> {                           \
    using Row = type;                                         \
    static constexpr const char* name = #type;                \
    static constexpr const char* table = tableName;           \
    static constexpr RowAccess access = RowAccess::rowAccess; \
    static constexpr RowField fields[] = {members};           \
  };
#include "Rows.def"
#undef FIELD

template<class... Rows> struct RowList {};
template<class None, class... Rows> RowList<Rows...> rowList();  // None: the list begins with a comma
#define ROW(type, table, access, members) , type
using AllRows = decltype(rowList<void
#include "Rows.def"
>());

// The field of a row's bytes as the type that its letter names.
template<class Type, class Byte> auto& fieldAt(Byte* row, const RowField& field) {
  return *reinterpret_cast<std::conditional_t<std::is_const_v<Byte>, const Type, Type>*>(row + field.offset);
}

// Apart from the row type, so that one copy of a visitor's walk serves all tables.
template<class Byte, class Visitor> void walkFields(Byte* row, const RowField* field, const RowField* end, Visitor& visitor) {
  for (; field != end; ++field) {
    switch (field->letter) {
      case 'u': case 'k': visitor(*field, fieldAt<std::uint32_t>(row, *field)); break;
      case 'i': visitor(*field, fieldAt<std::int32_t>(row, *field)); break;
      case 'f': visitor(*field, fieldAt<float>(row, *field)); break;
      case 's': visitor(*field, fieldAt<std::string>(row, *field)); break;
      case 'c': visitor(*field, fieldAt<std::uint8_t>(row, *field)); break;
      case 'h': visitor(*field, fieldAt<std::int16_t>(row, *field)); break;
      case 'b': visitor(*field, fieldAt<std::uint64_t>(row, *field)); break;
      case 'l': visitor(*field, fieldAt<std::int64_t>(row, *field)); break;
      default: std::printf("Unknown field type in string: %c\n", field->letter);
    }
  }
}

// Calls visitor(field, value) for each field of a row, in format order.
template<class Row, class Visitor> void forEachField(Row& row, Visitor&& visitor) {
  using Info = RowInfo<std::remove_const_t<Row>>;
  using Byte = std::conditional_t<std::is_const_v<Row>, const char, char>;
  static_assert(std::is_standard_layout_v<Row>);
  walkFields(reinterpret_cast<Byte*>(&row), std::begin(Info::fields), std::end(Info::fields), visitor);
}

// Calls visitor(static_cast<Row*>(nullptr)) for each row type, in load order.
template<class Visitor, class... Rows> void forEachRowType(Visitor&& visitor, RowList<Rows...>) {
  (visitor(static_cast<Rows*>(nullptr)), ...);
}
template<class Visitor> void forEachRowType(Visitor&& visitor) { forEachRowType(visitor, AllRows()); }

template<class Row> inline constexpr auto rowFormat = [] {
  std::array<char, std::size(RowInfo<Row>::fields) + 1> text{};
  for (std::size_t i = 0; i + 1 < text.size(); ++i) text[i] = RowInfo<Row>::fields[i].letter;
  return text;
}();

template<class Row> const char* RowRecord<Row>::GetTableName() { return RowInfo<Row>::table; }
template<class Row> const char* RowRecord<Row>::GetFormat() { return rowFormat<Row>.data(); }

template<class Row> void RowRecord<Row>::InitMemberNames() {
  if (RowInfo<Row>::access == RowAccess::Text) return;
  m_membernames.clear();
  for (const RowField& field : RowInfo<Row>::fields) m_membernames.emplace_back(field.scriptName);
}

template<class Row> std::string RowRecord<Row>::GetMemberName(int index) {
  return index >= 0 && std::size_t(index) < m_membernames.size() ? m_membernames[index] : "";
}

template<class Row> int RowRecord<Row>::GetKey() const {
  static_assert(RowInfo<Row>::fields[0].letter == 'u' && RowInfo<Row>::fields[0].offset == 0);
  return int(*reinterpret_cast<const std::uint32_t*>(this));
}

template<class Row, class Value> Value columnOf(const Row& row, Value Row::*first, int count, int index) {
  const char* bytes = reinterpret_cast<const char*>(&row);
  const RowField* field = std::begin(RowInfo<Row>::fields);
  const RowField* end = std::end(RowInfo<Row>::fields);
  while (bytes + field->offset != reinterpret_cast<const char*>(&(row.*first))) ++field;
  if (index < 0 || index >= count || index >= end - field || field[index].letter != field->letter) return Value();
  return fieldAt<Value>(bytes, field[index]);
}
