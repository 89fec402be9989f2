#pragma once
#include "ui/ISubView.h"

class CActivityDefaultView;
class CActivityTopBarView;
namespace engine { class Scene; }

// The button of one activity in the bar.
class CActivityCardView : public ISubView {
public:
  static CActivityCardView* create();
  static engine::Scene* scene();

  void SetIndex(int index) { m_index = index; }
  void SetName(const std::string& name) { m_name = name; }
  void SetCellOwner(CActivityDefaultView* page) { m_page = page; }
  void SetBarOwner(CActivityTopBarView* bar) { m_bar = bar; }

  bool init() override;
  void InitUI();                         // fills it anew
  void onCellClick();
  engine::MenuCallback onResolveCCBCCMenuItemSelector(engine::Object* target, const char* name) override;

private:
  void onMenuItem(engine::Object*) {}    // the bar hears of the taps

  int m_index = 0;
  std::string m_name;
  engine::Weak<CActivityDefaultView> m_page;
  engine::Weak<CActivityTopBarView> m_bar;
};
