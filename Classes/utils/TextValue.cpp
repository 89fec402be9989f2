/*
 * Parses a decimal number at the start of the text; without a text, end and m_text are both null,
 * which counts as no number.
 */
#include "utils/TextValue.h"
#include <cstdlib>

bool TextValue::whole(int64_t& value) const {
  char* end = nullptr;
  value = m_text ? std::strtoll(m_text, &end, 10) : 0;
  return end != m_text;
}

bool TextValue::real(double& value) const {
  char* end = nullptr;
  value = m_text ? std::strtod(m_text, &end) : 0;
  return end != m_text && std::isfinite(value);
}
