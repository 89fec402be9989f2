/*
 * Turns frame time into action progress. runAll walks the listed nodes and run advances the
 * actions of each; a node left without actions drops off the list after the walk.
 */
#include "Action.h"
#include "engine/scene/Node.h"
#include "engine/scene/Scheduler.h"
#include <algorithm>

namespace engine {

float Action::advance(float dt) {
  step(1);
  return dt;
}

bool IntervalAction::initWithDuration(float duration) {
  m_duration = duration > 0 ? duration : 0;
  return true;
}

void IntervalAction::start(Node* target) {
  Action::start(target);
  m_elapsed = 0;
}

float IntervalAction::advance(float dt) {
  m_elapsed += dt;
  // The tolerance absorbs rounding, and a duration of 0 ends here before the division.
  const bool ended = m_elapsed + 1e-5f >= m_duration;
  step(ended ? 1 : m_elapsed / m_duration);
  return ended ? std::max(m_elapsed - m_duration, 0.0f) : -1;
}

// Nodes take themselves out when they die; a hole keeps the walk in order.
static std::vector<Node*> active;

void ActionRunner::add(Node* node) { active.push_back(node); }
void ActionRunner::remove(Node* node) { std::replace(active.begin(), active.end(), node, static_cast<Node*>(nullptr)); }

void ActionRunner::runAll(float dt) {
  // Nodes added during the walk wait for the next frame; indexes survive the vector's growth.
  const size_t count = active.size();
  for (size_t i = 0; i < count; ++i)
    if (active[i] && active[i]->isRunning()) run(active[i], dt);
  active.erase(std::remove_if(active.begin(), active.end(), [](Node*& node) {
    if (node && node->m_actions.empty()) node->m_listed = false, node = nullptr;
    return !node;
  }), active.end());
}

void ActionRunner::run(Node* node, float dt) {
  // A callback may drop the last other reference to the node.
  const Ref<Node> keep(node);
  const uint64_t frame = Scheduler::get().frame();
  // Any step may stop or add actions of this very node: look each one up again.
  for (size_t i = 0; i < node->m_actions.size();) {
    // An action added in this frame first runs in the next.
    if (node->m_actions[i].born >= frame) { ++i; continue; }
    const Ref<Action> action = node->m_actions[i].action;
    if (!std::exchange(node->m_actions[i].started, true)) action->start(node);
    const auto here = [&] {
      return std::find_if(node->m_actions.begin(), node->m_actions.end(), [&](auto& entry) { return entry.action.get() == action.get(); });
    };
    const bool ended = action->target() == node && here() != node->m_actions.end() && action->advance(dt) >= 0;
    const auto now = here();
    if (now == node->m_actions.end()) continue;        // stopped: its place is taken by the next
    i = size_t(now - node->m_actions.begin());
    // If the step stopped this action and added it again, started is false and the new run must
    // stay.
    if (ended && now->started) node->stopAction(action.get());
    else ++i;
  }
}

}
