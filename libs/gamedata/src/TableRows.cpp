/*
 * Holds a table's rows as untyped pointers that the RowType copies and destroys. add() only
 * appends and notes when the order breaks; the next look-up goes through sorted(), which sorts
 * once and merges repeated keys. A running total over all tables limits memory: m_bytes is this
 * table's share, which take() moves along with the rows and clear() gives back.
 */
#include "TableRows.h"
#include <algorithm>
#include <atomic>
#include <utility>
#include "Assertion.h"
#include "RowType.h"
#include "engine/base/Text.h"

// A small package can ask for far more: many rows may share a text, and a row may have no bytes.
static constexpr std::uint64_t maxBytes = 256 << 20, allocation = 16;
static std::atomic<std::uint64_t> bytesOfAllTables = 0;

bool TableRows::countBytes(std::uint64_t textBytes) {
  const std::uint64_t bytes = m_slots.size() * (type.size + allocation + sizeof(Slot)) + textBytes;
  // Wraps when the table has shrunk, which the unsigned sum undoes: going from 1000 to 900 bytes
  // adds 2^64 - 100, which takes 100 off.
  const std::uint64_t grown = bytes - m_bytes;
  m_bytes = bytes;
  return (bytesOfAllTables += grown) <= maxBytes;
}

void TableRows::add(void* row) {
  const int key = keyOf(row);
  // An equal key counts as disorder too, since sorted() has to merge it. Without keys a row's id
  // is its position.
  if (type.keyed && !m_slots.empty() && key <= m_slots.back().key) m_sorted = false;
  m_slots.push_back({key, row});
}

void TableRows::take(TableRows& other) {
  if (m_slots.empty()) {
    m_slots.swap(other.m_slots);
    m_sorted = other.m_sorted;
  }
  for (const Slot& slot : other.m_slots) add(slot.row);
  other.m_slots.clear();
  m_bytes += std::exchange(other.m_bytes, 0);
  readFromFile += other.readFromFile;
}

std::vector<TableRows::Slot>& TableRows::sorted() const {
  if (m_sorted) return m_slots;
  // Stable, so that among equal keys the row added last is copied last and wins: 2, 1, 2' becomes
  // 1, 2 with the content of 2'.
  std::stable_sort(m_slots.begin(), m_slots.end());
  auto last = m_slots.begin();
  for (auto next = last + 1; next != m_slots.end(); ++next) {
    if (next->key != last->key) {
      *++last = *next;
    } else {
      type.copy(last->row, next->row);  // callers may hold the earlier one
      type.destroy(next->row);
    }
  }
  m_slots.erase(last + 1, m_slots.end());
  m_sorted = true;
  return m_slots;
}

std::vector<TableRows::Slot>::iterator TableRows::slotOf(int id) const {
  auto& slots = sorted();
  if (!type.keyed) return id >= 0 && id < size() ? slots.begin() + id : slots.end();
  const auto found = std::lower_bound(slots.begin(), slots.end(), Slot{id, nullptr});
  return found != slots.end() && found->key == id ? found : slots.end();
}

const void* TableRows::find(int id) const {
  const auto slot = slotOf(id);
  return slot == m_slots.end() ? nullptr : slot->row;
}

const void* TableRows::at(int position) const {
  // size() must run before the access, since it sorts the slots.
  return position >= 0 && position < size() ? m_slots[position].row : nullptr;
}

bool TableRows::remove(int id) {
  const auto slot = slotOf(id);
  if (slot == m_slots.end()) return false;
  type.destroy(slot->row);
  m_slots.erase(slot);
  return true;
}

void TableRows::clear() {
  for (const Slot& slot : m_slots) type.destroy(slot.row);
  m_slots = {};
  m_sorted = true;
  readFromFile = 0;
  // The share becomes 0, so the destructor can clear again without subtracting it twice.
  bytesOfAllTables -= std::exchange(m_bytes, 0);
}

bool TableRows::checkFailed(const char* expression, const char* source, int line, const char* operation) const {
  assertionFailed(expression, source, line, engine::format("%s of %s", operation, type.name).c_str());
  return false;
}
