#pragma once
#include "ui/CellList.h"
#include "ui/ISubMenu.h"

// A word of advice that leads to the upgrade page.
class CMessageCardView : public ISubView {
public:
  static CMessageCardView* create() { return engine::created<CMessageCardView>(); }
  static engine::Scene* scene() { return engine::Scene::create(create()); }
  void SetIndex(int index) { m_index = index; }

  bool init() override;
  void InitUI() {}                       // all cards are alike
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnUpgrade(engine::Object*, unsigned);

  int m_index = 0;
};

// Holds the place of a page to come. The player's messages are in CNoticeView.
class CMessageListView : public ISubMenu {
public:
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnClick(engine::Object*, unsigned) {}

  CellList<CMessageCardView> m_list;
};
