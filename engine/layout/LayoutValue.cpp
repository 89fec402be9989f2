/*
 * Parses attribute texts into a LayoutValue, one function per kind, with false as the sign of
 * failure. Numeric kinds build on numbers() or length(), word kinds on word() and words(), while
 * font and outline first cut off their last part. A reader may fail after it has written part of
 * its value, so a refused value must not be used.
 */
#include "LayoutValue.h"
#include "engine/base/Values.h"
#include "engine/render/Fonts.h"
#include "engine/ui/Control.h"
#include "engine/ui/ScrollView.h"
#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <sstream>
#include <utility>

namespace engine::read {

bool text(const char* from, LayoutValue& value) {
  value.text = from;
  // Moves past the break just put in, which has taken the place of two characters.
  for (size_t at = 0; (at = value.text.find("\\n", at)) != std::string::npos; ++at) value.text.replace(at, 2, "\n");
  return true;
}

// Beyond this a float no longer tells neighbouring whole numbers apart.
static bool readable(float number) { return std::fabs(number) <= 16777216; }

// Writes only after count and range have been checked; pair() depends on this when it tries two
// numbers first and then one.
static bool numbers(const char* from, size_t count, LayoutValue& value) {
  const std::vector<float> found = readNumbers(from);
  if (found.size() != count || !std::all_of(found.begin(), found.end(), readable)) return false;
  std::copy(found.begin(), found.end(), value.number);
  return true;
}

bool number(const char* from, LayoutValue& value) { return numbers(from, 1, value); }
bool margins(const char* from, LayoutValue& value) { return numbers(from, 4, value); }

bool pair(const char* from, LayoutValue& value) {
  if (numbers(from, 2, value)) return true;
  if (!numbers(from, 1, value)) return false;
  value.number[1] = value.number[0];
  return true;
}

// "120", "50%" or "50%+60"; moves `from` behind it.
static bool length(const char*& from, float& number, float& share) {
  char* end;
  number = std::strtof(from, &end);
  if (end == from || !readable(number)) return false;
  from = end;
  if (*from != '%') return true;
  // For "50%+60" the 50 moves into share as 0.5 and number falls back to 0, which stays when no
  // sign follows.
  share = std::exchange(number, 0) / 100;
  if (*++from != '+' && *from != '-') return true;
  // The sign is still in front, so strtof takes it along and "-60" stays negative. Without digits
  // behind it, end equals from and the length is refused.
  number = std::strtof(from, &end);
  return std::exchange(from, end) != end && readable(number);
}

bool place(const char* from, LayoutValue& value) {
  // The last test refuses trailing text. "50%,100%-60" gives shares 0.5 and 1 with numbers 0 and
  // -60, which is the point 100, 40 in a parent of 200 by 100.
  return length(from, value.number[0], value.share[0]) && *from++ == ',' && length(from, value.number[1], value.share[1]) && !*from;
}

bool color(const char* from, LayoutValue& value) {
  Color4 color;
  if (!readColor(from, color)) return false;
  const uint8_t parts[] = {color.r, color.g, color.b, color.a};
  std::copy(parts, parts + 4, value.number);
  return true;
}

static bool splitLast(const char* from, std::string& first, const char*& last) {
  // The last space counts, so a font name may hold spaces itself: "Some Font 24" splits into "Some
  // Font" and "24".
  last = std::strrchr(from, ' ');
  if (!last) return false;
  first.assign(from, last++);
  return true;
}

bool font(const char* from, LayoutValue& value) {
  const char* size;
  return splitLast(from, value.text, size) && number(size, value) && value.number[0] > 0;
}

bool outline(const char* from, LayoutValue& value) {
  std::string shade;
  const char* width;
  // A value of its own, as number() writes into the first place, where the red of the colour
  // already stands.
  LayoutValue size;
  if (!splitLast(from, shade, width) || !color(shade.c_str(), value) || !number(width, size)) return false;
  value.number[3] = size.number[0];
  return true;
}

// ---- words

struct Word { const char* name; int number; };

static bool word(const std::string& name, std::initializer_list<Word> words, float& number) {
  for (const Word& known : words)
    if (name == known.name) return number = float(known.number), true;
  return false;
}

// Adds its bits to what flags holds, so that has to start at 0, as in a fresh value. "x y" gives 1
// | 2 = 3; an empty text passes and changes nothing.
static bool words(const char* from, std::initializer_list<Word> known, float& flags) {
  std::istringstream list(from);
  float number = 0;
  for (std::string name; list >> name; flags = float(int(flags) | int(number)))
    if (!word(name, known, number)) return false;
  return true;
}

bool flag(const char* from, LayoutValue& value) { return word(from, {{"no", 0}, {"yes", 1}}, value.number[0]); }

bool flips(const char* from, LayoutValue& value) { return words(from, {{"x", 1}, {"y", 2}}, value.number[0]); }

bool blend(const char* from, LayoutValue& value) {
  enum { Zero = 0, One = 1, DestinationColor = 0x0306, OneMinusAlpha = 0x0303 };
  return word(from, {{"normal", One}, {"add", One}, {"multiply", DestinationColor}, {"copy", One}}, value.number[0])
      && word(from, {{"normal", OneMinusAlpha}, {"add", One}, {"multiply", OneMinusAlpha}, {"copy", Zero}}, value.number[1]);
}

bool align(const char* from, LayoutValue& value) {
  const std::initializer_list<Word> sides = {{"start", int(TextAlign::Start)}, {"middle", int(TextAlign::Middle)}, {"end", int(TextAlign::End)}};
  std::istringstream list(from);
  // A missing second word leaves down at "start"; a third one makes the reader fail.
  std::string across, down = "start", rest;
  list >> across >> down;
  return word(across, sides, value.number[0]) && word(down, sides, value.number[1]) && !(list >> rest);
}

bool direction(const char* from, LayoutValue& value) {
  return word(from, {{"none", int(Direction::Off)}, {"horizontal", int(Direction::Horizontal)}, {"vertical", int(Direction::Vertical)},
                     {"both", int(Direction::Both)}}, value.number[0]);
}

bool events(const char* from, LayoutValue& value) {
  using namespace ControlEvent;
  return words(from, {{"down", Down}, {"out", DragOutside}, {"exit", DragExit}, {"up", UpInside}, {"upOut", UpOutside}, {"cancel", Cancelled},
                      {"all", 255}}, value.number[0]);
}

}
