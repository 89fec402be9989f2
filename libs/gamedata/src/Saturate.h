#pragma once
#include <cstdint>
#include <limits>

// The whole part of a number, held within the range of Int; 0 for "not a number".
template<class Int = std::int32_t> constexpr Int saturate(double value) {
  using Limits = std::numeric_limits<Int>;
  if (value != value) return 0;
  if (value <= static_cast<double>(Limits::min())) return Limits::min();
  if (value >= static_cast<double>(Limits::max())) return Limits::max();
  return static_cast<Int>(value);
}

constexpr std::int32_t saturatedSum(std::int32_t a, std::int32_t b) { return saturate(static_cast<double>(a) + b); }
