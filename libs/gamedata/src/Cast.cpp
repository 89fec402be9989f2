/*
 * Converts between UTF-8 and wide text, measures and cuts text by display width, and turns numbers
 * and plain bytes into wide strings. leadOf decides from the first byte how long and how wide a
 * UTF-8 character is; both the decoder and the width functions rest on it, so a change there moves
 * all of them. filterString chains the two conversions through static buffers and swaps single
 * characters in between.
 */
#include "Cast.h"
#include "engine/base/Text.h"
#include <cmath>
#include <cstdint>
#include <cstring>
#include <cwchar>

namespace {

struct Character { int bytes, width; };

// Bytes that begin nothing stand for themselves.
Character leadOf(unsigned char lead) {
  // A four-byte lead passes neither test, so each of that character's bytes counts as one
  // character of width 1.
  if ((lead & 0xf0) == 0xe0) return {3, 2};
  if ((lead & 0xe0) == 0xc0) return {2, 1};
  return {1, 1};
}

Character characterAt(const char* text) {
  const Character whole = leadOf(*text);
  // strnlen stops at the terminator, so a character broken off at the end of the text can't carry
  // the caller past it.
  return {int(strnlen(text, whole.bytes)), whole.width};
}
Character characterAt(const wchar_t* text) { return {1, *text >= 0x800 && *text <= 0xffff ? 2 : 1}; }

template<class Char> int widthOf(const Char* text) {
  int width = 0;
  while (*text) {
    const Character next = characterAt(text);
    text += next.bytes, width += next.width;
  }
  return width;
}

template<class Char> bool limitWidth(Char* text, int maxWidth) {
  for (int width = 0; *text;) {
    const Character next = characterAt(text);
    width += next.width;
    // Cuts before the character that would go over: with maxWidth 3, two letters and a Chinese
    // character (1 + 1 + 2) keep just the letters.
    if (width > maxWidth) return *text = 0, true;
    text += next.bytes;
  }
  return false;
}

wchar_t withoutAccent(wchar_t c) {
  static const wchar_t accented[] = L"\u00c0\u00c2\u00c7\u00c8\u00c9\u00ca\u00cb\u00ce\u00cf\u00d4\u00d9\u00db";
  // Both lists run in parallel, so the index of a match picks its plain letter. A new accent needs
  // an entry at the same place in each.
  const wchar_t* found = std::wcschr(accented, c);
  return found ? L"AACEEEEIIOUU"[found - accented] : c;
}

}

bool utf82unicode(const char* in, int inLen, wchar_t* out, int& outLen) {
  if (!in || !out) return false;
  if (outLen <= 1 || outLen <= inLen) {
    if (outLen >= 1) *out = 0, outLen = 0;
    return false;
  }
  const auto byte = [in](int i) { return static_cast<unsigned char>(in[i]); };
  int count = 0;
  for (int i = 0; i < inLen && count < outLen - 2;) {
    const int bytes = leadOf(byte(i)).bytes;
    // A character whose last bytes lie beyond the input ends the text here and is not read.
    if (bytes > inLen - i) break;
    // The bytes E4 B8 AD give 0x4E2D. A single byte of 0x80 or more fits none of the branches and
    // is dropped.
    if (bytes == 3) out[count++] = (byte(i) & 0x0f) << 12 | (byte(i + 1) & 0x3f) << 6 | (byte(i + 2) & 0x3f);
    else if (bytes == 2) out[count++] = (byte(i) & 0x1f) << 6 | (byte(i + 1) & 0x3f);
    else if (byte(i) < 0x80) out[count++] = byte(i);
    i += bytes;
  }
  out[count] = 0;
  outLen = count;
  return true;
}

bool utf82unicode(const char* in, wchar_t* out, int outLen) {
  return in && utf82unicode(in, int(std::strlen(in)), out, outLen);
}

bool unicode2utf8(const wchar_t* in, int inLen, char* out, int& outLen) {
  if (!in || !out) return false;
  const size_t budget = outLen >= 1 ? outLen - 1 : SIZE_MAX;
  size_t written = 0;
  for (int i = 0; i < inLen; ++i) {
    const uint32_t c = in[i];
    if (c > 0xffff) continue;
    std::string character;
    engine::appendUtf8(character, c);
    // With outLen 10 the budget is 9, so at most 8 bytes are written before the terminator.
    if (written + character.size() >= budget) break;
    std::memcpy(out + written, character.data(), character.size());
    written += character.size();
  }
  out[written] = 0;
  outLen = int(written);
  return true;
}

bool unicode2utf8(const wchar_t* in, char* out, int outLen) {
  return in && unicode2utf8(in, int(std::wcslen(in)), out, outLen);
}

int countStringCN2EU1_utf8(const char* text) { return widthOf(text); }
int countStringCN2EU1_unicode(const wchar_t* text) { return widthOf(text); }
bool limitStringCN2EU1_utf8(char* text, int maxWidth) { return limitWidth(text, maxWidth); }
bool limitStringCN2EU1_unicode(wchar_t* text, int maxWidth) { return limitWidth(text, maxWidth); }

const char* filterString(const char* text, int& outLen, bool fold) {
  constexpr int capacity = 20000;
  static wchar_t wide[capacity];
  static char bytes[3 * capacity];
  // utf82unicode wants a capacity above the byte count and stores at most capacity - 2 characters;
  // this cut meets both limits.
  const std::string fitting = engine::cutUtf8(text, capacity - 2);
  utf82unicode(fitting.c_str(), wide, capacity);
  for (wchar_t* c = wide; *c; ++c) {
    if (*c == L'~') *c = 0x11;
    else if (*c == L'^') *c = 0xa0;
    else if (fold) *c = withoutAccent(*c);
  }
  outLen = 0;
  // The + 1 converts the terminator too, so outLen counts it. The 0 set above lifts the limit,
  // which `bytes` allows with 3 bytes for each wide character.
  unicode2utf8(wide, int(std::wcslen(wide)) + 1, bytes, outLen);
  return bytes;
}

std::wstring wstring_cast(const int& value) { return std::to_wstring(value); }

std::wstring wstring_cast(const float& value) {
  // Infinities and NaN are printed as zero.
  const double size = std::isfinite(value) ? std::fabs(double(value)) : 0;
  double whole = std::floor(size);
  int hundredths = int((size - whole) * 100 + 0.5);
  // Rounding can fill up a whole: 1.999 gives 100 hundredths, which must carry to 2.00 and not
  // print as 1.100.
  if (hundredths >= 100) ++whole, hundredths = 0;
  return cstr2wstr(engine::format("%s%.0f.%02d", value < 0 ? "-" : "", whole, hundredths).c_str());
}

wchar_t C2W(char c) { return static_cast<unsigned char>(c); }

wchar_t* cstr2wstr(const char* in, wchar_t* out) {
  if (!in || !out) return nullptr;
  wchar_t* end = out;
  for (; *in; ++in) *end++ = C2W(*in);
  *end = 0;
  return out;
}

std::wstring cstr2wstr(const char* in) {
  std::wstring out(in ? std::strlen(in) : 0, L'\0');
  cstr2wstr(in, out.data());
  return out;
}
