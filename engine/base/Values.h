#pragma once
#include "engine/base/Geometry.h"
#include <string>
#include <vector>

namespace engine {

// Values as layouts, sheets and fonts write them; null reads as an empty text.
std::vector<float> readNumbers(const char*);            // "1,2 3": separated by commas or spaces, up to the first other text
Rect readRect(const char*, const Rect& fallback = {});  // "x,y,width,height"
bool readColor(const char*, Color4& out);               // "#rrggbb" or "#rrggbbaa"

}
