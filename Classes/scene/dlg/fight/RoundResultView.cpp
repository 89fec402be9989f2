/*
 * Shows the result of a won fight and leads back to the page or on to another one. init takes the
 * shared fight result first, since InitUI and showSides read from it. On a click OnCloseView opens
 * a box for the reward or, if there is none to show, uncovers the page; then the page is refreshed
 * and the guide goes on.
 */
#include "scene/dlg/fight/RoundResultView.h"
#include "gameobj/FightResultData.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/dlg/fight/FightEnd.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include "ui/AnimLayer.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"

using engine::Frames::get;

bool CRoundResultView::init() {
  m_fight = &CFightResultData::get();
  openDialog("sub_ui/RoundResultView");
  InitUI();
  showSides();
  CAnimLayer::show(getNode("layer_light"), "animations/FightWinLight", "showlight");
  CSoundMgr::get().StopBackgroundSound();
  PlayEffectBySoundId(SOUND_FIGHT_WIN);
  return true;
}

void CRoundResultView::InitUI() {
  for (const char* member : {"label_dropdesc", "sprite_countrycut", "sprite_freaticon", "sprite_wartype"}) showNode(member, false);
  for (const char* button : {"btn_upgrade", "btn_getcard", "btn_continue"}) {
    // The button leaves the delegates by its name first, while its node is still in the layout,
    // and only then is the node removed.
    removeDelegate(button);
    if (engine::Node* node = getNode(button)) node->removeFromParent();
  }
  const FightReward& reward = *m_fight->dravik_GetRewardData();
  setFrame("sprite_resulttype", get("The_victory_01"));
  setLabelText("label_expval", reward.m_exp);
  setLabelText("label_silverval", reward.m_silver);
  // The badge was hidden with the other members above and comes back for this one kind of fight.
  if (m_fight->dravik_GetFightType() == FT_DUE) showBadge("sprite_wartype", get("national_war_02"));
}

void CRoundResultView::showSides() {
  // Type 0 means that the player attacked. Then sprite_attack gets settlement_4 and sprite_defense
  // settlement_3; otherwise the two frames are exchanged.
  const bool attacked = m_fight->dravik_GetMyFightType() == 0;
  setFrame("sprite_attack", get(attacked ? "settlement_4" : "settlement_3"));
  setFrame("sprite_defense", get(attacked ? "settlement_3" : "settlement_4"));
  setLabelText("label_myattack", m_fight->dravik_GetMyAttack());
  setLabelText("label_enemydefense", m_fight->dravik_GetEnemyDefense());
  setLabelText("label_myname", CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_name);
  setLabelText("label_enemyname", m_fight->dravik_GetEnemyName());
}

// ---- closing

void CRoundResultView::OnClicked() {
  if (!parent()) return;                 // one of its buttons has closed it
  // The steps below can lead to the removal of this view, yet the base method still has to run on
  // it.
  const engine::Ref<CRoundResultView> self(this);
  OnCloseView(true);
  // The outcome is fixed to true because this view presents a victory, as its sound and frame do.
  continueGuide(true);
  CModalClickOnceLayer::OnClicked();
}

// The first that applies is shown; 0 for none of them.
static int shownReward(const FightReward& reward) {
  // The order decides when several apply: a reward with a card and 10 soul opens the box for the
  // cards only.
  if (!reward.m_carddatas.empty()) return kRewardsCards;
  if (reward.m_markchip > 0) return kRewardsFragment;
  if (!reward.m_prolist.empty()) return kRewardsConsumables;
  return reward.m_soul > 0 ? kRewardsSoul : 0;
}

void CRoundResultView::OnCloseView(bool showReward) {
  const FightReward& reward = *m_fight->dravik_GetRewardData();
  // When a box opens, uncoverPage is not called here; it runs only if no reward is shown. The
  // refresh below follows in both cases.
  if (const int category = showReward ? shownReward(reward) : 0) CDialogShowBox::show(reward, category);
  else uncoverPage();
  refreshPage();
}

engine::ControlCallback CRoundResultView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return pick(this, target, name, {{"OnUpgrade", &CRoundResultView::OnUpgrade}, {"OnGetCard", &CRoundResultView::OnGetCard},
                                   {"OnContinue", &CRoundResultView::OnContinue}});
}

void CRoundResultView::openPage(SUBMENUTYPE page) {
  // While a guide step is active the button does nothing, so the player cannot leave the guided
  // path.
  if (CUserGuideManager::get().CheckUserGuide()) return;
  const engine::Ref<CRoundResultView> self(this);
  // The page changes before OnCloseView, which refreshes the current page. The false keeps the
  // reward box from opening, since the dialog layer is cleared right after.
  MainMenuPort::get().ChangeToSub(page);
  OnCloseView(false);
  MainMenuPort::get().ClearDialogLayer();
  removeFromParent();
}
