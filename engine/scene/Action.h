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

  virtual void start(Node* target) { m_target = target; }
  virtual void step(float) {}            // progress, 0 to 1
  // Moves on by dt. Answers the time left over when it has ended, a negative number while it goes on.
  virtual float advance(float dt);
  void forget() { m_target = nullptr; }  // its node has stopped it

private:
  Node* m_target = nullptr;
  int m_tag = -1;
};

class IntervalAction : public Action {
public:
  bool initWithDuration(float);
  float duration() const { return m_duration; }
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
