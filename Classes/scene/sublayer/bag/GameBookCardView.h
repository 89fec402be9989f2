#pragma once
#include "gameobj/ObjTypes.h"
#include "ui/CellView.h"

// An entry of the card book. What the player lacks is faded; a tap shows any of them.
class CGameBookCardView : public CellView {
public:
  CGameBookCardView();
  void SetViewType(E_TAB_TYPE kind) { m_kind = kind; }
  void SetIndex(int index) { m_index = index; }

  bool init() override;
  void InitUI();

private:
  void showCard();

  E_TAB_TYPE m_kind = e_obj_ninja;
  int m_index = 0, m_id = 0;
};
