#pragma once
#include <array>
#include <cstdint>

// The Tiny Encryption Algorithm over blocks of 8 bytes, under the key of the save files. It keeps a
// curious reader out of the saves, no more: no secret belongs under it.
class TEA {
public:
  TEA(int cycles, bool);                 // the flag changes nothing

  void encrypt(const unsigned char* in, unsigned char* out) const;  // may be the same block
  void decrypt(const unsigned char* in, unsigned char* out) const;
  static std::uint32_t ntoh(std::uint32_t value) { return value; }

private:
  int m_cycles;
  std::array<std::uint32_t, 4> m_key;
};
