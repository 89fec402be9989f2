/*
 * Reads and replaces files as a whole. replaceFile() writes a temporary file beside the target and
 * renames it over the target only after writing and closing succeeded, so whoever opens the path
 * meets either the old bytes or the new ones.
 */
#include "WholeFile.h"
#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {

bool isFile(const std::string& path) {
  struct stat info;
  return ::stat(path.c_str(), &info) == 0 && S_ISREG(info.st_mode);
}

bool readFile(const std::string& path, std::string& bytes) {
  bytes.clear();
  if (!isFile(path)) return false;
  std::ifstream file(path, std::ios::binary | std::ios::ate);
  const std::streamoff size = file ? std::streamoff(file.tellg()) : -1;
  if (size < 0) return false;
  bytes.resize(size_t(size));
  if (file.seekg(0).read(bytes.data(), size)) return true;
  bytes.clear();
  return false;
}

static bool writeAll(int file, const std::string& bytes) {
  for (size_t done = 0; done < bytes.size();) {
    const ssize_t count = ::write(file, bytes.data() + done, bytes.size() - done);
    // An interrupted write is tried again, and a short one goes on from `done`.
    if (count < 0 && errno != EINTR) return false;
    if (count > 0) done += size_t(count);
  }
  return true;
}

bool replaceFile(const std::string& path, const std::string& bytes) {
  std::string temporary = path + ".XXXXXX";
  const int file = ::mkstemp(temporary.data());
  if (file < 0) return false;
  const bool written = writeAll(file, bytes);
  if (::close(file) == 0 && written && std::rename(temporary.c_str(), path.c_str()) == 0) return true;
  // unlink() may change errno, which has to tell the caller why the replacement failed.
  const int reason = errno;
  ::unlink(temporary.c_str());
  errno = reason;
  return false;
}

}
