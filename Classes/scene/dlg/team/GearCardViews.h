#pragma once
#include "Rows.h"
#include "scene/dlg/team/CardDialog.h"

enum GAMECARDVIEWTYPE { kGameCardEquipment = 0, kGameCardNinjutsu = 1 };

// Equipment or a ninjutsu that the player need not own, as the table has it. Pages open it with features.equipmentCard
// and ninjutsuCard.
class CGameCardEquipment : public CardDialog {
public:
  static CGameCardEquipment* create();
  static engine::Scene* scene();
  // All before init.
  void SetViewType(GAMECARDVIEWTYPE type) { m_type = type; }
  void SetWeapon(const Struct_Equipmentinfo& row) { m_equipment = row; }
  void SetNinjutsu(const Struct_Ninjutsuinfo& row) { m_ninjutsu = row; }
  void setIsSuit(bool isSuit) { m_isSuit = isSuit; }

  bool init() override;
  void InitUI();

private:
  void showEquipment();
  void showNinjutsu();
  void showSet();

  GAMECARDVIEWTYPE m_type = kGameCardEquipment;
  Struct_Equipmentinfo m_equipment;
  Struct_Ninjutsuinfo m_ninjutsu;
  bool m_isSuit = false;
};

// The same of a pet. Pages open it with features.petCard.
class CGameCardPet : public CardDialog {
public:
  static CGameCardPet* create();
  static engine::Scene* scene();
  void SetPet(const Struct_Petinfo& row) { m_row = row; }  // before init

  bool init() override;
  void InitUI();

private:
  Struct_Petinfo m_row;
};
