#pragma once
#include "engine/scene/Sprite.h"
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/ISubMenu.h"

class CAnimLayer;
namespace engine { struct MapObject; class TileMap; }

// A tower on the map.
class MySprite : public engine::Sprite {
public:
  int GetID() const { return m_id; }
  void SetID(int id) { m_id = id; }      // of the tower, from 1
  bool IsCanClick() const { return m_canClick; }
  void SetCanClick(bool can) { m_canClick = can; }

private:
  int m_id = 1;
  bool m_canClick = false;
};

// The way past the towers. Those that the player has reached can be entered.
class CTowerView : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate {
public:
  CTowerView();

  bool init() override;
  void onExit() override;
  void onStepNext() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  bool ccTouchBegan(engine::Touch*) override { return true; }
  void ccTouchEnded(engine::Touch*) override;

private:
  void InitUI();
  void addTower(engine::TileMap&, const engine::MapObject& place, const std::string& towerName);
  void openTower(int id);

  void onBtnBack(engine::Object*, unsigned);
  void onBtnRank(engine::Object*, unsigned);
  void onBtnSweep(engine::Object*, unsigned);

  std::vector<engine::Ref<MySprite>> m_towers;
  engine::Weak<CAnimLayer> m_hand;       // at the tower that the player has reached
};
