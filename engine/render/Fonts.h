#pragma once
#include "engine/base/Geometry.h"
#include <cstdint>
#include <string>
#include <vector>

namespace engine {

enum class TextAlign { Start, Middle, End };

struct TextStyle {
  std::string font = "Arial";
  float size = 24;
  Size box;                              // 0: as large as the text; a width alone wraps
  TextAlign across = TextAlign::Middle, down = TextAlign::Start;
  Color fill{255, 255, 255}, outline;
  int outlineWidth = 0;
};

// Premultiplied pixels, first row on top.
struct TextPicture {
  int width = 0, height = 0;
  std::vector<uint8_t> rgba;
};

// Names are looked up in "fonts.xml"; of a name's fonts the first that has all characters is taken.
TextPicture paintText(const std::string&, const TextStyle&);
std::vector<std::string> breakLines(const std::string&, const TextStyle&);
float lineHeight(const TextStyle&);
float textWidth(const std::string& line, const TextStyle&);

}
