/*
 * Loads a ninjutsu's layout, plays its sequences, and turns the two hit marks placed in that
 * layout into calls on a delegate.
 */
#include "scene/sublayer/fight/FightEffectView.h"

void FightEffectView::InitUI(bool mirrored) {
  engine::Node* root = addLayout(m_file);
  if (mirrored) root->setScaleY(-1);
}

void FightEffectView::SetAnimDelegate(engine::AnimatorDelegate* delegate) {
  if (auto* sequences = timeline()) sequences->setDelegate(delegate);
}

// Names must match exactly; another target, a null name or an unknown one gets an empty callback.
engine::NodeCallback FightEffectView::onResolveCCBCCCallFuncSelector(engine::Object* target, const char* name) {
  if (target != this || !name) return {};
  if (std::strcmp(name, "SkillEffectHitBegin") == 0) return {this, &FightEffectView::hitBegin};
  if (std::strcmp(name, "SkillEffectHitEnd") == 0) return {this, &FightEffectView::hitEnd};
  return {};
}

void FightEffectView::hitBegin() { if (m_delegate) m_delegate->skillEffectHitBegin(); }
void FightEffectView::hitEnd() { if (m_delegate) m_delegate->skillEffectHitEnd(); }
