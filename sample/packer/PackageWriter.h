/*
 * Entries and directory grow side by side in memory, so package can be called after any add.
 */
#pragma once
#include <string>

// Writes a table package ("tables.bin").
class PackageWriter {
public:
  void add(const std::string& name, const std::string& bytes);  // "tables/ninjainfo.dbf"
  std::string package() const;
  bool write(const std::string& path) const;

private:
  std::string m_entries;
  std::string m_directory;
  unsigned m_count = 0;
};
