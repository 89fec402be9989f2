/*
 * Shows the guard of one floor with his words and the floor's silver and experience, and lets the
 * player fight or leave. The static open hangs the dialog on the model layer; the fight button
 * sends tower and floor to the server, and the reply takes the dialog away before the fight
 * starts. A win advances the stored progress of the tower and then the floor page, if that is the
 * current one.
 */
#include "scene/dlg/tower/TowerBossView.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "gameobj/TowerFloors.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/sublayer/fight/FightStart.h"
#include "scene/sublayer/tower/TowerFloorView.h"
#include "ui/MainMenuPort.h"
#include "utils/XmlReader.h"

void CTowerBossView::open(int tower, int floor) {
  engine::Node* screen = MainMenuPort::get().GetModelLayer();
  if (!screen) return;
  const auto dialog = engine::make<CTowerBossView>();
  // Both numbers must be in place here, because init already looks up the floor's row and fills
  // the labels from it.
  dialog->SetRoundID(floor);
  dialog->SetChapterID(tower);
  dialog->init();
  screen->addChild(dialog.get());
}

bool CTowerBossView::init() {
  openDialog("sub_ui/TowerBossView");
  InitUI();
  onStepNext();
  return true;
}

void CTowerBossView::InitUI() {
  // Two lookups lead to the guard: tower and floor give the floor's row, and its m_npc1 is the
  // number of the guard's row.
  const auto floor = tableRow<Struct_Towerfloor>(towerFloorRow(m_tower, m_floor));
  const auto guard = tableRow<Struct_Ninjainfo>(int(floor.m_npc1));
  putIcon("node_icon", CGameObjElement::dravik_GetNinjaIcon(E_FRAMETYPE_LARGE, guard.m_ninjaicon));
  if (auto* words = members.need<engine::TtfLabel>("label_talkwords"))
    words->setDimensions({members.at("node_tip_frame").contentSize().width, 0});
  setLabelText("label_bossname", guard.m_ninjaname);
  setLabelText("label_talkwords", floor.m_floordesc);
  setLabelText("label_silver", int(floor.m_addsilver));
  setLabelText("label_exp", int(floor.m_addexp));
}

void CTowerBossView::onStepNext() { GuidePort::get().onStepNext(members, 30, 7); }

engine::ControlCallback CTowerBossView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CTowerBossView;
  return pick(this, target, name, {{"BtnBack", &V::onBtnBack}, {"BtnFightBoss", &V::onBtnFight}, {"BtnGiveup", &V::onBtnGiveup}});
}

// ---- the fight

void CTowerBossView::onBtnFight(engine::Object*, unsigned) {
  RequestForm(this).command(3100).add("Chap", m_tower).add("Round", m_floor).common().busy().sendToArea("/kv_w_dup");
  onStepNext();
}

void CTowerBossView::onHttpRequestCompleted(CKVRequest* request) {
  const XmlReply reply(request->GetResponseData());
  // Leaving the parent can drop the last reference, yet fight still reads m_tower and m_floor, so
  // this one keeps the object alive until the method ends.
  const engine::Ref<CTowerBossView> self(this);
  removeFromParent();
  if (reply.succeeded()) return fight(reply.root());
  tellRefusal(reply);
  MainMenuPort::get().ChangeToSub(E_DEFAULTMENU);
}

void CTowerBossView::fight(const XmlElement& reply) {
  startFight(FT_TOWER, reply);
  // A lost fight changes neither the progress nor the page.
  if (!CFightResultData::get().dravik_IsWin()) return;
  CPlayerDataMgr::get().dravik_ChapterProcessForward(m_tower, m_floor);
  if (auto* floors = engine::as<CTowerFloorView>(MainMenuPort::get().GetCurrentSubMenu())) floors->NextProcess();
}
