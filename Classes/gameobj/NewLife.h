#pragma once
#include <utility>

class CPlayerNinja;
class IGameCardBase;

// A ninja at its highest level can begin a new life: at level 1 again, but growing faster. This is what a life costs
// and gives, by the quality of the ninja.
struct NewLife {
  static constexpr int kLast = 12;

  static NewLife of(int quality, int life);  // 0 is the life in which it was found
  static int row(int quality, int life);     // of the tables that begin with the first new life
  static int after(const CPlayerNinja&);     // the number of its next one; the last has none

  int balls = 0, cards = 0;                  // its price, in either
  int growth = 0, restraint = 0, trigger = 0;  // in percent: of its values, against its element's prey, of its ninjutsu

  // Cards that pay for a life are the same ninja, in the same life and in neither team. `same` are both of the book's entry.
  static bool isPaidWith(const IGameCardBase&, const CPlayerNinja& target, std::pair<int, int> same);
  static CPlayerNinja compared(const CPlayerNinja&, int life);  // a copy: as it would be in that life, at its level
  static void begin(CPlayerNinja&, int attackPotential, int defensePotential);
};
