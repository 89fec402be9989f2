/*
 * Turns text into a picture in a texture slot and shows it as a sprite. Changes of text go through
 * paint, which refills or replaces the slot and sets a new frame, from which the sprite takes its
 * size. m_text is what was asked for, m_shown what was painted last.
 */
#include "TtfLabel.h"
#include "engine/render/Frames.h"
#include "engine/render/TextAtlas.h"
#include "engine/render/Texture.h"
#include <cmath>

namespace engine {

TtfLabel::TtfLabel() = default;
TtfLabel::~TtfLabel() = default;

TtfLabel* TtfLabel::create(const std::string& text, const std::string& font, float size) {
  TtfLabel* label = created<TtfLabel>();
  label->initWithFont(text, font, size);
  return label;
}

TtfLabel* TtfLabel::outlined(const std::string& text, const std::string& font, float size, Color fill, Color outline, Size dimensions, float width) {
  TtfLabel* label = created<TtfLabel>();
  // The style must be complete before initWithFont, which paints at once.
  label->m_style.box = dimensions;
  label->m_style.fill = fill;
  label->m_style.outline = outline;
  label->m_style.outlineWidth = int(std::lround(width));
  label->initWithFont(text, font, size);
  return label;
}

bool TtfLabel::initWithFont(const std::string& text, const std::string& font, float size) {
  m_style.font = font;
  m_style.size = size;
  m_text = text;
  paint(text);
  return init();
}

void TtfLabel::setText(const std::string& text) {
  if (text == m_text) return;
  m_text = text;
  paint(text);
}

void TtfLabel::setFont(const std::string& font) { change(std::exchange(m_style.font, font) != font); }
void TtfLabel::setFontSize(float size) { change(std::exchange(m_style.size, size) != size); }
void TtfLabel::setDimensions(Size size) { change(std::exchange(m_style.box, size) != size); }

void TtfLabel::setAlign(Align across, Align down) {
  const bool differs = across != m_style.across || down != m_style.down;
  m_style.across = across, m_style.down = down;
  change(differs);
}

void TtfLabel::setOutline(Color color, float width) {
  m_style.outline = color;
  m_style.outlineWidth = int(std::lround(width));
  paint(m_shown);
}

void TtfLabel::paint(const std::string& shown) {
  m_shown = shown;
  if (shown.empty()) {
    // Empty text needs no slot, yet the label keeps a height: the box's, or one line's if the box
    // has none. The sprite's old frame stays, so draw checks the slot.
    m_slot.reset();
    setContentSize({m_style.box.width, m_style.box.height > 0 ? m_style.box.height : lineHeight(m_style)});
    return;
  }
  const TextPicture picture = paintText(shown, m_style);
  // The slot is reused if it takes the new picture.
  if (!m_slot || !m_slot->update(picture)) m_slot = TextSlot::create(picture);
  if (m_slot) setFrame(Frame::create(m_slot->texture(), m_slot->texels()));
}

Size TtfLabel::textureSize() const { return m_slot ? m_slot->texels().size : Size(); }

void TtfLabel::setTextureRect(Rect texels) {
  // Texels count from the text's own corner: origin (10, 0) in a slot at (100, 50) becomes (110,
  // 50).
  if (m_slot) setFrame(Frame::create(m_slot->texture(), {texels.origin + m_slot->texels().origin, texels.size}));
}

void TtfLabel::draw() {
  if (m_slot) Sprite::draw();
}

}
