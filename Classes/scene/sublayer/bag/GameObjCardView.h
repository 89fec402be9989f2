#pragma once
#include "scene/sublayer/bag/CardRowView.h"
#include "ui/CardDetailDelegates.h"

class CGameObjListView;

// A row of the card picker.
class CGameObjCardView : public CardRowView, public NinjaDetailDelegate, public EquipDetailDelegate, public MarkDetailDelegate {
public:
  CGameObjCardView();
  void SetView(CGameObjListView* picker) { m_picker = picker; }
  void SetSelected(bool selected) { m_selected = selected; }
  bool IsSelected() const { return m_selected; }

  void onClose(CNinjaDetailView*) override {}
  void onBtnChange(CNinjaDetailView* dialog) override;
  void onBtnUpgrade(CNinjaDetailView* dialog) override;
  void onBtnStrength(CNinjaDetailView* dialog) override;
  void onEquipClose(CEquipDetailView*) override {}
  void onEquipBtnChange(CEquipDetailView*) override {}
  void onEquipBtnUpgrade(CEquipDetailView* dialog) override;
  void onEquipBtnRemove(CEquipDetailView*) override {}
  void onMarkClose(CMarkDetailView*) override {}
  void onMarkBtnChange(CMarkDetailView*) override {}
  void onMarkBtnUpgrade(CMarkDetailView* dialog) override;
  void onMarkBtnRemove(CMarkDetailView*) override {}

protected:
  CGameObjListView* picker() const { return m_picker.get(); }
  const char* layoutOf(E_TAB_TYPE) const override;
  IGameCardBase* findCard() const override;
  void showCard(IGameCardBase&) override;

  virtual void initNinja(const CPlayerNinja&);
  virtual void initWeapon(const IGameCardBase&);
  virtual void initAomors(const IGameCardBase&);
  virtual void initAccessoris(const IGameCardBase&);
  virtual void initNinjutsu(const IGameCardBase&);
  virtual void initMark(const IGameCardBase&);

private:
  void ViewDetail();
  void SelectClick() { m_selected = !m_selected; }

  engine::Weak<CGameObjListView> m_picker;
  bool m_selected = false;
};
