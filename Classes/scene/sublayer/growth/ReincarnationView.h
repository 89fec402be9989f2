#pragma once
#include "gameobj/NewLife.h"
#include "network/server/KVRequest.h"
#include "ui/ISubMenu.h"
#include "ui/PageNumbers.h"

class PageReply;

// The page where a ninja that has reached its highest level begins a new life. The player pays with balls or with
// another card of the same ninja.
class CReincarnationView : public ISubMenu, public CKVNetDelegate {
public:
  void SetSelectedCard(CPlayerNinja* ninja) { m_ninja = ninja; }  // before init
  void SetBackMenu(SUBMENUTYPE page) { m_back = page; }
  static int GetNoMeterialErrorId(int life);  // a text that takes the ninja's name

  bool init() override;
  void InitUI();                         // shows everything anew
  void update(float seconds) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  enum Price { Card = 0, Balls = 1 };

  void InitMessage();
  int materialCount() const;
  void showMaterial();
  void showNextLife();
  void StartStrength();
  int refusal() const;                   // the text that tells why it cannot start; 0 when it can
  void begin(const PageReply&);
  void RunSucceedAnim();

  void onClickSelectCard(engine::Object*, unsigned);
  void onClickSelectMeterial(engine::Object*, unsigned);
  void onSetBallSelected(engine::Object*, unsigned);
  void onClickStart(engine::Object*, unsigned);
  void onClickBack(engine::Object*, unsigned);

  CPlayerNinja* m_ninja = nullptr;
  CPlayerNinja* m_material = nullptr;
  std::pair<int, int> m_same{-1, -1};    // the ninjas that count as the same one
  Price m_price = Balls;
  int m_ballsNeeded = 0, m_cardsNeeded = 0;
  bool m_busy = false;                   // while the effect of a success runs
  float m_effectTime = 0;
  SUBMENUTYPE m_back = E_DEFAULTMENU;
};
