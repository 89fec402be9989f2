/*
 * Lets the packer list the pictures and effects that the sample tables name and looks for each in
 * the resource folder. A picture line has a sheet and a frame. The sheet must contain the frame
 * and name an image file that exists as well.
 */
#include <cstdio>
#include <fstream>
#include <gtest/gtest.h>
#include <iterator>
#include <memory>
#include <string>

static std::string resource(const std::string& name) {
  // A missing file reads as an empty string, which the checks below count as absent.
  std::ifstream file(SOURCE_DIR "/sample/res/" + name, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

// A table that names a picture nobody has drawn would show an empty card.
TEST(SamplePictures, AreThereForEveryNameInTheTables) {
  // With pclose as deleter the pipe is closed on an early return too.
  const std::unique_ptr<FILE, int (*)(FILE*)> list(popen(BINARY_DIR "/sample/pack_tables " SOURCE_DIR "/sample/tables --pictures", "r"), pclose);
  ASSERT_TRUE(list);
  char line[256], name[128], frame[128] = "";
  int count = 0;
  for (; std::fgets(line, sizeof line, list.get()); ++count) {
    const bool isPicture = std::sscanf(line, "%127s %127s", name, frame) == 2;  // else an effect
    const std::string sheet = resource(name);
    EXPECT_FALSE(sheet.empty()) << line;
    if (!isPicture) continue;
    // The quotes keep a name from matching as part of a longer one.
    EXPECT_NE(sheet.find('"' + std::string(frame) + '"'), std::string::npos) << line;
    const size_t image = sheet.find("image=\"") + 7;
    EXPECT_FALSE(resource(sheet.substr(image, sheet.find('"', image) - image)).empty()) << line;
  }
  // A packer that fails prints no line, and the loop alone would then pass.
  EXPECT_GT(count, 0);
}
