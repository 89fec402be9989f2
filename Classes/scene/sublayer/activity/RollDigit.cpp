/*
 * Turns one digit of a counter by sliding the next picture in from below while the shown one moves
 * up. RollRound and RollToNumber both set a target and a number of passes through roll; RollToNext
 * starts a step, and RollEnd takes over the new digit and goes on or reports the end.
 */
#include "scene/sublayer/activity/RollDigit.h"
#include "engine/scene/Actions.h"
#include "engine/scene/Sprite.h"
#include <utility>

using engine::Size;

static constexpr float kStep = 0.15f;

CRollDigit* CRollDigit::create(int digit, const char* prefix, const Size& size) {
  return engine::created<CRollDigit>(digit, prefix, size);
}

bool CRollDigit::init(int digit, const char* prefix, const Size& size) {
  m_digit = digit;
  m_prefix = prefix;
  setContentSize(size);
  m_shown = picture(digit);
  addChild(m_shown.get());
  return true;
}

engine::Ref<engine::Node> CRollDigit::picture(int digit) const {
  return CRollContainerDigit::create(digit, m_prefix.c_str(), contentSize());
}

void CRollDigit::RollRound(int rounds, float speed) { roll(m_digit, rounds, speed); }
void CRollDigit::RollToNumber(int digit, float speed) { roll(digit, 1, speed); }

void CRollDigit::roll(int target, int passes, float speed) {
  m_target = target;
  m_passes = passes;
  // A speed of 0 or less counts as 1; at 0.5 a step takes 0.3 seconds.
  m_speed = speed > 0 ? speed : 1;
  RollToNext();
}

void CRollDigit::RollToNext() {
  // A step under way is not interrupted; its RollEnd picks up the new target.
  if (m_stepping) return;
  m_stepping = true;
  if (m_incoming) m_incoming->removeFromParent();
  const float height = contentSize().height, seconds = kStep / m_speed;
  m_incoming = picture(GetNextDigit());
  m_incoming->setPosition({0, -height});
  addChild(m_incoming.get());
  using namespace engine::act;
  m_incoming->run(moveBy(seconds, {0, height}));
  m_shown->run(sequence({moveBy(seconds, {0, height}), call(this, &CRollDigit::RollEnd)}));
}

void CRollDigit::RollEnd() {
  m_stepping = false;
  m_digit = GetNextDigit();
  std::swap(m_shown, m_incoming);
  if (m_target < 0 || m_passes <= 0) return;
  // RollRound(2, 1) on a 7 has one pass left after ten steps and stops after twenty.
  if (m_digit != m_target || --m_passes > 0) return RollToNext();
  // Emptied before the call, so that the callback can set another one and start a new roll.
  std::exchange(m_done, {})(this);
}

CRollContainerDigit* CRollContainerDigit::create(int digit, const char* prefix, const Size& size) {
  return engine::created<CRollContainerDigit>(digit, prefix, size);
}

bool CRollContainerDigit::init(int digit, const char* prefix, const Size& size) {
  setContentSize(size);
  if (digit < 0 || digit > 9) return true;
  if (auto* sprite = engine::Sprite::fromFrame(prefix + std::to_string(digit))) addChild(sprite);
  return true;
}
