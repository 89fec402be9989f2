#pragma once
#include <string>
#include <vector>

struct Fighter {
  int id, seq, level, camp;
  int low, high;                         // what it can reach
  int ninjutsu = 0;
};

// One against one; whoever is left goes on with what is left of its value. The first team attacks.
class Fight {
public:
  Fight(const std::vector<Fighter>& attackers, const std::vector<Fighter>& defenders);
  bool isWon() const { return m_won; }
  std::string text() const { return m_text; }  // as replies tell it

private:
  bool m_won;
  std::string m_text;
};
