/*
 * Checks how table rows describe their columns, give their key and reach numbered columns, and how
 * table numbers are fitted into integers. Column names sit in a static list for each row type,
 * which is filled when rows are made and shared by all tests.
 */
#include <gtest/gtest.h>
#include <cmath>
#include <limits>
#include "RowInfo.h"
#include "Saturate.h"

TEST(Rows, DescribeThemselves) {
  Struct_Ninjainfo::m_membernames.clear();  // other tests made rows
  // Two rows are made, yet the 44 names must be listed once.
  Struct_Ninjainfo first, second;
  EXPECT_EQ(Struct_Ninjainfo::m_membernames.size(), 44u);
  EXPECT_EQ(Struct_Ninjainfo::GetMemberName(43), "m_lianhua_pinzhi");
  EXPECT_EQ(Struct_Ninjainfo::GetMemberName(44), "");
  EXPECT_STREQ(Struct_Ninjainfo::GetFormat(), "ussuuuuuuuuuuuusssuuuuuuuuuuuuuuuuuusssssssu");
  EXPECT_STREQ(Struct_Plunderinfo::GetFormat(), "uifsu");

  Struct_Markinfo mark;
  EXPECT_EQ(Struct_Markinfo::GetMemberName(31), "effectval_up1_1");
  Struct_String_Menu text;
  EXPECT_TRUE(Struct_String_Menu::m_membernames.empty());
}

TEST(Rows, KeyIsTheFirstFieldAsASignedNumber) {
  Struct_Petupgradestar star;
  star.m_star_level = 0xFFFFFFFE;
  star.m_star_training = 5;
  EXPECT_EQ(star.GetKey(), -2);
}

TEST(Rows, ColumnsByNumber) {
  Struct_Storyinfo story;
  // An index limited to the last column instead of refused would find this 15.
  story.m_reward_exp_15 = 15;
  story.m_drop_1 = 100;
  story.m_drop_15 = 114;
  // The index counts from the named first column, so 14 leads to m_drop_15. This needs the columns
  // to be declared next to each other in order.
  EXPECT_EQ(columnOf(story, &Struct_Storyinfo::m_drop_1, 15, 0), 100u);
  EXPECT_EQ(columnOf(story, &Struct_Storyinfo::m_drop_1, 15, 14), 114u);
  for (int outside : {-1, 15}) EXPECT_EQ(columnOf(story, &Struct_Storyinfo::m_reward_exp_1, 15, outside), 0u);
  Struct_Markmerge merge;
  merge.m_markingtilename3 = "third";
  EXPECT_EQ(columnOf(merge, &Struct_Markmerge::m_markingtilename1, 8, 2), "third");
}

TEST(Rows, SaturatesNumbersFromTables) {
  // Fractions are cut towards zero. Values out of range stop at the nearest limit, where a plain
  // cast would be undefined.
  EXPECT_EQ(saturate(-2.9), -2);
  EXPECT_EQ(saturate(1e30), INT32_MAX);
  EXPECT_EQ(saturate(-INFINITY), INT32_MIN);
  EXPECT_EQ(saturate(std::nanf("")), 0);
  EXPECT_EQ(saturate<std::uint32_t>(-1), 0u);
  EXPECT_EQ(saturate<std::int64_t>(1e19), INT64_MAX);
}
