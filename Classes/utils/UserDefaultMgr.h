#pragma once
#include "Singleton.h"
#include <string>

// The same as engine::Settings, which the game itself uses, under the names that others know.
class CUserDefaultMgr : public Singleton<CUserDefaultMgr> {
public:
  bool GetBoolForKey(const std::string& key, bool defaultValue);
  std::string GetStringForKey(const std::string& key, const std::string& defaultValue);
  void SetBoolForKey(const std::string& key, const bool& value);
  void SetStringForKey(const std::string& key, const std::string& value);
};
