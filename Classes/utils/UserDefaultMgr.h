#pragma once
#include "Singleton.h"
#include <string>

// The player's stored settings, for the game's pages.
class CUserDefaultMgr : public Singleton<CUserDefaultMgr> {
public:
  bool GetBoolForKey(const std::string& key, bool defaultValue);
  std::string GetStringForKey(const std::string& key, const std::string& defaultValue);
  void SetBoolForKey(const std::string& key, const bool& value);
  void SetStringForKey(const std::string& key, const std::string& value);
};
