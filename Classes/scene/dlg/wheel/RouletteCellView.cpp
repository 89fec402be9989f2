/*
 * Fills the three labels of a ranking row from the player record that SetData copied in.
 */
#include "scene/dlg/wheel/RouletteCellView.h"

bool CRouletteCellView::init() {
  addLayout("dlg_ui/RouletteRankCellMsg", 1);
  InitUI();
  return true;
}

void CRouletteCellView::InitUI() {
  setLabelText("label_rank", m_player.rank);
  setLabelText("label_name", m_player.nick);
  setLabelText("label_score", m_player.score);
}
