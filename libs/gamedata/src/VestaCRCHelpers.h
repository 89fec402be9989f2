#pragma once
#include <cstdint>

// CRC-32 as in PNG and zip files.
class VestaCRCHelpers {
public:
  static std::uint32_t crc(const unsigned char* bytes, unsigned length);
  // Continues a register that began as all ones; 0 without bytes.
  static std::uint32_t update_crc(std::uint32_t crc, const unsigned char* bytes, unsigned length);
  static void make_crc_table();

private:
  static std::uint32_t crc_table[256];
  static bool crc_table_computed;
};
