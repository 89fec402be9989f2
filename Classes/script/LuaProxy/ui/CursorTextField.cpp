/*
 * Implements a one-line input field with a blinking cursor sprite. While on stage the field
 * receives touches and acts as its own delegate: a tap inside its area opens the keyboard and one
 * outside closes it. Typed and deleted text goes through change(), which keeps the cursor at the
 * end. Lengths are counted in bytes throughout.
 */
#include "script/LuaProxy/ui/CursorTextField.h"
#include "engine/render/Texture.h"
#include "engine/scene/Actions.h"
#include <algorithm>
#include <cmath>

using engine::TextField;

CursorTextField* CursorTextField::createWithPlaceHolder(const char* placeholder, const char* font, float size) {
  const auto field = engine::make<CursorTextField>();
  if (!field->initWithFont("", font ? font : "", size)) return nullptr;
  if (placeholder) field->setPlaceholder(placeholder);
  // The height is kept between 1 and 1024 whole pixels: 0.5 gives 1, 24.7 gives 24 and 5000 gives
  // 1024.
  field->initCursorSprite(int(size > 1 ? std::min(size, 1024.0f) : 1));
  return engine::autoreleased(field);
}

void CursorTextField::initCursorSprite(int height) {
  // All bits set means opaque white, which lets setColor() tint the cursor to match the text.
  const std::vector<uint32_t> white(size_t(4 * height), ~0u);
  engine::Texture* texture = engine::Textures::fromRgba(white.data(), 4, height);
  m_cursor = engine::Sprite::create(texture, {{}, texture->size()});
  m_cursor->setPosition({0, contentSize().height / 2});
  m_cursor->setVisible(false);
  addChild(m_cursor.get());
  m_blink = engine::act::forever(engine::act::sequence({engine::act::fadeOut(0.25f), engine::act::fadeIn(0.25f)}));
}

void CursorTextField::onEnter() {
  TextField::onEnter();
  engine::TouchDispatcher::get().add(this, -128, false);
  setDelegate(this);
  // The action is stopped in onExit(), so it has to be started again on each entry; m_blink keeps
  // it alive in between.
  m_cursor->run(m_blink.get());
}

void CursorTextField::onExit() {
  m_cursor->stopAction(m_blink.get());
  closeIME();
  TextField::onExit();
  engine::TouchDispatcher::get().remove(this);
}

void CursorTextField::openIME() {
  m_cursor->setVisible(true);
  attach();
}

void CursorTextField::closeIME() {
  m_cursor->setVisible(false);
  detach();
}

void CursorTextField::setColor(engine::Color color) {
  TextField::setColor(color);
  // The cursor does not exist until initCursorSprite() has run, and a color may be set before
  // that.
  if (m_cursor) m_cursor->setColor(color);
}

void CursorTextField::setPassword(bool password) {
  m_password = password;
  updateDisplay();
}

// A two-byte UTF-8 character shows as two stars.
std::string CursorTextField::readable() const { return m_password ? std::string(text().size(), '*') : text(); }

// ---- touches

engine::Rect CursorTextField::getRect() const {
  const engine::Size size = m_designedSize == engine::Size() ? contentSize() : m_designedSize;
  return {{-size.width * anchor().x, -size.height * anchor().y}, size};
}

bool CursorTextField::isInTextField(engine::Touch* touch) const {
  // getRect() is measured from the anchor, so the touch is shifted by the anchor point first. With
  // a width of 100 and an anchor of 0.5, the area runs from -50 to 50.
  const engine::Point anchorPoint{contentSize().width * anchor().x, contentSize().height * anchor().y};
  return touch && getRect().contains(toLocal(touch->location()) - anchorPoint);
}

bool CursorTextField::ccTouchBegan(engine::Touch* touch) {
  m_touchBegan = touch->location();
  // Accepts touches anywhere, because a tap outside must also reach ccTouchEnded() to close the
  // keyboard.
  return true;
}

void CursorTextField::ccTouchEnded(engine::Touch* touch) {
  const engine::Point way = touch->location() - m_touchBegan;
  // The cast drops the fraction, so a move of 20.9 still counts as a tap and 21 does not.
  if (int(std::fabs(way.x)) > 20 || int(std::fabs(way.y)) > 20) return;  // a drag
  if (isInTextField(touch)) openIME();
  else closeIME();
}

// ---- typing

void CursorTextField::moveCursorToEnd() {
  m_cursor->setPosition({text().empty() ? 0 : contentSize().width, m_cursor->position().y});
}

void CursorTextField::change(const std::string& text) {
  // The text must be set first, since the cursor position is taken from the resulting content
  // width.
  setText(text);
  moveCursorToEnd();
}

bool CursorTextField::attaching(TextField*) {
  if (!text().empty()) moveCursorToEnd();
  return false;
}

bool CursorTextField::inserting(TextField*, const char* typed, int bytes) {
  if (std::string(typed) == "\n") {
    closeIME();
    return false;
  }
  // Input that would pass the limit is dropped whole: with 28 of 30 bytes used, two more fit, but
  // a three-byte character adds nothing.
  if (text().size() + size_t(bytes) <= m_maxLength) change(text() + typed);
  return true;
}

bool CursorTextField::deleting(TextField*, const char*, int bytes) {
  // Guards the unsigned subtraction below, which would wrap around if more bytes were to go than
  // the text has.
  if (text().size() < size_t(bytes)) return false;
  change(text().substr(0, text().size() - size_t(bytes)));
  return true;
}
