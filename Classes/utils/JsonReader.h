#pragma once
#include "Saturate.h"
#include "utils/TextValue.h"
#include <json/value.h>
#include <vector>

// A value that may be missing: everything asked of it is then missing too, and what is of another kind
// reads as the fallback. Valid while its document lives.
class JsonValue {
public:
  JsonValue(const Json::Value* value = nullptr) : m_value(value) {}
  explicit operator bool() const { return m_value; }
  JsonValue operator[](const char* member) const;
  std::vector<JsonValue> items() const;  // of an array, else none

  std::string text(const std::string& fallback = "") const;
  bool boolean(bool fallback = false) const;
  template<class N = int> N number(N fallback = 0) const {
    if (!m_value || !m_value->isNumeric()) return fallback;
    if constexpr (std::is_floating_point_v<N>) return N(m_value->asDouble());
    else return m_value->isInt64() ? TextValue::held<N>(m_value->asInt64()) : saturate<N>(m_value->asDouble());
  }

private:
  const Json::Value* m_value;
};

// Never throws; what is no JSON has no root.
class JsonDocument {
public:
  explicit JsonDocument(const std::string& text);
  JsonValue root() const { return m_parsed ? &m_root : nullptr; }

private:
  Json::Value m_root;
  bool m_parsed = false;
};
