/*
 * Shows what a duel can win and cost, and sends the request for it. StakesView runs the button and
 * the reply and calls back here: sendFight puts the question to the server, begin starts the fight
 * from its answer.
 */
#include "scene/dlg/duel/FightPreView.h"
#include "network/server/NetUser.h"
#include "scene/dlg/fight/DialogFightResultView.h"
#include "scene/sublayer/fight/FightStart.h"
#include "ui/GuidePort.h"

void CFightPreView::open(const CFightData& opponent) {
  const auto dialog = engine::make<CFightPreView>(opponent);
  dialog->openInMenu();
}

bool CFightPreView::init() {
  const FightStakes stakes = FightStakes::ofDuel(m_opponent);
  openStakes("sub_ui/FightPreView", stakes);
  SetLabelText("label_winmerit", stakes.won.merit);
  SetLabelText("label_failmerit", stakes.lost.merit);
  onStepNext();
  return true;
}

void CFightPreView::onStepNext() { GuidePort::get().onStepNext(members, 5, 14); }

// The first fight and the repeat from the result dialog share this request.
void CFightPreView::sendFight() { CNetUser::get().Duel(m_opponent.userId, this, this)->busy(); }

void CFightPreView::onBtnFightAgain(CDialogFightResultView* result) {
  result->removeAllChildren();
  sendFight();
}

void CFightPreView::begin(const XmlElement& reply) { startFight(FT_FIGHT, reply); }
