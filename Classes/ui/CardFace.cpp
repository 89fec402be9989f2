/*
 * Looks up the frames that make up a card's picture and puts them on the nodes of a view.
 * ofNinja() builds the value from the table row, and show() applies it, so one face can go to
 * several views.
 */
#include "ui/CardFace.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "ui/LayoutView.h"

CardFace CardFace::ofNinja(int id, int strength, int reincarnation) {
  const auto* ninja = findRow<Struct_Ninjainfo>(id);
  // An unknown id or a row without an icon name gets the frame of quality 0, a null icon and no
  // strength or reincarnation.
  if (!ninja || ninja->m_ninjaicon.empty()) return {CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_SMALL, 0)};
  return {CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_SMALL, int(ninja->m_quality)),
          CGameObjElement::dravik_GetNinjaIcon(E_FRAMETYPE_SMALL, ninja->m_ninjaicon), strength, reincarnation};
}

void CardFace::show(LayoutView& view, const CardFaceNodes& nodes) const {
  if (frame) view.setFrame(nodes.frame, frame);
  view.putIcon(nodes.icon, icon);
  showGleam(view, nodes.gleamBack, CGameObjElement::dravik_SetFrameShadowBack, strength);
  showGleam(view, nodes.gleamFront, CGameObjElement::dravik_SetFrameShadowFront, strength);
  view.showBadge(nodes.topCorner, CGameObjElement::dravik_GetTopInlayFrame(size, reincarnation));
  view.showBadge(nodes.lowCorner, CGameObjElement::dravik_GetDownInlayFrame(size, reincarnation));
}

void CardFace::showGleam(LayoutView& view, const char* holder, Gleam add, int strength) {
  engine::Node* node = view.getNode(holder);
  if (!node) return;
  // Views in lists are used again, so the gleam of the card before must go first.
  node->removeAllChildren();
  add(node->contentSize(), node, strength, 0);
}
