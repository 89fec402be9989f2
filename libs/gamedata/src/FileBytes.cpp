/*
 * Reads a whole file into a string and replaces a file in one step. The new contents go to a
 * neighbouring ".new" file, which takes the old one's name only after it is written and closed.
 */
#include "FileBytes.h"
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <fcntl.h>
#include <unistd.h>

bool readFile(const std::string& path, std::string& bytes) {
  std::error_code error;
  if (!std::filesystem::is_regular_file(path, error)) return false;
  const auto size = std::filesystem::file_size(path, error);
  std::ifstream file(path, std::ios::binary);
  // Tested before the resize, because a failed file_size answers with a huge number.
  if (error || !file) return false;
  bytes.resize(size);
  return bool(file.read(bytes.data(), std::streamsize(size)));
}

bool replaceFile(const std::string& path, const std::string& bytes) {
  const std::string temporary = path + ".new";
  // O_EXCL refuses an existing file, so a leftover has to go first.
  std::remove(temporary.c_str());
  const int descriptor = open(temporary.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
  FILE* file = descriptor < 0 ? nullptr : fdopen(descriptor, "wb");
  if (!file) return false;
  const bool written = std::fwrite(bytes.data(), 1, bytes.size(), file) == bytes.size();
  // Buffered bytes may reach the disk only now, so a failed close counts as a failed write.
  const bool closed = std::fclose(file) == 0;
  if (written && closed && std::rename(temporary.c_str(), path.c_str()) == 0) return true;
  std::remove(temporary.c_str());
  return false;
}
