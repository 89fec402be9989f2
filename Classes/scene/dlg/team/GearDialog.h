#pragma once
#include "scene/dlg/team/CardDialog.h"

class CTeamCard;
class IGameCardBase;

// What the detail dialogs of the things that ninjas wear have in common. In this order: setIsSuit, init, SetEquip,
// IsGroupView, SetDelegate.
class GearDialog : public CardDialog {
public:
  // With the panel of its set, for a card that is part of one. Where it is worn, the place lights the other parts.
  void setIsSuit(bool isSuit, const CTeamCard* place = nullptr);
  void SetEquip(IGameCardBase* card);
  IGameCardBase* GetEquip() const { return m_card; }
  void IsGroupView(bool fromTeam);       // with buttons to change and take off, else only to upgrade
  void Show() {}
  virtual void InitUI() = 0;

protected:
  void showCard();                       // what all of them show
  void showSet();
  bool isSuit() const { return m_isSuit; }

private:
  IGameCardBase* m_card = nullptr;
  const CTeamCard* m_place = nullptr;
  bool m_isSuit = false;
};
