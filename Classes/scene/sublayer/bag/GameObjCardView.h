/*
 * Ties a row to the picker from which it gets its card and carries the mark for a card that is
 * taken; the picker sets link, index, kind and mark when it prepares the row.
 */
#pragma once
#include "scene/sublayer/bag/CardRowView.h"

class CGameObjListView;

// A row of the card picker.
class CGameObjCardView : public CardRowView {
public:
  CGameObjCardView();
  void SetView(CGameObjListView* picker) { m_picker = picker; }
  void SetSelected(bool selected) { m_selected = selected; }
  bool IsSelected() const { return m_selected; }

protected:
  CGameObjListView* picker() const { return m_picker.get(); }
  const char* layoutOf(E_TAB_TYPE) const override;
  IGameCardBase* findCard() const override;
  void showCard(IGameCardBase&) override;
  void grow(IGameCardBase*, const GrowthPage&) override;

  virtual void initNinja(const CPlayerNinja&);
  virtual void initWeapon(const IGameCardBase&);
  virtual void initAomors(const IGameCardBase&);
  virtual void initAccessoris(const IGameCardBase&);
  virtual void initNinjutsu(const IGameCardBase&);
  virtual void initMark(const IGameCardBase&);

private:
  // Flips the mark at once; rowTouched in the picker then compares it with its own list and may
  // take it back.
  void SelectClick() { m_selected = !m_selected; }

  engine::Weak<CGameObjListView> m_picker;
  bool m_selected = false;
};
