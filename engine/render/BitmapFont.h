#pragma once
#include "engine/render/Fonts.h"
#include "engine/render/TextAtlas.h"
#include <unordered_map>

namespace engine {

struct BitmapGlyph {
  Texture* texture = nullptr;            // null: blank
  Rect texels;
  Point offset;                          // from the line's upper left corner, y downwards
  float advance = 0;
  bool space = false;
};

// Characters cut from a picture, or painted once from a font of the system. Kept for the whole run.
class BitmapFont {
public:
  static const BitmapFont& get(const std::string& file);  // a missing one is logged, and replaced by a plain font
  const BitmapGlyph* glyph(uint32_t character) const;     // null when it has none
  float line() const { return m_line; }

private:
  bool read(const std::string& file);
  const BitmapGlyph& paint(uint32_t character) const;

  TextStyle m_style;
  bool m_painted = false;
  float m_line = 0;
  Ref<Texture> m_picture;
  mutable std::unordered_map<uint32_t, BitmapGlyph> m_glyphs;
  mutable std::vector<std::unique_ptr<TextSlot>> m_slots;
};

}
