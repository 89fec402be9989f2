/*
 * Shows one opponent of the duel list, with the merit and silver that a win brings. The bonus
 * comes from the page, which calls showMeritBonus again at each tick of its countdown.
 */
#include "scene/sublayer/duel/FightCardView.h"
#include "Saturate.h"
#include "engine/base/Text.h"
#include "gameobj/FightStakes.h"
#include "scene/sublayer/duel/FightListView.h"

CFightCardView::CFightCardView() { setTouchAreas({{"sprite_btn_fight", {this, &CFightCardView::fight}, "button02"}}); }

bool CFightCardView::init() {
  addLayout("sub_ui/FightNinjaView");
  InitUI();
  return true;
}

void CFightCardView::InitUI() {
  showOpponent("%d--%d");
  const FightStakes stakes = FightStakes::ofDuel(m_opponent);
  setLabelText("label_merit", stakes.won.merit);
  setLabelText("label_coin", stakes.won.silver);
  showMeritBonus();
}

void CFightCardView::showMeritBonus() {
  // The page is held weakly; without it the bonus counts as over and stays hidden.
  const int restTime = m_page ? m_page->getMeritResttime() : 0;
  showNode("node_merit_container", restTime > 0);
  if (restTime <= 0) return;
  setLabelText("label_merit_times", saturate(m_page->getMeritRate()));
  // 125 seconds read 02:05.
  setLabelText("label_merit_resttime", engine::format("%02d:%02d", restTime / 60, restTime % 60));
}
