/*
 * Checks that format() leaves directives it cannot fill as they stand and a missing text empty,
 * and that UTF-8 is cut and decoded without tripping over half characters.
 */
#include "engine/base/Text.h"
#include <gtest/gtest.h>
using engine::format;

TEST(Format, PatternsFromDataAreHarmless) {
  const std::pair<std::string, std::string> cases[] = {
    {format("等级 %d / %d", 3, 10u), "等级 3 / 10"},
    {format("%s%%, %5.1f|%-4d|%04d|%x", "50", 1.25, 7, 7, 255), "50%,   1.2|7   |0007|ff"},
    {format("%s and %s", "one"), "one and "},
    {format("%n %y %", 1), "%n %y %"},
    {format("%s", 5), "%s"},
    {format("%d", "text"), "%d"},
    {format("%999999999d", 1), "%999999999d"},
    {format("%ld", 4000000000ll), "4000000000"},
    {format("%u", -1), "4294967295"},
    {format("%.4s!", "忍者"), "忍!"},
  };
  for (auto& [got, want] : cases) EXPECT_EQ(got, want);
}

TEST(Utf8, CutsAndReadsWholeCharacters) {
  EXPECT_EQ(engine::cutUtf8("忍者", 5), "忍");
  // The literal is split so that b is not read as a further hex digit. Each of the five bad bytes
  // counts as one character: with a and b, seven.
  const auto broken = engine::decodeUtf8("a\xe5\xbf" "b\xed\xa0\x80");
  EXPECT_EQ(broken.size(), 7u);
  EXPECT_EQ(broken[0], uint32_t('a'));
  EXPECT_EQ(broken[1], 0xfffdu);
}
