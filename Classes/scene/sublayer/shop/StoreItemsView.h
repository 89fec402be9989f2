#pragma once
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/shop/ItemView.h"
#include "ui/CellList.h"
#include "ui/ISubMenu.h"

// The shop: recruits, gift packs and goods in one list, and the privileges that a script shows in its place.
class CStoreItemsView : public ISubMenu, public GuideStepDelegate, public CKVNetDelegate {
public:
  enum { kPrivileges = kTabGoods + 1 };

  CStoreItemsView() { m_openAtEnter = false; }
  void SetTabView(int tab) { m_tab = tab; }  // the first one shown: an E_ITEM_TAB_TYPE, or the privileges
  void FocusItemID(int id) { m_focus = id; }  // what of that tab is in sight at the opening; -1: the beginning

  void ChangeToTab(int tab);
  void InitHeader() { InitNormalHeader(); }
  void Refresh();                        // after the player has bought or used something

  bool init() override;
  void update(float) override;
  void onStepNext() override;
  void onMenuCallBack(CUIMessger*) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void InitUI();
  unsigned rowCount() const;
  void focus();
  void showTab();
  void showNotifyUpdate(float);
  void onBtnClick(engine::Object* button, unsigned);
  void BtnPurchase(engine::Object*, unsigned);

  CellList<CItemView> m_list;
  int m_tab = kTabRecruits, m_focus = -1;
  engine::Weak<engine::Object> m_shown;  // the shop list in the cells; it ends with the next one
};
