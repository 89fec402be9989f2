/*
 * Declares the view that sends spin requests and plays their results one after another. A click
 * goes through ask() to a confirmation, then to one of the StartRoll methods and StartRequest();
 * the answer comes back in onHttpRequestCompleted().
 */
#pragma once
#include "gameobj/Roulette.h"
#include "network/server/KVRequest.h"
#include "ui/ISubMenu.h"
#include "ui/RollingLight.h"

// The reward wheel of an event, spun once or ten times.
class CRouletteView : public ISubMenu, public CKVNetDelegate {
public:
  // The view waits for its first answer, and onHttpRequestCompleted() then opens it.
  CRouletteView() { m_openAtEnter = false; }
  // Changes the stored points only; no label is redrawn.
  void SetCurrentScore(int points) { m_wheel.points = points; }

  bool init() override;
  void InitNormalHeader() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void onMenuCallBack(CUIMessger*) override;
  void onExit() override;

private:
  // Sent along as the request type and read back from the answer, where anything but Info is taken
  // as a spin.
  enum Request { Once = 0, TenTimes = 1, Info = 3 };

  void LoadInfo();
  void StartRequest(int command, Request);

  void InitUI();
  void showPrizes();
  void UpdateFreeTimes();
  void showRestTime();
  void UpdateTimer(float);

  void ask(int spins, void (CRouletteView::*confirmed)());
  void StartRollOnce() { StartRequest(1400, Once); }
  void StartRollTentimes() { StartRequest(1401, TenTimes); }

  void rollNext();                       // to the next result, or to rest after the last
  void ShowBox();

  void onClickRollOnce(engine::Object*, unsigned) { ask(1, &CRouletteView::StartRollOnce); }
  // The 10 has to agree with kSpins in the source file, which the button shows.
  void onClickRollTenTimes(engine::Object*, unsigned) { ask(10, &CRouletteView::StartRollTentimes); }
  void onClickRank(engine::Object*, unsigned);
  void onClickBack(engine::Object*, unsigned);

  Roulette m_wheel;
  RollingLight m_light{*this, 0.08f};
  // m_isRolling is true from the first result of an answer until the last box is confirmed.
  bool m_isRolling = false, m_isSingle = true;
};
