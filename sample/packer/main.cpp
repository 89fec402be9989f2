/*
 * Turns a folder of text tables into binary table files and one package. Nothing is written unless
 * reading and the contract check pass without complaint; each table is then written to disk, read
 * back and added to the package.
 */
#include "ByteBuffer.h"
#include "Contract.h"
#include "PackageWriter.h"
#include "Pictures.h"
#include "TextTable.h"
#include "engine/base/WholeFile.h"
#include "ftable/ftable.h"
#include <cstring>
#include <filesystem>
#include <iostream>

static ByteBuffer rowBytes(const TextTable& table, const TextRow& row, CFTable& file) {
  ByteBuffer bytes;
  for (size_t i = 0; i < row.cells.size(); ++i) {
    const Cell& cell = row.cells[i];
    if (table.format[i] == 's') {
      // Writes the text to the file at once and keeps its offset and length in the row, 6 bytes
      // together.
      bytes << file.WriteString(cell.text.c_str(), unsigned(cell.text.size())) << std::uint16_t(cell.text.size());
    } else if (table.format[i] == 'f') {
      bytes << float(cell.number);
    } else {
      // The step through a signed 64-bit number makes -1 become 0xFFFFFFFF and still holds
      // 4294967295.
      bytes << std::uint32_t(std::int64_t(cell.number));
    }
  }
  return bytes;
}

static bool writeTable(const TextTable& table, const std::string& path) {
  unsigned rowSize = 0;
  // Must agree with what rowBytes appends for each letter.
  for (char letter : table.format) rowSize += letter == 's' ? 6 : 4;
  const std::string& format = table.format;
  CFTable file;
  if (!file.CreateFTable(path.c_str(), unsigned(table.rows.size()), unsigned(format.size()), rowSize, format.c_str()))
    return false;
  file.BeginWriteEntry();
  // The map gives ascending ids, which CZipFTable::LoadEntryById needs for its search.
  for (const auto& [key, row] : table.rows)
    file.WriteEntry(key, reinterpret_cast<const char*>(rowBytes(table, row, file).contents()));
  // The file must be closed before main reads it back.
  return file.EndWriteEntry() && file.Close();
}

// Checks the text tables of a folder and packs them; the table files are left beside the package.
int main(int count, char** arguments) {
  if (count != 3) {
    std::cerr << "pack_tables FOLDER PACKAGE, or pack_tables FOLDER --pictures to list the pictures that the tables name\n";
    return 2;
  }
  Complaints complaints;
  const TextTables tables(arguments[1], complaints);
  // Skipped after reading errors, as the checks rely on complete cells.
  if (!complaints.count()) checkContract(tables, complaints);
  if (complaints.count()) return 1;
  if (!std::strcmp(arguments[2], "--pictures")) {
    printPictures(tables);
    return 0;
  }
  const std::filesystem::path package = arguments[2];
  std::filesystem::create_directories(package.parent_path() / "tables");
  PackageWriter writer;
  for (const auto& [name, table] : tables.byName) {
    const std::string entry = "tables/" + name + ".dbf";
    const std::string path = package.parent_path() / entry;
    std::string bytes;
    if (!writeTable(table, path) || !engine::readFile(path, bytes)) {
      std::cerr << path << " cannot be written\n";
      return 1;
    }
    writer.add(entry, bytes);
  }
  return writer.write(package) ? 0 : 1;
}
