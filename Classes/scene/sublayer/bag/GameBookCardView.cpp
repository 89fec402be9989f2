/*
 * Shows one entry of the card book and opens its card when the frame is tapped. InitUI looks the
 * entry up by kind and index and keeps its ID, with which showCard later finds the row in the
 * table of that kind. Both read m_kind, so a cell that is given another kind needs InitUI again
 * before a tap.
 */
#include "scene/sublayer/bag/GameBookCardView.h"
#include "Features.h"
#include "gameobj/CardBook.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "ui/GreyShader.h"

using engine::Node;

CGameBookCardView::CGameBookCardView() {
  setTouchAreas({{"sprite_iconframe", {this, &CGameBookCardView::showCard}, TouchArea::kPlain}});
}

bool CGameBookCardView::init() {
  addLayout("sub_ui/GameObjBookCard");
  InitUI();
  return true;
}

// Also undoes the fading, since the cell may have shown an entry that the player lacks before.
static void fade(Node& node, bool faded, uint8_t opacity) {
  node.setColor(faded ? engine::Color{255, 255, 0} : engine::Color{255, 255, 255});
  node.setOpacity(faded ? opacity : 255);
  setGrey(&node, faded);
}

void CGameBookCardView::InitUI() {
  const BookEntry entry = BookEntry::at(m_kind, m_index);
  m_id = entry.id;
  setLabelText("label_framename", entry.name);
  setFrame("sprite_iconframe", CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_SMALL, entry.owned ? entry.quality : 1));
  putIcon("sprite_iconframe", entry.icon);
  Node& frame = members.at("sprite_iconframe");
  // An ID of 0 hides the whole frame.
  frame.setVisible(m_id);
  fade(frame, !entry.owned, 150);
  // Runs after putIcon, as the loop reaches only the children that are there by then.
  for (const auto& icon : frame.children()) fade(*icon, !entry.owned, 50);
}

void CGameBookCardView::showCard() {
  if (m_kind == e_obj_ninja) features.ninjaCard(tableRow<Struct_Ninjainfo>(m_id));
  else if (m_kind == e_obj_ninjutsu) features.ninjutsuCard(tableRow<Struct_Ninjutsuinfo>(m_id));
  else features.equipmentCard(tableRow<Struct_Equipmentinfo>(m_id));
}
