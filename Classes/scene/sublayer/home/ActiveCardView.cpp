/*
 * Draws one place of the active team and answers taps on it. GetNinja gives null for a locked
 * place, and card gives null for a locked or an empty one; picture and tap are both chosen by
 * these two answers. The team is asked anew each time, so no ninja is stored here. A tap on a
 * ninja opens the detail dialog, which gets this view as its delegate and comes back through the
 * onBtn methods.
 */
#include "scene/sublayer/home/ActiveCardView.h"
#include "Features.h"
#include "engine/scene/Stage.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/TableRow.h"
#include "scene/dlg/team/NinjaDetailView.h"
#include "scene/sublayer/team/TeamRequests.h"
#include "ui/CardFace.h"
#include "ui/CardParts.h"
#include "ui/MainMenuPort.h"

using engine::Node;
using engine::Ref;

CActiveCardView* CActiveCardView::create() { return engine::created<CActiveCardView>(); }
engine::Scene* CActiveCardView::scene() { return engine::Scene::create(create()); }

bool CActiveCardView::init() {
  addLayout("sub_ui/MainCardView", 1);
  // SetIndex only stores its number. If it is called later, InitUI has to run again for the
  // picture to follow.
  InitUI();
  return true;
}

CTeamCard* CActiveCardView::GetNinja() const { return player().dravik_GetActiveTeam()->dravik_GetTeamCardByIndex(m_index); }

IGameCardBase* CActiveCardView::card() const {
  const CTeamCard* place = GetNinja();
  return place ? place->dravik_GetCard(CTeamCard::Ninja) : nullptr;
}

// ---- the picture

void CActiveCardView::InitUI() {
  engine::Frames::addSheet("com_res/Resident_2.plist");
  CardFace().show(*this);
  // showNinja touches the grade only for a ninja of the player's own. Without hiding it first, a
  // grade from an earlier filling could remain.
  showNode("label_tupo_level", false);

  const IGameCardBase* ninja = card();
  const bool locked = !GetNinja();
  showNode("node_icon", !locked);
  showNode("node_levelinfo", ninja);
  showNode("node_inlay_frame", ninja);
  if (ninja) showNinja(*ninja);
  else setFrame("sprite_backview", engine::Frames::get(locked ? "small_icon_frame_nosprite" : "small_icon_frame_clickadd"));
}

void CActiveCardView::showNinja(const IGameCardBase& ninja) {
  setLabelText("label_levelvalue", ninja.dravik_GetLevel());
  setFrame("sprite_backview", ninja.dravik_GetCardFrame(E_FRAMETYPE_SMALL));
  // The face gets no frame, as the frame of the card has gone to sprite_backview.
  CardFace{nullptr, ninja.dravik_GetCardIcon(E_FRAMETYPE_SMALL), ninja.dravik_GetStrengthLevel(), ninja.dravik_GetReincarnationLevel()}
      .show(*this);

  if (const auto* owned = engine::as<const CPlayerNinja>(&ninja)) showGrade(*this, "label_tupo_level", owned->GetTupoLevel());
}

// ---- taps

void CActiveCardView::onCellClick() {
  const CTeamCard* place = GetNinja();
  // The same three cases as in the picture: a locked place explains itself, an empty one opens the
  // picker, and a ninja shows its details.
  if (!place) return showUnlockTip();
  auto* ninja = engine::as<CPlayerNinja>(card());
  if (!ninja) return openPicker();
  features.ninjaDetail(ninja, place->dravik_GetCombin(), this);
}

void CActiveCardView::showUnlockTip() const {
  // Places count from 0 and rows from 1, so place 0 reads row 1. Without a row no tip appears.
  if (const auto* row = findRow<Struct_Newcardinfo>(m_index + 1)) MainMenuPort::get().ShowTextTip(row->m_param1);
}

void CActiveCardView::openPicker() {
  TeamChange::choose(E_DEFAULTMENU, player().dravik_GetPlayerInfoData()->m_activeTeamId, m_index, CTeamCard::Ninja, e_obj_ninja);
}

// ---- from the detail dialog; changing the page closes this view, too

void CActiveCardView::onBtnChange(CNinjaDetailView* dialog) {
  // The dialog goes first, because the picker changes the page and this view may be gone
  // afterwards.
  dialog->removeFromParent();
  openPicker();
}

void CActiveCardView::onBtnUpgrade(CNinjaDetailView* dialog) {
  dialog->removeFromParent();
  // The ninja is looked up again after the dialog; if the place is empty by now, nothing opens.
  if (IGameCardBase* ninja = card()) features.upgrade(ninja, E_DEFAULTMENU);
}

void CActiveCardView::onBtnStrength(CNinjaDetailView* dialog) {
  dialog->removeFromParent();
  if (IGameCardBase* ninja = card()) features.strengthen(ninja, E_DEFAULTMENU);
}
