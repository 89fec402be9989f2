/*
 * Checks how CZipResReader finds entries by name and how CZipPatchReader lays a second archive
 * over the first. The archives are built in memory by zip; only the patch goes through a temporary
 * file, because it is added by path.
 */
#include "Archives.h"
#include "PackageWriter.h"
#include "ZipPatchReader.h"

// The same layout as a package, but for the signature of the entries.
static std::string zip(std::initializer_list<std::pair<const char*, const char*>> entries, const char* signature = "PK\3\4") {
  PackageWriter writer;
  for (auto& [name, content] : entries) writer.add(name, content);
  std::string bytes = writer.package();
  // The signature must have 4 characters, so that the offsets stored in the package stay right.
  // All matches are replaced, so no name or content may contain "@B>R".
  for (size_t at = 0; (at = bytes.find("@B>R", at)) != std::string::npos;) bytes.replace(at, 4, signature);
  return bytes;
}

TEST(Zip, FindsNamesByTheFlagsOfTheReader) {
  const std::string bytes = zip({{"Data/Level1.BIN", "one"}, {"data/b", "two"}, {"c", "three"}});
  // When paths are ignored, all up to the last slash or backslash is dropped, yet a name that
  // starts with a slash is not found.
  struct { bool ignoreCase, ignorePaths; const char* name; bool found; } cases[] = {
    {true, false, "data/level1.bin", true},
    {true, false, "./DATA/LEVEL1.BIN", true},
    {true, false, "level1.bin", false},
    {true, true, "level1.bin", true},
    {true, true, "other/level1.bin", true},
    {true, true, "other\\level1.bin", true},
    {true, true, "/level1.bin", false},
    {false, false, "data/level1.bin", false},
    {false, false, "Data/Level1.BIN", true},
  };
  for (auto& c : cases) {
    CZipResReader reader(memoryFile(bytes).get(), c.ignoreCase, c.ignorePaths);
    EXPECT_EQ(reader.getFileCount(), 3);
    EXPECT_EQ(contentOf(reader.openFile(c.name)), c.found ? "one" : "(none)") << c.name;
  }
}

TEST(Zip, KnowsItsSignatures) {
  const auto plain = memoryFile(zip({{"a", "1"}})), own = memoryFile(zip({{"a", "1"}}, "GBMP"));
  EXPECT_TRUE(CZipResReader::isValid(plain.get()));
  EXPECT_FALSE(CZipResReader::isValid(own.get()));
  // The check has to put the position back, as the reader starts from the same file.
  EXPECT_EQ(own->getPos(), 0);
  // The reader opens entries signed "GBMP" although isValid turns them down.
  EXPECT_EQ(CZipResReader(own.get(), true, true).getFileCount(), 1);
}

TEST(Zip, PatchReplacesAndAdds) {
  const std::string patch = writeTemporary("patch.zip", zip({{"new/a", "patched"}, {"new/z", "added"}}));
  // Paths are ignored, so "new/a" takes the place of "old/a".
  CZipPatchReader reader(memoryFile(zip({{"old/a", "1"}, {"old/b", "2"}})).get(), true, true);
  EXPECT_TRUE(reader.addZipPatchFile(patch.c_str(), true, true));
  EXPECT_EQ(contentOf(reader.openFile("a")), "patched");
  EXPECT_EQ(contentOf(reader.openFile("b")), "2");
  EXPECT_EQ(contentOf(reader.openFile("z")), "added");
}
