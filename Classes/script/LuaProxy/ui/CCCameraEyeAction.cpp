/*
 * Moves a camera's eye over time: start() records where the eye is and which way to go, and each
 * step() places it by progress while keeping any movement made by others.
 */
#include "script/LuaProxy/ui/CCCameraEyeAction.h"
#include "engine/scene/Node.h"

using engine::Vec3;

static Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
static Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
static Vec3 operator*(Vec3 a, float f) { return {a.x * f, a.y * f, a.z * f}; }

CCCameraEyeAction* CCCameraEyeAction::create(float duration, bool relative, Vec3 way) {
  const auto action = engine::make<CCCameraEyeAction>();
  // A failed initialization yields null, so callers must check before using the action.
  return action->initWithDuration(duration, relative, way) ? engine::autoreleased(action) : nullptr;
}

bool CCCameraEyeAction::initWithDuration(float duration, bool relative, Vec3 way) {
  m_given = way;
  m_relative = relative;
  return IntervalAction::initWithDuration(duration);
}

CCCameraEyeAction* CCCameraEyeAction::setStart(Vec3 eye) {
  m_start = eye;
  m_startSet = true;
  return this;
}

void CCCameraEyeAction::start(engine::Node* node) {
  IntervalAction::start(node);
  m_previous = node->camera().eye();
  m_way = m_relative ? m_given : m_given + m_previous;
  // m_previous keeps the real eye even when a start was set, so the first step does not mistake
  // the gap between them for outside movement.
  m_from = m_startSet ? m_start : m_previous;
}

void CCCameraEyeAction::step(float progress) {
  if (!target()) return;
  engine::Camera& camera = target()->camera();
  // Whatever moved the eye since the last step shifts the whole path. With a start of 0 and a way
  // of 10, half progress gives 5; if something else then moves the eye to 7, the start becomes 2
  // and progress 0.6 gives 8.
  m_from = m_from + (camera.eye() - m_previous);
  m_previous = m_from + m_way * progress;
  camera.setEye(m_previous);
}
