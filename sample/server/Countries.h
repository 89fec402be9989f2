#pragma once
#include "Flows.h"

inline constexpr int kCountries = 5;

// Of the countries next on the wheel the first two are enemies and the third is an ally.
inline int countryAt(const Role& role, int steps) { return (role.number("country") + steps) % kCountries; }

inline void tellCountries(Call& call) {
  const Role& role = *call.role;
  call.tell({{"own", countryAt(role, 0)}, {"enemy1", countryAt(role, 1)}, {"enemy2", countryAt(role, 2)}, {"ally", countryAt(role, 3)}});
}
