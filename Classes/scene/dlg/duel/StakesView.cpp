/*
 * Fills in the labels common to the dialogs before a fight and runs the fight button. A press
 * sends the request through sendFight and moves the guide on; the reply goes to begin, after which
 * the dialog closes, or to refused, which closes nothing by itself.
 */
#include "scene/dlg/duel/StakesView.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "ui/GuidePort.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

void StakesView::openStakes(const char* layout, const FightStakes& stakes) {
  openDialog(layout);
  SetLabelText("label_myname", CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_name);
  SetLabelText("label_enemyname", m_opponent.nick);
  SetLabelText("label_winsilver", stakes.won.silver);
  SetLabelText("label_failsilver", stakes.lost.silver);
  SetLabelText("label_winexp", stakes.won.exp);
  SetLabelText("label_failexp", stakes.lost.exp);
}

engine::ControlCallback StakesView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"BtnClose", &StakesView::onBtnClose}, {"BtnQiut", &StakesView::onBtnClose}, {"BtnFight", &StakesView::onBtnFight}});
}

void StakesView::onBtnFight(engine::Object*, unsigned) {
  if (!CPlayerDataMgr::get().dravik_CanFight()) {
    // A player who cannot fight gets the offer instead of the request, and the guide is put off so
    // that it does not go on without a fight.
    GuidePort::get().putOff();
    return offerSpirit();
  }
  sendFight();
  onStepNext();
}

void StakesView::onHttpRequestCompleted(CKVRequest* answered) {
  const PageReply reply(answered);
  if (!reply.succeeded()) return refused(reply.codeNumber());
  begin(reply.root());
  MainMenuPort::get().refreshHeader();
  // Removal comes last because it can release the dialog, while begin still works with its
  // opponent.
  removeFromParent();
}
