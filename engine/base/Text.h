#pragma once
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace engine {

// One typed value for format().
class FormatValue {
public:
  template<class N, class = std::enable_if_t<std::is_arithmetic_v<N> || std::is_enum_v<N>>> FormatValue(N n) {
    if constexpr (std::is_floating_point_v<N>) m_kind = Kind::Real, m_real = n;
    else if constexpr (std::is_same_v<N, uint64_t>) m_kind = Kind::Unsigned, m_bits = n;
    else m_kind = Kind::Integer, m_bits = uint64_t(int64_t(n));
  }
  FormatValue(const char* text) : m_text(text ? text : "") {}
  FormatValue(const std::string& text) : m_text(text) {}
  bool print(const std::string& flags, char conversion, std::string& out) const;  // false: another kind is expected

private:
  enum class Kind { Text, Integer, Unsigned, Real } m_kind = Kind::Text;
  uint64_t m_bits = 0;
  double m_real = 0;
  std::string_view m_text;
};
std::string formatValues(const std::string& pattern, std::initializer_list<FormatValue>);

// For every pattern that comes from data. Fills %d %i %u %s %f %g %x %% with flags, width and
// precision; anything else is printed as it stands, a missing argument prints nothing.
template<class... A> std::string format(const std::string& pattern, const A&... arguments) {
  return formatValues(pattern, {FormatValue(arguments)...});
}

// Whole characters only.
std::string cutUtf8(const std::string&, size_t maxBytes);
// Reads the character at `at` and moves on; a broken byte reads as U+FFFD.
uint32_t nextUtf8(std::string_view, size_t& at);
std::vector<uint32_t> decodeUtf8(std::string_view);
void appendUtf8(std::string&, uint32_t character);

std::string escapeXml(const std::string&);  // for a text or an attribute

}
