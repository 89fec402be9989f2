#include "Answers.h"
#include <numeric>

const Answer* Answers::find(const std::string& request) const {
  const auto found = m_answers.find(request);
  return found == m_answers.end() ? nullptr : &found->second;
}

void Answers::keep(const std::string& request, const Answer& answer) {
  constexpr size_t most = 60;            // far more than one game has open at a time
  if (!m_answers.emplace(request, answer).second) return;
  m_order.push_back(request);
  if (m_order.size() <= most) return;
  m_answers.erase(m_order.front());
  m_order.pop_front();
}

Losses::Loss Losses::next(const std::string& kind) {
  if (m_seed < 0 || m_asked[kind]++ != m_seed / 2) return None;
  return (std::accumulate(kind.begin(), kind.end(), 0) + m_seed) % 2 ? AfterActing : BeforeActing;
}
