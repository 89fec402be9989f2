/*
 * Works through the steps in order on a thread of its own: fetch, compare the MD5, unpack. Each
 * stage is reported as a message to the Helper, so the delegate is not called from this thread.
 * The first failure ends the run, and AllComplete still follows it; an empty list of steps yields
 * just the kNoNewVersion error.
 */
#include "update/UpdateWorker.h"
#include "Md5.h"
#include "engine/base/Log.h"
#include "update/Package.h"
#include <strings.h>

using engine::log;

// The thread starts within the initializer list, so work() may run before the constructor has
// returned.
UpdateWorker::UpdateWorker(std::string storage, std::string cdn, std::vector<Step> steps, AssetsManager::Helper& messages)
    : m_storage(std::move(storage)), m_cdn(std::move(cdn)), m_steps(std::move(steps)), m_messages(messages), m_thread([this] { work(); }) {}

UpdateWorker::~UpdateWorker() {
  // Cancelling comes first, or the join could wait for a whole download. The join itself is needed
  // because destroying a running std::thread ends the program.
  m_download.cancel();
  m_thread.join();
}

void UpdateWorker::work() {
  for (const Step& step : m_steps)
    if (!apply(step)) break;
  if (m_steps.empty()) failed(AssetsManager::kNoNewVersion);
  else m_messages.sendMessage({UpdateMessage::AllComplete});
  // Cleared last, so when isRunning() says no, the final message has already been handed over.
  m_running = false;
}

bool UpdateWorker::apply(const Step& step) {
  const VersionFile& file = step.file;
  // A step that only marks its version skips to Applied, with an empty package name.
  if (!file.ignor) {
    if (!download(file)) return false;
    // Sent before unpacking, so the download is reported even if the unpacking then fails.
    m_messages.sendMessage({UpdateMessage::Downloaded, 0, file.name, file.version()});
    if (!unpackPackage(m_storage + file.name, m_storage)) return failed(AssetsManager::kUncompress);
  }
  m_messages.sendMessage({UpdateMessage::Applied, 0, file.ignor ? "" : file.name, file.version(), step.lastOfVersion});
  return true;
}

bool UpdateWorker::download(const VersionFile& file) {
  const std::string path = m_storage + file.name, url = m_cdn + file.name;
  if (!fetch(file, url, path)) return false;
  // The case of the hexadecimal digits doesn't matter. A mismatch is reported as a network error.
  if (strcasecmp(md5OfFile(path).c_str(), file.md5.c_str()) != 0) {
    log("error when download package");
    return failed(AssetsManager::kNetwork);
  }
  m_messages.sendMessage({UpdateMessage::FileComplete, file.size});
  log("succeed downloading package %s", url.c_str());
  return true;
}

bool UpdateWorker::fetch(const VersionFile& file, const std::string& url, const std::string& path) {
  // The name is checked before anything is opened; a refused one ends as kCreateFile.
  std::FILE* out = staysInside(file.name) ? std::fopen(path.c_str(), "wb") : nullptr;
  if (!out) {
    log("can not create file %s", path.c_str());
    return failed(AssetsManager::kCreateFile);
  }
  m_messages.sendMessage({UpdateMessage::FileBegins, file.size});
  // Starting at -1 makes the first call send a message; later ones do so only when the whole
  // percent changes.
  const bool fetched = m_download.fetch(url, out, [this, last = -1](int64_t received, int64_t expected) mutable {
    // Multiplying first keeps the fraction: 1000 of 8000 bytes give 12. Without a known length it
    // stays 0.
    const int percent = expected > 0 ? int(received * 100 / expected) : 0;
    if (percent != last) m_messages.sendMessage({UpdateMessage::Progress, percent});
    last = percent;
    log("downloading... %d%%", percent);
  });
  if (std::fclose(out) == 0 && fetched) return true;
  log("error when download package");
  return failed(AssetsManager::kNetwork);
}

// The result is always false, so a caller can report and give up in one statement.
bool UpdateWorker::failed(AssetsManager::ErrorCode code) {
  m_messages.sendMessage({UpdateMessage::Error, code});
  return false;
}
