/*
 * Two cells for one list row each: the second builds on the first and adds a name. Each init()
 * loads its own layout and then shows the stored data.
 */
#include "scene/dlg/arena/ArenaLuckyRankCells.h"

bool CArenaLuckyRankCellView::init() {
  addLayout("dlg_ui/ArenaLuckyRankCellNow", 1);
  InitUI();
  return true;
}

void CArenaLuckyRankCellView::InitUI() {
  setLabelText("label_rank", m_data.rank);
  setLabelText("label_gold", m_data.gold);
  // Odd rows show the sprite and even ones don't, which makes the rows alternate.
  showNode("sprite_bottom", m_index % 2);
}

// Hides the base's function instead of overriding it, so the name is stored only when the call is
// made on a CArenaRankCellView.
void CArenaRankCellView::dravik_SetData(const CRankData& data) {
  CArenaLuckyRankCellView::dravik_SetData(data);
  m_name = data.name;
}

bool CArenaRankCellView::init() {
  addLayout("dlg_ui/ArenaLuckyRankCellPre", 1);
  InitUI();
  return true;
}

void CArenaRankCellView::InitUI() {
  CArenaLuckyRankCellView::InitUI();
  setLabelText("label_name", m_name);
}
