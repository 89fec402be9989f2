#pragma once
#include "Role.h"
#include <string>
#include <vector>

struct Ninjutsu {
  int id, value;
  double chance;
};

struct Fighter {
  int id, seq, level, camp;
  int low, high;                         // what it can reach
  std::vector<Ninjutsu> ninjutsu = {};
  int stars = 0;
  double restraint = 0;                  // what it takes from those whom its element overcomes, beyond the usual share
};

struct Team {
  std::vector<Fighter> fighters;
  int pet = 0;                           // strikes once, when the fight begins
  int country = -1;
  std::string nick = {};                 // of the player whose team it is, for those who fight against it
  int level = 0;
};

Team teamOf(const Role&);                // the player's active one
void arm(Fighter&, const Strength& ninja, const Strength& player, int ninjas);  // of a player who has that many
Fighter fighterOf(int ninja, bool knowsNinjutsu);  // somebody else's, as the tables have it
std::vector<Fighter> npcsOf(const std::string& table, int row, int most, bool knowNinjutsu);

// One against one; whoever is left goes on with what is left of its value. Those who are nearly equal fall together.
class Fight {
public:
  Fight(const Team& attackers, const Team& defenders);
  bool isWon() const { return m_won; }   // by the attackers
  std::string text() const { return m_text; }  // as replies tell it

private:
  bool m_won;
  std::string m_text;
};
