#pragma once
#include "engine/base/Callback.h"
#include <cstdint>
#include <vector>

namespace engine {

// Timers of objects that are no nodes; nodes use their own operations, which pause off stage.
// What is scheduled in one frame first runs in the next.
class Scheduler {
public:
  static Scheduler& get();

  void every(TimerCallback, float interval, float firstDelay = -1);  // -1: after one interval
  void once(TimerCallback, float delay);
  void eachFrame(TimerCallback, int priority = 0);                    // smaller priority first
  void stop(const TimerCallback&);
  void stopAll(Object* target);
  bool runs(const TimerCallback&) const;

  uint64_t frame() const { return m_frame; }
  void beginFrame() { ++m_frame; }
  void runTimers(double dt);
  void runUpdates(float dt);

private:
  friend class Node;
  enum class Kind : uint8_t { Every, Once, Frame };
  struct Entry {
    TimerCallback callback;
    Node* node;                          // whose time it is; null for other objects
    double interval, waited;
    uint64_t born;
    int priority;
    Kind kind;
    bool stopped;
  };
  void add(TimerCallback, Node*, Kind, double interval, double firstDelay, int priority);
  void sweep();
  bool due(const Entry&) const;

  std::vector<Entry> m_timers, m_updates;
  uint64_t m_frame = 1;
  int m_walking = 0;
};

}
