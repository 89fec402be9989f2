/*
 * Presents a tower before it is climbed: the silver and experience of its top floor, its four
 * rewards and the challenge count. InitUI looks everything up by the tower's number, so init must
 * not run before that is set. A tap on a reward shows its details, and entering replaces the
 * current page with the floors of the same tower.
 */
#include "scene/dlg/tower/TowerFirstPassReward.h"
#include "engine/base/Text.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "gameobj/TowerFloors.h"
#include "scene/sublayer/tower/TowerFloorView.h"
#include "ui/GuidePort.h"
#include "ui/MainMenuPort.h"
#include "ui/RewardItem.h"

using engine::format;

// The order ties the columns to the layout: item 3 takes index 2, so m_fill_id3 fills sprite_icon3
// and answers BtnReward3.
static constexpr std::uint32_t Struct_Rushtower::*kRewards[] = {
  &Struct_Rushtower::m_fill_id1, &Struct_Rushtower::m_fill_id2, &Struct_Rushtower::m_fill_id3, &Struct_Rushtower::m_fill_id4,
};

bool CTowerFirstPassReward::init() {
  openDialog("dlg_ui/TowerFirstPassReward");
  InitUI();
  onStepNext();
  return true;
}

void CTowerFirstPassReward::InitUI() {
  const auto* tower = findRow<Struct_Rushtower>(m_tower);
  // A tower without a row leaves the labels and icons as the layout has them.
  if (!tower) return;
  const auto top = tableRow<Struct_Towerfloor>(towerFloorRow(m_tower, kTowerFloors));
  setLabelText("label_silver", int(top.m_addsilver));
  setLabelText("label_exp", int(top.m_addexp));
  // The count turns to 0/1 once the progress reaches kTowerFloors.
  setLabelText("label_challenge", CPlayerDataMgr::get().dravik_GetChapterProcess(m_tower) < kTowerFloors ? "1/1" : "0/1");
  for (int item = 1; item <= int(std::size(kRewards)); ++item) {
    const auto row = tableRow<Struct_FillDropData>(int(tower->*kRewards[item - 1]));
    showRewardItem(*this, format("sprite_icon%d", item), row);
    setLabelText(format("label_icon%d", item), row.m_drop_value_name);
  }
}

void CTowerFirstPassReward::onStepNext() { GuidePort::get().onStepNext(members, 30, 5); }

engine::ControlCallback CTowerFirstPassReward::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CTowerFirstPassReward;
  return pick(this, target, name, {
    {"BtnLogin", &V::onBtnEnter}, {"BtnReLoad", &V::onBtnClose}, {"BtnDialogClose", &V::onBtnClose},
    {"BtnReward1", &V::onBtnReward<1>}, {"BtnReward2", &V::onBtnReward<2>}, {"BtnReward3", &V::onBtnReward<3>},
    {"BtnReward4", &V::onBtnReward<4>},
  });
}

void CTowerFirstPassReward::showRewardInfo(int item) {
  if (const auto* tower = findRow<Struct_Rushtower>(m_tower)) CGameObjElement::dravik_ShowFillByID(int(tower->*kRewards[item - 1]));
}

void CTowerFirstPassReward::onBtnEnter(engine::Object*, unsigned) {
  onStepNext();
  auto* floors = new CTowerFloorView;
  floors->SetTowerID(m_tower);
  // The page has its tower number by now. The dialog may be gone after this line, so nothing below
  // touches its members.
  removeFromParent();
  MainMenuPort::get().ChangeToSub(floors, E_TOWERFLOORVIEW);
}
