#pragma once
#include <string>
#include <vector>

// The newest version in the store, as the version check reports it.
struct ForceUpdateVersionConfig {
  std::string version, link, notice;
  int force = 0;                         // not 0: without it there is no playing on
  int size = 0;
};

// Sends the player of an outdated game to the store.
class ForceUpdateManager {
public:
  explicit ForceUpdateManager(const ForceUpdateVersionConfig& config) : m_config(config) {}
  bool checkUpdate() const;              // true when the game is outdated

  static int versionCompare(const std::string& a, const std::string& b);
  static void split(const std::string& text, std::vector<std::string>& pieces, std::string separator);

private:
  ForceUpdateVersionConfig m_config;
};
