/*
 * Encrypts and decrypts 8-byte blocks as two big-endian words, y and z. The key is copied from
 * saveKey() on construction, so useSaveKey() has to come first. Each cycle mixes z into y and then
 * the new y into z; decryption undoes these steps in reverse order.
 */
#include "Tea.h"
#include "SaveKey.h"

static constexpr std::uint32_t delta = 0x9e3779b9;

static std::uint32_t readWord(const unsigned char* in) {
  return std::uint32_t(in[0]) << 24 | in[1] << 16 | in[2] << 8 | in[3];
}

static void writeWord(unsigned char* out, std::uint32_t word) {
  for (int i = 0; i < 4; ++i) out[i] = static_cast<unsigned char>(word >> (24 - 8 * i));
}

static std::uint32_t mix(std::uint32_t word, std::uint32_t sum, std::uint32_t left, std::uint32_t right) {
  return ((word << 4) + left) ^ (word + sum) ^ ((word >> 5) + right);
}

TEA::TEA(int cycles, bool) : m_cycles(cycles), m_key(saveKey().words) {
  for (std::uint32_t& word : m_key) word = ntoh(word);
}

void TEA::encrypt(const unsigned char* in, unsigned char* out) const {
  std::uint32_t y = readWord(in), z = readWord(in + 4), sum = 0;
  for (int i = 0; i < m_cycles; ++i) {
    sum += delta;
    y += mix(z, sum, m_key[0], m_key[1]);
    z += mix(y, sum, m_key[2], m_key[3]);
  }
  writeWord(out, y);
  writeWord(out + 4, z);
}

void TEA::decrypt(const unsigned char* in, unsigned char* out) const {
  // The sum that encryption ends with: for 32 cycles, 0x9e3779b9 * 32 is 0xc6ef3720 in 32 bits.
  // Both directions need the same number of cycles.
  std::uint32_t y = readWord(in), z = readWord(in + 4), sum = delta * std::uint32_t(m_cycles);
  for (int i = 0; i < m_cycles; ++i) {
    z -= mix(y, sum, m_key[2], m_key[3]);
    y -= mix(z, sum, m_key[0], m_key[1]);
    sum -= delta;
  }
  writeWord(out, y);
  writeWord(out + 4, z);
}
