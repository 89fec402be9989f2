#include "ftable/zipftable.h"
#include <cstring>
#include <sys/mman.h>
#include <unistd.h>

// Loads all rows by number and by id, and takes every six bytes of a row for the place of a text.
template<class Table> static void readAll(const char* path) {
  Table table;
  if (!table.OpenFile(path)) return;
  const FTableHeader& header = table.GetHeader();
  std::string row(header.rowSize, '\0'), text;
  for (unsigned n = 0; n < header.rowCount; ++n) {
    if (!table.LoadEntryBySN(n, &row[0])) __builtin_trap();
    table.LoadEntryById(n, &row[0]);
    for (size_t at = 0; at + 6 <= row.size(); at += 6) {
      std::uint32_t offset;
      std::uint16_t length;
      std::memcpy(&offset, &row[at], sizeof offset);
      std::memcpy(&length, &row[at + 4], sizeof length);
      table.ReadString(offset, length, text);
    }
  }
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, size_t size) {
  static const int file = memfd_create("table", 0);
  static const std::string path = "/proc/self/fd/" + std::to_string(file);
  if (ftruncate(file, 0) != 0 || pwrite(file, data, size, 0) != ssize_t(size)) return 0;
  readAll<CFTable>(path.c_str());
  readAll<CZipFTable>(path.c_str());
  return 0;
}
