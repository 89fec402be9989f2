/*
 * Replaces everything before an address's path with the chosen server; without a choice or a "://"
 * the address comes back unchanged.
 */
#include "network/server/ServerAddress.h"

static std::string chosen;

void setServerAddress(const std::string& url) { chosen = url; }

std::string onChosenServer(const std::string& address) {
  const size_t scheme = address.find("://");
  if (chosen.empty() || scheme == std::string::npos) return address;
  // Skips the three characters of "://", whose slashes would otherwise pass for the path.
  const size_t path = address.find('/', scheme + 3);
  return path == std::string::npos ? chosen : chosen + address.substr(path);
}
