/*
 * Shows cards straight from table rows, so equipment, ninjutsu and pets can be looked at without
 * the player owning them. Each offer puts the row into a fresh dialog before init, because init
 * loads the layout and fills it in one go. Equipment and ninjutsu share a class, and m_type
 * decides which of the two stored rows is read. Suits get another layout and the set panel as
 * well.
 */
#include "scene/dlg/team/GearCardViews.h"
#include "Features.h"
#include "engine/scene/Stage.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerPet.h"
#include "scene/dlg/team/SetPanel.h"
#include "ui/CardParts.h"

static const Offer equipment(features.equipmentCard, [](const Struct_Equipmentinfo& row) {
  return preparedDialog<CGameCardEquipment>([&](CGameCardEquipment& dialog) {
    dialog.SetWeapon(row);
    // 0 means no set. The flag chooses the layout in init, so it has to be set here and not later.
    dialog.setIsSuit(row.m_equip_skill != 0);
  });
});

static const Offer ninjutsu(features.ninjutsuCard, [](const Struct_Ninjutsuinfo& row) {
  return preparedDialog<CGameCardEquipment>([&](CGameCardEquipment& dialog) {
    // InitUI reads the ninjutsu row only with this type.
    dialog.SetViewType(kGameCardNinjutsu);
    dialog.SetNinjutsu(row);
    dialog.setIsSuit(row.m_skill_suit != 0);
  });
});

static const Offer pet(features.petCard, [](const Struct_Petinfo& row) {
  return preparedDialog<CGameCardPet>([&](CGameCardPet& dialog) { dialog.SetPet(row); });
});

// ---- equipment and ninjutsu

CGameCardEquipment* CGameCardEquipment::create() { return engine::created<CGameCardEquipment>(); }
engine::Scene* CGameCardEquipment::scene() { return engine::Scene::create(create()); }

bool CGameCardEquipment::init() {
  openDialog(m_isSuit ? "dlg_ui/EquipSuitDetailView" : "dlg_ui/EquipDetailView");
  InitUI();
  return true;
}

void CGameCardEquipment::InitUI() {
  // Buttons, level, experience and grade belong to a card that is owned; a table row has none of
  // them, so they are hidden in the layout shared with CEquipDetailView.
  for (const char* member : {"ctrl_upgrade", "ctrl_change", "ctrl_remove", "label_change", "label_upgrade", "label_upgrade1", "label_remove",
                             "label_barlevel", "sprite_expval", "sprite_exp1", "sprite_exp2", "label_grade", "btn_advance"}) showNode(member, false);
  m_type == kGameCardNinjutsu ? showNinjutsu() : showEquipment();
  if (m_isSuit) showSet();
}

void CGameCardEquipment::showEquipment() {
  setLabelText("label_name", m_equipment.m_equipname);
  // All three ranges are written whatever the kind of equipment, so one without values reads 0-0.
  showRange("label_attackval", int(m_equipment.m_attackmin), int(m_equipment.m_attackmax));
  showRange("label_defenseval", int(m_equipment.m_defensemin), int(m_equipment.m_defensemax));
  showRange("label_charkraval", int(m_equipment.m_chakrasmin), int(m_equipment.m_chakrasmax));
  showStars(*this, int(m_equipment.m_quality));
  showDescription(m_equipment.m_equipdesc);
  showPicture(CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_LARGE, int(m_equipment.m_quality)),
              CGameObjElement::dravik_GetEquipIcon(E_FRAMETYPE_LARGE, m_equipment.m_equipicon));
}

void CGameCardEquipment::showNinjutsu() {
  setLabelText("label_name", m_ninjutsu.m_ninjutsuName);
  // A ninjutsu has a single attack value and no range, so the other two lines are hidden.
  setLabelText("label_attackval", int(m_ninjutsu.m_attackvalue));
  for (const char* member : {"label_defenseval", "label_charkraval", "sprite_defenseicon", "sprite_charklaicon"}) showNode(member, false);
  showStars(*this, int(m_ninjutsu.m_quality));
  showDescription(m_ninjutsu.m_descinfo);
  showPicture(CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_LARGE, int(m_ninjutsu.m_quality)),
              CGameObjElement::dravik_GetNinjutsuIcon(E_FRAMETYPE_LARGE, m_ninjutsu.m_icon));
}

void CGameCardEquipment::showSet() {
  constexpr engine::Color plain = {60, 60, 60};
  scrollToTop("equip_suit_scroll_layer");
  // The shown card's id and quality go along with the number of its set; equipment goes in as
  // e_obj_weapon whatever its own kind.
  if (m_type == kGameCardNinjutsu)
    SetPanel{int(m_ninjutsu.m_skill_suit), e_obj_ninjutsu, int(m_ninjutsu.m_id), int(m_ninjutsu.m_quality), nullptr, plain}.show(*this);
  else
    SetPanel{int(m_equipment.m_equip_skill), e_obj_weapon, int(m_equipment.m_id), int(m_equipment.m_quality), nullptr, plain}.show(*this);
}

// ---- pets

CGameCardPet* CGameCardPet::create() { return engine::created<CGameCardPet>(); }
engine::Scene* CGameCardPet::scene() { return engine::Scene::create(create()); }

bool CGameCardPet::init() {
  openDialog("dlg_ui/PetDetailView");
  InitUI();
  return true;
}

void CGameCardPet::InitUI() {
  // A temporary pet made from the row's id supplies all that is shown, so the rest of the row
  // isn't read here.
  const CPlayerPet pet(int(m_row.m_id));
  setLabelText("label_name", pet.GetName());
  setLabelText("label_barlevel", pet.getLevel());
  setLabelText("label_attackval", pet.GetAttack());
  setLabelText("label_defenseval", pet.GetDefense());
  setLabelText("label_charkraval", pet.GetChakra());
  showPetStars(*this, pet.getStar());
  showDescription(pet.GetDesc());
  showPicture(pet.GetPetFrame(E_FRAMETYPE_LARGE), pet.GetPetIcon(E_FRAMETYPE_LARGE));
}
