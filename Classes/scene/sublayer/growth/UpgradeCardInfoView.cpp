/*
 * Shows the card that is to be fed and a preview of what the chosen materials would bring it.
 * InitUI draws the fixed part during init, while SetUpgradeInfo can be called again after each
 * change of the choice. Both do without a card and then leave out what would have to be read from
 * it.
 */
#include "scene/sublayer/growth/UpgradeCardInfoView.h"
#include "Features.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/GameCard.h"
#include "ui/CardFace.h"
#include "ui/CardParts.h"

bool CUpgradeCardInfoView::init() {
  addLayout("upgrade/UpgradeNinja");
  InitUI();
  return true;
}

void CUpgradeCardInfoView::InitUI() {
  showNode("node_inlay_frame", m_card);
  if (!m_card) return;
  setLabelText("label_name", m_card->dravik_GetName());
  putStars(*this, m_card->dravik_GetQuality());
  CardFace{m_card->dravik_GetCardFrame(E_FRAMETYPE_SMALL), m_card->dravik_GetCardIcon(E_FRAMETYPE_SMALL),
           m_card->dravik_GetStrengthLevel(), m_card->dravik_GetReincarnationLevel()}.show(*this);
}

void CUpgradeCardInfoView::SetUpgradeInfo(int experience, int silver) {
  setLabelText("label_expval", experience);
  setLabelText("label_needsilver", silver);
  if (!m_card) return;
  // Asks for the level with the chosen experience counted in, not for the present one.
  setLabelText("label_level", m_card->dravik_GetLevel(experience));
  previewExperience(getNode("sprite_expbar"), *m_card, experience);
}

engine::ControlCallback CUpgradeCardInfoView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnChange", &CUpgradeCardInfoView::onChange}});
}

// Without a card the backpack opens at the ninjas.
void CUpgradeCardInfoView::onChange(engine::Object*, unsigned) { features.backpack(m_card ? m_card->dravik_GetObjType() : e_obj_ninja); }
