#pragma once
#include "engine/base/Text.h"

namespace strUtils {

// A text of at most 1023 bytes from a pattern of the tables.
template<class... A> std::string format(const std::string& pattern, const A&... arguments) {
  return engine::cutUtf8(engine::format(pattern, arguments...), 1023);
}

}
