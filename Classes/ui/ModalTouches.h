#pragma once
#include "engine/scene/Touch.h"

// A layer that takes every touch and hands it on to chosen receivers, such as its own buttons.
template<class Base> class ModalTouches : public Base {
public:
  bool ccTouchBegan(engine::Touch* touch) override { return m_delegates.began(touch), true; }
  void ccTouchMoved(engine::Touch* touch) override { m_delegates.moved(touch); }
  void ccTouchEnded(engine::Touch* touch) override { m_delegates.ended(touch); }
  void ccTouchCancelled(engine::Touch* touch) override { m_delegates.cancelled(touch); }

protected:
  engine::TouchGroup m_delegates;
};
