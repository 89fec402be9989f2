#pragma once
#include "Players.h"

// The answers to what players did, saved with it: whoever repeats such a request gets its first answer, however late
// that is, and nothing is done again.
class Answers {
public:
  explicit Answers(Players& players) : m_players(players) {}
  const Record* find(const std::string& request) const;  // with "body" and "type"
  void keep(const std::string& deed, const std::string& request, const std::string& body, const std::string& type);

private:
  Players& m_players;
};

// Loses one answer of each kind of request, for half of the kinds only after the server has acted. Each seed chooses
// anew: 0 and 1 lose the first answers, 2 and 3 the second ones, and so on.
class Losses {
public:
  enum Loss { None, BeforeActing, AfterActing };
  explicit Losses(int seed) : m_seed(seed) {}
  Loss next(const std::string& kind);

private:
  const int m_seed;                      // negative: nothing is lost
  std::map<std::string, int> m_asked;
};
