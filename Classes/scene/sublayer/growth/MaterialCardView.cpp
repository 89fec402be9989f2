/*
 * Fills a grid cell with a card's level, name, stars, grade and face, and marks it when selected.
 * SetCardData() has to come before init(), since InitUI() reads the card without checking for
 * null.
 */
#include "scene/sublayer/growth/MaterialCardView.h"
#include "engine/base/Text.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/GameCard.h"
#include "ui/CardFace.h"
#include "ui/CardParts.h"

bool CMaterialCardView::init() {
  addLayout("upgrade/MaterialNinjaView", 1);
  InitUI();
  return true;
}

void CMaterialCardView::InitUI() {
  const int kind = m_card->dravik_GetObjType(), lives = m_card->dravik_GetReincarnationLevel();
  // Applies a selection made before the layout was there.
  SetSelected(m_selected);
  setLabelText("label_level", engine::format("LV:%d", m_card->dravik_GetLevel()));
  setLabelText("label_name", m_card->dravik_GetName());
  showStars(*this, m_card->dravik_GetQuality());
  // Weapons and armour pass their reincarnation level as the grade, other kinds pass 0.
  showGrade(*this, "label_grade", kind == e_obj_weapon || kind == e_obj_armors ? lives : 0);
  CardFace{m_card->dravik_GetCardFrame(E_FRAMETYPE_SMALL), m_card->dravik_GetCardIcon(E_FRAMETYPE_SMALL),
           m_card->dravik_GetStrengthLevel(), lives}.show(*this, {"sprite_frame", "sprite_icon"});
}

void CMaterialCardView::SetSelected(bool selected) {
  m_selected = selected;
  if (engine::Node* flag = getNode("sprite_selectflag")) flag->setVisible(selected);  // not before init
}
