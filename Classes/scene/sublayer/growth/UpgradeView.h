/*
 * Keeps the choice of materials in one member, m_materials, which the list and the panel display.
 */
#pragma once
#include "gameobj/MaterialChoice.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/growth/MaterialCardView.h"
#include "ui/CellList.h"
#include "ui/ISubMenu.h"
#include "ui/PageNumbers.h"

class CUpgradeCardInfoView;

// The page where the player feeds cards to another one, which gains their experience.
class CUpgradeView : public ISubMenu, public GuideStepDelegate {
public:
  void SetUpgradeCard(IGameCardBase* card) { m_card = card; }  // before init
  void SetBackMenu(SUBMENUTYPE page) { m_back = page; }
  void RefreshTable();                   // the player's cards have changed
  // The guid has to belong to a card of the same kind as the one that is fed, as it is looked up
  // among those.
  void AddSelectedCard(int guid);
  void DelSelectedCard(int guid);
  // Chooses the plain cards, or drops the whole choice if the mark for all is on.
  void ToggleSelectAll();

  bool init() override;
  void onMenuCallBack(CUIMessger*) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onStepNext() override;

private:
  void InitUI();
  void InitData();
  void touched(CMaterialCardView&);
  // Passes the experience and silver of the choice to the panel; needed after each change of
  // m_materials.
  void showChoice();

  void onBtnBack(engine::Object*, unsigned);
  void onBtnUpgrade(engine::Object*, unsigned);
  void onBtnSelectAll(engine::Object*, unsigned) { ToggleSelectAll(); }
  void onBtnBuyItem(engine::Object*, unsigned);

  IGameCardBase* m_card = nullptr;
  // Stays the backpack unless SetBackMenu names another page.
  SUBMENUTYPE m_back = E_BACKPACKVIEW;
  MaterialChoice m_materials;
  CellList<CMaterialCardView> m_list;
  // Weak, because the layout node to which it is added owns it; null until InitUI.
  engine::Weak<CUpgradeCardInfoView> m_panel;
};
