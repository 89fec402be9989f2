/*
 * Shows the picture for an item's state and leads one finger from press to tap. ccTouchBegan()
 * picks the item under the finger, and m_touch and m_item then stay set together until letGo()
 * clears both; ccTouchEnded() calls the handler only if the finger is still on that item.
 */
#include "Menu.h"
#include "engine/render/Frames.h"
#include "engine/ui/ScrollView.h"

namespace engine {

MenuItem* MenuItem::create(Frame* normal, Frame* pressed, Frame* disabled) {
  MenuItem* item = created<MenuItem>();
  item->setFrames(normal, pressed, disabled);
  return item;
}

void MenuItem::setFrames(Frame* normal, Frame* pressed, Frame* disabled) {
  m_normal = normal, m_pressedFrame = pressed, m_disabled = disabled;
  showState();
}

void MenuItem::showState() {
  // Disabled goes before pressed, so an item disabled under the finger stops looking pressed at
  // once.
  Frame* own = !m_enabled ? m_disabled.get() : m_pressed ? m_pressedFrame.get() : nullptr;
  setFrame(own ? own : m_normal.get());
}

void MenuItem::setEnabled(bool enabled) {
  m_enabled = enabled;
  showState();
}

void MenuItem::setPressed(bool pressed) {
  m_pressed = pressed;
  showState();
}

Menu::Menu() { setTouch(TouchMode::Single, 0, false); }
Menu* Menu::create() { return created<Menu>(); }

MenuItem* Menu::itemAt(Point world) const {
  // Backwards, so that of overlapping items the later child gets the touch.
  const auto nodes = children();
  for (auto node = nodes.rbegin(); node != nodes.rend(); ++node) {
    MenuItem* item = as<MenuItem>(node->get());
    if (item && item->enabled() && item->isVisible() && item->containsWorld(world)) return item;
  }
  return nullptr;
}

bool Menu::ccTouchBegan(Touch* touch) {
  if (m_touch) return m_touch.get() == touch;
  const Point at = touch->location();
  if (!visibleOnStage() || ScrollView::cutsOff(this, at)) return false;
  m_item = itemAt(at);
  if (!m_item) return false;
  m_touch = touch;
  m_item->setPressed(true);
  return true;
}

void Menu::ccTouchMoved(Touch* touch) {
  if (m_touch && m_touch.get() == touch) m_item->setPressed(itemAt(touch->location()) == m_item.get());
}

Ref<MenuItem> Menu::letGo() {
  m_touch.reset();
  if (m_item) m_item->setPressed(false);
  return std::exchange(m_item, {});
}

void Menu::ccTouchEnded(Touch* touch) {
  if (!m_touch || m_touch.get() != touch) return;
  const Point at = touch->location();
  // The item is held here and the press is over before its handler runs, which may thus remove the
  // item or the whole menu.
  const Ref<MenuItem> item = letGo();
  if (visibleOnStage() && !ScrollView::cutsOff(this, at) && itemAt(at) == item.get()) item->m_handler(item.get());
}

void Menu::ccTouchCancelled(Touch* touch) {
  if (m_touch.get() == touch) letGo();
}

void Menu::onExit() {
  letGo();
  Layer::onExit();
}

}
