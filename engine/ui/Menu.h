#pragma once
#include "engine/scene/Layer.h"
#include "engine/scene/Sprite.h"

namespace engine {

// A picture to tap, in a Menu. Without a picture it is an invisible area of its size.
class MenuItem : public Sprite {
public:
  static MenuItem* create(Frame* normal, Frame* pressed = nullptr, Frame* disabled = nullptr);  // the normal one stands in
  void setFrames(Frame* normal, Frame* pressed, Frame* disabled);
  void setHandler(MenuCallback handler) { m_handler = std::move(handler); }
  bool enabled() const { return m_enabled; }
  void setEnabled(bool);

private:
  friend class Menu;
  void setPressed(bool);
  void showState();

  Ref<Frame> m_normal, m_pressedFrame, m_disabled;
  MenuCallback m_handler;
  bool m_enabled = true, m_pressed = false;
};

// Hands touches to its items. Does not swallow them: lists below still get their taps.
class Menu : public Layer {
public:
  Menu();
  static Menu* create();

  void onExit() override;
  bool ccTouchBegan(Touch*) override;
  void ccTouchMoved(Touch*) override;
  void ccTouchEnded(Touch*) override;
  void ccTouchCancelled(Touch*) override;

private:
  MenuItem* itemAt(Point world) const;
  Ref<MenuItem> letGo();

  Ref<Touch> m_touch;
  Ref<MenuItem> m_item;
};

}
