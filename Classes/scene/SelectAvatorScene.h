#pragma once
#include "scene/ServerWait.h"
#include "ui/ISubMenu.h"
#include <array>

class CShowTipView;

// A new player's first choice: the country, the one in the middle of a carousel. Every step is written to the
// profile, where the scene for the first ninja finds it.
class CSelectAvatorScene : public ISubMenu {
public:
  CSelectAvatorScene();
  ~CSelectAvatorScene() override;
  static CSelectAvatorScene* create();
  static engine::Scene* scene();

  bool init() override;
  void onEnterTransitionDidFinish() override;
  void update(float) override;
  bool ccTouchBegan(engine::Touch*) override;
  void ccTouchMoved(engine::Touch*) override;
  void ccTouchEnded(engine::Touch*) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

  void onBtnPreCountry() { step(-1); }
  void onBtnNextCountry() { step(1); }
  enum Direction { kAtOnce, kBack, kForward };
  void setAllMapVisible(int country, int direction);  // in the middle, between its neighbours
  void moveToPos(int item, int animate, engine::Point map, engine::Point icon);  // items are numbered from 1
  void doDelayAnim() { m_busy = false; }
  void ShowErrorTips(int menuText, float y);

private:
  struct Slot { engine::Point map, icon; };

  void InitUI();
  Slot slot(const char* name) const;
  void step(int by);
  void place(int country, bool animate);
  void drag(float dx);
  std::array<engine::Node*, 2> itemNodes(int item) const;  // map and icon
  void onBtnNext(engine::Object*, unsigned);

  engine::Ref<CShowTipView> m_tip;
  ServerWait m_wait{*this};
  Slot m_previous, m_centre, m_next;
  engine::Weak<engine::Touch> m_dragging;
  bool m_busy = false;                   // after a tap on an arrow
};
