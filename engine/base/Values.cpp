/*
 * Reads numbers, rectangles and colours from text, and refuses a rectangle or colour that is not
 * complete.
 */
#include "Values.h"
#include <cmath>
#include <cstdlib>
#include <cstring>

namespace engine {

std::vector<float> readNumbers(const char* text) {
  std::vector<float> numbers;
  while (text && *text) {
    char* end;
    const float number = std::strtof(text, &end);
    // strtof() also accepts "inf" and "nan"; these end the list like any other text.
    if (end == text || !std::isfinite(number)) break;
    numbers.push_back(number);
    text = end + std::strspn(end, ", ");
  }
  return numbers;
}

Rect readRect(const char* text, const Rect& fallback) {
  const std::vector<float> n = readNumbers(text);
  return n.size() == 4 ? Rect{{n[0], n[1]}, {n[2], n[3]}} : fallback;
}

bool readColor(const char* text, Color4& out) {
  if (!text || *text != '#') return false;
  const size_t digits = std::strspn(text + 1, "0123456789abcdefABCDEF");
  if ((digits != 6 && digits != 8) || text[1 + digits]) return false;
  // Six digits are shifted up to make room for full alpha: "#ff8000" becomes ff8000ff.
  const unsigned long value = std::strtoul(text + 1, nullptr, 16) << (digits == 6 ? 8 : 0) | (digits == 6 ? 255 : 0);
  out = {uint8_t(value >> 24), uint8_t(value >> 16), uint8_t(value >> 8), uint8_t(value)};
  return true;
}

}
