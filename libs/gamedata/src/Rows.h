#pragma once
#include <cstdint>
#include <string>
#include <vector>

// What every row type offers; the bodies are in RowInfo.h.
template<class Row> struct RowRecord {
  RowRecord() { if (m_membernames.empty()) InitMemberNames(); }

  static const char* GetTableName();
  static const char* GetFormat();
  static void InitMemberNames();
  static std::string GetMemberName(int index);
  static constexpr bool HasIndex() { return true; }
  int GetKey() const;

  inline static std::vector<std::string> m_membernames;  // as scripts see them; empty before the first row
};

#define U(member) std::uint32_t member = 0;
#define I(member) std::int32_t member = 0;
#define F(member) float member = 0;
#define FN(member, scriptName) F(member)
#define S(member) std::string member;
#define ROW(type, table, access, members) struct type : RowRecord<type> { members };
#include "Rows.def"

// Column `index` of a run of `count` neighbouring ones that begins at `first`; 0 or empty outside the run.
template<class Row, class Value> Value columnOf(const Row&, Value Row::*first, int count, int index);
