/*
 * Draws a card's name, frame, picture and stars into the layout it is given, which must have
 * members with these names.
 */
#include "scene/dlg/growth/LargeCard.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/GameCard.h"
#include "ui/CardParts.h"
#include "ui/LayoutView.h"

void showLargeCard(LayoutView& view, const IUpgradeable& card) {
  view.setLabelText("label_ninjaname", card.dravik_GetName());
  view.setFrame("sprite_frameicon", card.dravik_GetCardFrame(E_FRAMETYPE_LARGE));
  view.putIcon("node_ninjaicon", card.dravik_GetCardIcon(E_FRAMETYPE_LARGE), 0.6f);
  showStars(view, card.dravik_GetQuality(), "sprite_star0%d");
}
