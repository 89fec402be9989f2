/*
 * Reads the text tables into rows of cells, guided by the fields and format letters of the row
 * types. TextTables makes one table for each type and lets it read its file; mistakes are
 * collected and reading goes on where it can, so callers must look at the count before they use
 * the rows.
 */
#include "TextTable.h"
#include "RowInfo.h"
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <iostream>
#include <limits>
#include <sstream>

void Complaints::add(const std::string& file, int line, const std::string& message) {
  std::cerr << file << ':' << line << ": " << message << '\n';
  ++m_count;
}

static std::vector<std::string> cellsOf(const std::string& line) {
  std::vector<std::string> cells;
  std::istringstream in(line);
  // An empty cell at the end of a line is lost here, so the row comes out one cell short and is
  // reported.
  for (std::string cell; std::getline(in, cell, '\t');) cells.push_back(cell);
  return cells;
}

static bool readCell(const std::string& text, char letter, Cell& cell) {
  if (letter == 's') {
    if (text != "-") cell.text = text;
    // Only "-" stands for an empty text. The limit exists because rowBytes stores the length in 16
    // bits.
    return !text.empty() && text.size() <= std::numeric_limits<unsigned short>::max();
  }
  char* end = nullptr;
  cell.number = std::strtod(text.c_str(), &end);
  // Refuses trailing characters, as in "12x", and also "inf", "nan" and overflows such as "1e999".
  if (text.empty() || *end || !std::isfinite(cell.number)) return false;
  if (letter == 'f') return true;
  const bool isSigned = letter == 'i';
  // Whole numbers may be written as "5.0" or "1e3". Letters other than s, f and i are unsigned.
  return cell.number == std::floor(cell.number) && cell.number >= (isSigned ? std::numeric_limits<int>::min() : 0) &&
         cell.number <= (isSigned ? std::numeric_limits<int>::max() : std::numeric_limits<unsigned>::max());
}

void TextTable::read(Complaints& complaints) {
  std::ifstream in(path);
  if (!in) return complaints.add(path, 0, "cannot be read");
  // Maps the position in the file to the index of the field; empty until the line of names is
  // read.
  std::vector<int> columns;
  int number = 0;
  for (std::string line; std::getline(in, line);) {
    ++number;
    if (line.empty() || line[0] == '#') continue;
    const std::vector<std::string> texts = cellsOf(line);
    if (columns.empty()) {
      for (const std::string& text : texts) {
        columns.push_back(column(text));
        if (columns.back() < 0) return complaints.add(path, number, "no column is named " + text);
      }
      if (columns[0] != 0) return complaints.add(path, number, std::string("the first column must be ") + fields[0]->name);
      continue;
    }
    if (texts.size() != columns.size()) {
      complaints.add(path, number, std::to_string(texts.size()) + " cells for " + std::to_string(columns.size()) + " columns");
      continue;
    }
    // Has a cell for each field, so columns that are left out keep 0 or an empty text.
    TextRow row{number, std::vector<Cell>(fields.size())};
    for (size_t i = 0; i < texts.size(); ++i)
      if (!readCell(texts[i], fields[columns[i]]->letter, row.cells[columns[i]]))
        complaints.add(path, number, std::string(fields[columns[i]]->name) + " cannot be \"" + texts[i] + '"');
    const unsigned key = unsigned(row.cells[0].number);
    // emplace keeps the first of two rows with the same key.
    if (!rows.emplace(key, row).second) complaints.add(path, number, "row " + std::to_string(key) + " stands here twice");
  }
}

int TextTable::column(const std::string& name) const {
  for (size_t i = 0; i < fields.size(); ++i)
    if (name == fields[i]->name) return int(i);
  return -1;
}

TextTables::TextTables(const std::string& folder, Complaints& complaints) {
  // The argument serves only to carry the row type.
  forEachRowType([&](auto* type) {
    using Row = std::remove_pointer_t<decltype(type)>;
    using Info = RowInfo<Row>;
    TextTable table;
    table.name = Info::table;
    // So the menu texts are found under "Struct_String_Menu_zh".
    if (Info::access == RowAccess::Text) table.name += "_zh";
    table.path = folder + '/' + table.name + ".txt";
    table.format = Row::GetFormat();
    for (const RowField& field : Info::fields) table.fields.push_back(&field);
    table.read(complaints);
    byName.emplace(table.name, std::move(table));
  });
}
