/*
 * Follows table rows from writing to lookup: writeTable encodes them into a file, a
 * CFileTableCache or the DatabaseMgr registry loads it, and the tests read the rows back by key or
 * by position. The Tables fixture supplies a registry backed by the sample package, while the
 * TableCache tests build caches of their own. The last tests drive the row codec and TableRows
 * directly with a made-up row type. findTablePackage, s_IsCacheFileTable and the size limit are
 * shared by the whole process, so a test that changes or uses them up has to put them back.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>
#include "Archives.h"
#include "ByteBuffer.h"
#include "DatabaseMgr.h"
#include "FileTableCache.h"
#include "PackPatchReader.h"
#include "PackageWriter.h"
#include "RowCodec.h"
#include "RowType.h"
#include "TablePackage.h"
#include "engine/base/WholeFile.h"

// A written table file, as the packer makes it.
template<class Row> static std::string writeTable(const std::string& name, const std::vector<Row>& rows,
                                                  const char* format = Row::GetFormat()) {
  CFTable file;
  ByteBuffer bytes;
  // The header needs the size of one row, so the first row is encoded once just to measure it and
  // again in the loop. at(0) throws on an empty vector: callers must pass at least one row.
  encodeRow(rowType<Row>, &rows.at(0), bytes, file);
  const std::string path = temporaryPath(name);
  EXPECT_TRUE(file.CreateFTable(path.c_str(), unsigned(rows.size()), unsigned(std::strlen(format)), bytes.size(), format));
  file.BeginWriteEntry();
  for (const Row& row : rows) {
    // WriteEntry gets a pointer but no length. It relies on the row size given to CreateFTable, so
    // each row has to start at the front of the buffer.
    bytes.clear();
    encodeRow(rowType<Row>, &row, bytes, file);
    file.WriteEntry(unsigned(row.GetKey()), reinterpret_cast<const char*>(bytes.contents()));
  }
  EXPECT_TRUE(file.EndWriteEntry());
  return path;
}

static std::string contentOfPath(const std::string& path) {
  std::string bytes;
  EXPECT_TRUE(engine::readFile(path, bytes)) << path;
  return bytes;
}

static Struct_Sysnotice notice(unsigned id, const std::string& text) {
  Struct_Sysnotice row;
  row.m_id = id;
  row.m_noticecontent = text;
  return row;
}

struct Tables : testing::Test {
  Tables() {
    // Set before the registry is created and reset after it is deleted, so the registry never
    // lives without it. The answer is the same whatever name is asked for.
    findTablePackage = [](const std::string&) { return BINARY_DIR "/sample/tables.bin"; };
    DatabaseMgr::newInstance();
  }
  ~Tables() override {
    DatabaseMgr::deleteInstance();
    findTablePackage = nullptr;
  }
  template<class Row> CTableCache<Row>& table() { return *DatabaseMgr::instance()->GetTable<Row>(); }
};

TEST_F(Tables, AllLoad) {
  DatabaseMgr& tables = *DatabaseMgr::instance();
  EXPECT_EQ(table<Struct_Ninjainfo>().GetNumRows(), 0);
  EXPECT_TRUE(tables.LoadClientTables(0));
  // The first call leaves the string tables alone; they come with the language call below.
  EXPECT_EQ(table<Struct_String_Menu>().GetNumRows(), 0);
  EXPECT_TRUE(tables.LoadClientStringTables(LANG_CHINESE, 0));
  forEachRowType([&](auto* type) {
    using Row = std::remove_pointer_t<decltype(type)>;
    CTableCache<Row>& table = *tables.GetTable<Row>();
    EXPECT_GT(table.GetNumRows(), 0) << RowInfo<Row>::name;
    Row first, same;
    // Reads the first row by position, then uses its key to find it again, which checks both ways
    // of access without knowing the data.
    EXPECT_TRUE(table.GetEntryBySN(0, &first) && table.GetEntry(first.GetKey(), &same)) << RowInfo<Row>::name;
  });

  Struct_Ninjainfo ninja;
  EXPECT_TRUE(table<Struct_Ninjainfo>().GetEntry(55, &ninja));
  EXPECT_FALSE(ninja.m_ninjaname.empty());

  // The removed row works as a marker: while 55 is missing, the table has not been read again.
  // LOAD_EMPTY_FIRST alone succeeds but leaves a loaded table as it is; only together with
  // LOAD_AGAIN does the row return.
  ASSERT_TRUE(table<Struct_Ninjainfo>().RemoveEntry(55));
  EXPECT_TRUE(tables.LoadClientTables(LOAD_EMPTY_FIRST));  // already loaded
  EXPECT_EQ(table<Struct_Ninjainfo>().GetEntry(55), nullptr);
  EXPECT_TRUE(tables.LoadClientTables(LOAD_AGAIN | LOAD_EMPTY_FIRST));
  EXPECT_NE(table<Struct_Ninjainfo>().GetEntry(55), nullptr);

  // Loading has to succeed as well after a table was deleted from the registry.
  tables.DeleteTable<Struct_Ninjainfo>();
  EXPECT_TRUE(tables.LoadClientTables(0));
}

TEST_F(Tables, PatchAndLooseFileReplaceATable) {
  PackageWriter patch;
  patch.add("tables/sysnotice.dbf", contentOfPath(writeTable<Struct_Sysnotice>("patch.dbf", {notice(7, "patched")})));
  const std::string path = temporaryPath("patch.bin");
  ASSERT_TRUE(patch.write(path) && s_tableZipReader->addPackPatchFile(path.c_str(), true, true));
  auto& notices = table<Struct_Sysnotice>();
  // Without a path the table comes from the package, where the patch now takes precedence: one row
  // instead of the sample's content.
  ASSERT_TRUE(notices.LoadData(nullptr, 0, 0));
  ASSERT_EQ(notices.GetNumRows(), 1);
  EXPECT_EQ(notices.GetEntry(7)->m_noticecontent, "patched");

  const std::string loose = writeTable<Struct_Sysnotice>("loose.dbf", {notice(8, "loose"), notice(9, "")});
  // A load from a loose file replaces the rows instead of adding to them, so 7 is gone and the
  // count is 2, not 3.
  ASSERT_TRUE(notices.LoadFromFile(loose.c_str(), 0, 0));
  EXPECT_EQ(notices.GetEntry(7), nullptr);
  EXPECT_EQ(notices.GetEntry(8)->m_noticecontent, "loose");
  EXPECT_EQ(notices.GetNumRows(), 2);
}

TEST_F(Tables, WrittenFilesReadBackByteForByte) {
  const std::string original = BINARY_DIR "/sample/tables/plunderinfo.dbf";
  auto& plunder = table<Struct_Plunderinfo>();
  ASSERT_TRUE(plunder.LoadFromFile(original.c_str(), 0, 0));
  std::vector<Struct_Plunderinfo> rows(plunder.GetNumRows());
  // GetEntryBySN goes by ascending key and skips replaced duplicates, while GetNumRows counts
  // them. The comparison below therefore needs a sample file that is sorted by key and has no key
  // twice.
  for (size_t n = 0; n < rows.size(); ++n) ASSERT_TRUE(plunder.GetEntryBySN(int(n), &rows[n]));
  EXPECT_EQ(contentOfPath(writeTable("plunder.dbf", rows)), contentOfPath(original));
}

TEST(TableCache, KeepsTheLaterRowOfAKeyAndOrdersByKey) {
  const std::string path = writeTable<Struct_Sysnotice>(
    "keys.dbf", {notice(5, "five"), notice(2, "two"), notice(5, "last"), notice(0xFFFFFFFF, "-1")});
  CFileTableCache<Struct_Sysnotice> cache;
  ASSERT_TRUE(cache.LoadFromFile(path.c_str(), 0, 0));
  // Counts the rows read, not the distinct keys: 5 appears twice, so four rows leave three
  // entries.
  EXPECT_EQ(cache.GetNumRows(), 4);
  // Keys are ordered as signed numbers. 0xFFFFFFFF counts as -1 and comes before 2, and the later
  // row of key 5 has replaced "five".
  const char* inOrder[] = {"-1", "two", "last"};
  Struct_Sysnotice row;
  for (int n = 0; n < 3; ++n) {
    ASSERT_TRUE(cache.GetEntryBySN(n, &row));
    EXPECT_EQ(row.m_noticecontent, inOrder[n]);
  }
  EXPECT_FALSE(cache.GetEntryBySN(3, &row) || cache.GetEntryBySN(-1, &row) || cache.GetEntry(3, &row));

  // Without LOAD_EMPTY_FIRST the call returns false, yet the file's four rows are read and the
  // count goes from 4 to 8.
  EXPECT_FALSE(cache.LoadData(path.c_str(), LOAD_AGAIN, 0));  // over the rows that are there
  EXPECT_EQ(cache.GetNumRows(), 8);

  const Struct_Sysnotice* kept = cache.GetEntry(2);
  const Struct_Sysnotice changed = notice(2, "changed"), added = notice(1, "one");
  cache.AddEntry(&changed);
  cache.AddEntry(&added);
  // Adding a row under a present key overwrites the stored row in place, so pointers handed out
  // earlier stay valid and show the new text.
  EXPECT_EQ(cache.GetEntry(2), kept);
  EXPECT_EQ(kept->m_noticecontent, "changed");
  EXPECT_TRUE(cache.RemoveEntry(5));
  EXPECT_FALSE(cache.RemoveEntry(5));
  EXPECT_EQ(cache.GetNumRows(), 8);
}

TEST(TableCache, DamageKeepsTheTableAForeignFormatEmptiesIt) {
  const std::string good = writeTable<Struct_Sysnotice>("good.dbf", {notice(1, "one")});
  // The rows are the same as in the good file; only the format in the header differs, with two
  // letters like the real one.
  const std::string foreign = writeTable<Struct_Sysnotice>("foreign.dbf", {notice(1, "one")}, "uu");
  const std::string damaged = writeTemporary("damaged.dbf", with(contentOfPath(good), 12, std::uint32_t(1000)));
  CFileTableCache<Struct_Sysnotice> cache;
  ASSERT_TRUE(cache.LoadFromFile(good.c_str(), 0, 0));
  // The foreign file has to come after this loop, since it empties the table whose survival is
  // checked here.
  for (const std::string& path : {damaged, temporaryPath("missing.dbf"), temporaryPath("")}) {
    EXPECT_FALSE(cache.LoadFromFile(path.c_str(), 0, 0)) << path;
    EXPECT_NE(cache.GetEntry(1), nullptr);
  }
  EXPECT_FALSE(cache.LoadFromFile(foreign.c_str(), 0, 0));
  EXPECT_EQ(cache.GetEntry(1), nullptr);
}

// All rows share one text of 64 KB.
static std::string writeSharedText(size_t count) {
  // Each row starts with an empty text, so the file holds the long text of row 0 just once. The
  // loop below then makes the other rows refer to it: a file of roughly 100 KB with 2500 rows asks
  // for 2500 * 65535 = 163,837,500 bytes of text.
  std::vector<Struct_Sysnotice> rows(count, notice(1, ""));
  rows[0].m_noticecontent.assign(65535, 'x');
  std::string bytes = contentOfPath(writeTable("shared.dbf", rows));
  // Before the rows come a header of 44 bytes, 4 bytes for each row and the two format letters
  // with their terminator. A row takes 10 bytes: 4 for the id, then 6 that refer to the text. With
  // 2500 rows the first one starts at 10047.
  const size_t firstRow = 44 + 4 * rows.size() + 3;
  for (size_t n = 1; n < rows.size(); ++n) bytes.replace(firstRow + 10 * n + 4, 6, bytes, firstRow + 4, 6);
  return writeTemporary("shared.dbf", bytes);
}

TEST(TableCache, AllTablesShareOneLimit) {
  const std::string large = writeSharedText(2500);
  CFileTableCache<Struct_Sysnotice> first, second;
  ASSERT_TRUE(first.LoadFromFile(large.c_str(), 0, 0));
  // One such table fits under the limit but two do not. Cleanup has to give its share back, or the
  // third load would fail too.
  EXPECT_FALSE(second.LoadFromFile(large.c_str(), 0, 0));
  first.Cleanup();
  EXPECT_TRUE(second.LoadFromFile(large.c_str(), 0, 0));
}

TEST(TableCache, RefusesFilesThatAskForFarMoreThanTheyHold) {
  // Twice the rows of the test above, so this single file asks for as much as the two tables there
  // and is refused even by an empty cache.
  const std::string greedy = writeSharedText(5000);
  CFileTableCache<Struct_Sysnotice> cache;
  EXPECT_FALSE(cache.LoadFromFile(greedy.c_str(), 0, 0));
  EXPECT_EQ(cache.GetNumRows(), 0);
  ASSERT_TRUE(cache.LoadFromFile(writeTable<Struct_Sysnotice>("good.dbf", {notice(7, "here")}).c_str(), 0, 0));
  EXPECT_FALSE(cache.LoadFromFile(greedy.c_str(), 0, 0));
  // Even with LOAD_EMPTY_FIRST the refusal must come before the table is emptied, so row 7
  // survives.
  EXPECT_FALSE(cache.LoadData(greedy.c_str(), LOAD_AGAIN | LOAD_EMPTY_FIRST, 0));
  EXPECT_NE(cache.GetEntry(7), nullptr);
}

TEST(TableCache, ReadsRowByRowWhenNotHeldInMemory) {
  const std::string path = writeTable<Struct_Sysnotice>("single.dbf", {notice(3, "three"), notice(4, "four")});
  // The constructor reads this switch, so it is off just while the cache is made and back on for
  // the tests that follow.
  s_IsCacheFileTable = false;
  CFileTableCache<Struct_Sysnotice> cache;
  s_IsCacheFileTable = true;
  Struct_Sysnotice row;
  EXPECT_FALSE(cache.GetEntry(4, &row));
  ASSERT_TRUE(cache.LoadData(path.c_str(), 0, 0));
  EXPECT_TRUE(cache.GetEntry(4, &row));
  EXPECT_EQ(row.m_noticecontent, "four");
  EXPECT_TRUE(cache.ReadEntryBySN(0, &row));
  EXPECT_EQ(row.m_noticecontent, "three");
  EXPECT_FALSE(cache.GetEntry(5, &row));
  // No row is held in memory, so there is nothing to point to. Callers have to pass a row to be
  // filled, as above.
  EXPECT_EQ(cache.GetEntry(4), nullptr);
  EXPECT_TRUE(cache.Close());
  EXPECT_FALSE(cache.Close());
}

TEST(TableCache, DumpsHeaderFormatAndTexts) {
  CFileTableCache<Struct_String_Menu> cache;
  Struct_String_Menu row;
  row.m_id = 1;
  row.m_text = "a~b";
  cache.AddEntry(&row);
  // The dot in the folder name checks that the language suffix goes before the extension of the
  // file and not at the first dot of the path.
  const std::string folder = temporaryPath("dump.v1/");
  mkdir(folder.c_str(), 0700);
  ASSERT_TRUE(cache.DumpToFile((folder + "String_Menu.dbf").c_str()));
  const std::string english = contentOfPath(folder + "String_Menu_en.dbf");
  EXPECT_EQ(english.substr(44, 3), std::string("us", 3));
  // The tilde is written as byte 0x11, and the fourth byte is the terminator. The literal is split
  // because "\x11b" would be read as one longer hex number.
  EXPECT_EQ(english.substr(english.size() - 4), std::string("a\x11" "b", 4));
  // 44 bytes of header and 3 of format: the Russian file has no rows and no texts.
  EXPECT_EQ(contentOfPath(folder + "String_Menu_ru.dbf").size(), 47u);
  EXPECT_FALSE(cache.DumpToFile((folder + "missing/x.dbf").c_str()));
}

// Letters that no table uses so far, in rows found by position.
struct OddRow {
  std::uint32_t id = 0;
  std::uint8_t c = 0;
  std::int16_t h = 0;
  std::uint64_t b = 0;
  std::int64_t l = 0;
  std::string english, french;
};
#define ODD(member, letter) {#member, #member, letter, offsetof(OddRow, member)}
// The id is listed a second time under 'x', a letter the codec does not know, placed before 'l' to
// show that the fields after it still come out right.
static const RowField oddFields[] = {ODD(id, 'k'), ODD(english, 's'), ODD(french, 's'), ODD(c, 'c'),
                                     ODD(h, 'h'), ODD(b, 'b'), ODD(id, 'x'), ODD(l, 'l')};
static const RowType oddType = {
  "OddRow", "odd", "ksschbxl", oddFields, std::end(oddFields), sizeof(OddRow), false,
  []() -> void* { return new OddRow; },
  [](void* to, const void* from) { *static_cast<OddRow*>(to) = *static_cast<const OddRow*>(from); },
  [](void* row) { delete static_cast<OddRow*>(row); }};

static std::vector<int> bytesOf(const ByteBuffer& bytes) { return {bytes.contents(), bytes.contents() + bytes.size()}; }

TEST(RowCodec, KnowsEveryLetter) {
  CFTable file;
  ByteBuffer bytes;
  const OddRow row{1, 2, -3, 4, -5, "", ""};
  testing::internal::CaptureStdout();
  encodeRow(oddType, &row, bytes, file);
  EXPECT_EQ(testing::internal::GetCapturedStdout(), "Unknown field type in string: x\n");
  // By field: 4 bytes of id, two empty text references of 6 each, 1 for c, 2 for h (-3 is 253,
  // 255), 8 for b, none for 'x' and 8 for l, low byte first.
  EXPECT_EQ(bytesOf(bytes), (std::vector<int>{1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 2, 253, 255, 4, 0, 0, 0, 0, 0, 0, 0,
                                              251, 255, 255, 255, 255, 255, 255, 255}));
  OddRow same;
  same.french = "kept";
  bytes.append<char>(0);
  decodeRow(oddType, &same, bytes, file);
  EXPECT_EQ(std::make_tuple(same.id, same.c, same.h, same.b, same.l, same.french),
            std::make_tuple(1u, 2, -3, 4u, -5, "kept"));

  // Keeps the id, both text references and c: 4 + 6 + 6 + 1 = 17. The values decoded before are
  // overwritten with 0, not left standing.
  bytes.resize(17);
  decodeRow(oddType, &same, bytes, file);  // the number that is cut off reads as 0
  EXPECT_EQ(std::make_tuple(same.c, same.h, same.l), std::make_tuple(2, 0, 0));
}

TEST(RowCodec, StringRowsCarryOneLanguage) {
  RowType type = oddType;
  // Just the id and the two texts, so the column is the index of the field: 1 English, 2 French,
  // and 3 a language without a field.
  type.fieldsEnd = oddFields + 3;
  const auto stored = [&](const std::string& english, const std::string& french, int column) {
    CFTable file;
    const std::string path = temporaryPath("language.dbf");
    EXPECT_TRUE(file.CreateFTable(path.c_str(), 0, 0, 0, "") && file.BeginWriteEntry());
    const OddRow row{1, 0, 0, 0, 0, english, french};
    ByteBuffer bytes;
    encodeStringRow(type, &row, bytes, file, column);
    // Closed before the file is read back, so that the texts are written out. The rows stay in the
    // buffer, so after 44 bytes of header and the terminator of the empty format the file holds
    // texts alone.
    file.Close();
    EXPECT_EQ(bytes.size(), column == 3 ? 4u : 10u);
    return contentOfPath(path).substr(45);
  };
  const std::string end(1, '\0');
  // '^' becomes a no-break space. French drops the accent of the capital but keeps the small é,
  // and an empty French text falls back to English.
  EXPECT_EQ(stored("\u00C9t\u00E9^", "other", 1), "\u00C9t\u00E9\u00A0" + end);
  EXPECT_EQ(stored("other", "\u00C9t\u00E9", 2), "Et\u00E9" + end);
  EXPECT_EQ(stored("\u00C9t\u00E9", "", 2), "Et\u00E9" + end);
  EXPECT_EQ(stored("one", "two", 3), "");
}

TEST(TableRows, ListedOnesAreFoundByPosition) {
  TableRows rows(oddType);
  // The rows are made with new and handed over; nothing here deletes them. Both rows with id 9
  // stay, as position and not key tells them apart.
  for (unsigned id : {9, 9, 3}) rows.add(new OddRow{id, 0, 0, 0, 0, "", ""});
  EXPECT_EQ(rows.size(), 3);
  EXPECT_EQ(TableRows::keyOf(rows.find(2)), 3);
  EXPECT_TRUE(rows.remove(0));
  // Removing a row moves the later ones down by one: 3 goes from position 2 to 1.
  EXPECT_EQ(TableRows::keyOf(rows.find(1)), 3);
  EXPECT_EQ(rows.find(2), nullptr);
  EXPECT_FALSE(rows.remove(-1));
}
