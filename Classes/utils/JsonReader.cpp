/*
 * Wraps jsoncpp so that failed lookups and failed parsing give a missing value instead of an
 * exception.
 */
#include "utils/JsonReader.h"
#include <json/reader.h>
#include <memory>

JsonValue JsonValue::operator[](const char* member) const {
  // find() may only be asked of an object, hence the check; it gives null for an absent member.
  return m_value && m_value->isObject() ? m_value->find(member, member + std::char_traits<char>::length(member)) : nullptr;
}

std::vector<JsonValue> JsonValue::items() const {
  std::vector<JsonValue> all;
  if (m_value && m_value->isArray())
    for (auto& item : *m_value) all.push_back(&item);
  return all;
}

// Nothing is converted: the number 5 gives the fallback.
std::string JsonValue::text(const std::string& fallback) const { return m_value && m_value->isString() ? m_value->asString() : fallback; }
bool JsonValue::boolean(bool fallback) const { return m_value && m_value->isBool() ? m_value->asBool() : fallback; }

JsonDocument::JsonDocument(const std::string& text) {
  Json::CharReaderBuilder builder;
  builder["collectComments"] = false;
  const std::unique_ptr<Json::CharReader> reader(builder.newCharReader());
  try {                                  // too deep a nesting is thrown
    // If this throws, m_parsed stays false and root() is missing.
    m_parsed = reader->parse(text.data(), text.data() + text.size(), &m_root, nullptr);
  } catch (const Json::Exception&) {}
}
