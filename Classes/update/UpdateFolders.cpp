/*
 * Builds the update folders' paths, each ending in a slash so that file names can be appended
 * directly.
 */
#include "update/UpdateFolders.h"
#include "engine/platform/Files.h"
#include "network/KVRequestFiller.h"

std::string codeUpdateFolder() {
  const std::string version = GetGameVersion();
  const size_t point = version.find('.');
  // Version "1.4.2" gives "kovaris1/"; without a point the number is left out.
  return engine::Files::writablePath() + "kovaris" + (point == std::string::npos ? "" : version.substr(0, point)) + "/";
}

std::string resourceUpdateFolder() { return engine::Files::writablePath() + "kovaris_res/"; }
