#pragma once
#include "engine/base/Callback.h"
#include "engine/scene/Layer.h"

namespace engine { class Sprite; }

// A picture that floats over the screen: a tap calls back, a drag moves it.
class SuspendButton : public engine::Layer {
public:
  static SuspendButton* createWithFile(const char* file);  // null without the picture
  virtual bool initWithFile(const char* file);

  bool initWithPicture(engine::Sprite*);  // false without one

  template<class T, class M> void SetCallbackFunc(T* target, M operation) { m_tapped = {target, operation}; }
  void setTapped(const engine::Callback<>& tapped) { m_tapped = tapped; }
  void setTapDistance(float distance) { m_tapDistance = distance; }  // a longer way is a drag
  void triggleIconClick() { m_tapped(); }
  void setButtonPosition(const engine::Point& touchLocation);

  bool ccTouchBegan(engine::Touch*) override;
  void ccTouchMoved(engine::Touch*) override;
  void ccTouchEnded(engine::Touch*) override;
  void ccTouchCancelled(engine::Touch*) override;

private:
  engine::Callback<> m_tapped;
  engine::Ref<engine::Sprite> m_image;
  engine::Point m_touchStart, m_startPosition;
  float m_tapDistance = 15;
  bool m_dragging = false;
};
