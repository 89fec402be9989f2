#pragma once
#include "Flows.h"
#include "Moments.h"

// What must pass before the player may do something again; gold ends it at once.
struct CoolDown {
  int left() const { return secondsUntil(role.number(name)); }
  void begin(int seconds) { role.set(name, now() + seconds); }
  int endFor(int gold, int notCooling) {  // answers the reply's code
    if (!left()) return notCooling;
    if (!role.pay("gold", gold)) return kNoGold;
    role.set(name, 0);
    return 0;
  }

  Role& role;
  const std::string name;
};
