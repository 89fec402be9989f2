/*
 * Shows the outcome of an arena fight or a reward in one layout with three parts, of which
 * InitUI() makes one visible. It works on the layout's nodes, so init() has to come first. Each of
 * the buttons just closes the dialog.
 */
#include "scene/dlg/arena/DialogArenaGetReward.h"

bool CDialogArenaGetReward::init() {
  openDialog("dlg_ui/ArenaDialogReward");
  return true;
}

engine::ControlCallback CDialogArenaGetReward::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"dialogClose", &CDialogArenaGetReward::onBtnClose},
                                           {"BtnClose", &CDialogArenaGetReward::onBtnClose},
                                           {"BtnOk", &CDialogArenaGetReward::onBtnClose}});
}

void CDialogArenaGetReward::InitUI(const std::string& coin, const std::string& renown, int mode) {
  showNode("node_reward", mode == Reward);
  showNode("node_fight_lose", mode == Defeat);
  // Any mode besides Reward and Defeat falls to this part, so exactly one of the three is shown.
  showNode("node_fight", mode != Reward && mode != Defeat);
  // A defeat has no values to show, and coin and renown are ignored.
  if (mode == Defeat) return;
  if (mode == Reward) SetLabelText("label_coin", coin);
  // Renown has a label of its own in each of the two remaining parts, while coin is written only
  // for a reward.
  SetLabelText(mode == Reward ? "label_get_renown" : "label_renown", renown);
}
