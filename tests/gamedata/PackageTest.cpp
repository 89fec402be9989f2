#include "Archives.h"
#include "PackPatchReader.h"
#include "PackageWriter.h"
#include "TablePackage.h"

static const std::string repeated(5000, 'x');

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
  EXPECT_EQ(hashStringSimple("abc"), 17766u);
  EXPECT_EQ(hashStringSimple("an"), hashStringSimple("ba"));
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

TEST(Package, ConstructReadsTheWholeFileOnce) {
  const std::string path = writeTemporary("tables.bin", samplePackage());
  findTablePackage = [&](const std::string& name) { return name == "tables.bin" ? path : name; };
  CPackPatchReader* package = ConstructZipPacket("tables.bin");
  std::remove(path.c_str());
  EXPECT_EQ(contentOf(package->openFile("tables/a.dbf")), "a");
  EXPECT_TRUE(DestroyZipPacket(package));
  package = ConstructZipPacket("tables.bin");
  EXPECT_EQ(package->getFileCount(), 0);
  EXPECT_TRUE(DestroyZipPacket(package));
  findTablePackage = nullptr;
}
