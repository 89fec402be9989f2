#pragma once
#include "engine/base/Callback.h"

class CAnimLayer;
class LayoutView;

// The light over the prizes of a view, "sprite_hl_1" and so on: two quick laps, then slowly to the prize that was won,
// where it flashes for two seconds. A member of its view.
class RollingLight {
public:
  RollingLight(LayoutView& view, float quickStep) : m_view(view), m_quickStep(quickStep) {}
  void setPrizes(int count) { m_count = count; }

  void DoRoll(int target, engine::Callback<> stopped);  // a target that there is not ends the roll at once
  void stop();                           // now, without a word
  void HighlightTargetItem(int prize);   // and no other
  void UnhighlightAllItem() { HighlightTargetItem(0); }

private:
  void DoRollAction();
  void NextItem();
  void DoRollEnd();
  void finish();
  void after(float seconds, void (RollingLight::*step)());

  LayoutView& m_view;
  const float m_quickStep;               // seconds
  int m_count = 0, m_next = 1, m_target = 0, m_quickLaps = 0;  // prizes count from 1
  engine::Callback<> m_stopped;
  engine::Weak<CAnimLayer> m_bingo;
};
