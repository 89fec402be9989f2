#pragma once
#include "Moments.h"
#include "Role.h"

// How often the player has done something, in all or today.
struct Count {
  Count(Role& role, std::string name) : role(role), name(std::move(name)) {}
  int total() const { return role.number(name); }
  int ofToday() const { return isStill(role.number(name + ".day"), today()) ? role.number(name + ".today") : 0; }
  void add(int times = 1) {
    role.set(name + ".today", ofToday() + times);
    role.set(name + ".day", today());
    role.add(name, times);
  }

  Role& role;
  const std::string name;
};
