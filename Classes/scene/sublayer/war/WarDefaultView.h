#pragma once
#include "network/server/KVRequest.h"
#include "ui/ISubMenu.h"

enum WARINFOTAB : int { kNoWarTab = -1, kMyCountryTab, kWarTab, kWarRankTab, kWarShopTab };

// The page of the country war. Each of its tabs is a page of its own, made anew whenever it is chosen; it clears
// m_openAtEnter and m_runDoor in its constructor, for the door is the hub's.
class CWarDefaultView : public ISubMenu, public CKVNetDelegate {
public:
  static CWarDefaultView* current();     // null when another page is in front
  void initNextType(WARINFOTAB tab) { m_firstTab = tab; }  // opens before the server has told of the war
  void ChangeTo(WARINFOTAB);
  void refreshTip(bool show);            // that there is something to collect in the country's tab

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void onMenuCallBack(CUIMessger*) override;

private:
  void LoadWarInfo();
  void LoadWarRewardTip();
  void nameCountryTab();
  void showTabs(WARINFOTAB chosen);
  void leaveFor(WARINFOTAB);
  void onBtnTabs(engine::Object* sender, unsigned);

  WARINFOTAB m_tab = kNoWarTab, m_firstTab = kNoWarTab;
  engine::Ref<ISubMenu> m_page;
};
