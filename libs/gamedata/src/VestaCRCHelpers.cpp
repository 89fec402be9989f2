/*
 * Computes CRC-32 a byte at a time through a table that update_crc() builds when it is first
 * needed.
 */
#include "VestaCRCHelpers.h"

std::uint32_t VestaCRCHelpers::crc_table[256];
bool VestaCRCHelpers::crc_table_computed = false;

void VestaCRCHelpers::make_crc_table() {
  for (std::uint32_t n = 0; n < 256; ++n) {
    std::uint32_t entry = n;
    // Shifts first, then xors: entry 128 falls to 1 after seven shifts and ends as 0xedb88320.
    for (int bit = 0; bit < 8; ++bit) entry = entry & 1 ? 0xedb88320 ^ entry >> 1 : entry >> 1;
    crc_table[n] = entry;
  }
  crc_table_computed = true;
}

std::uint32_t VestaCRCHelpers::update_crc(std::uint32_t crc, const unsigned char* bytes, unsigned length) {
  if (!bytes) return 0;
  if (!crc_table_computed) make_crc_table();
  for (unsigned i = 0; i < length; ++i) crc = crc_table[(crc ^ bytes[i]) & 0xff] ^ crc >> 8;
  return crc;
}

std::uint32_t VestaCRCHelpers::crc(const unsigned char* bytes, unsigned length) {
  // Zero length gives 0, a null pointer 0xffffffff.
  return ~update_crc(0xffffffff, bytes, length);
}
