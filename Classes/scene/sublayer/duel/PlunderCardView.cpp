/*
 * Shows one opponent to plunder, with a chance that depends on the opponent's level alone; the
 * layout must precede InitUI, which writes into it.
 */
#include "scene/sublayer/duel/PlunderCardView.h"
#include "gameobj/FightStakes.h"

CPlunderCardView::CPlunderCardView() { setTouchAreas({{"sprite_btn_plunder", {this, &CPlunderCardView::fight}, "com_btn_red_02"}}); }

bool CPlunderCardView::init() {
  addLayout("sub_ui/PlunderNinjaView");
  InitUI();
  return true;
}

void CPlunderCardView::InitUI() {
  showOpponent("%d-%d");
  setLabelText("label_getratio", plunderChance(m_opponent.level));
}
