/*
 * Fetches a zip and unpacks it in two stages. Entries are first written to a staging folder, and
 * only when each has been read in full are the files moved to the target. Failures are logged and
 * come back as false, up through each caller. Folder arguments must end in a slash, because names
 * are appended to them directly.
 */
#include "update/Package.h"
#include "engine/base/Log.h"
#include "engine/net/FileDownload.h"
#include <filesystem>
#include <fstream>
#include <memory>
#include <unzip.h>

namespace fs = std::filesystem;
using engine::log;

bool staysInside(const std::string& name) {
  // An absolute path would ignore the folder, and a backslash counts as a separator on some
  // platforms.
  if (name.empty() || name[0] == '/' || name.find('\\') != std::string::npos) return false;
  // Whole parts are compared, so "a..b" passes, while "a/../b" is refused although it would end up
  // inside.
  for (const fs::path& part : fs::path(name))
    if (part == "..") return false;
  return true;
}

bool downloadPackage(const std::string& url, const std::string& folder) {
  const std::string path = folder + "package.zip";
  std::FILE* out = std::fopen(path.c_str(), "wb");
  if (!out) {
    log("can not create file %s", path.c_str());
    return false;
  }
  const bool fetched = engine::FileDownload().fetch(url, out, [](int64_t, int64_t) {});
  // Closing comes first, so the file is closed after a failed fetch too. A failed close means that
  // buffered bytes were not written, and counts as a failed download.
  return std::fclose(out) == 0 && fetched;
}

// libcurl ends the transfer with an error when the result differs from the number of bytes it
// handed over.
size_t appendToText(const char* bytes, size_t size, size_t count, void* text) {
  static_cast<std::string*>(text)->append(bytes, size * count);
  return size * count;
}

static bool makeFolder(const fs::path& folder) {
  std::error_code error;
  fs::create_directories(folder, error);
  if (error) log("can not create directory %s", folder.c_str());
  return !error;
}

static bool copyOpenEntry(unzFile zip, const std::string& name, const fs::path& destination) {
  // A zip need not list its folders as entries of their own, so the parent is made here.
  if (!makeFolder(destination.parent_path())) return false;
  std::ofstream out(destination, std::ios::binary);
  if (!out) {
    log("can not open destination file %s", destination.c_str());
    return false;
  }
  char block[8192];
  int count;
  while ((count = unzReadCurrentFile(zip, block, sizeof block)) > 0) out.write(block, count);
  // 0 marks the end of the entry; a negative count is an error code.
  if (count < 0) log("can not read zip file %s, error code is %d", name.c_str(), count);
  // Flushing brings out write errors, such as a full disk, which would go unnoticed in the
  // destructor.
  return count == 0 && out.flush();
}

static bool unpackEntry(unzFile zip, const std::string& folder) {
  // Room for 512 characters and the terminator. A longer name would arrive cut off, so the check
  // of size_filename refuses it.
  char name[513] = "";
  unz_file_info64 info;
  if (unzGetCurrentFileInfo64(zip, &info, name, sizeof name, nullptr, 0, nullptr, 0) != UNZ_OK || info.size_filename >= sizeof name
      || !staysInside(name)) {
    log("can not read file info");
    return false;
  }
  const std::string destination = folder + name;
  // A zip marks a folder by a slash at the end of the name; there is no content to copy.
  if (destination.back() == '/') return makeFolder(destination);
  if (unzOpenCurrentFile(zip) != UNZ_OK) {
    log("can not open file %s", name);
    return false;
  }
  const bool copied = copyOpenEntry(zip, name, destination);
  return (unzCloseCurrentFile(zip) == UNZ_OK) && copied;  // the closing compares the entry's checksum
}

static bool unpackAll(const std::string& path, const std::string& folder) {
  // Closes the zip on every return below.
  const std::unique_ptr<void, int (*)(unzFile)> zip(unzOpen64(path.c_str()), unzClose);
  if (!zip) {
    log("can not open downloaded zip file %s", path.c_str());
    return false;
  }
  unz_global_info64 info;
  if (unzGetGlobalInfo64(zip.get(), &info) != UNZ_OK) {
    log("can not read file global info of %s", path.c_str());
    return false;
  }
  log("start uncompressing");
  for (uint64_t i = 0; i < info.number_entry; ++i) {
    // Opening the zip already selects its first entry, so the step forward begins with the second.
    if (i > 0 && unzGoToNextFile(zip.get()) != UNZ_OK) {
      log("can not read next file");
      return false;
    }
    if (!unpackEntry(zip.get(), folder)) return false;
  }
  log("end uncompressing");
  return true;
}

// Keeps the path below the staging folder: "unpacking/ui/a.png" goes to "ui/a.png". A folder is
// visited before its contents, so it exists by the time files are renamed into it.
static void moveFiles(const fs::path& from, const fs::path& to) {
  for (const auto& entry : fs::recursive_directory_iterator(from)) {
    const fs::path destination = to / entry.path().lexically_relative(from);
    if (entry.is_directory()) fs::create_directories(destination);
    else fs::rename(entry.path(), destination);
  }
}

bool unpackPackage(const std::string& zip, const std::string& folder) {
  const std::string staging = folder + "unpacking/";
  std::error_code none;
  // Leftovers of an interrupted run would otherwise be moved along with the new files.
  fs::remove_all(staging, none);
  bool done = makeFolder(staging) && unpackAll(zip, staging);
  try {
    if (done) moveFiles(staging, folder);
  } catch (const fs::filesystem_error& error) {
    log("can not move the update: %s", error.what());
    done = false;
  }
  fs::remove_all(staging, none);
  return done;
}
