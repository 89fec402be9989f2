#include "BitmapFont.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/render/Texture.h"
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <tinyxml.h>

namespace engine {

const BitmapFont& BitmapFont::get(const std::string& file) {
  static auto& fonts = *new std::unordered_map<std::string, std::unique_ptr<BitmapFont>>;
  auto& font = fonts[file];
  if (font) return *font;
  font = std::make_unique<BitmapFont>();
  if (!font->read(file)) font->m_painted = true;
  if (font->m_line <= 0) font->m_line = lineHeight(font->m_style);
  return *font;
}

static const char* attribute(const TiXmlElement* element, const char* name) {
  const char* value = element->Attribute(name);
  return value ? value : "";
}

static Color colorFrom(const char* text) {
  const unsigned long value = *text == '#' ? std::strtoul(text + 1, nullptr, 16) : 0xffffff;
  return {uint8_t(value >> 16), uint8_t(value >> 8), uint8_t(value)};
}

bool BitmapFont::read(const std::string& file) {
  std::string xml;
  if (!Files::read(file, xml)) return false;
  TiXmlDocument document;
  document.Parse(xml.c_str());
  const TiXmlElement* root = document.RootElement();
  if (document.Error() || !root) {
    log("%s:%d: %s", file.c_str(), document.ErrorRow(), document.ErrorDesc());
    return false;
  }
  if (root->Attribute("ttf")) {
    char outline[16] = "";
    m_painted = true;
    m_style.font = attribute(root, "ttf");
    m_style.size = std::clamp(float(std::atof(attribute(root, "size"))), 4.0f, 200.0f);
    m_style.fill = colorFrom(attribute(root, "color"));
    std::sscanf(attribute(root, "outline"), "%15s %d", outline, &m_style.outlineWidth);
    m_style.outlineWidth = std::clamp(m_style.outlineWidth, 0, 8);
    m_style.outline = colorFrom(outline);
    return true;
  }
  m_line = float(std::atof(attribute(root, "line")));
  m_picture = Textures::load(attribute(root, "image"));
  if (!m_picture) return false;
  for (auto* entry = root->FirstChildElement("char"); entry; entry = entry->NextSiblingElement("char")) {
    BitmapGlyph glyph;
    Rect& r = glyph.texels;
    std::sscanf(attribute(entry, "rect"), "%f,%f,%f,%f", &r.origin.x, &r.origin.y, &r.size.width, &r.size.height);
    std::sscanf(attribute(entry, "offset"), "%f,%f", &glyph.offset.x, &glyph.offset.y);
    glyph.advance = entry->Attribute("advance") ? float(std::atof(entry->Attribute("advance"))) : r.size.width;
    const uint32_t code = uint32_t(std::strtoul(attribute(entry, "code"), nullptr, 10));
    glyph.texture = r.size.width > 0 ? m_picture.get() : nullptr;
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
  BitmapGlyph& glyph = m_glyphs[character];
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
