#pragma once
#include <cmath>
#include <cstdint>
#include <limits>
#include <string>
#include <type_traits>

// A text of a reply, a table or a file, and the number it may stand for. Missing reads as the fallback,
// and so does what begins with no number; "12 left" is 12, and too large a number the largest of its type.
class TextValue {
public:
  TextValue(const char* text = nullptr) : m_text(text) {}
  explicit operator bool() const { return m_text; }

  std::string text(const std::string& fallback = "") const { return m_text ? m_text : fallback; }

  template<class N = int> N number(N fallback = 0) const {
    if constexpr (std::is_floating_point_v<N>) {
      double value;
      return real(value) && std::fabs(value) <= std::numeric_limits<N>::max() ? N(value) : fallback;
    } else {
      static_assert(sizeof(N) < 8 || std::is_signed_v<N>);
      int64_t value;
      return whole(value) ? held<N>(value) : fallback;
    }
  }

  template<class N> static N held(int64_t value) {
    constexpr int64_t least = std::numeric_limits<N>::min(), most = std::numeric_limits<N>::max();
    return N(value < least ? least : value > most ? most : value);
  }

private:
  bool whole(int64_t&) const;
  bool real(double&) const;
  const char* m_text;
};
