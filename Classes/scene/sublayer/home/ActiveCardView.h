#pragma once
#include "ui/ISubView.h"
#include "ui/CardDetailDelegates.h"

class CTeamCard;
class IGameCardBase;

// One place of the active team: a ninja, an empty place to fill, or one that opens later.
class CActiveCardView : public ISubView, public NinjaDetailDelegate {
public:
  static CActiveCardView* create();
  static engine::Scene* scene();
  void SetIndex(int index) { m_index = index; }
  CTeamCard* GetNinja() const;           // null for a locked place

  bool init() override;
  void InitUI();                         // fills it anew
  void onCellClick();

  void onBtnChange(CNinjaDetailView* dialog) override;
  void onBtnUpgrade(CNinjaDetailView* dialog) override;
  void onBtnStrength(CNinjaDetailView* dialog) override;

private:
  IGameCardBase* card() const;           // the ninja in the place
  void showNinja(const IGameCardBase&);
  void openPicker();
  void showUnlockTip() const;

  int m_index = 0;
};
