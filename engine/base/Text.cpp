/*
 * Fills printf-like patterns from typed values, and reads, writes, cuts and escapes UTF-8 text.
 * formatValues() walks the pattern, checks the flags of a placeholder with plausible() and lets
 * the next FormatValue print itself: numbers through snprintf(), texts through padded(). The
 * pattern decides only the look, while the kind of the value decides which type snprintf() is
 * given.
 */
#include "Text.h"
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>

namespace engine {

// Width and precision count bytes, not characters; cutUtf8() keeps a precision from splitting a
// character.
static std::string padded(std::string_view text, const std::string& flags) {
  const bool left = flags.find('-') != std::string::npos;
  const size_t digits = flags.find_first_of("123456789"), dot = flags.find('.');
  // The first digit from 1 to 9 starts a width only when it stands before the dot: "-08.3" gives
  // 8, ".3" gives 0.
  const size_t width = digits < dot ? std::strtoul(flags.c_str() + digits, nullptr, 10) : 0;
  std::string out = dot == std::string::npos ? std::string(text) : cutUtf8(std::string(text), std::strtoul(flags.c_str() + dot + 1, nullptr, 10));
  if (out.size() < width) out.insert(left ? out.size() : 0, width - out.size(), ' ');
  return out;
}

bool FormatValue::print(const std::string& flags, char conversion, std::string& out) const {
  if (conversion == 's') {
    if (m_kind != Kind::Text) return false;
    out += padded(m_text, flags);
    return true;
  }
  if (m_kind == Kind::Text) return false;
  // plausible() allows two digits each for width and precision, so the longest number is a sign,
  // 309 digits, a dot and 99 decimals: 410 characters.
  char buffer[512];
  if (conversion == 'f' || conversion == 'g') {
    const double value = m_kind == Kind::Real ? m_real : m_kind == Kind::Unsigned ? double(m_bits) : double(int64_t(m_bits));
    std::snprintf(buffer, sizeof buffer, ("%" + flags + conversion).c_str(), value);
  } else {
    if (m_kind == Kind::Real) return false;
    uint64_t bits = m_bits;
    // The constructor widened a negative int to 64 bits; without this step -1 would print under %x
    // as sixteen f's instead of eight.
    if (conversion != 'd' && conversion != 'i' && m_kind == Kind::Integer && int64_t(bits) < 0 && int64_t(bits) >= INT32_MIN)
      bits = uint32_t(bits);             // as a 32-bit number would print
    std::snprintf(buffer, sizeof buffer, ("%" + flags + "ll" + conversion).c_str(), static_cast<unsigned long long>(bits));
  }
  out += buffer;
  return true;
}

// "-08.3" and the like; widths that nobody can mean are refused.
static bool plausible(const std::string& flags) {
  size_t i = flags.find_first_not_of("-+ #0");
  if (i == std::string::npos) return true;
  for (int part = 0; part < 2; ++part) {
    const size_t start = i;
    while (i < flags.size() && isdigit(static_cast<unsigned char>(flags[i]))) ++i;
    if (i - start > 2) return false;
    if (i == flags.size()) return true;
    if (part || flags[i++] != '.') return false;
  }
  return i == flags.size();
}

std::string formatValues(const std::string& pattern, std::initializer_list<FormatValue> values) {
  std::string out;
  auto next = values.begin();
  for (size_t i = 0; i < pattern.size(); ++i) {
    if (pattern[i] != '%') { out += pattern[i]; continue; }
    if (i + 1 < pattern.size() && pattern[i + 1] == '%') { out += '%', ++i; continue; }
    const size_t end = std::min(pattern.find_first_not_of("-+ #0123456789.", i + 1), pattern.size());
    const size_t letter = std::min(pattern.find_first_not_of("lh", end), pattern.size());  // lengths mean nothing here
    const std::string flags = pattern.substr(i + 1, end - i - 1);
    // Only the percent sign is copied here; the loop then copies what follows as ordinary text.
    if (letter == pattern.size() || !std::strchr("diusfgx", pattern[letter]) || !plausible(flags)) { out += '%'; continue; }
    if (next != values.end() && !next->print(flags, pattern[letter], out)) out += pattern.substr(i, letter - i + 1);
    // A value of the wrong kind is used up too, so the placeholders after it keep their own
    // values.
    if (next != values.end()) ++next;
    i = letter;
  }
  return out;
}

// Moves `at` past the whole character on success, but past one byte on failure, so a loop over a
// text comes to an end. E2 82 AC starts with 2, becomes 0x82 and then 0x20AC.
uint32_t nextUtf8(std::string_view text, size_t& at) {
  // Past the end this reads 0, which is no continuation byte, so a character cut short counts as
  // broken.
  const auto byte = [&](size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0u; };
  const uint32_t first = byte(at++);
  if (first < 0x80) return first;
  const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : 1;
  if (first < 0xc2 || first > 0xf4) return 0xfffd;
  uint32_t value = first & (0x3f >> more);
  for (int i = 0; i < more; ++i) {
    if ((byte(at + i) & 0xc0) != 0x80) return 0xfffd;
    value = value << 6 | (byte(at + i) & 0x3f);
  }
  static const uint32_t least[] = {0, 0x80, 0x800, 0x10000};
  // Refuses forms longer than needed, values beyond Unicode and surrogates.
  if (value < least[more] || value > 0x10ffff || (value >= 0xd800 && value < 0xe000)) return 0xfffd;
  at += more;
  return value;
}

std::vector<uint32_t> decodeUtf8(std::string_view text) {
  std::vector<uint32_t> characters;
  for (size_t at = 0; at < text.size();) characters.push_back(nextUtf8(text, at));
  return characters;
}

void appendUtf8(std::string& out, uint32_t c) {
  if (c < 0x80) out += char(c);
  else if (c < 0x800) out += char(0xc0 | c >> 6), out += char(0x80 | (c & 0x3f));
  else if (c < 0x10000) out += char(0xe0 | c >> 12), out += char(0x80 | (c >> 6 & 0x3f)), out += char(0x80 | (c & 0x3f));
  else out += char(0xf0 | c >> 18), out += char(0x80 | (c >> 12 & 0x3f)), out += char(0x80 | (c >> 6 & 0x3f)), out += char(0x80 | (c & 0x3f));
}

std::string cutUtf8(const std::string& text, size_t maxBytes) {
  if (text.size() <= maxBytes) return text;
  // text[end] is the first byte to go; while it continues a character, the cut moves back to where
  // that character starts.
  size_t end = maxBytes;
  while (end > 0 && (text[end] & 0xc0) == 0x80) --end;
  return text.substr(0, end);
}

std::string escapeXml(const std::string& text) {
  std::string out;
  for (const char c : text) {
    switch (c) {
      case '&': out += "&amp;"; break;
      case '<': out += "&lt;"; break;
      case '>': out += "&gt;"; break;
      case '"': out += "&quot;"; break;
      case '\'': out += "&apos;"; break;
      default: out += c;
    }
  }
  return out;
}

}
