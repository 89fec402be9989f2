#include "Files.h"
#include "engine/base/Log.h"
#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <sys/stat.h>
#include <unistd.h>
#include <unordered_map>

namespace fs = std::filesystem;

namespace engine::Files {

static std::vector<std::string> paths;
static std::unordered_map<std::string, std::string> hits;
static std::string writable;

static std::string asFolder(std::string path) {
  if (!path.empty() && path.back() != '/') path += '/';
  return path;
}

static bool isFile(const std::string& path) {
  struct stat info;
  return ::stat(path.c_str(), &info) == 0 && S_ISREG(info.st_mode);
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
  if (hit != hits.end() && isFile(hit->second)) return hit->second;
  for (const std::string& path : paths)
    if (isFile(path + name)) return hits[name] = path + name;
  return "";
}

bool exists(const std::string& nameOrFullPath) { return !fullPath(nameOrFullPath).empty(); }

bool read(const std::string& name, std::string& out) {
  out.clear();
  std::ifstream file(fullPath(name), std::ios::binary | std::ios::ate);
  const std::streamoff size = file ? std::streamoff(file.tellg()) : -1;
  if (size >= 0) {
    out.resize(size_t(size));
    if (file.seekg(0).read(out.data(), size)) return true;
    out.clear();
  }
  log("cannot read %s", name.c_str());
  return false;
}

Ref<Data> read(const std::string& name) {
  std::string bytes;
  return read(name, bytes) ? make<Data>(std::move(bytes)) : nullptr;
}

static bool writeAll(int file, const std::string& bytes) {
  for (size_t done = 0; done < bytes.size();) {
    const ssize_t count = ::write(file, bytes.data() + done, bytes.size() - done);
    if (count < 0 && errno != EINTR) return false;
    if (count > 0) done += size_t(count);
  }
  return true;
}

bool write(const std::string& fullPath, const std::string& bytes) {
  std::string temporary = fullPath + ".XXXXXX";
  const int file = ::mkstemp(temporary.data());
  if (file >= 0) {
    const bool written = writeAll(file, bytes);
    if (::close(file) == 0 && written && std::rename(temporary.c_str(), fullPath.c_str()) == 0) return true;
  }
  log("cannot write %s: %s", fullPath.c_str(), std::strerror(errno));
  if (file >= 0) ::unlink(temporary.c_str());
  return false;
}

void setWritablePath(std::string path) {
  writable = asFolder(std::move(path));
  std::error_code error;
  fs::create_directories(writable, error);
  if (error) log("cannot make %s: %s", writable.c_str(), error.message().c_str());
}

std::string writablePath() { return writable; }

bool removeTree(const std::string& path) {
  const fs::path tree = fs::path(path).lexically_normal();
  std::error_code error;
  // The parent is resolved, so that no link leads out; the tree itself may be a link, which goes alone.
  const fs::path last = tree.has_filename() ? tree : tree.parent_path();
  const fs::path home = fs::canonical(writable, error);
  const fs::path parent = error ? fs::path() : fs::weakly_canonical(last.parent_path(), error);
  const bool inside = !error && !parent.empty() && last.is_absolute() && last.has_filename()
      && std::mismatch(home.begin(), home.end(), parent.begin(), parent.end()).first == home.end();
  if (inside) fs::remove_all(last, error);
  if (inside && !error) return true;
  log("cannot remove %s", path.c_str());
  return false;
}

}
