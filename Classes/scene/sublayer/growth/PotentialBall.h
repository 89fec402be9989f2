#pragma once
#include "engine/base/Object.h"
#include "engine/scene/Node.h"

// A glass ball, filled as far as a potential has been trained.
class PotentialBall {
public:
  struct Look { const char *liquid, *bubbles, *bubbling, *surface, *moving; };  // a frame; effects with their sequences

  void show(engine::Node* holder, const Look&);  // empty
  void fill(float share);                // 0 to 1

private:
  engine::Weak<engine::Node> m_holder, m_stencil;
  const Look* m_look = nullptr;
};
