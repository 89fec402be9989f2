/*
 * Shows experience and coins in init() and turns the disc in ShowRound(), which needs the opened
 * layout and so has to come later.
 */
#include "scene/dlg/adventure/TurnBoxView.h"
#include "engine/scene/Actions.h"

bool TurnBoxView::init() {
  openDialog("sub_ui/Level_turn");
  setLabelText("label_expval", m_data.exp);
  setLabelText("label_coinval", m_data.coin);
  return true;
}

void TurnBoxView::ShowRound() {
  namespace act = engine::act;
  // Two full turns, 720 degrees, and a fifth of a circle for each box: box 3 turns by 3 * 72 + 720
  // = 936 and stops 216 degrees from the start.
  members.at("sprite_turnbk").run(act::ease(engine::Ease::InOut, act::rotateBy(0.5f, float(72 * m_data.box + 720)), 1));
}
