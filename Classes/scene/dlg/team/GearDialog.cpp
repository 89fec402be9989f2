/*
 * Keeps the card that a gear dialog shows and fills the common parts from it. SetEquip stores the
 * card and at once runs the derived InitUI, which may call showCard and showSet, so the place of
 * the set must be known by then. Both of these need a card.
 */
#include "scene/dlg/team/GearDialog.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/GameCard.h"
#include "scene/dlg/team/SetPanel.h"
#include "ui/CardParts.h"

void GearDialog::setIsSuit(bool isSuit, const CTeamCard* place) {
  m_isSuit = isSuit;
  m_place = place;
}

// The card is kept as a bare pointer, so it must outlive the dialog's use of it. Null is stored
// but draws nothing.
void GearDialog::SetEquip(IGameCardBase* card) {
  m_card = card;
  if (m_card) InitUI();
}

void GearDialog::IsGroupView(bool fromTeam) {
  for (const char* member : {"ctrl_change", "ctrl_upgrade", "ctrl_remove", "label_change", "label_upgrade", "label_remove"})
    showNode(member, fromTeam);
  for (const char* member : {"ctrl_upgrade1", "label_upgrade1"}) showNode(member, !fromTeam);
  showNode("label_close", false);
}

void GearDialog::showCard() {
  setLabelText("label_name", m_card->dravik_GetName());
  setLabelText("label_barlevel", m_card->dravik_GetLevel());
  showStars(*this, m_card->dravik_GetQuality());
  showDescription(m_card->dravik_GetDesc());
  showPicture(m_card->dravik_GetCardFrame(E_FRAMETYPE_LARGE), m_card->dravik_GetCardIcon(E_FRAMETYPE_LARGE));
  showExperience(getNode("sprite_expval"), *m_card);
}

// A ninjutsu is lit only where it is worn.
void GearDialog::showSet() {
  const int kind = m_card->dravik_GetObjType();
  const int id = kind == e_obj_ninjutsu ? 0 : m_card->dravik_GetDataID();
  SetPanel{m_card->dravik_GetSuitID(), kind, id, m_card->dravik_GetQuality(), m_place}.show(*this);
}
