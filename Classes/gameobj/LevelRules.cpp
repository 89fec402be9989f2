/*
 * Turns experience into levels, bar fillings and grown values.
 */
#include "gameobj/LevelRules.h"
#include "Saturate.h"
#include <algorithm>
#include <cmath>

int LevelRules::climb(int level, double& exp, bool scanOn) const {
  for (int i = std::max(level, 0); i < highest; ++i) {
    const double need = needExp(i);
    if (exp >= need) {
      // With needs of 100 and 150, 300 experience at level 1 pays for two levels and leaves 50.
      exp = std::trunc(exp - need);
      level = i + 1;
    } else if (!scanOn) {
      // Without scanOn the first level that cannot be paid ends the climb; with it, a later
      // affordable one still lifts the level past the gap.
      break;
    }
  }
  return level;
}

float LevelRules::previewBar(int level, double exp) const {
  double need = needExp(level);
  for (int i = std::max(level, 0) + 1; i < highest && exp >= need; ++i) {
    exp = std::trunc(exp - need);
    need = needExp(i);
  }
  return exp == 0 ? emptyBar : filledBar(exp, need);
}

float filledBar(double exp, double need) {
  return need > 0 ? float(std::clamp(exp / need, 0.0, 1.0)) : 1;
}

int grownValue(double atLevelOne, double growth, int level) { return saturate(atLevelOne + growth * (level - 1.0)); }
