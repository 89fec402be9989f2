/*
 * Compares the running game's version with the configured one and, when the game is older, passes
 * the link and a message to the platform layer. Splitting and comparing are left to the functions
 * of VersionConfig.
 */
#include "update/ForceUpdateManager.h"
#include "network/platform/KVPlatForm.h"
#include "network/server/KVRequestFiller.h"
#include "update/VersionConfig.h"

int ForceUpdateManager::versionCompare(const std::string& a, const std::string& b) { return compareVersions(a, b); }

// Appends to what the vector already holds; it is not emptied first.
void ForceUpdateManager::split(const std::string& text, std::vector<std::string>& pieces, std::string separator) {
  for (std::string& piece : splitVersion(text, separator)) pieces.push_back(std::move(piece));
}

bool ForceUpdateManager::checkUpdate() const {
  if (versionCompare(GetGameVersion(), m_config.version) != -1) return false;
  const std::string message = m_config.version + "\n" + m_config.notice + "\n";
  KVPlatForm::updateNewVersion(m_config.link.c_str(), message.c_str(), m_config.force != 0);
  return true;
}
