#pragma once
#include "scene/sublayer/bag/MyBackpackCardView.h"
#include "ui/CellList.h"
#include "ui/ISubMenu.h"

// The backpack: all that the player owns, a tab for each kind, in one bag for cards and one for pieces.
class CMyBackpackView : public ISubMenu {
public:
  void SetViewType(int tab);             // an E_TAB_TYPE; others change nothing
  void ReFreshData();                    // the player's things have changed
  CellList<CMyBackpackCardView>& GetTableView() { return m_list; }  // for pages that lead back to the same rows

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void showTab();
  void showNotify();
  unsigned CalcRowCount() const;
  void onBtnClick(engine::Object* sender, unsigned);
  void BtnPurchase(engine::Object*, unsigned);

  CellList<CMyBackpackCardView> m_list;
  int m_tab = e_obj_ninja;
};

CMyBackpackView* getMyBackpackView();    // the one that is open, or null
