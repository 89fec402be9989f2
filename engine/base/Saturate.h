#pragma once
#include <cstdint>
#include <limits>
#include <type_traits>

namespace engine {

// The whole part of a number, held within the range of N; 0 for "not a number". A real N takes any number.
template<class N = int32_t> constexpr N saturate(double value) {
  using Limits = std::numeric_limits<N>;
  if constexpr (std::is_floating_point_v<N>) return N(value);
  else if (value != value) return 0;
  else if (value >= double(Limits::max())) return Limits::max();
  else if (value <= double(Limits::min())) return Limits::min();
  else return N(value);
}

constexpr int32_t negated(int32_t value) { return saturate(-double(value)); }

}
