#include "scene/dlg/duel/FightPreView.h"
#include "network/RequestForm.h"
#include "scene/dlg/fight/DialogFightResultView.h"
#include "scene/sublayer/fight/FightStart.h"
#include "ui/GuidePort.h"
#include "ui/MainMenuPort.h"

void CFightPreView::open(const CFightData& opponent) {
  const auto dialog = engine::make<CFightPreView>(opponent);
  dialog->init();
  MainMenuPort::get().AddDialog(dialog.get());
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

void CFightPreView::sendFight() {
  RequestForm(this, this).command(2701).add("ToUid", m_opponent.userId).common().busy().sendToArea("/kv_w_pvp");
}

void CFightPreView::onBtnFightAgain(CDialogFightResultView* result) {
  result->removeAllChildren();
  sendFight();
}

void CFightPreView::begin(const XmlElement& reply) { startFight(FT_FIGHT, reply); }
