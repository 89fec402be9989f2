/*
 * Answers look-ups in the game tables and hands out random numbers. Look-ups pass through
 * tableOf(), which loads the tables on the first call and keeps them, and then through cell(),
 * where a missing row becomes an empty cell. The random numbers come from one shared generator, so
 * seeding it changes all later draws.
 */
#include "World.h"
#include "RowInfo.h"
#include "TextTable.h"
#include <random>
#include <sstream>

static const TextTable& tableOf(const std::string& name) {
  static Complaints complaints;
  static const TextTables tables(SAMPLE_TABLES, complaints);
  return tables[name];
}

static Cell cell(const TextTable& table, int id, const std::string& column) {
  const auto row = table.rows.find(unsigned(id));
  return row == table.rows.end() ? Cell() : table.at(row->second, column);
}

double World::fraction(const std::string& table, int id, const std::string& column) { return cell(tableOf(table), id, column).number; }
int World::number(const std::string& table, int id, const std::string& column) { return int(fraction(table, id, column)); }

std::string World::text(const std::string& name, int id, const std::string& column) {
  const TextTable& table = tableOf(name);
  const Cell found = cell(table, id, column);
  // The column's type decides, not the cell, so a missing row in a number column gives 0 rather
  // than nothing.
  if (table.fields[size_t(table.column(column))]->letter == 's') return found.text;
  std::ostringstream number;
  number << found.number;
  return number.str();
}

std::vector<int> World::ids(const std::string& table, const std::function<bool(int id)>& wanted) {
  std::vector<int> found;
  for (const auto& row : tableOf(table).rows)
    if (wanted(int(row.first))) found.push_back(int(row.first));
  return found;
}

static std::mt19937 source;

void World::seed(unsigned seed) { source.seed(seed); }

int World::random(int least, int most) {
  // For 1 to 100 the remainder is 0 to 99; most must not be below least.
  return least + int(source() % unsigned(most - least + 1));
}
