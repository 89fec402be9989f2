/*
 * Shows the guards of one tower and lets the player fight the one whose turn it is. The tower
 * number has to be set before init, which draws the guards and the tower from the tables and then
 * the progress from the player's data. NextProcess can be called again later to renew the progress
 * alone. The same progress number decides which portraits are grey, which click opens the fight
 * dialog and which guide steps apply.
 */
#include "scene/sublayer/tower/TowerFloorView.h"
#include "engine/base/Text.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/CardPictures.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "gameobj/TowerFloors.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "scene/dlg/tower/TowerBossView.h"
#include "ui/GreyShader.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"

using engine::format;

static const MenuCreator<CTowerFloorView> creator(E_TOWERFLOORVIEW);

static constexpr int kTextBeaten = 164, kTextTooHigh = 165;

bool CTowerFloorView::init() {
  addLayout("sub_ui/TowerLevelView");
  InitUI();
  CUserGuideManager::get().SetDelegate(this);
  // Has to follow InitUI, because the choice of the guide step depends on the progress read there.
  onStepNext();
  return true;
}

// ---- what it shows

void CTowerFloorView::InitUI() {
  InitNormalHeader();
  showGuards();
  showTower();
  NextProcess();
}

void CTowerFloorView::showGuards() {
  Struct_Towerfloor row;
  Struct_Ninjainfo guard;                // one that is missing looks like the one below
  for (int floor = 1; floor <= kTowerFloors; ++floor) {
    copyRow(towerFloorRow(m_tower, floor), row);
    copyRow(int(row.m_npc1), guard);
    // The boss is the guard of the last floor. He gets the large icon and is the only one whose
    // frame is set by quality.
    const bool isBoss = floor == kTowerFloors;
    const int size = isBoss ? E_FRAMETYPE_LARGE : E_FRAMETYPE_SMALL;
    putIcon(format("node_icon0%d", floor), CGameObjElement::dravik_GetNinjaIcon(size, guard.m_ninjaicon), isBoss ? 0.5f : 1);
    if (isBoss) setFrame("sprite_boss_frame", CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_MIDDLE, int(guard.m_quality)));
    setLabelText(format("label_name0%d", floor), guard.m_ninjaname);
    showNode(format("sprite_fight_icon%d", floor), row.m_attacktype == 1);
  }
  // After the loop the row still holds the last floor, so the experience and silver shown are
  // those of the boss.
  setLabelText("label_exp", int(row.m_addexp));
  setLabelText("label_silver", int(row.m_addsilver));
}

void CTowerFloorView::showTower() {
  const auto* tower = findRow<Struct_Rushtower>(m_tower);
  if (!tower) return;
  // The width is fixed and the height left open with 0, so that a long description wraps and grows
  // downwards.
  if (auto* text = members.need<engine::TtfLabel>("label_levelinfo"))
    text->setDimensions({members.at("node_levelinfo").contentSize().width, 0});
  setLabelText("label_levelinfo", tower->m_towerdesc);
  setFrame("sprite_levelbk", Picture{"level_bg/" + tower->m_tower_icon + ".plist", tower->m_tower_icon}.load());
}

// With a progress of 3, floors 1 and 2 are marked as beaten, 3 is in colour and 4 to 7 are grey.
void CTowerFloorView::NextProcess() {
  m_progress = CPlayerDataMgr::get().dravik_GetChapterProcess(m_tower);
  for (int floor = 1; floor <= kTowerFloors; ++floor) {
    // Works on the children of the icon nodes, so showGuards must have put the portraits there
    // first.
    for (const auto& portrait : members.at(format("node_icon0%d", floor).c_str()).children()) setGrey(portrait.get(), m_progress < floor);
    showNode(format("sprite_beat%d", floor), floor < m_progress);
  }
}

void CTowerFloorView::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(); }

// ---- buttons

engine::ControlCallback CTowerFloorView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CTowerFloorView;
  return engine::pick(this, target, name, {
    {"BtnBack", &V::onBtnBack}, {"BtnIconClick01", &V::onIconClick}, {"BtnIconClick02", &V::onIconClick},
    {"BtnIconClick03", &V::onIconClick}, {"BtnIconClick04", &V::onIconClick}, {"BtnIconClick05", &V::onIconClick},
    {"BtnIconClick06", &V::onIconClick}, {"BtnIconClick07", &V::onIconClick},
  });
}

void CTowerFloorView::onBtnBack(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_TOWERVIEW); }

void CTowerFloorView::onIconClick(engine::Object* sender, unsigned) {
  // Finds the floor by comparing the sender with the buttons in turn, as one handler serves them
  // all.
  int floor = 1;
  while (floor <= kTowerFloors && getNode(format("btnctrl_0%d", floor)) != sender) ++floor;
  // Just the next floor can be entered. With a progress of 4, a click on 2 says that it is beaten
  // and a click on 5 that it is too high.
  if (floor != m_progress) return MainMenuPort::get().ShowErrorTip(floor < m_progress ? kTextBeaten : kTextTooHigh);
  if (floor == 1) onStepNext();
  CTowerBossView::open(m_tower, floor);
}

// ---- the guide

void CTowerFloorView::onStepNext() {
  using Step = GuidedStep;
  // A progress of 0 counts as new, too: it means that no floor has been beaten.
  const bool isNew = m_progress <= 1;
  showGuidedStep({{30, 6, Step::Page, isNew, 0, 9}, {30, 8, Step::Tip, !isNew, 0, 9}, {30, 9, Step::Bar}}, members);
}
