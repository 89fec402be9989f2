/*
 * Hands each call straight on to engine::Settings and holds no state of its own; key and default
 * or value pass through unchanged, so both ways of access work on the same entries.
 */
#include "utils/UserDefaultMgr.h"
#include "engine/platform/Settings.h"

namespace Settings = engine::Settings;

bool CUserDefaultMgr::GetBoolForKey(const std::string& key, bool defaultValue) { return Settings::boolean(key, defaultValue); }

std::string CUserDefaultMgr::GetStringForKey(const std::string& key, const std::string& defaultValue) {
  return Settings::text(key, defaultValue);
}

void CUserDefaultMgr::SetBoolForKey(const std::string& key, const bool& value) { Settings::setBoolean(key, value); }
void CUserDefaultMgr::SetStringForKey(const std::string& key, const std::string& value) { Settings::setText(key, value); }
