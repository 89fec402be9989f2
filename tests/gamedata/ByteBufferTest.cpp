/*
 * Compares the raw bytes of a ByteBuffer with written-out lists and reads them back. Writes append
 * at the end while reads advance a position of their own, so values come back in the order they
 * went in. A read that does not fit gives zeros instead of failing.
 */
#include <gtest/gtest.h>
#include "ByteBuffer.h"

static std::vector<int> bytesOf(const ByteBuffer& buffer) {
  return {buffer.contents(), buffer.contents() + buffer.size()};
}

TEST(ByteBuffer, StoresLittleEndian) {
  ByteBuffer buffer;
  // 258 is 0x0102 and is stored as 2, 1, 0, 0. The sizes 1 + 4 + 4 + 4 + 2 + 8 give 23 bytes.
  buffer << true << 258u << -2 << 1.0f << short(-3) << (long long)(-2);
  EXPECT_EQ(bytesOf(buffer), (std::vector<int>{1, 2, 1, 0, 0, 0xFE, 0xFF, 0xFF, 0xFF, 0, 0, 0x80, 0x3F, 0xFD, 0xFF,
                                               0xFE, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF}));
  bool flag;
  unsigned int number;
  int negative;
  float real;
  short small;
  long long large;
  buffer >> flag >> number >> negative >> real >> small >> large;
  EXPECT_EQ(std::make_tuple(flag, number, negative, real, small, large), std::make_tuple(true, 258u, -2, 1.0f, -3, -2));
}

TEST(ByteBuffer, ReadsZerosPastTheEnd) {
  ByteBuffer buffer;
  const unsigned char bytes[] = {2, 1, 1};
  buffer.append(bytes, 3);
  EXPECT_TRUE(buffer.read<bool>(0));
  // Three of the four bytes exist, yet the result is 0 and not a number made of those three.
  EXPECT_EQ(buffer.read<int>(), 0);
  EXPECT_EQ(buffer.read<char>(), 0);       // the position has passed the end

  buffer.resize(4);
  unsigned char out[6] = {9, 9, 9, 9, 9, 9};
  buffer.read(out, 6);
  for (unsigned char byte : out) EXPECT_EQ(byte, 0);
  // In 32 bits 0xFFFFFFFE + 4 wraps to 2, which would pass a check against the size 4.
  EXPECT_EQ(buffer.read<int>(0xFFFFFFFE), 0);  // no wrap back to the start
}

TEST(ByteBuffer, AppendsAfterAResize) {
  ByteBuffer buffer;
  buffer.resize(3);
  buffer << short(1);
  EXPECT_EQ(bytesOf(buffer), (std::vector<int>{0, 0, 0, 1, 0}));
  buffer.clear();
  buffer << 'a';
  EXPECT_EQ(bytesOf(buffer), std::vector<int>{'a'});
}
