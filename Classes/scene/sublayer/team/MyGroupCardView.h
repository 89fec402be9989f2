#pragma once
#include "FeatureEntry.h"
#include "gameobj/TeamSet.h"
#include "ui/CardDetailDelegates.h"
#include "ui/CellView.h"

class CMyGroupView;
class CPlayerNinja;
class CTeamCard;
class GearDialog;
class IGameCardBase;

// A row of the team page. Each place of the team has one: with its ninja and what that wears, or empty. Then come the sets
// that the team fulfils, and how the next place opens.
class CMyGroupCardView : public CellView, public NinjaDetailDelegate, public EquipDetailDelegate, public MarkDetailDelegate {
public:
  CMyGroupCardView();
  static unsigned rows();
  static CMyGroupCardView* create();
  static engine::Scene* scene();
  void SetGroupView(CMyGroupView* page) { m_page = page; }
  void SetIndex(int index) { m_index = index; }
  int GetIndex() const { return m_index; }
  CTeamCard* GetNinja() const;           // the place; null in the last two rows

  bool init() override;
  void InitUI();
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

  void onBtnChange(CNinjaDetailView* dialog) override;
  void onBtnUpgrade(CNinjaDetailView* dialog) override;
  void onBtnStrength(CNinjaDetailView* dialog) override;
  void onEquipBtnChange(CEquipDetailView* dialog) override;
  void onEquipBtnUpgrade(CEquipDetailView* dialog) override;
  void onEquipBtnRemove(CEquipDetailView* dialog) override;
  void onMarkBtnChange(CMarkDetailView* dialog) override;
  void onMarkBtnUpgrade(CMarkDetailView* dialog) override;
  void onMarkBtnRemove(CMarkDetailView* dialog) override;

private:
  int team() const;

  // What it shows.
  void showNinja(const CPlayerNinja*);   // null for an empty place
  void showSets();
  void showSet(const TeamSet&, const char* name);
  void showNextPlace();
  void initEquip();
  void showEquip(int position, const IGameCardBase*);
  void initReadyCombin();

  // What taps and the buttons of dialogs do: MyGroupCardActions.cpp.
  using GrowthPage = PageEntry<void(IGameCardBase*, SUBMENUTYPE back)>;
  void touched(int position);
  void ShowObjListView(int kind);
  void grow(CNinjaDetailView*, const GrowthPage&);
  void changeGear(GearDialog*);
  void upgradeGear(GearDialog*);
  void removeGear(GearDialog*);
  void onClickGotoExp(engine::Object*, unsigned);

  engine::Weak<CMyGroupView> m_page;
  int m_index = 0;
  struct { int team = 0, index = 0, position = -1; } m_tapped;  // the row may show another place by the time a dialog answers
};
