#pragma once
#include "engine/scene/Node.h"
#include "engine/scene/Touch.h"

namespace engine {

enum class TouchMode { Off, Single, All };

// As large as the stage from the start, lying with its lower left corner on its position.
class Layer : public Node, public TouchReceiver {
public:
  Layer();
  static Layer* create();

  void setTouch(TouchMode, int priority = 0, bool swallow = true);  // at once, and at each enter
  int touchPriority() const { return m_priority; }
  void setTouchPriority(int);
  virtual void registerWithTouchDispatcher();
  void setAccelerometer(bool);
  virtual void onAcceleration(float, float, float) {}  // x, y, z in units of g
  static void accelerate(float x, float y, float z);   // a sample, for all who listen
  static void shake() { accelerate(20, 20, 20); }      // as hard as a hand does

  void onEnter() override;
  void onExit() override;

private:
  TouchMode m_mode = TouchMode::Off;
  int m_priority = 0;
  bool m_swallow = true, m_accelerometer = false;
};

class Scene : public Node {
public:
  Scene();
  static Scene* create(Node* child = nullptr);
};

}
