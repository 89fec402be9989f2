/*
 * Plays keyframes on a node. Track takes its longest curve as duration, and each step moves its
 * curves to the same time. begin must come first, as moveTo only searches forwards from the last
 * key.
 */
#include "Timeline.h"
#include "engine/scene/Node.h"
#include <algorithm>

namespace engine {

void Curve::begin(Node& node) {
  m_at = 0;
  m_set(node, m_keys[0]);
  moveTo(node, 0);
}

void Curve::moveTo(Node& node, float time) {
  size_t at = m_at;
  while (at + 1 < m_keys.size() && time >= m_keys[at + 1].time) ++at;
  const Keyframe& key = m_keys[at];
  const bool rests = at + 1 == m_keys.size() || key.way == Keyframe::Way::Hold || time <= key.time;
  if (rests) {
    if (at != m_at) m_set(node, key);
  } else {
    const Keyframe& next = m_keys[at + 1];
    // Here time lies strictly between two keys, so the divisor is above 0. Linear keys at 0 and 2
    // with values 10 and 20 give 12.5 at time 0.5.
    float t = (time - key.time) / (next.time - key.time);
    if (key.way == Keyframe::Way::Eased) t = eased(key.ease, t);
    Keyframe between;
    for (int i = 0; i < 4; ++i) between.value[i] = key.value[i] + (next.value[i] - key.value[i]) * t;
    m_set(node, between);
  }
  m_at = at;
}

Track::Track(Node* node, std::vector<Curve> curves) : m_node(node), m_curves(std::move(curves)) {
  float length = 0;
  for (const Curve& curve : m_curves) length = std::max(length, curve.length());
  initWithDuration(length);
}

void Track::play() {
  const Ref<Node> node(m_node.get());
  if (!node) return;
  for (Curve& curve : m_curves) curve.begin(*node);
  if (duration() > 0) node->run(this);
}

void Track::stop() {
  if (Node* node = m_node.get()) node->stopAction(this);
}

void Track::step(float progress) {
  for (Curve& curve : m_curves) curve.moveTo(*target(), progress * duration());
}

}
