#pragma once
#include <cstdint>
#include <memory>
#include <vector>

struct RowType;

// The rows of one table. They stay where they are in memory until they are removed.
class TableRows {
public:
  explicit TableRows(const RowType& type) : type(type) {}
  ~TableRows() { clear(); }
  TableRows(const TableRows&) = delete;
  TableRows& operator=(const TableRows&) = delete;

  int size() const { return int(sorted().size()); }
  const void* find(int id) const;
  const void* at(int position) const;  // in ascending order of keys
  void add(void* row);                 // takes it over; replaces an earlier row of its key
  void take(TableRows& other);         // all rows, which replace those of their keys
  bool remove(int id);
  // Counts the rows with their text towards what all tables take; false when that has grown too large.
  bool countBytes(std::uint64_t textBytes);
  void clear();
  static int keyOf(const void* row) { return int(*static_cast<const unsigned*>(row)); }
  // Logs a failed check of this table; false. Source and line are the check's fixed name in the log.
  bool checkFailed(const char* expression, const char* source, int line, const char* operation) const;

  const RowType& type;
  int readFromFile = 0;  // counts repeated keys

private:
  struct Slot {
    int key;
    void* row;
    bool operator<(const Slot& other) const { return key < other.key; }
  };
  std::vector<Slot>& sorted() const;
  std::vector<Slot>::iterator slotOf(int id) const;

  // Files are in order as a rule, and rows are added by the thousand: sorted when next asked for.
  mutable std::vector<Slot> m_slots;
  mutable bool m_sorted = true;
  std::uint64_t m_bytes = 0;
};
