/*
 * Supplies glyphs by character code, either cut from a picture described in XML or painted with a
 * system font when first asked for. get() reads each description once, and glyph() looks in the
 * table that both kinds share, calling paint() only for painted fonts. Fonts, glyphs and atlas
 * slots are never dropped, so pointers handed out stay valid.
 */
#include "BitmapFont.h"
#include "engine/base/Text.h"
#include "engine/base/Values.h"
#include "engine/platform/Xml.h"
#include "engine/render/Texture.h"
#include <algorithm>
#include <tinyxml.h>

namespace engine {

const BitmapFont& BitmapFont::get(const std::string& file) {
  // Never destroyed, so no font is torn down at exit. The unique_ptr keeps a font's address when
  // the table grows.
  static auto& fonts = *new std::unordered_map<std::string, std::unique_ptr<BitmapFont>>;
  auto& font = fonts[file];
  if (font) return *font;
  font = std::make_unique<BitmapFont>();
  // A description that cannot be used leaves the glyph table empty, so all characters are painted.
  if (!font->read(file)) font->m_painted = true;
  if (font->m_line <= 0) font->m_line = lineHeight(font->m_style);
  return *font;
}

static float number(const TiXmlElement& element, const char* name, float otherwise = 0) {
  const auto numbers = readNumbers(element.Attribute(name));
  return numbers.empty() ? otherwise : numbers[0];
}

static void readFill(const std::string& text, Color& color) {
  Color4 found;
  if (readColor(text.c_str(), found)) color = {found.r, found.g, found.b};
}

static TextStyle readStyle(const TiXmlElement& font) {
  const auto text = [&](const char* name) { return std::string(font.Attribute(name) ? font.Attribute(name) : ""); };
  TextStyle style;
  style.font = text("ttf");
  style.size = std::clamp(number(font, "size", style.size), 4.0f, 200.0f);
  readFill(text("color"), style.fill);
  const std::string outline = text("outline");  // "#402000 2"
  // For "#402000 2" the space is at 7: the colour is the first 7 characters and the width is read
  // from " 2". Without a space the rest is empty and the default width stays.
  const size_t space = std::min(outline.find(' '), outline.size());
  readFill(outline.substr(0, space), style.outline);
  const auto width = readNumbers(outline.c_str() + space);
  if (!width.empty()) style.outlineWidth = int(std::clamp(width[0], 0.0f, 8.0f));
  return style;
}

bool BitmapFont::read(const std::string& file) {
  XmlDocument document;
  if (!readXml(file, "font", document)) return false;
  const TiXmlElement& font = *document.RootElement();
  if (font.Attribute("ttf")) {
    m_painted = true;
    m_style = readStyle(font);
    return true;
  }
  m_line = number(font, "line");
  m_picture = Textures::load(font.Attribute("image") ? font.Attribute("image") : "");
  if (!m_picture) return false;
  for (auto* entry = font.FirstChildElement("char"); entry; entry = entry->NextSiblingElement("char")) {
    BitmapGlyph glyph;
    glyph.texels = readRect(entry->Attribute("rect"));
    auto offset = readNumbers(entry->Attribute("offset"));
    // Missing numbers count as 0, so "3" means (3, 0).
    offset.resize(2);
    glyph.offset = {offset[0], offset[1]};
    glyph.advance = number(*entry, "advance", glyph.texels.size.width);
    // Limited before the cast, since converting a float outside the integer's range is undefined.
    const uint32_t code = uint32_t(std::clamp(number(*entry, "code"), 0.0f, float(0x10ffff)));
    // A glyph without width stays blank but still moves the pen by its advance.
    glyph.texture = glyph.texels.size.width > 0 ? m_picture.get() : nullptr;
    glyph.space = code == ' ';
    m_glyphs[code] = glyph;
  }
  return true;
}

const BitmapGlyph* BitmapFont::glyph(uint32_t character) const {
  const auto found = m_glyphs.find(character);
  if (found != m_glyphs.end()) return &found->second;
  return m_painted ? &paint(character) : nullptr;
}

const BitmapGlyph& BitmapFont::paint(uint32_t character) const {
  std::string text;
  appendUtf8(text, character);
  // Stored before painting, so a blank or failed character is not tried again. References into an
  // unordered_map survive its growth.
  BitmapGlyph& glyph = m_glyphs[character];
  // textWidth() counts the outline on both sides, the pen should not: a width of 14 with an
  // outline of 2 advances 10, and the picture starts 2 to the left.
  glyph.advance = textWidth(text, m_style) - 2 * m_style.outlineWidth;
  glyph.space = character == ' ';
  if (glyph.advance <= 0 || glyph.space) return glyph;
  if (auto slot = TextSlot::create(paintText(text, m_style))) {
    glyph.texture = slot->texture();
    glyph.texels = slot->texels();
    glyph.offset.x = float(-m_style.outlineWidth);
    m_slots.push_back(std::move(slot));
  }
  return glyph;
}

}
