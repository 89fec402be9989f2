/*
 * Holds the text conversions to fixed inputs and results, mostly at the edges of a buffer or a
 * code range. Several functions take a length that is the capacity on the way in and the written
 * count on the way out, so it must be set anew before each call. Text that does not fit is cut
 * between characters, so no half character remains.
 */
#include "Cast.h"
#include "Hex.h"
#include <gtest/gtest.h>
#include <climits>
#include <cmath>

TEST(Cast, Utf8BecomesWideWithinItsCapacity) {
  // "abc" fails with capacity 3, loses a character with 4 and fits with 5, so a caller needs two
  // places beyond the text.
  const struct { std::string in; int capacity; bool ok; std::wstring out; } cases[] = {
    {"abc", 3, false, L""},
    {"abc", 4, true, L"ab"},
    {"abc", 5, true, L"abc"},
    {"a\xf0\x9f\x98\x80" "b忍é", 20, true, L"ab忍é"},  // four bytes leave nothing
    {"a\xe5\xbf", 20, true, L"a"},                       // cut short
  };
  for (auto& c : cases) {
    // The x shows whether a failed call empties the buffer.
    wchar_t out[20] = L"x";
    int length = c.capacity;
    EXPECT_EQ(utf82unicode(c.in.data(), int(c.in.size()), out, length), c.ok) << c.in;
    EXPECT_EQ(out, c.out) << c.in;
    EXPECT_EQ(length, int(c.out.size())) << c.in;
  }
  EXPECT_FALSE(utf82unicode(nullptr, nullptr, 5));
}

TEST(Cast, WideBecomesUtf8WithinItsCapacity) {
  // These are the first and last codes of each UTF-8 length. 0x10000 would need four bytes and is
  // dropped.
  const wchar_t in[] = {0x7f, 0x80, 0x7ff, 0x800, 0xffff, 0x10000, 'a', 0};
  char out[40];
  // Capacity 0 sets no limit here: all 12 bytes and the terminator are written.
  ASSERT_TRUE(unicode2utf8(in, out, 0));
  EXPECT_STREQ(out, "\x7f\xc2\x80\xdf\xbf\xe0\xa0\x80\xef\xbf\xbf" "a");
  // The whole text takes 1 + 3 + 3 = 7 bytes, but 6 of the 8 are usable, so the last character
  // goes entirely.
  ASSERT_TRUE(unicode2utf8(L"a忍者", out, 8));  // two bytes stay unused
  EXPECT_STREQ(out, "a忍");
}

TEST(Cast, ChineseCharactersAreTwoWide) {
  EXPECT_EQ(countStringCN2EU1_utf8("ab忍者é"), 7);
  EXPECT_EQ(countStringCN2EU1_unicode(L"ab忍者é"), 7);
  EXPECT_EQ(countStringCN2EU1_utf8("\xe5"), 2);
  char text[] = "a忍者";
  wchar_t wide[] = L"a忍者";
  // The result tells whether something was cut. The text is exactly 5 wide, so it stays.
  EXPECT_FALSE(limitStringCN2EU1_utf8(text, 5));
  EXPECT_TRUE(limitStringCN2EU1_utf8(text, 3));
  EXPECT_TRUE(limitStringCN2EU1_unicode(wide, 3));
  EXPECT_STREQ(text, "a忍");
  EXPECT_STREQ(wide, L"a忍");
}

TEST(Cast, FilteredTextsFitATableFile) {
  int length = 0;
  EXPECT_STREQ(filterString("a~^É", length, false), "a\x11\xc2\xa0É");
  // One byte each for a and \x11, two each for the space and É, and the terminator.
  EXPECT_EQ(length, 7);
  EXPECT_STREQ(filterString("ÀÂÇÈÉÊËÎÏÔÙÛ Äé", length, true), "AACEEEEIIOUU Äé");
  filterString(std::string(30000, 'x').c_str(), length, false);
  EXPECT_EQ(length, 19999);
}

TEST(Cast, NumbersBecomeWideTexts) {
  EXPECT_EQ(wstring_cast(INT_MIN), L"-2147483648");
  // Two decimals are kept after rounding, a float near 1e12 shows its exact value, and infinity
  // becomes zero.
  const std::pair<float, const wchar_t*> cases[] = {
    {-1.25f, L"-1.25"}, {0.999f, L"1.00"}, {0, L"0.00"}, {1e12f, L"999999995904.00"}, {INFINITY, L"0.00"}};
  for (auto& [value, text] : cases) EXPECT_EQ(wstring_cast(value), text);
  EXPECT_EQ(cstr2wstr("\xff"), L"\u00ff");
}

TEST(Hex, BytesAndTextsChangeIntoEachOther) {
  const unsigned char bytes[] = {0x0a, 0xff};
  EXPECT_EQ(bytesToHexString(bytes, 2), "0A FF");
  unsigned char out[5];
  // Characters are taken in pairs without separators: two spaces give 00, "F " gives f0, and z
  // counts as 35, which is 0x23. The single space at the end gives no byte.
  ASSERT_EQ(hexStringToBytes("0a  F \xe9z ", out), 4);
  EXPECT_EQ(std::string(out, out + 4), std::string("\x0a\x00\xf0\x23", 4));
}
