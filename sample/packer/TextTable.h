#pragma once
#include <map>
#include <string>
#include <vector>

struct RowField;

// Prints "file:line: message" and counts.
class Complaints {
public:
  void add(const std::string& file, int line, const std::string& message);
  int count() const { return m_count; }

private:
  int m_count = 0;
};

struct Cell {
  std::string text;
  double number = 0;
};

struct TextRow {
  int line = 0;
  std::vector<Cell> cells;  // one for each field of the row type
};

// A game table as people edit it: a line of column names, then one row a line, tabs between the
// cells. "-" is an empty text, "#" begins a comment line, columns left out are 0 or empty.
struct TextTable {
  std::string name;  // of the file, without folder and ending
  std::string path;
  std::string format;
  std::vector<const RowField*> fields;
  std::map<unsigned, TextRow> rows;

  void read(Complaints&);
  int column(const std::string& name) const;
  const Cell& at(const TextRow& row, const std::string& name) const { return row.cells.at(column(name)); }
};

struct TextTables {
  std::map<std::string, TextTable> byName;

  TextTables(const std::string& folder, Complaints&);
  const TextTable& operator[](const std::string& name) const { return byName.at(name); }
};
