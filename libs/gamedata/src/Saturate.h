#pragma once
#include "engine/base/Saturate.h"

using engine::saturate;

constexpr std::int32_t saturatedSum(std::int32_t a, std::int32_t b) { return saturate(static_cast<double>(a) + b); }
