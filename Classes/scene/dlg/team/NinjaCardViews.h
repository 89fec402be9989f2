#pragma once
#include "scene/dlg/team/NinjaDialog.h"

// A ninja that the player need not own, as the table has it. Pages open it with features.ninjaCard.
class CGameCardNinja : public NinjaDialog {
public:
  static CGameCardNinja* create();
  static engine::Scene* scene();
  void SetNinja(const Struct_Ninjainfo& row) { m_row = row; }  // before init
  void GetAllCombination(std::vector<Struct_Ninjamatch>& list) const;  // adds up to five
  static int GetZhuanshengAdd(int value, int life);

  bool init() override;
  void InitUI();

private:
  Struct_Ninjainfo m_row;
};

// The same in short, with the values of the first level. Nothing opens it now.
class CNinjasuDetailView : public NinjaDialog {
public:
  void SetNinja(const Struct_Ninjainfo&);
  void SetCombin(const std::vector<int>& ids) { m_combins = ids; }
  void GetAllCombination(std::vector<Struct_Ninjamatch>& list) const;  // adds up to five
  void IsGroupView(bool) {}
  void Show() {}

  bool init() override;
  void InitUI();

private:
  Struct_Ninjainfo m_row;
  std::vector<int> m_combins;
};
