#pragma once
#include "scene/sublayer/bag/GameBookCardView.h"
#include "ui/CellList.h"
#include "ui/ISubMenu.h"

// The card book: all ninjas, equipment and ninjutsu that there are.
class CGameBookListView : public ISubMenu {
public:
  void SetViewType(int kind) { m_kind = E_TAB_TYPE(kind); }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnClick(engine::Object* sender, unsigned);

  CellList<CGameBookCardView> m_list;
  E_TAB_TYPE m_kind = e_obj_ninja;
};
