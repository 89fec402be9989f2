/*
 * Computes MD5 digests of strings and files as hex text. A context goes through MD5cInit, any
 * number of MD5cUpdate calls and one MD5cFinal; the pieces may have any length, since the context
 * keeps an unfinished block and the bit count between calls. transform mixes each full block of 64
 * bytes into the state.
 */
#include "Md5.h"
#include "Hex.h"
#include <algorithm>
#include <cstring>
#include <fstream>

static const std::uint32_t sines[64] = {
  0xd76aa478, 0xe8c7b756, 0x242070db, 0xc1bdceee, 0xf57c0faf, 0x4787c62a, 0xa8304613, 0xfd469501,
  0x698098d8, 0x8b44f7af, 0xffff5bb1, 0x895cd7be, 0x6b901122, 0xfd987193, 0xa679438e, 0x49b40821,
  0xf61e2562, 0xc040b340, 0x265e5a51, 0xe9b6c7aa, 0xd62f105d, 0x02441453, 0xd8a1e681, 0xe7d3fbc8,
  0x21e1cde6, 0xc33707d6, 0xf4d50d87, 0x455a14ed, 0xa9e3e905, 0xfcefa3f8, 0x676f02d9, 0x8d2a4c8a,
  0xfffa3942, 0x8771f681, 0x6d9d6122, 0xfde5380c, 0xa4beea44, 0x4bdecfa9, 0xf6bb4b60, 0xbebfbc70,
  0x289b7ec6, 0xeaa127fa, 0xd4ef3085, 0x04881d05, 0xd9d4d039, 0xe6db99e5, 0x1fa27cf8, 0xc4ac5665,
  0xf4292244, 0x432aff97, 0xab9423a7, 0xfc93a039, 0x655b59c3, 0x8f0ccc92, 0xffeff47d, 0x85845dd1,
  0x6fa87e4f, 0xfe2ce6e0, 0xa3014314, 0x4e0811a1, 0xf7537e82, 0xbd3af235, 0x2ad7d2bb, 0xeb86d391,
};
// One row for each 16 steps, used in turn by step number modulo 4. No entry is 0, which keeps the
// shift by 32 - shift in transform below 32.
static const int shifts[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};

static void putWord(unsigned char* out, std::uint32_t word) {
  for (int i = 0; i < 4; ++i) out[i] = static_cast<unsigned char>(word >> 8 * i);
}

static void transform(std::uint32_t state[4], const unsigned char block[64]) {
  std::uint32_t a = state[0], b = state[1], c = state[2], d = state[3];
  for (int i = 0; i < 64; ++i) {
    std::uint32_t mix;
    int index;
    switch (i / 16) {
      case 0: mix = (b & c) | (~b & d), index = i; break;
      case 1: mix = (b & d) | (c & ~d), index = 5 * i + 1; break;
      case 2: mix = b ^ c ^ d, index = 3 * i + 5; break;
      default: mix = c ^ (b | ~d), index = 7 * i;
    }
    // Each round visits the 16 words in its own order: step 21 has index 5 * 21 + 1 = 106, so it
    // takes word 10, at byte 40.
    const unsigned char* in = block + index % 16 * 4;
    // The cast matters for the top byte: shifted by 24 as an int, it could overflow.
    const std::uint32_t word = in[0] | in[1] << 8 | in[2] << 16 | std::uint32_t(in[3]) << 24;
    const std::uint32_t sum = a + mix + word + sines[i];
    const int shift = shifts[i / 16][i % 4];
    a = d, d = c, c = b;
    b += sum << shift | sum >> (32 - shift);
  }
  state[0] += a, state[1] += b, state[2] += c, state[3] += d;
}

void MD5cInit(MD5_CTX* context) { *context = {{0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476}, {}, {}}; }

void MD5cUpdate(MD5_CTX* context, unsigned char* input, unsigned length) {
  // Must be taken before the count goes up: it tells how much of the buffer earlier calls left
  // filled.
  unsigned filled = context->count[0] / 8 % 64;
  // Both halves are joined to 64 bits so that the low word's carry reaches the high one.
  const std::uint64_t bits = (std::uint64_t(context->count[1]) << 32 | context->count[0]) + std::uint64_t(length) * 8;
  context->count[0] = std::uint32_t(bits);
  context->count[1] = std::uint32_t(bits >> 32);
  while (length) {
    const unsigned part = std::min(length, 64 - filled);
    std::memcpy(context->buffer + filled, input, part);
    input += part, length -= part, filled += part;
    if (filled == 64) transform(context->state, context->buffer), filled = 0;
  }
}

void MD5cFinal(unsigned char* digest, MD5_CTX* context) {
  unsigned char bits[8], padding[64] = {0x80};
  // The length is saved first, because feeding the padding raises the count as well.
  putWord(bits, context->count[0]);
  putWord(bits + 4, context->count[1]);
  const unsigned filled = context->count[0] / 8 % 64;
  // Pads to 8 bytes short of a full block: 3 filled bytes get 53, while 60 are too many and get 60
  // more, to 120. The range is 1 to 64 bytes, just what `padding` holds.
  MD5cUpdate(context, padding, (filled < 56 ? 56 : 120) - filled);
  MD5cUpdate(context, bits, 8);
  for (int i = 0; i < 4; ++i) putWord(digest + 4 * i, context->state[i]);
  *context = {};
}

static std::string digitsOf(MD5_CTX& context) {
  unsigned char digest[16];
  // This clears the context, so a digest can be taken from it once.
  MD5cFinal(digest, &context);
  std::string digits;
  for (const unsigned char byte : digest) {
    digits += intToHexChar(byte >> 4);
    digits += intToHexChar(byte & 15);
  }
  return digits;
}

std::string md5Digits(std::string bytes) {
  MD5_CTX context;
  MD5cInit(&context);
  MD5cUpdate(&context, reinterpret_cast<unsigned char*>(bytes.data()), unsigned(bytes.size()));
  return digitsOf(context);
}

std::string md5OfFile(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) return "";
  MD5_CTX context;
  MD5cInit(&context);
  char block[8192];
  // The last, short block makes read fail but still has bytes, so gcount decides and not the
  // stream's state.
  while (file.read(block, sizeof block), file.gcount() > 0)
    MD5cUpdate(&context, reinterpret_cast<unsigned char*>(block), unsigned(file.gcount()));
  // Tells a read error from the normal end; an empty file still gets a digest.
  return file.bad() ? "" : digitsOf(context);
}
