/*
 * Writes small tables with CFTable, reads them from disk or from a package, and damages header
 * fields to see which are checked. A table is a header of 44 bytes, the ids, the format, rows of
 * equal size and then the texts. A row holds the position and length of its text, so the text has
 * to be written first. Writing runs from CreateFTable through BeginWriteEntry and the rows to
 * EndWriteEntry and Close.
 */
#include "Archives.h"
#include "PackPatchReader.h"
#include "PackageWriter.h"
#include "ftable/zipftable.h"

// Two fields, "us": each row an id, then where its text stands and how long it is.
static std::string table(std::initializer_list<std::pair<unsigned, std::string>> rows, const char* name = "table.dbf") {
  CFTable file;
  const std::string path = temporaryPath(name);
  // A row takes 4 bytes for the id, 4 for the position and 2 for the length.
  EXPECT_TRUE(file.CreateFTable(path.c_str(), unsigned(rows.size()), 2, 10, "us"));
  file.BeginWriteEntry();
  for (auto& [id, text] : rows) {
    std::string row(10, '\0');
    // WriteString returns the position that this row has to store.
    row = with(with(row, 0, id), 4, file.WriteString(text.data(), unsigned(text.size())));
    file.WriteEntry(id, with(row, 8, std::uint16_t(text.size())).data());
  }
  EXPECT_TRUE(file.EndWriteEntry());
  file.Close();
  return path;
}

static std::string read(const std::string& path) {
  return contentOf(createReadFile(path.c_str()));
}

// The text of the row with the id, or "(none)".
template<class Table> std::string textOf(const Table& file, unsigned id) {
  char row[10];
  if (!file.LoadEntryById(id, row)) return "(none)";
  std::uint32_t offset;
  std::uint16_t length;
  // The numbers are copied out because a char array need not be aligned for them.
  std::memcpy(&offset, row + 4, 4);
  std::memcpy(&length, row + 8, 2);
  std::string text;
  EXPECT_TRUE(file.ReadString(offset, length, text));
  return text;
}

TEST(TableFile, HasTheStatedLayout) {
  const std::string bytes = read(table({{7, "text"}}));
  // From the fourth number on: 1 row, 2 fields, ids at 44, format at 48, rows at 51, 10 bytes a
  // row and texts at 61. Each position is the one before plus that part's size: 4, 3 and 10.
  const std::uint32_t header[] = {0x0053424d, 0, 0x00100000, 1, 2, 44, 48, 51, 10, 61, 0};
  EXPECT_EQ(bytes.substr(0, 44), std::string(reinterpret_cast<const char*>(header), 44));
  // 0x3d is 61, the position of the text. The terminator is stored but not counted in the length
  // 4.
  EXPECT_EQ(bytes.substr(44), std::string("\7\0\0\0us\0\7\0\0\0\x3d\0\0\0\4\0text\0", 22));
}

TEST(TableFile, ReadsRowsAndTextsFromDiskAndPackage) {
  // The ids are unsorted and 1 stands there twice. The first of the two rows is the one found.
  const std::string path = table({{1, "one"}, {9, ""}, {5, "five"}, {1, "again"}});
  CFTable disk;
  ASSERT_TRUE(disk.OpenFile(path.c_str()));
  EXPECT_EQ(disk.GetFormat(), "us");
  const std::pair<unsigned, const char*> cases[] = {{1, "one"}, {9, ""}, {5, "five"}, {2, "(none)"}};
  for (auto& [id, text] : cases) EXPECT_EQ(textOf(disk, id), text) << id;
  char row[10];
  EXPECT_FALSE(disk.LoadEntryBySN(4, row));
  std::string text = "kept";
  const unsigned size = unsigned(read(path).size());
  // One byte is left at this position, so two are refused.
  EXPECT_FALSE(disk.ReadString(size - 1, 2, text));
  // Length 0 is allowed even at the very end and leaves the string as it was.
  EXPECT_TRUE(disk.ReadString(size, 0, text));
  EXPECT_EQ(text, "kept");
  // The last text and its terminator take 6 bytes.
  EXPECT_TRUE(disk.ReadString(size - 6, 5, text));
  EXPECT_EQ(text, "again");

  PackageWriter writer;
  writer.add("tables/table.dbf", read(table({{1, "packed"}, {4, "four"}})));
  CPackPatchReader package(memoryFile(writer.package()).get(), true, true);
  CZipFTable file;
  ASSERT_TRUE(file.OpenFile(path.c_str()));  // loose, as no package is in use
  // Once a package is in use, loose files are no longer looked for, and the failed attempt also
  // closes the table that was open.
  s_tableZipReader = &package;
  EXPECT_FALSE(file.OpenFile(path.c_str()));
  EXPECT_FALSE(file.IsFileOpen());
  ASSERT_TRUE(file.OpenFile("tables/Table.dbf"));
  // The table has to go on reading after the shared pointer is cleared.
  s_tableZipReader = nullptr;
  EXPECT_EQ(textOf(file, 1), "packed");
  EXPECT_EQ(textOf(file, 4), "four");
  EXPECT_EQ(textOf(file, 3), "(none)");
}

TEST(TableFile, MayBeEmpty) {
  const std::string path = table({});
  CFTable file;
  EXPECT_TRUE(file.OpenFile(path.c_str()));
  EXPECT_EQ(textOf(file, 0), "(none)");
  // Without rows the row size takes up no space, yet an absurd one is still refused.
  EXPECT_FALSE(file.OpenFile(writeTemporary("damaged.dbf", with(read(path), 32, 0x7fffffff)).c_str()));
}

TEST(TableFile, OpeningAnotherForgetsTheFirst) {
  CFTable file;
  ASSERT_TRUE(file.OpenFile(table({{1, "first"}, {2, "only here"}}).c_str()));
  ASSERT_TRUE(file.OpenFile(table({{3, "x"}, {1, "second"}}, "second.dbf").c_str()));
  EXPECT_EQ(textOf(file, 1), "second");
  // Id 2 exists only in the first table and would be found if its index were kept.
  EXPECT_EQ(textOf(file, 2), "(none)");
}

TEST(TableFile, RefusesAHeaderThatPointsOutside) {
  const std::string whole = read(table({{1, "one"}, {2, "two"}}));
  // Magic and version are not checked, so the first case opens. 1000 rows of size 0 take no space,
  // but their ids would need 4000 bytes. Two rows need 20 bytes, so a start 19 before the end is
  // one too late. Two rows of 0x80000000 bytes make 0 in 32 bits, so the product needs a wider
  // type.
  const std::tuple<const char*, std::string, bool> cases[] = {
    {"foreign magic and version", with(with(whole, 0, 0), 8, 0), true},
    {"short header", whole.substr(0, 43), false},
    {"row count", with(whole, 12, 0xffffffffu), false},
    {"row count without row size", with(with(whole, 12, 1000), 32, 0), false},
    {"format length", with(whole, 16, 0xffffffffu), false},
    {"index", with(whole, 20, 0xffffffffu), false},
    {"format", with(whole, 24, 0xffffffffu), false},
    {"rows", with(whole, 28, unsigned(whole.size()) - 19), false},
    {"row size", with(whole, 32, 0x80000000u), false},
  };
  for (auto& [what, bytes, opens] : cases) {
    CFTable file;
    EXPECT_EQ(file.OpenFile(writeTemporary("damaged.dbf", bytes).c_str()), opens) << what;
    EXPECT_EQ(file.IsFileOpen(), opens) << what;
  }
}

TEST(TableFile, WriterReportsWhatIsMissing) {
  CFTable file;
  const char row[4] = {};
  EXPECT_FALSE(file.CreateFTable("/no/such/folder/table.dbf", 0, 1, 4, "u"));
  // 0 means failure here. It cannot be a real position, as the header stands there.
  EXPECT_EQ(file.WriteString("a", 1), 0u);
  // Two rows are announced, so one is too few and three are too many.
  for (unsigned rows : {1u, 2u, 3u}) {
    ASSERT_TRUE(file.CreateFTable(temporaryPath("rows.dbf").c_str(), 2, 1, 4, "u"));
    file.BeginWriteEntry();
    for (unsigned i = 0; i < rows; ++i) file.WriteEntry(i, row);
    EXPECT_EQ(file.EndWriteEntry(), rows == 2) << rows;
  }
  // Writing to this device fails for lack of space. Buffering decides which call notices, so
  // either may report it.
  EXPECT_FALSE(file.CreateFTable("/dev/full", 0, 1, 4, "u") && file.EndWriteEntry());
}
