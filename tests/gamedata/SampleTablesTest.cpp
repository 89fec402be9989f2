/*
 * Tests the packer from both sides: its complaints about broken tables, and its package as the
 * game's registry reads it. For a complaint, the sample tables are copied, one text is changed,
 * and the packer runs on the copy. SampleRegistry instead opens the package that lies in the build
 * folder. It checks that every table has rows and every message name has a text.
 */
#include "DatabaseMgr.h"
#include "RowInfo.h"
#include "TablePackage.h"
#include "engine/base/WholeFile.h"
#include "strings/MessageNames.h"
#include <cstdio>
#include <filesystem>
#include <gmock/gmock.h>

namespace fs = std::filesystem;

// What the packer says to the sample tables after one text in one of them has been replaced.
static std::string complaintAbout(const std::string& table, const std::string& old, const std::string& replacement) {
  // The space in the name makes the quotes in the command below necessary. Removing the folder
  // first keeps an earlier change out of this copy.
  const fs::path folder = fs::path(testing::TempDir()) / "broken tables";
  fs::remove_all(folder);
  fs::copy(SOURCE_DIR "/sample/tables", folder);
  std::string text;
  EXPECT_TRUE(engine::readFile(folder / (table + ".txt"), text));
  // Only the first match is replaced, so the old text must be chosen to hit the right cell.
  const size_t at = text.find(old);
  EXPECT_NE(at, std::string::npos);
  EXPECT_TRUE(engine::replaceFile(folder / (table + ".txt"), text.replace(at, old.size(), replacement)));

  // Errors are sent to the normal output because popen reads only that.
  const std::string command = BINARY_DIR "/sample/pack_tables '" + folder.string() + "' '" + folder.string() + "/tables.bin' 2>&1";
  std::string said;
  std::FILE* output = popen(command.c_str(), "r");
  // Reading to the end comes before pclose, or the packer could fail on a closed pipe and not on
  // the table.
  for (int c; (c = std::fgetc(output)) != EOF;) said += char(c);
  // A complaint must come with a failing exit code and without a package.
  EXPECT_NE(pclose(output), 0);
  EXPECT_FALSE(fs::exists(folder / "tables.bin"));
  return said;
}

TEST(SampleTables, PackerNamesFileAndLineOfWhatIsBroken) {
  using testing::HasSubstr;
  // The line break and the tab enclose the first cell, so the 2 inside a number such as 12 is not
  // touched.
  EXPECT_THAT(complaintAbout("ninjafiveprop", "\n2\t", "\nx\t"), HasSubstr("ninjafiveprop.txt:3: m_id cannot be \"x\""));
  EXPECT_THAT(complaintAbout("ninjafiveprop", "\n2\t", "\n1\t"), HasSubstr("ninjafiveprop.txt:3: row 1 stands here twice"));
  // The added tab splits the line into one more cell.
  EXPECT_THAT(complaintAbout("ninjafiveprop", "\n2\t", "\n2\t3\t"), HasSubstr("ninjafiveprop.txt:3: 7 cells for 6 columns"));
  EXPECT_THAT(complaintAbout("equipbookrank", "\n2\t", "\n200\t"), HasSubstr("row 2 must stand before this one"));
  EXPECT_THAT(complaintAbout("equipbookrank", "\t32\n", "\t31\n"), HasSubstr("m_equipid: equipmentinfo has no row 31"));
  EXPECT_THAT(complaintAbout("countrywarhonor", "\t200\n", "\t20\n"), HasSubstr("txt:4: m_needfeats must be a number"));
  // The row gets a new id, so no line is wrong by itself. The complaint therefore names the first
  // line.
  EXPECT_THAT(complaintAbout("plunderinfo", "\n302\t", "\n402\t"), HasSubstr("plunderinfo.txt:1: row 302 is missing"));
  EXPECT_THAT(complaintAbout("Struct_String_Menu_zh", "\n8\t", "\n8\t%d"), HasSubstr("zh.txt:11: the game fills in \"\""));
}

// The registry over the sample package.
class SampleRegistry : public testing::Test {
protected:
  SampleRegistry() {
    // The function must be set before the registry is made and stay until it is gone.
    findTablePackage = [](const std::string& name) { return BINARY_DIR "/sample/" + name; };
    tables = std::make_unique<DatabaseMgr>();
  }
  ~SampleRegistry() override {
    // Left to the member's own destructor, the registry would outlive the function reset below.
    tables.reset();
    findTablePackage = nullptr;
  }

  std::unique_ptr<DatabaseMgr> tables;
};

TEST_F(SampleRegistry, FillsEveryTable) {
  EXPECT_TRUE(tables->LoadClientTables(0));
  EXPECT_TRUE(tables->LoadClientStringTables(8, 0));
  // The pointer only carries the row type and is not read.
  forEachRowType([&](auto* type) {
    using Row = std::remove_pointer_t<decltype(type)>;
    EXPECT_GT(tables->GetTable<Row>()->GetNumRows(), 0) << Row::GetTableName();
  });

  // This row covers a negative number, a fraction and a text, so a column read with the wrong type
  // or offset shows up here.
  const Struct_Plunderinfo* below = tables->GetTable<Struct_Plunderinfo>()->GetEntry(302);
  ASSERT_TRUE(below);
  EXPECT_EQ(below->m_leveldiff, -2);
  EXPECT_FLOAT_EQ(below->m_probability, 0.39f);
  EXPECT_EQ(below->m_prodesc, "一般");
}

TEST_F(SampleRegistry, HasATextForEveryMessage) {
  tables->LoadClientStringTables(8, 0);
  InitSTRINGCONST();
  // A new message name therefore needs a row in the sample texts as well.
  for (const auto& [name, id] : m_mapval_StringConst) {
    const Struct_String_Menu* text = tables->GetTable<Struct_String_Menu>()->GetEntry(id);
    EXPECT_TRUE(text && !text->m_text.empty()) << name;
  }
}
