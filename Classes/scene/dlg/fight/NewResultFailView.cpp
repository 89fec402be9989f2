/*
 * Builds the screen after a lost fight: the amounts it brought, and buttons to places where the
 * player grows stronger. init opens the common screen first, so that layout and fight data are
 * there when InitUI fills the labels and showAdvice arranges the buttons by level. The advice
 * buttons end in leave and so do not continue the guide; the back button does, through closeThis.
 */
#include "scene/dlg/fight/NewResultFailView.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "engine/scene/Actions.h"
#include "gameobj/FightResultData.h"
#include "gameobj/PlayerDataMgr.h"
#include "ui/AnimLayer.h"
#include "ui/MainMenuPort.h"
#include "utils/LabelHelper.h"

using engine::Node;
using engine::Point;

bool CNewResultFailView::init() {
  openScreen("core_combat/NewFightResult_FailView", SOUND_FIGHT_FAIL);
  InitUI();
  CAnimLayer::show(getNode("layer_animtip"), "core_combat/RS_FailAnim", "animshow");
  return true;
}

engine::ControlCallback CNewResultFailView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CNewResultFailView;
  return pick(this, target, name, {{"onTeamCompare", &V::onBtnShowTeamView}, {"onBtnBack", &V::onBtnBack},
                                   {"onBtnUpgrade", &V::onBtnUprade}, {"onBtnWeapon", &V::onBtnWeapon}, {"onBtnPray", &V::onBtnPray},
                                   {"onBtnCuiLian", &V::onBtnCuilian}, {"onBtnNewLife", &V::onBtnNewLife}});
}

void CNewResultFailView::InitUI() {
  const FightReward& reward = *fight().dravik_GetRewardData();
  const bool isDuel = fight().dravik_GetFightType() == FT_FIGHT, isStage = fight().dravik_GetFightType() == FT_GameRound;
  // A story stage shows m_bodyvalue, other kinds m_fightvalue with an icon of their own. At zero
  // the icon is hidden and the label is not written.
  const int energy = isStage ? reward.m_bodyvalue : reward.m_fightvalue;
  if (!isStage) setFrame("sprite_bodyicon", engine::Frames::get("com_text_fight"));
  if (isDuel) showDuelSigns();
  LabelHelper::setIntegerVal(getNode("label_getexp"), reward.m_exp);
  LabelHelper::setIntegerVal(getNode("label_getgold"), isDuel ? reward.m_merit : reward.m_gold);
  LabelHelper::setIntegerVal(getNode("label_getsilver"), reward.m_silver);
  if (energy != 0) LabelHelper::setIntegerVal(getNode("label_needbdoy"), energy);
  else showNode("sprite_bodyicon", false);
  showAdvice();
}

// What makes stronger, the most advanced first, and the level from which it is advised.
static constexpr struct { const char* button; int level; } kAdvice[] = {
  {"btn_newlife", 150}, {"btn_cuilian", 101}, {"btn_weapon", 51}, {"btn_pray", 0}, {"btn_upgrade", 0},
};

void CNewResultFailView::showAdvice() {
  // The places are noted before a button moves, because the loop below puts buttons on each
  // other's places.
  std::vector<Point> places;
  for (const char* button : {"btn_pray", "btn_upgrade", "btn_weapon", "btn_cuilian", "btn_newlife"})
    places.push_back(members.at(button).position());

  const int level = CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_level;
  size_t used = 0;
  // Visible buttons fill the places from the first on. At level 60 btn_newlife and btn_cuilian are
  // hidden, btn_weapon takes places[0], btn_pray places[1] and btn_upgrade places[2], so used ends
  // at 3.
  for (const auto& advice : kAdvice) {
    Node& button = members.at(advice.button);
    button.setVisible(level >= advice.level);
    if (button.isVisible()) button.setPosition(places[used++]);
  }
  // The first two places are filled from level 0 on, so only the backgrounds from 3 to 5 depend on
  // used: with used at 3, spr_bk_btn3 shows and the other two are hidden.
  for (size_t place = 3; place <= places.size(); ++place) showNode(engine::format("spr_bk_btn%d", int(place)), place <= used);
  // Below level 51 just btn_pray and btn_upgrade are left, and they pulse.
  if (used > 2) return;
  for (const char* button : {"btn_pray", "btn_upgrade"})
    members.at(button).run(engine::act::forever(engine::act::sequence({engine::act::scaleTo(0.2f, 1.1f), engine::act::scaleTo(0.2f, 1)})));
}

void CNewResultFailView::openPage(SUBMENUTYPE page) {
  // The page changes first, so that leave uncovers and refreshes the new page and not the old one.
  MainMenuPort::get().ChangeToSub(page);
  leave();
}

void CNewResultFailView::openBackpack(int tab) {
  features.backpack(tab);
  leave();
}
