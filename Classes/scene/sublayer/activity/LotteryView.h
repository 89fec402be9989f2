#pragma once
#include "gameobj/LotteryLevel.h"
#include "network/server/KVRequest.h"
#include "ui/ISubView.h"
#include <array>

class CRollDigit;

// The gold lottery among the activities: the player invests gold, and a counter rolls to what comes back.
class CLotteryView : public ISubView, public CKVNetDelegate {
public:
  static constexpr engine::Size kSize{684, 572};
  static CLotteryView* create();

  bool init() override;
  void InitUI();
  void InitContent();                    // the labels, for the next level
  void SetDigit(int number);             // on the counter, at once
  void RollToNumber(int number);

  void onExit() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void showGold(float = 0);
  void ClickConfirm(engine::Object*, unsigned);
  void RollRoundEnd(CRollDigit*);
  void RollNumberEnd();
  bool takeGain();                       // false when there is none

  static constexpr int kDigits = 5;
  std::array<engine::Weak<CRollDigit>, kDigits> m_digits;  // from the last one
  LotteryLevel m_level;
  int m_returned = 0;
  int m_highest = 0;                     // of the digits that roll
  bool m_rolling = false;
};
