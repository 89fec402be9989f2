#pragma once
#include "engine/base/Object.h"
#include <initializer_list>
#include <map>
#include <string>

// The parameters with which one page opens another.
class CUIMessger : public engine::Object {
public:
  using Values = std::initializer_list<std::pair<const char*, int>>;
  static engine::Ref<CUIMessger> with(Values);
  void AddData(const std::string& name, int value) { m_data[name] = value; }
  int dravik_GetData(const std::string& name) const;  // 0 when it was never stored
  void CopyTo(CUIMessger* other) const;

private:
  std::map<std::string, int> m_data;
};
