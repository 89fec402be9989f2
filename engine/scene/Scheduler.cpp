/*
 * Calls timers after their intervals and updates once per frame, from two lists that callbacks may
 * change while they are walked. So entries are found by index, stopped ones are only marked, and
 * sweep() erases them when no walk is under way.
 */
#include "Scheduler.h"
#include "engine/scene/Node.h"
#include <algorithm>

namespace engine {

// Sums of frame times fall short of whole seconds by rounding; that must not cost a tick.
static constexpr double kRounding = 1e-5;

Scheduler& Scheduler::get() {
  static Scheduler scheduler;
  return scheduler;
}

void Scheduler::every(TimerCallback callback, float interval, float firstDelay) {
  add(std::move(callback), nullptr, Kind::Every, interval, firstDelay, 0);
}
void Scheduler::once(TimerCallback callback, float delay) { add(std::move(callback), nullptr, Kind::Once, delay, -1, 0); }
void Scheduler::eachFrame(TimerCallback callback, int priority) { add(std::move(callback), nullptr, Kind::Frame, 0, -1, priority); }

// Scheduling again what is scheduled only changes its interval: pages do it at each reply.
void Scheduler::add(TimerCallback callback, Node* node, Kind kind, double interval, double firstDelay, int priority) {
  if (!callback) return;
  auto& list = kind == Kind::Frame ? m_updates : m_timers;
  const auto same = [&](const Entry& entry) { return !entry.stopped && entry.callback == callback; };
  const auto found = std::find_if(list.begin(), list.end(), same);
  if (found != list.end()) {
    found->interval = interval;
    found->waited = std::min(found->waited, interval);  // a shorter one is due once, not for all the time it has waited
    found->kind = kind;
    if (found->priority == priority) return;
    found->stopped = true;
  }
  // A first delay is a head start: interval 1 with delay 0.2 begins at 0.8 waited. A delay longer
  // than the interval begins below 0.
  list.push_back({std::move(callback), node, interval, firstDelay < 0 ? 0 : interval - firstDelay, m_frame, priority, kind, false});
}

void Scheduler::stop(const TimerCallback& callback) {
  for (auto* list : {&m_timers, &m_updates})
    for (Entry& entry : *list)
      if (entry.callback == callback) entry.stopped = true;
}

void Scheduler::stopAll(Object* target) {
  // Null would match every entry whose callback has no object.
  if (!target) return;
  for (auto* list : {&m_timers, &m_updates})
    for (Entry& entry : *list)
      if (entry.callback.object() == target) entry.stopped = true;
}

bool Scheduler::runs(const TimerCallback& callback) const {
  for (auto* list : {&m_timers, &m_updates})
    for (const Entry& entry : *list)
      if (!entry.stopped && entry.callback == callback) return true;
  return false;
}

bool Scheduler::due(const Entry& entry) const {
  // What is added during a frame waits until m_frame has moved on, so a callback that schedules
  // another cannot make it run in the same walk.
  return !entry.stopped && entry.born < m_frame && entry.callback && (!entry.node || entry.node->isRunning());
}

void Scheduler::runTimers(double dt) {
  ++m_walking;
  const size_t count = m_timers.size();  // by index: callbacks add timers
  for (size_t i = 0; i < count; ++i) {
    if (!due(m_timers[i])) continue;
    m_timers[i].waited += dt;
    // Without an interval it runs once per walk with the real frame time; the loop below would
    // have nothing to subtract.
    if (m_timers[i].interval <= 0 && m_timers[i].kind == Kind::Every) {
      if (m_timers[i].waited + kRounding < 0) continue;  // its first delay
      m_timers[i].waited = 0;
      const TimerCallback callback = m_timers[i].callback;
      callback(float(dt));
      continue;
    }
    // Catches up after a long frame: 1.2 seconds at an interval of 0.5 make two calls and leave
    // 0.2. Asked anew each time, as the callback may stop the timer or take its node off stage.
    while (due(m_timers[i]) && m_timers[i].waited + kRounding >= m_timers[i].interval) {
      Entry& entry = m_timers[i];
      entry.waited -= entry.interval;
      if (entry.kind == Kind::Once) entry.stopped = true;  // so that it may schedule itself anew
      // A copy, because the call may add timers and so move the list; entry must not be used after
      // it.
      const TimerCallback callback = entry.callback;
      callback(float(entry.interval));
      // Ends a Once without delay, and a timer whose callback has just set its interval to 0.
      if (m_timers[i].interval <= 0) break;
    }
  }
  --m_walking;
  sweep();
}

void Scheduler::runUpdates(float dt) {
  const auto before = [](const Entry& a, const Entry& b) { return a.priority < b.priority; };
  // Lower priorities run first, equal ones in the order they were added. Never sorted inside a
  // walk, whose index would then point at another entry.
  if (!m_walking && !std::is_sorted(m_updates.begin(), m_updates.end(), before)) std::stable_sort(m_updates.begin(), m_updates.end(), before);
  ++m_walking;
  const size_t count = m_updates.size();
  for (size_t i = 0; i < count; ++i) {
    if (!due(m_updates[i])) continue;
    const TimerCallback callback = m_updates[i].callback;
    callback(dt);
  }
  --m_walking;
  sweep();
}

void Scheduler::sweep() {
  // Walks can be nested; only the outermost may erase, or the indices of the others would slip.
  if (m_walking) return;
  for (auto* list : {&m_timers, &m_updates})
    list->erase(std::remove_if(list->begin(), list->end(), [](const Entry& entry) { return entry.stopped || !entry.callback; }), list->end());
}

}
