/*
 * Checks small helpers that do not depend on each other: MD5, text conversion, a logarithm, the
 * ByteArray buffer with its Base64 coding, and the Singleton base. Most tests compare with fixed
 * results or write values and read them back.
 */
#include "ByteArray.h"
#include "Hex.h"
#include "Md5.h"
#include "Singleton.h"
#include "StringHelper.h"
#include "Utilities.h"
#include <gtest/gtest.h>
#include <cstring>
#include <map>
using social::core::ByteArray;

static std::string digestInPieces(std::string text, size_t piece) {
  MD5_CTX context;
  MD5cInit(&context);
  auto* bytes = reinterpret_cast<unsigned char*>(text.data());
  for (size_t i = 0; i < text.size(); i += piece) {
    // An update of length 0 must leave the digest unchanged, wherever it falls between the pieces.
    MD5cUpdate(&context, bytes + i, 0);
    MD5cUpdate(&context, bytes + i, unsigned(std::min(piece, text.size() - i)));
  }
  unsigned char digest[16];
  MD5cFinal(digest, &context);
  const MD5_CTX empty{};
  // MD5cFinal has to wipe the context, so that nothing of the text stays in memory.
  EXPECT_EQ(std::memcmp(&context, &empty, sizeof empty), 0);
  return bytesToHexString(digest, 16);
}

TEST(Md5, AgreesWithTheKnownDigests) {
  EXPECT_EQ(digestInPieces("", 1), "D4 1D 8C D9 8F 00 B2 04 E9 80 09 98 EC F8 42 7E");
  const std::string text = "12345678901234567890123456789012345678901234567890123456789012345678901234567890";
  // MD5 works on blocks of 64 bytes. The sizes feed the 80 bytes singly, just below, at and above
  // a block, and all at once.
  for (size_t piece : {1, 63, 64, 65, 80})
    EXPECT_EQ(digestInPieces(text, piece), "57 ED F4 A2 2B E3 C9 55 AC 49 DA 2E 21 07 B6 7A");
}

TEST(StringHelper, LineBreaksAndCharacters) {
  // Only a backslash followed by n is turned. A backslash at the end and \t stay, and of two
  // backslashes before an n the first stays while the second forms the line break.
  const std::pair<std::string, std::string> cases[] = {
    {R"(a\nb)", "a\nb"}, {R"(a\)", R"(a\)"}, {R"(\t\\n)", "\\t\\\n"}, {"", ""}};
  for (auto [text, want] : cases) {
    // Works in place on the loop's own copy. The std::string keeps its old size when the text
    // shrinks, hence the comparison as C strings.
    MapSpecialChars(text.data());
    EXPECT_STREQ(text.c_str(), want.c_str());
  }
  EXPECT_EQ(calcCharCount("aé忍"), 3);
}

TEST(Utilities, LogarithmToABase) { EXPECT_DOUBLE_EQ(logbase(2, 8), 3); }

TEST(ByteArray, ValuesComeBackInEitherByteOrder) {
  for (unsigned order : {0, 1}) {
    ByteArray array;
    array.byteOrder = order;
    array.WriteShort(0x0102);
    // Order 1 puts the high byte first, order 0 the low byte.
    EXPECT_EQ(array.GetData()[0], order ? 1 : 2);
    array.WriteLong(1ull << 63 | 5);
    array.WriteDouble(-0.5);
    array.WriteFloat(2.5f);
    array.WriteUTF("abc");
    array.WriteShort(0xffff);
    array.SetPosition(2);
    EXPECT_EQ(array.ReadLong(), (long long)(1ull << 63 | 5));
    EXPECT_EQ(array.ReadDouble(), -0.5);
    EXPECT_EQ(array.ReadFloat(), 2.5f);
    EXPECT_EQ(array.ReadUTF(), "abc");
    EXPECT_EQ(array.ReadShort(), -1);
    const unsigned end = array.GetPosition();
    // Reading past the end gives 0 and does not move the position.
    EXPECT_EQ(array.ReadInt(), 0);
    EXPECT_EQ(array.GetPosition(), end);
  }
}

TEST(ByteArray, GrowsAlsoFromNothingAndCopiesItself) {
  ByteArray array("", 0);
  array.SetPosition(2000);
  EXPECT_EQ(array.GetLength(), 2000u);
  ByteArray pair("ab", 2);
  pair.SetPosition(2);
  // Source and target are the same buffer, which may move as it grows. Offset 1 with length 0
  // means all from there on, so "b" is appended.
  pair.WriteBytes(&pair, 1, 0);
  EXPECT_EQ(std::string(pair.GetData(), pair.GetLength()), "abb");
  pair.SetPosition(0);
  // Writes 3 bytes at 1999 into an array of 2000, which grows to 2002.
  pair.ReadBytes(&array, 1999, 3);
  EXPECT_EQ(array.GetLength(), 2002u);
  EXPECT_EQ(std::string(array.GetData() + 1999, 3), "abb");
}

TEST(ByteArray, Base64MakesTheRoundTrip) {
  for (const auto& [plain, coded] : std::map<std::string, std::string>{
         {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}, {"\xfb\xff", "+/8="}}) {
    ByteArray array("", 0);
    array.text = plain;
    // encode goes from text to the buffer and decode goes back, so text is cleared in between to
    // show that decode fills it.
    ASSERT_EQ(array.encode(), int(coded.size()));
    EXPECT_STREQ(array.GetData(), coded.c_str());
    EXPECT_EQ(social::core::base64EncodeMaxLen(int(plain.size())), int(coded.size()));
    array.SetPosition(unsigned(coded.size()));
    array.text.clear();
    EXPECT_EQ(array.decode(), int(plain.size()));
    EXPECT_EQ(array.text, plain);
  }
  ByteArray odd("Zm9vYg", 6);
  // Without padding the last two characters are dropped: only the full group "Zm9v" is decoded, to
  // 3 bytes.
  EXPECT_EQ(odd.decode(), 3);
}

struct TreeManager : Singleton<TreeManager> {};

TEST(Singleton, NamesTheManagerThatIsMissing) {
  // The failing call runs in a child process, so this one can go on and create the manager.
  EXPECT_DEATH(TreeManager::get(), "there is no TreeManager");
  TreeManager::newInstance();
  EXPECT_EQ(&TreeManager::get(), TreeManager::instance());
  TreeManager::deleteInstance();
}
