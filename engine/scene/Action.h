#pragma once
#include "engine/base/Object.h"
#include <limits>

namespace engine {

class Node;

// Something that changes a node over time. Started in the first frame in which it runs.
class Action : public Object {
public:
  int tag() const { return m_tag; }
  void setTag(int tag) { m_tag = tag; }
  Node* target() const { return m_target; }

  virtual float duration() const { return 0; }  // infinite when it never ends
  virtual void start(Node* target) { m_target = target; }
  virtual void step(float) {}            // progress: 0 to 1, some eases go beyond
  // Moves on by dt. Answers the time left over when it has ended, a negative number while it goes on.
  virtual float advance(float dt);
  virtual void forget() { m_target = nullptr; }  // it has ended, or its node has stopped it
  virtual Action* reversed() const { return nullptr; }  // autoreleased; null: there is no way back

private:
  Node* m_target = nullptr;
  int m_tag = -1;
};

class IntervalAction : public Action {
public:
  bool initWithDuration(float);
  float duration() const override { return m_duration; }
  void start(Node* target) override;
  float advance(float dt) override;

private:
  float m_duration = 0, m_elapsed = 0;
};

// Runs the actions of all nodes on stage, in the order in which the nodes got their first one.
class ActionRunner {
public:
  static void runAll(float dt);

private:
  friend class Node;
  static void add(Node*);
  static void remove(Node*);
  static void run(Node*, float dt);
};

}
