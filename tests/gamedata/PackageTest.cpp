/*
 * Builds small zip packages with PackageWriter, changes single header fields and checks what the
 * readers still open. A package holds its entries first, each behind a header of its own, then a
 * directory and an end record. When the directory is unusable, the readers walk the entries
 * instead, and several tests depend on that second way. Patches are added by path, so those tests
 * write real files to the temporary folder.
 */
#include "Archives.h"
#include "PackPatchReader.h"
#include "PackageWriter.h"
#include "TablePackage.h"

static const std::string repeated(5000, 'x');

// The long entry must stay first: its header then starts at byte 0, and the tests below write to
// fixed offsets in it.
static std::string samplePackage() {
  PackageWriter writer;
  writer.add("tables/Long.dbf", repeated);  // deflated
  writer.add("tables/a.dbf", "a");          // stored
  writer.add("an", "first of one hash");
  writer.add("ba", "second of one hash");
  writer.add("empty", "");
  return writer.package();
}

TEST(Package, OpensEntriesByWholePathInAnyCase) {
  // The value fits h * 13 + character: 97 * 169 + 98 * 13 + 99 = 17766.
  EXPECT_EQ(hashStringSimple("abc"), 17766u);
  // Both give 1371, so a lookup has to compare names after the hash matches.
  EXPECT_EQ(hashStringSimple("an"), hashStringSimple("ba"));
  // The temporary pointer lets go at the end of this line, so the reader must hold the file
  // itself.
  CPackResReader reader(memoryFile(samplePackage()).get(), true, true);
  EXPECT_EQ(reader.getFileCount(), 5);
  const std::pair<const char*, std::string> cases[] = {
    {"tables/long.dbf", repeated}, {"./TABLES/Long.DBF", repeated}, {"tables/a.dbf", "a"},
    {"an", "first of one hash"},   {"ba", "second of one hash"},    {"empty", ""},
    {"long.dbf", "(none)"},        {"", "(none)"},
  };
  for (auto& [name, content] : cases) EXPECT_EQ(contentOf(reader.openFile(name)), content) << name;
  EXPECT_EQ(reader.getFileInfo(5), nullptr);
  EXPECT_EQ(reader.openFile(-1), nullptr);
}

TEST(Package, DamagedDirectoryFallsBackToTheEntriesThemselves) {
  const std::string whole = samplePackage();
  // Without a comment the end record is the last 22 bytes. PK\1\2 opens the first directory
  // record.
  const size_t end = whole.size() - 22, directory = whole.find("PK\1\2");
  // In the end record, offset 10 is the entry count, 12 the directory size and 16 its position. In
  // a directory record, 28 is the name length and 42 the position of the entry.
  const std::pair<const char*, std::string> cases[] = {
    {"comment after the end record", whole + "comment"},
    {"directory beyond the file", with(whole, end + 16, 0x7fffffff)},
    {"directory too large", with(whole, end + 12, 0xffffffffu)},
    {"more entries than records", with(whole, end + 10, std::uint16_t(65535))},
    {"name beyond the directory", with(whole, directory + 28, std::uint16_t(65535))},
    {"position that reads as a patch's", with(whole, directory + 42, 0x80000000u)},
  };
  for (auto& [what, bytes] : cases) {
    CPackPatchReader reader(memoryFile(bytes).get(), true, true);
    EXPECT_EQ(reader.getFileCount(), 5) << what;
    EXPECT_EQ(contentOf(reader.openFile("tables/long.dbf")), repeated) << what;
    EXPECT_EQ(reader.getFileInfo(reader.findFile("tables/long.dbf"))->name, "tables/Long.dbf") << what;
  }
}

TEST(Package, FalseSizesOpenNothing) {
  const std::string whole = samplePackage();
  // The name follows the 30 fixed bytes of an entry's header.
  const size_t stored = whole.find("tables/a.dbf") - 30;
  // Offset 8 is the method, 18 the packed size and 22 the unpacked size, truly 5000. The directory
  // stays intact, so the entry's own header has to be checked too.
  const std::pair<const char*, std::string> cases[] = {
    {"text longer than its stream", with(whole, 22, 5001)},
    {"text shorter than its stream", with(whole, 22, 4999)},
    {"stream cut short", with(whole, 18, 10)},
    {"stream beyond the file", with(whole, 18, 0xffffffffu)},
    {"more than deflate can pack", with(whole, 22, 0x7fffffff)},
    {"foreign method", with(whole, 8, std::uint16_t(9))},
  };
  for (auto& [what, bytes] : cases) {
    CPackResReader reader(memoryFile(bytes).get(), true, true);
    EXPECT_EQ(reader.openFile("tables/long.dbf"), nullptr) << what;
    // One bad entry must not keep the others from opening.
    EXPECT_EQ(contentOf(reader.openFile("an")), "first of one hash") << what;
  }
  CPackResReader tooLong(memoryFile(with(whole, stored + 22, 0x7fffffff)).get(), true, true);
  EXPECT_EQ(tooLong.openFile("tables/a.dbf"), nullptr);
}

TEST(Package, DescriptorBeforeTheDataReplacesTheSizes) {
  PackageWriter writer;
  writer.add("a", "text");
  std::string bytes = writer.package();
  // These 12 bytes are the checksum and both sizes.
  const std::string sizes = bytes.substr(14, 12);
  // 30 bytes of header and a name of one letter put the data at 31, so the sizes now stand right
  // before it.
  bytes.insert(31, sizes);
  // Flag 8 announces a descriptor, and the false size 99 shows whether the header is still
  // believed.
  bytes = with(with(bytes, 6, std::uint16_t(8)), 22, 99);
  bytes.resize(bytes.find("PK\1\2") + 22);  // no directory
  CPackResReader reader(memoryFile(bytes).get(), true, true);
  EXPECT_EQ(contentOf(reader.openFile("a")), "text");
}

static std::string writePackage(const std::string& file, std::initializer_list<std::pair<const char*, const char*>> entries) {
  PackageWriter writer;
  for (auto& [name, content] : entries) writer.add(name, content);
  EXPECT_TRUE(writer.write(temporaryPath(file)));
  return temporaryPath(file);
}

TEST(PatchedPackage, TheLastPatchWinsAndNothingIsLost) {
  const std::string base = writePackage("base", {{"kept", "base"}, {"changed", "base"}, {"twice", "base"}});
  const std::string first = writePackage("first", {{"Changed", "1"}, {"twice", "1"}, {"n1", "1"}, {"n2", "1"}, {"n3", "1"}});
  const std::string second = writePackage("second", {{"twice", "2"}, {"n2", "2"}, {"m", "2"}});
  CPackPatchReader reader(base.c_str(), true, true);
  EXPECT_TRUE(reader.addPackPatchFile(first.c_str(), true, true));
  EXPECT_TRUE(reader.addPackPatchFile(second.c_str(), true, true));
  EXPECT_FALSE(reader.addPackPatchFile(temporaryPath("missing").c_str(), true, true));
  // The base has 3 entries, the first patch adds n1, n2 and n3, and the second adds m. Replaced
  // entries are not counted again, and the missing patch changes nothing.
  EXPECT_EQ(reader.getFileCount(), 7);
  const std::pair<const char*, const char*> cases[] = {
    {"kept", "base"}, {"changed", "1"}, {"twice", "2"}, {"n1", "1"}, {"n2", "2"}, {"n3", "1"}, {"m", "2"},
  };
  for (auto& [name, content] : cases) EXPECT_EQ(contentOf(reader.openFile(name)), content) << name;
  EXPECT_EQ(reader.openFile(reader.findFile("twice")), nullptr);  // by number only the base's own
}

TEST(PatchedPackage, RefusesMoreEntriesThanItCanPointTo) {
  PackageWriter writer;
  writer.add("", "x");
  std::string entry = writer.package();
  // Only the bare entry is kept, so that copies can be strung together and found without a
  // directory.
  entry.resize(entry.find("PK\1\2"));
  std::string large;
  // The loop makes 65537 copies, one more than 65536.
  for (int i = 0; i <= 65536; ++i) large += entry;
  CPackPatchReader reader(memoryFile(samplePackage()).get(), true, true);
  EXPECT_FALSE(reader.addPackPatchFile(writeTemporary("large", large).c_str(), true, true));
  // The patch is refused as a whole, with none of its entries taken over.
  EXPECT_EQ(reader.getFileCount(), 5);
}

TEST(Package, ConstructReadsTheWholeFileOnce) {
  const std::string path = writeTemporary("tables.bin", samplePackage());
  findTablePackage = [&](const std::string& name) { return name == "tables.bin" ? path : name; };
  CPackPatchReader* package = ConstructZipPacket("tables.bin");
  // The file is gone before the first read, so the content must already be in memory.
  std::remove(path.c_str());
  EXPECT_EQ(contentOf(package->openFile("tables/a.dbf")), "a");
  EXPECT_TRUE(DestroyZipPacket(package));
  package = ConstructZipPacket("tables.bin");
  // A missing file still gives a package. It is empty and must be destroyed like any other.
  EXPECT_EQ(package->getFileCount(), 0);
  EXPECT_TRUE(DestroyZipPacket(package));
  // The function refers to the local path and must not outlive it.
  findTablePackage = nullptr;
}
