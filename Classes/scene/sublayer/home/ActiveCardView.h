#pragma once
#include "ui/ISubView.h"
#include "ui/NinjaDetailDelegate.h"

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

  void onClose(CModalLayer* dialog) override;
  void onBtnChange(CModalLayer* dialog) override;
  void onBtnUpgrade(CModalLayer* dialog) override;
  void onBtnStrength(CModalLayer* dialog) override;

private:
  IGameCardBase* card() const;           // the ninja in the place
  void showNinja(const IGameCardBase&);
  void openPicker();
  void showUnlockTip() const;

  int m_index = 0;
};
