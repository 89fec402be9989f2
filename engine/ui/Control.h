#pragma once
#include "engine/scene/Node.h"
#include "engine/scene/Touch.h"
#include <vector>

namespace engine {

namespace ControlEvent {
enum : unsigned {
  Down = 1, DragInside = 2, DragOutside = 4, DragEnter = 8, DragExit = 16, UpInside = 32, UpOutside = 64, Cancelled = 128
};
}

// Something to press. Swallows the touch that it takes.
class Control : public Node, public TouchReceiver {
public:
  void addHandler(ControlCallback, unsigned events);
  void removeHandler(const ControlCallback&, unsigned events);
  bool enabled() const { return m_enabled; }
  virtual void setEnabled(bool);
  int touchPriority() const { return m_priority; }
  void setTouchPriority(int);

  void onEnter() override;
  void onExit() override;
  bool ccTouchBegan(Touch*) override;
  void ccTouchMoved(Touch*) override;
  void ccTouchEnded(Touch*) override;
  void ccTouchCancelled(Touch*) override;

protected:
  bool pressed() const { return m_touch && m_inside; }  // with the finger still on it
  virtual void pressChanged() {}
  virtual void clicked() { send(ControlEvent::UpInside); }  // released inside
  bool keepsPress();                     // false, and cancelled, when it has been hidden or disabled meanwhile
  void send(unsigned event);

private:
  struct Handler { ControlCallback callback; unsigned events; };
  bool usable() const { return m_enabled && visibleOnStage(); }
  bool reaches(Point world) const;
  void setPress(Touch*, bool inside);

  std::vector<Handler> m_handlers;
  Ref<Touch> m_touch;
  int m_priority = 0;
  bool m_enabled = true, m_inside = false;
};

}
