/*
 * Finds, reads, writes and removes files for the rest of the engine. Relative names are looked up
 * in the search folders in order, and hits are remembered by name; absolute names bypass both.
 * Folders are stored as absolute paths ending in a slash, so that a name can simply be appended.
 * Removal is confined to the writable folder, which must be set first.
 */
#include "Files.h"
#include "engine/base/Log.h"
#include "engine/base/WholeFile.h"
#include <algorithm>
#include <cerrno>
#include <cstring>
#include <filesystem>
#include <unordered_map>

namespace fs = std::filesystem;

namespace engine::Files {

static std::vector<std::string> paths;
static std::unordered_map<std::string, std::string> hits;
static std::string writable;

static std::string asFolder(std::string path) {
  std::error_code error;
  // An empty path stays empty instead of becoming the current folder. "saves" in /home/game
  // becomes "/home/game/saves/".
  if (!path.empty()) path = fs::absolute(path, error).string();
  if (!path.empty() && path.back() != '/') path += '/';
  return path;
}

void setSearchPaths(std::vector<std::string> newPaths) {
  for (std::string& path : newPaths) path = asFolder(std::move(path));
  paths = std::move(newPaths);
  purgePaths();
}

const std::vector<std::string>& searchPaths() { return paths; }
void purgePaths() { hits.clear(); }

std::string fullPath(const std::string& name) {
  if (name.empty()) return "";
  if (name[0] == '/') return isFile(name) ? name : "";
  const auto hit = hits.find(name);
  // A remembered file may have been deleted since, in which case the folders are searched again. A
  // file that newly appears in an earlier folder goes unnoticed until purgePaths().
  if (hit != hits.end() && isFile(hit->second)) return hit->second;
  for (const std::string& path : paths)
    if (isFile(path + name)) return hits[name] = path + name;
  return "";
}

bool exists(const std::string& nameOrFullPath) { return !fullPath(nameOrFullPath).empty(); }

bool read(const std::string& name, std::string& out) {
  if (readFile(fullPath(name), out)) return true;
  warn("cannot read %s", name.c_str());
  return false;
}

Ref<Data> read(const std::string& name) {
  std::string bytes;
  return read(name, bytes) ? make<Data>(std::move(bytes)) : nullptr;
}

bool write(const std::string& fullPath, const std::string& bytes) {
  if (replaceFile(fullPath, bytes)) return true;
  warn("cannot write %s: %s", fullPath.c_str(), std::strerror(errno));
  return false;
}

void setWritablePath(std::string path) {
  writable = asFolder(std::move(path));
  std::error_code error;
  fs::create_directories(writable, error);
  if (error) warn("cannot make %s: %s", writable.c_str(), error.message().c_str());
}

std::string writablePath() { return writable; }

bool removeTree(const std::string& path) {
  // Normalized first, so that ".." is folded away. A path written as "a/b/" has an empty last
  // part, so its parent "a/b" is the one meant.
  const fs::path tree = fs::path(path).lexically_normal();
  std::error_code error;
  // The parent is resolved, so that no link leads out; the tree itself may be a link, which goes alone.
  const fs::path last = tree.has_filename() ? tree : tree.parent_path();
  const fs::path home = fs::canonical(writable, error);
  const fs::path parent = error ? fs::path() : fs::weakly_canonical(last.parent_path(), error);
  // Compared part by part, not as text: /data/game2 doesn't count as inside /data/game. As the
  // parent must be the writable folder or lie below it, the folder itself can't be removed.
  const bool inside = !error && !parent.empty() && last.is_absolute() && last.has_filename()
      && std::mismatch(home.begin(), home.end(), parent.begin(), parent.end()).first == home.end();
  if (inside) fs::remove_all(last, error);
  if (inside && !error) return true;
  warn("cannot remove %s", path.c_str());
  return false;
}

}
