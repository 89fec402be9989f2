#pragma once
#include <deque>
#include <map>
#include <string>

struct Answer {
  std::string body, type;
};

// What was done for the newest requests: whoever repeats one gets its first answer, and nothing is done again.
class Answers {
public:
  const Answer* find(const std::string& request) const;
  void keep(const std::string& request, const Answer&);

private:
  std::map<std::string, Answer> m_answers;
  std::deque<std::string> m_order;       // the oldest first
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
