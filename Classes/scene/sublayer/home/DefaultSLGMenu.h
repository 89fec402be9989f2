#pragma once
#include "engine/ui/ScrollView.h"
#include "ui/ISubView.h"
#include <map>

class CDefaultSLGMenu;

// A building that stands on the town's wheel.
struct CMenuBuilding {
  engine::Weak<engine::Node> icon;       // grows under the finger
  float angle = 0;                       // on the wheel, in degrees
  float radius = 0;                      // in which a tap hits
  bool open = false;
  void (CDefaultSLGMenu::*click)() = nullptr;
};

// The player's capital, a wheel that turns under the finger, with buildings to enter.
class CDefaultSLGMenu : public ISubView, public engine::ScrollDelegate {
public:
  bool init() override;
  void onEnterTransitionDidFinish() override;
  void onExit() override;

  bool ccTouchBegan(engine::Touch*) override;
  void ccTouchMoved(engine::Touch*) override;
  void ccTouchEnded(engine::Touch*) override;
  void ccTouchCancelled(engine::Touch*) override;
  void scrollViewDidScroll(engine::ScrollView*) override;
  void ClickRamen();                     // no building leads there

private:
  void InitUI();
  void InitBtnFromXml();
  void addScroller();
  void lightBorderFires();
  void RegisterBuildingClickFunc();
  void CloudRun();

  float RetrictToBorder(float dx) const;  // 0: it turns no farther that way
  void UpdatePosition(float dx);
  bool BuildingCheckHit(const CMenuBuilding&, engine::Point) const;
  void letGo();                        // the pressed building

  void ClickTreasure();
  void ClickNinja();
  void ClickBase();
  void ClickTree();
  void ClickSecretShop();
  void ClickBoderWar();

  std::map<std::string, CMenuBuilding> m_buildings;
  CMenuBuilding* m_pressed = nullptr;
  engine::Weak<engine::ScrollView> m_scroller;  // unseen; knows how fingers drag
  engine::Point m_lastOffset, m_centre;
  float m_radius = 0;
  float m_leftBorder = -30, m_rightBorder = 50;
  bool m_turns = false;                  // the finger came down on the town
  bool m_cloudsForward = false;
};
