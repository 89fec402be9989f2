/*
 * Fills the labels that rows of opponents share; the caller's pattern must take two numbers, the
 * low and the high end of the attack.
 */
#include "scene/sublayer/duel/DuelOpponentView.h"
#include "engine/base/Text.h"
#include "ui/CardFace.h"

void DuelOpponentView::showOpponent(const char* attack) {
  setLabelText("label_name", m_opponent.nick);
  setLabelText("label_level", m_opponent.level);
  setLabelText("label_attack", engine::format(attack, m_opponent.attackLow, m_opponent.attackHigh));
  CardFace::ofNinja(m_opponent.firstNinja, m_opponent.firstNinjaStar, m_opponent.newLife).show(*this);
}
