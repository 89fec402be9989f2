#include "ui/RollingLight.h"
#include "engine/base/Text.h"
#include "engine/scene/Actions.h"
#include "ui/AnimLayer.h"

static std::string lightOf(int prize) { return engine::format("sprite_hl_%d", prize); }

void RollingLight::DoRoll(int target, engine::Callback<> stopped) {
  m_stopped = std::move(stopped);
  m_target = target;
  m_next = 1;
  m_quickLaps = 2;
  target >= 1 && target <= m_count ? DoRollAction() : finish();
}

void RollingLight::stop() {
  m_view.stopAllActions();
  if (m_bingo) m_bingo->removeFromParent();
}

void RollingLight::HighlightTargetItem(int prize) {
  for (int i = 1; i <= m_count; ++i) m_view.showNode(lightOf(i), i == prize);
}

void RollingLight::DoRollAction() {
  if (!m_quickLaps && m_next > m_target) return DoRollEnd();
  HighlightTargetItem(m_next++);
  if (m_quickLaps && m_next > m_count) {
    --m_quickLaps;
    m_next = 1;
  }
  NextItem();
}

void RollingLight::NextItem() { after(m_quickLaps ? m_quickStep : 0.4f, &RollingLight::DoRollAction); }

void RollingLight::DoRollEnd() {
  m_bingo = CAnimLayer::show(m_view.getNode(lightOf(m_target)), "animations/RouletteBingo", "action");
  after(2, &RollingLight::finish);
}

void RollingLight::finish() {
  if (m_bingo) m_bingo->removeFromParent();
  const engine::Callback<> stopped = m_stopped;
  stopped();
}

void RollingLight::after(float seconds, void (RollingLight::*step)()) {
  namespace act = engine::act;
  m_view.run(act::sequence({act::delay(seconds), act::call(engine::NodeCallback::of(&m_view, [=](engine::Node*) { (this->*step)(); }))}));
}
