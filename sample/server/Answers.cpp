#include "Answers.h"
#include <algorithm>
#include <numeric>
#include <sodium.h>

// Requests hold sessions, which shall not be stored with each of them.
static std::string digest(const std::string& request) {
  unsigned char hash[crypto_generichash_BYTES];
  char digits[2 * sizeof hash + 1];
  crypto_generichash(hash, sizeof hash, reinterpret_cast<const unsigned char*>(request.data()), request.size(), nullptr, 0);
  return sodium_bin2hex(digits, sizeof digits, hash, sizeof hash);
}

const Record* Answers::find(const std::string& request) const { return ::find(m_players.answers(), {{"request", digest(request)}}); }

// Only the newest of the same deed make room, so that no automatic fights push out a purchase.
void Answers::keep(const std::string& deed, const std::string& request, const std::string& body, const std::string& type) {
  constexpr int most = 5;                // more than one game has open at a time
  auto& all = m_players.answers();
  const auto isSame = [&](const Record& each) { return each.at("deed") == deed; };
  if (std::count_if(all.begin(), all.end(), isSame) >= most) all.erase(std::find_if(all.begin(), all.end(), isSame));
  all.push_back({{"deed", deed}, {"request", digest(request)}, {"body", body}, {"type", type}});
}

Losses::Loss Losses::next(const std::string& kind) {
  if (m_seed < 0 || m_asked[kind]++ != m_seed / 2) return None;
  return (std::accumulate(kind.begin(), kind.end(), 0) + m_seed) % 2 ? AfterActing : BeforeActing;
}
