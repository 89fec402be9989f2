// What taps on a place of the team do, and what the dialogs that they open lead to.
#include "Features.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "scene/dlg/team/EquipDetailView.h"
#include "scene/dlg/team/MarkDetailView.h"
#include "scene/dlg/team/NinjaDetailView.h"
#include "scene/sublayer/growth/WayBack.h"
#include "scene/sublayer/team/MyGroupView.h"
#include "ui/MainMenuPort.h"

// The order is the numbering of the positions: the index of a name is handed to touched, then to
// dravik_GetCard and kindAt. Index 3, sprite_markicon, has to match the fourth kind there,
// e_obj_marks.
static constexpr const char* kPositions[] = {"sprite_weaponicon", "sprite_armoricon", "sprite_accesicon", "sprite_markicon",
                                             "sprite_skill1", "sprite_skill2", "sprite_skill3", "sprite_skill4"};

CMyGroupCardView::CMyGroupCardView() {
  const auto area = [this](const char* member, int position) {
    return TouchArea{member, engine::Callback<>::of(this, [this, position] { touched(position); }), TouchArea::kPlain};
  };
  // Two pictures stand for the ninja, one for a filled place and one for an empty one. They share
  // a position, and touched finds out which case it is from the card.
  std::vector<TouchArea> areas{area("sprite_ninjaicon", CTeamCard::Ninja), area("sprite_noninja", CTeamCard::Ninja)};
  for (int position = 0; position < int(std::size(kPositions)); ++position) areas.push_back(area(kPositions[position], position));
  setTouchAreas(std::move(areas));
}

static int kindAt(int position) {
  static constexpr int kinds[] = {e_obj_weapon, e_obj_armors, e_obj_accessori, e_obj_marks};
  // The ninja is tested first because its position is not an index of the table. The table ends
  // before Ninjutsu1, and the positions from there on share one kind.
  return position == CTeamCard::Ninja ? e_obj_ninja : position < CTeamCard::Ninjutsu1 ? kinds[position] : e_obj_ninjutsu;
}

void CMyGroupCardView::touched(int position) {
  const CTeamCard* place = GetNinja();
  IGameCardBase* card = place ? place->dravik_GetCard(position) : nullptr;
  // Noted before a list or dialog opens, since ShowObjListView and removeGear work from this and
  // not from the row's present state.
  m_tapped = {team(), m_index, position};

  // Steps of the guide that end with this tap.
  const bool guided = position == CTeamCard::Ninja ? m_index == (card ? 0 : 1)
                                                     : position == CTeamCard::Weapon || position == CTeamCard::Mark;
  // For the ninja, the tap counts on row 0 when it is filled and on row 1 when it is empty, which
  // is where the page's guide sends the player to add a second one. A weapon or mark counts on
  // whichever row it is.
  if (guided && m_page) m_page->onStepNext();

  // An empty position goes straight to the choice of a card. The dialogs for a filled one get this
  // row as their delegate and come back through the methods further down.
  if (!card) ShowObjListView(kindAt(position));
  else if (position == CTeamCard::Ninja) features.ninjaDetail(engine::as<CPlayerNinja>(card), place->dravik_GetCombin(), this);
  else if (position == CTeamCard::Mark) features.markDetail(card, this, place);
  else features.equipDetail(card, this, place);
}

void CMyGroupCardView::ShowObjListView(int kind) {
  const engine::Point scrolled = m_page ? m_page->GetTableView().scrolled() : engine::Point();
  // The scroll position goes along so that the page can return to it, and without the page it is
  // the default point. Team, index and position are those of the tap, even if the player has since
  // changed the tab.
  TeamChange::choose(E_GAMEGROUPVIEW, m_tapped.team, m_tapped.index, m_tapped.position, E_OBJ_TYPE(kind), scrolled);
}

void CMyGroupCardView::onClickGotoExp(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_GAMEROUND); }

engine::ControlCallback CMyGroupCardView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick<CMyGroupCardView>(this, target, name, {{"click_goto", &CMyGroupCardView::onClickGotoExp}});
}

// ---- from the dialogs

void CMyGroupCardView::onBtnChange(CNinjaDetailView* dialog) {
  dialog->removeFromParent();
  ShowObjListView(e_obj_ninja);
}

// Back from there, the team page shows the same places again.
void CMyGroupCardView::grow(CNinjaDetailView* dialog, const GrowthPage& page) {
  const engine::Point scrolled = m_page ? m_page->GetTableView().scrolled() : engine::Point();
  dialog->removeFromParent();
  // The scroll is read before the dialog goes, then packed into the way back. The pointer from
  // get() belongs to a temporary that lives until the end of this call, so it can't be moved to a
  // line of its own as a bare pointer.
  page.openWith(placeIn(E_GAMEGROUPVIEW, scrolled).get(), dialog->GetNinja(), E_GAMEGROUPVIEW);
}

void CMyGroupCardView::onBtnUpgrade(CNinjaDetailView* dialog) { grow(dialog, features.upgrade); }
void CMyGroupCardView::onBtnStrength(CNinjaDetailView* dialog) { grow(dialog, features.strengthen); }

void CMyGroupCardView::changeGear(GearDialog* dialog) {
  dialog->removeFromParent();
  // The kind comes from the gear itself, which lets equipment and marks share this method.
  ShowObjListView(dialog->GetEquip()->dravik_GetObjType());
}

void CMyGroupCardView::upgradeGear(GearDialog* dialog) {
  dialog->removeFromParent();
  features.upgrade(dialog->GetEquip(), E_GAMEGROUPVIEW);
}

void CMyGroupCardView::removeGear(GearDialog* dialog) {
  dialog->removeFromParent();
  const int guid = dialog->GetEquip()->dravik_GetGUID();
  // The card to take off is named by its guid, while the command, place and team come from the
  // noted tap.
  TeamRequests::change({TeamChange::commandFor(m_tapped.position), m_tapped.index, guid, 0, m_tapped.team}, false);
}

// Equipment and marks have separate delegates with the same three buttons. Both end in the shared
// methods above, so a change there acts on both dialogs.
void CMyGroupCardView::onEquipBtnChange(CEquipDetailView* dialog) { changeGear(dialog); }
void CMyGroupCardView::onEquipBtnUpgrade(CEquipDetailView* dialog) { upgradeGear(dialog); }
void CMyGroupCardView::onEquipBtnRemove(CEquipDetailView* dialog) { removeGear(dialog); }
void CMyGroupCardView::onMarkBtnChange(CMarkDetailView* dialog) { changeGear(dialog); }
void CMyGroupCardView::onMarkBtnUpgrade(CMarkDetailView* dialog) { upgradeGear(dialog); }
void CMyGroupCardView::onMarkBtnRemove(CMarkDetailView* dialog) { removeGear(dialog); }
