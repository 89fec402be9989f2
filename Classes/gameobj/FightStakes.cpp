/*
 * Works out what a fight with another player can win or lose, from table rows and the player's
 * profile; silver that is lost is negated.
 */
#include "gameobj/FightStakes.h"
#include "Saturate.h"
#include "gameobj/FightData.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include <algorithm>

FightStakes FightStakes::ofDuel(const CFightData& opponent) {
  const auto row = tableRow<Struct_Duelinfo>(opponent.level);
  return {{saturate(float(opponent.coin) * row.m_win_silver), int(row.m_win_exp), int(row.m_win_madel)},
          {saturate(-float(profile().m_silver) * row.m_fail_silver), int(row.m_fail_exp), int(row.m_fail_medel)}};
}

FightStakes FightStakes::ofPlunder() {
  const auto row = tableRow<Struct_Playerlevel>(profile().m_level);
  return {{int(row.m_plunder_winsilver), int(row.m_plunder_winexp)},
          {-std::clamp(profile().m_silver, 0, int(row.m_plunder_failsilver)), int(row.m_plunder_failexp)}};
}

std::string plunderChance(int targetLevel) {
  constexpr int below = 300;             // from there on the rows are for weaker ones
  const auto sane = [](int level) { return std::clamp(level, 0, 9999); };
  const int difference = sane(targetLevel) - sane(profile().m_level);
  // Stronger targets use the level difference as the row, an equal level uses row 1, and weaker
  // ones count on from 300: target 20 against player 25 gives row 305.
  return tableRow<Struct_Plunderinfo>(difference < 0 ? below - difference : std::max(difference, 1)).m_prodesc;
}
