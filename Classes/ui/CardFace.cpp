#include "ui/CardFace.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "ui/LayoutView.h"

CardFace CardFace::ofNinja(int id, int strength, int reincarnation) {
  const auto* ninja = findRow<Struct_Ninjainfo>(id);
  if (!ninja || ninja->m_ninjaicon.empty()) return {CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_SMALL, 0)};
  return {CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_SMALL, int(ninja->m_quality)),
          CGameObjElement::dravik_GetNinjaIcon(E_FRAMETYPE_SMALL, ninja->m_ninjaicon), strength, reincarnation};
}

void CardFace::show(LayoutView& view) const {
  view.setFrame("sprite_ninjaicon", frame);
  view.putIcon("node_icon", icon);
  const auto showGleam = [&](const char* holder, auto add) {
    engine::Node* node = view.getNode(holder);
    if (!node) return;
    node->removeAllChildren();
    add(node->contentSize(), node, strength, 0);
  };
  showGleam("node_shadow_back", CGameObjElement::dravik_SetFrameShadowBack);
  showGleam("node_shadow_front", CGameObjElement::dravik_SetFrameShadowFront);
  const auto showCorner = [&](const char* member, engine::Frame* corner) {
    view.setFrame(member, corner);
    view.showNode(member, corner);
  };
  showCorner("sprite_frame_corner1", CGameObjElement::dravik_GetTopInlayFrame(E_FRAMETYPE_SMALL, reincarnation));
  showCorner("sprite_frame_corner2", CGameObjElement::dravik_GetDownInlayFrame(E_FRAMETYPE_SMALL, reincarnation));
}
