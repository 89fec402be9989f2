/*
 * Checks how texts are fetched by number and by the member name of a layout. The fixture gives
 * each test a fresh registry, and add puts rows straight into its tables, so no file is loaded.
 * The static lookups then find those rows through the registry.
 */
#include "DatabaseMgr.h"
#include "DbStringMgr.h"
#include "engine/base/Text.h"
#include "strings/UiText.h"
#include "strings/UiTextKeys.h"
#include <gtest/gtest.h>
using MenuTexts = CDbStringMgr<Struct_String_Menu>;

class TextLookup : public testing::Test {
protected:
  void SetUp() override { DatabaseMgr::newInstance(); }
  void TearDown() override { DatabaseMgr::deleteInstance(); }

  template<class Row> void add(int id, const std::string& text) {
    Row row;
    row.m_id = id;
    row.m_text = text;
    DatabaseMgr::instance()->GetTable<Row>()->AddEntry(&row);
  }
};

TEST_F(TextLookup, MenuTextTakesItsNumber) {
  add<Struct_String_Menu>(272, "忍者等级达到%d级开启%n");
  // Only %d is filled in; %n has to come out as plain text, since format strings are table data.
  EXPECT_EQ(engine::format(MenuTexts::GetUtf8String(272), 50), "忍者等级达到50级开启%n");
}

TEST_F(TextLookup, CopiesAreCutAtWholeCharacters) {
  add<Struct_String_Menu>(1, "ab忍");
  // The text takes 5 bytes in UTF-8 and 3 wide characters, each plus a terminator. Capacity 5
  // therefore drops the whole last character from the narrow copy but still fits the wide one. A
  // shortened copy still counts as success.
  const struct { int capacity; const char* text; const wchar_t* wide; } cases[] = {
    {6, "ab忍", L"ab忍"}, {5, "ab", L"ab忍"}, {3, "ab", L"ab"}, {1, "", L""}};
  for (auto& c : cases) {
    char text[8];
    wchar_t wide[8];
    EXPECT_TRUE(MenuTexts::GetUtf8String(1, text, c.capacity));
    EXPECT_TRUE(MenuTexts::GetString(1, wide, c.capacity));
    EXPECT_STREQ(text, c.text);
    EXPECT_STREQ(wide, c.wide);
  }
  wchar_t untouched = L'x';
  // With no room even for a terminator, the call fails and writes nothing.
  EXPECT_FALSE(MenuTexts::GetString(1, &untouched, 0));
  EXPECT_EQ(untouched, L'x');
}

TEST_F(TextLookup, AbsentTextsAreEmpty) {
  for (bool registry : {true, false}) {
    char text[4] = "x";
    wchar_t wide[4] = L"x";
    EXPECT_FALSE(MenuTexts::GetUtf8String(9, text, sizeof text));
    EXPECT_FALSE(MenuTexts::GetString(9, wide, 4));
    EXPECT_STREQ(text, "");
    EXPECT_STREQ(wide, L"");
    EXPECT_EQ(MenuTexts::GetUtf8String(9), "");
    // The second round runs without a registry and must give the same empty results. TearDown then
    // deletes it once more, so deleteInstance has to accept that there is none.
    if (registry) DatabaseMgr::deleteInstance();
  }
}

TEST_F(TextLookup, LineBreaksAreTurnedOnRequest) {
  add<Struct_String_Menu>(1, R"(a\nb)");
  char text[8];
  EXPECT_TRUE(MenuTexts::GetUtf8StringWithLineBreak(1, text, sizeof text));
  EXPECT_STREQ(text, "a\nb");
}

TEST_F(TextLookup, LayoutsFindTheirTexts) {
  add<Struct_String_UI>(1096, "超时");
  add<Struct_String_UI>(1719, "重试");
  add<Struct_String_UI>(1795, "bare");
  add<Struct_String_UI>(2329, std::string(600, 'x'));
  EXPECT_EQ(GetStringFromMemberName("label_desc_timeout_TimeOutDialogView"), "超时");
  EXPECT_EQ(m_mapval_StringUIConst.size(), 2234u);
  EXPECT_EQ(GetBtnStringFromMemberName("BtnReLoad_TimeOutDialogViewctrl_retry_TimeOutDialogView"), "重试");
  // Names are compared with case, so this spelling finds nothing, while the empty name below does
  // have an entry.
  EXPECT_EQ(GetBtnStringFromMemberName("btnreload_TimeOutDialogViewctrl_retry_TimeOutDialogView"), "");
  EXPECT_EQ(GetBtnStringFromMemberName(""), "bare");
  // A longer text is cut: of the 600 characters 511 arrive.
  EXPECT_EQ(GetStringFromMemberName("label_zhuansheng8_0_NinjaSubView").size(), 511u);
  EXPECT_EQ(GetStringFromMemberName("no_such_Label"), "");
}
