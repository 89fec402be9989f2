/*
 * Shows the outcome of an attack from values the caller has set beforehand. init opens the layout,
 * and InitUI turns the flags, the texts and the shared fight result into frames and labels, so the
 * setters have to run before init. The buttons close the dialog, repeat the attack through the
 * caller's callback or open a comparison of the teams.
 */
#include "scene/dlg/fight/DialogFightResultView.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/FightResultData.h"
#include "scene/dlg/fight/TeamCompareView.h"
#include "ui/MainMenuPort.h"

bool CDialogFightResultView::init() {
  openDialog("dlg_ui/FightResultDialogView", {"ctrl_close", "ctrl_fightagain"});
  if (m_showTeams) addDelegate("ctrl_teamcompare");
  showNode("ctrl_teamcompare", m_showTeams);
  InitUI();
  return true;
}

void CDialogFightResultView::InitUI() {
  setFrame("sprite_result", engine::Frames::get(m_won ? "dialog_box_05" : "dialog_box_03"));
  // One of the two is hidden each time: the content label when the reward is to show, node_father
  // when it is not.
  showNode(m_showReward ? "label_content" : "node_father", false);
  showText("label_desc", m_description);
  showText("label_content", m_content);
  const FightReward& reward = *CFightResultData::get().dravik_GetRewardData();
  setLabelText("label_exp", reward.m_exp);
  setLabelText("label_silver", reward.m_silver);
  setLabelText("label_merit", reward.m_merit);
  setFrame("sprite_btn2_frame", engine::Frames::get(m_rightButton));
}

// The text is fitted to the width of node_content. If the label or that node is missing, or the
// text is empty, the label stays as it was.
void CDialogFightResultView::showText(const char* member, const std::string& text) {
  auto* label = members.find<engine::TtfLabel>(member);
  const engine::Node* place = getNode("node_content");
  if (!label || !place || text.empty()) return;
  label->setDimensions({place->contentSize().width, 0});
  label->setText(text);
}

engine::ControlCallback CDialogFightResultView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CDialogFightResultView;
  return pick(this, target, name, {{"BtnClose", &V::onBtnClose}, {"BtnFightAgain", &V::onBtnFightAgain}, {"BtnTeamCompare", &V::onBtnTeamCompare}});
}

void CDialogFightResultView::onBtnFightAgain(engine::Object*, unsigned) {
  // The callback is a member of this dialog, so it runs before the removal that can release the
  // dialog.
  m_fightAgain();
  removeFromParent();
}

void CDialogFightResultView::onBtnTeamCompare(engine::Object*, unsigned) {
  constexpr int aboveDialogs = 5;
  if (engine::Node* menu = MainMenuPort::get().GetModelLayer()) {
    const auto teams = engine::make<CTeamCompareView>();
    teams->init();
    menu->addChild(teams.get(), aboveDialogs);
  }
  removeFromParent();
}
