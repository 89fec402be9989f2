#include "ui/UIMessger.h"

engine::Ref<CUIMessger> CUIMessger::with(Values values) {
  const auto message = engine::make<CUIMessger>();
  for (const auto& [name, value] : values) message->AddData(name, value);
  return message;
}

int CUIMessger::dravik_GetData(const std::string& name) const {
  const auto found = m_data.find(name);
  return found == m_data.end() ? 0 : found->second;
}

void CUIMessger::CopyTo(CUIMessger* other) const {
  for (auto& [name, value] : m_data) other->AddData(name, value);
}
