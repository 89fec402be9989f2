/*
 * Follows one touch at a time and turns it into events for handlers. ccTouchBegan() takes the
 * touch when the control is enabled, visible and not hidden at that point by a scroll view; until
 * it ends or is cancelled, m_touch holds it and m_inside tells whether the finger is still on the
 * control. Both change through setPress(), so pressChanged() has run before the handlers hear of
 * the event.
 */
#include "Control.h"
#include "engine/ui/ScrollView.h"
#include <algorithm>

namespace engine {

void Control::addHandler(ControlCallback callback, unsigned events) {
  const auto same = std::find_if(m_handlers.begin(), m_handlers.end(), [&](auto& handler) { return handler.callback == callback; });
  // A callback has one entry, whose event bits add up: Down (1) and later UpInside (32) give 33.
  if (same != m_handlers.end()) same->events |= events;
  else if (callback) m_handlers.push_back({std::move(callback), events});
}

void Control::removeHandler(const ControlCallback& callback, unsigned events) {
  for (Handler& handler : m_handlers)
    if (handler.callback == callback) handler.events &= ~events;
  m_handlers.erase(std::remove_if(m_handlers.begin(), m_handlers.end(), [](auto& handler) { return !handler.events; }), m_handlers.end());
}

void Control::send(unsigned event) {
  const Ref<Control> self(this);
  // A handler may add or remove others, so the loop runs over a copy and looks each one up again
  // in m_handlers: one removed meanwhile is not called, one added waits for the next event.
  const auto handlers = m_handlers;
  for (const Handler& handler : handlers) {
    const bool wanted = std::any_of(m_handlers.begin(), m_handlers.end(), [&](auto& now) {
      return (now.events & event) && now.callback == handler.callback;
    });
    if (wanted) handler.callback(this, event);
  }
}

void Control::setEnabled(bool enabled) {
  m_enabled = enabled;
  if (!enabled) ccTouchCancelled(m_touch.get());
}

void Control::setTouchPriority(int priority) {
  m_priority = priority;
  TouchDispatcher::get().setPriority(this, priority);
}

void Control::onEnter() {
  TouchDispatcher::get().add(this, m_priority, true);
  Node::onEnter();
}

void Control::onExit() {
  TouchDispatcher::get().remove(this);
  if (m_touch) setPress(nullptr, false);
  Node::onExit();
}

bool Control::reaches(Point world) const { return containsWorld(world) && !ScrollView::cutsOff(this, world); }

void Control::setPress(Touch* touch, bool inside) {
  m_touch = touch;
  m_inside = inside;
  pressChanged();
}

bool Control::ccTouchBegan(Touch* touch) {
  if (m_touch) return m_touch.get() == touch;  // a modal layer may ask twice
  if (!usable() || !reaches(touch->location())) return false;
  setPress(touch, true);
  send(ControlEvent::Down);
  return true;
}

bool Control::keepsPress() {
  if (!usable()) ccTouchCancelled(m_touch.get());
  return bool(m_touch);
}

void Control::ccTouchMoved(Touch* touch) {
  if (touch != m_touch.get() || !keepsPress()) return;
  const bool inside = reaches(touch->location());
  if (inside == m_inside) return send(inside ? ControlEvent::DragInside : ControlEvent::DragOutside);
  setPress(touch, inside);
  send(inside ? ControlEvent::DragEnter : ControlEvent::DragExit);
}

void Control::ccTouchEnded(Touch* touch) {
  if (touch != m_touch.get() || !keepsPress()) return;
  const Ref<Control> self(this);
  const bool inside = reaches(touch->location());
  // The press ends before the handlers run, so they can disable the control without a Cancelled
  // event on top.
  setPress(nullptr, false);
  if (inside) clicked();
  else send(ControlEvent::UpOutside);
}

void Control::ccTouchCancelled(Touch* touch) {
  if (!touch || touch != m_touch.get()) return;
  setPress(nullptr, false);
  send(ControlEvent::Cancelled);
}

}
