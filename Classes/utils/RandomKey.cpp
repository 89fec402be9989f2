/*
 * Draws 16 bytes from libsodium and spells them as 32 hex digits; the text is empty when libsodium
 * cannot start.
 */
#include "utils/RandomKey.h"
#include <sodium.h>

std::string randomKey() {
  if (sodium_init() < 0) return "";
  unsigned char random[16];
  char digits[2 * sizeof random + 1];
  randombytes_buf(random, sizeof random);
  return sodium_bin2hex(digits, sizeof digits, random, sizeof random);
}
