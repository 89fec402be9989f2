/*
 * Loads a small card layout and fills it from the card set beforehand, which must not be null.
 */
#include "scene/dlg/growth/MaterialCardInfoView.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/GameCard.h"
#include "ui/CardParts.h"

bool CMaterialCardInfoView::init() {
  addLayout("upgrade/UpgradeMeteriaInfoCard");
  showStars(*this, m_card->dravik_GetQuality(), "sprite_star0%d");
  setFrame("sprite_frameicon", m_card->dravik_GetCardFrame(E_FRAMETYPE_LARGE));
  // A ninja's picture is scaled to 0.4, that of other kinds to 0.3.
  putIcon("node_icon", m_card->dravik_GetCardIcon(E_FRAMETYPE_LARGE), m_card->dravik_GetObjType() == e_obj_ninja ? 0.4f : 0.3f);
  return true;
}
