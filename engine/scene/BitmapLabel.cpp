/*
 * Turns a string into glyphs of a bitmap font and draws one quad for each glyph that has a
 * texture. Setters that bring a real change call place(), which takes the line breaks from
 * lines(), sets the content size and stores a corner for every visible glyph. draw() only replays
 * that stored list, so layout costs nothing in frames where nothing changed. Until a font is set
 * place() returns at once, so create() can store the text first and lay it out once.
 */
#include "BitmapLabel.h"
#include "engine/base/Text.h"
#include "engine/render/BitmapFont.h"
#include "engine/render/Renderer.h"
#include <algorithm>

namespace engine {

static constexpr size_t kMostBytes = 16384;  // more than a screen shows; a server may send megabytes

BitmapLabel::BitmapLabel() { setAnchor({0.5f, 0.5f}); }
BitmapLabel::~BitmapLabel() = default;

BitmapLabel* BitmapLabel::create(const std::string& text, const std::string& fontFile) {
  BitmapLabel* label = created<BitmapLabel>();
  label->m_text = text;
  label->setFont(fontFile);
  return label;
}

void BitmapLabel::setText(const std::string& text) {
  if (std::exchange(m_text, text) != text) place();
}
void BitmapLabel::setFont(const std::string& file) {
  if (m_font && file == m_file) return;
  m_file = file;
  m_font = &BitmapFont::get(file);
  place();
}
void BitmapLabel::setWidth(float width) {
  if (std::exchange(m_width, width) != width) place();
}
void BitmapLabel::setAlign(TextAlign across) {
  if (std::exchange(m_align, across) != across) place();
}
void BitmapLabel::setBreakAnywhere(bool on) {
  if (std::exchange(m_breakAnywhere, on) != on) place();
}

static float widthOf(const std::vector<const BitmapGlyph*>& line) {
  float width = 0;
  for (const BitmapGlyph* glyph : line) width += glyph->advance;
  return width;
}

// Always gives at least one line, so an empty text still has the height of one. Characters the
// font lacks are left out and take no room.
std::vector<BitmapLabel::Line> BitmapLabel::lines() const {
  std::vector<Line> lines(1);
  float width = 0;
  size_t word = 0;                       // where the line's last word begins; 0: it is the only one
  for (const uint32_t character : decodeUtf8(cutUtf8(m_text, kMostBytes))) {
    if (character == '\n') { lines.emplace_back(), width = 0, word = 0; continue; }
    const BitmapGlyph* glyph = m_font->glyph(character);
    if (!glyph) continue;
    if (m_width > 0 && width + glyph->advance > m_width && !lines.back().empty()) {
      Line rest;                         // the word that has begun moves down whole
      // With advances of 10 and a width of 45, "ab cd" overflows at d: word is 3, c moves to the
      // new line, and resize(2) also drops the space. A single word that is too long stays whole
      // and sticks out, unless breaking anywhere is on.
      Line& full = lines.back();
      if (!m_breakAnywhere && word > 0) rest.assign(full.begin() + word, full.end()), full.resize(word - 1);
      if (m_breakAnywhere || word > 0) lines.push_back(std::move(rest)), width = widthOf(lines.back()), word = 0;
    }
    lines.back().push_back(glyph);
    width += glyph->advance;
    if (glyph->space) word = lines.back().size();
  }
  return lines;
}

void BitmapLabel::place() {
  if (!m_font) return;
  const std::vector<Line> all = lines();
  Size size{m_width, m_font->line() * all.size()};
  // An overlong word widens the node beyond the wrap width, so room is never negative for the
  // widest line.
  for (const Line& line : all) size.width = std::max(size.width, widthOf(line));
  m_placed.clear();
  float top = size.height;
  for (const Line& line : all) {
    const float room = size.width - widthOf(line);
    float x = m_align == TextAlign::Start ? 0 : m_align == TextAlign::Middle ? room / 2 : room;
    for (const BitmapGlyph* glyph : line) {
      // Glyph offsets count down from the line's top while node space counts up, hence the
      // subtraction. Glyphs without a texture only move x on.
      if (glyph->texture) m_placed.push_back({glyph, {x + glyph->offset.x, top - glyph->offset.y - glyph->texels.size.height}});
      x += glyph->advance;
    }
    top -= m_font->line();
  }
  setContentSize(size);
}

void BitmapLabel::draw() {
  for (const Placed& each : m_placed)
    Renderer::get().quad(each.glyph->texture, each.glyph->texels, {each.corner, each.glyph->texels.size}, drawMatrix(), drawColor(), blend(), shader());
}

}
