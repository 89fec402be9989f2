#pragma once
#include "engine/base/Geometry.h"
#include <string>

namespace engine {

// One attribute of a layout file, read once and used for every view made from it.
struct LayoutValue {
  std::string text;
  float number[4] = {};
  float share[2] = {};                   // of the parent's width and height, added to the first two numbers

  bool flag() const { return number[0] != 0; }
  int integer() const { return int(number[0]); }
  Point within(Size parent) const { return {number[0] + share[0] * parent.width, number[1] + share[1] * parent.height}; }
  Color4 color() const { return {uint8_t(number[0]), uint8_t(number[1]), uint8_t(number[2]), uint8_t(number[3])}; }
};

// Readers of one kind of value each; false: not of that kind.
namespace read {
using Reader = bool (*)(const char* text, LayoutValue&);

bool text(const char*, LayoutValue&);    // "\n" breaks the line
bool number(const char*, LayoutValue&);
bool flag(const char*, LayoutValue&);    // "yes" or "no"
bool place(const char*, LayoutValue&);   // two lengths, such as "50%,100%-60"
bool pair(const char*, LayoutValue&);    // two plain numbers; one serves for both
bool color(const char*, LayoutValue&);
bool font(const char*, LayoutValue&);    // "Arial 24": text and number
bool outline(const char*, LayoutValue&);  // "#000000 2": colour with the width in the place of its opacity
bool margins(const char*, LayoutValue&);  // four numbers
bool flips(const char*, LayoutValue&);   // "x", "y" or "x y"
bool blend(const char*, LayoutValue&);
bool align(const char*, LayoutValue&);   // across and down
bool direction(const char*, LayoutValue&);
bool events(const char*, LayoutValue&);
}

}
