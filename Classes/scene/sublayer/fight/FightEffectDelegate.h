#pragma once

// Hears when the effect of a skill hits the card of the other side.
class FightEffectDelegate {
public:
  virtual void skillEffectHitBegin() = 0;
  virtual void skillEffectHitEnd() = 0;

protected:
  ~FightEffectDelegate() = default;
};
