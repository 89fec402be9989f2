#include "ui/SuspendButton.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include <algorithm>
#include <cmath>

using engine::Point;
using engine::Touch;

SuspendButton* SuspendButton::createWithFile(const char* file) {
  const auto button = engine::make<SuspendButton>();
  return button->initWithFile(file) ? engine::autoreleased(button) : nullptr;
}

bool SuspendButton::initWithFile(const char* file) { return initWithPicture(engine::Sprite::fromFile(file)); }

bool SuspendButton::initWithPicture(engine::Sprite* picture) {
  m_image = picture;
  if (!engine::Layer::init() || !m_image) return false;
  m_image->setAnchor({});
  addChild(m_image.get());
  setIgnoreAnchor(false);
  setContentSize(m_image->contentSize());
  setTouch(engine::TouchMode::Single, -133);
  return true;
}

// The whole picture stays on the screen; where it does not fit, its lower left corner does.
void SuspendButton::setButtonPosition(const Point& touchLocation) {
  const engine::Rect screen = engine::Stage::get().visibleRect();
  const Point half{contentSize().width / 2, contentSize().height / 2}, to = m_startPosition + (touchLocation - m_touchStart);
  setPosition({std::max(std::min(to.x, screen.right() - half.x), screen.origin.x + half.x),
               std::max(std::min(to.y, screen.top() - half.y), screen.origin.y + half.y)});
}

bool SuspendButton::ccTouchBegan(Touch* touch) {
  if (!m_image || !visibleOnStage() || !m_image->containsWorld(touch->location())) return false;
  m_touchStart = touch->location();
  m_startPosition = position();
  return true;
}

void SuspendButton::ccTouchMoved(Touch* touch) {
  const Point way = touch->location() - m_touchStart;
  if (std::fabs(way.x) <= m_tapDistance && std::fabs(way.y) <= m_tapDistance) return;
  m_dragging = true;
  setButtonPosition(touch->location());
}

void SuspendButton::ccTouchEnded(Touch* touch) {
  if (m_dragging) ccTouchCancelled(touch);
  else triggleIconClick();
}

void SuspendButton::ccTouchCancelled(Touch* touch) {
  if (std::exchange(m_dragging, false)) setButtonPosition(touch->location());
}
