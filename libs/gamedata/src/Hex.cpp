/*
 * Turns bytes into spaced hex text and back.
 */
#include "Hex.h"
#include <algorithm>

char intToHexChar(int value) { return "0123456789ABCDEF"[value & 15]; }

int hexCharToInt(char c) {
  if (c >= '0' && c <= '9') return c - '0';
  if (c >= 'a' && c <= 'z') return c - 'a' + 10;
  if (c >= 'A' && c <= 'Z') return c - 'A' + 10;
  return 0;
}

std::string bytesToHexString(const unsigned char* bytes, unsigned count) {
  std::string text;
  for (unsigned i = 0; i < count; ++i) {
    if (i) text += ' ';
    text += intToHexChar(bytes[i] >> 4);
    // Needs no mask, as intToHexChar uses the low four bits only.
    text += intToHexChar(bytes[i]);
  }
  return text;
}

int hexStringToBytes(const std::string& text, unsigned char* out) {
  int count = 0;
  for (size_t start = 0; start < text.size();) {
    const size_t end = std::min(text.find(' ', start), text.size());
    const auto digit = [&](size_t i) { return i < end ? hexCharToInt(text[i]) : 0; };
    // Takes two characters of an item and ignores the rest. A lone digit is the high half, so "A"
    // gives A0; two spaces in a row give an extra 0.
    out[count++] = static_cast<unsigned char>(16 * digit(start) + digit(start + 1));
    start = end + 1;
  }
  return count;
}
