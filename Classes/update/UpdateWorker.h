#pragma once
#include "engine/net/FileDownload.h"
#include "update/AssetsManager.h"
#include <atomic>
#include <thread>

struct UpdateMessage {
  enum Kind { Applied, Downloaded, Progress, Error, FileComplete, AllComplete, FileBegins };
  Kind kind;
  int number = 0;                        // percent, error code or kilobytes
  std::string package{}, version{};
  bool lastOfVersion = false;
};

// Fetches and unpacks packages, one after the other, on a thread that ends with it.
class UpdateWorker {
public:
  struct Step { VersionFile file; bool lastOfVersion; };
  UpdateWorker(std::string storage, std::string cdn, std::vector<Step>, AssetsManager::Helper&);
  ~UpdateWorker();
  bool isRunning() const { return m_running; }

private:
  void work();
  bool apply(const Step&);
  bool download(const VersionFile&);
  bool fetch(const VersionFile&, const std::string& url, const std::string& path);
  bool failed(AssetsManager::ErrorCode);

  const std::string m_storage, m_cdn;
  const std::vector<Step> m_steps;
  AssetsManager::Helper& m_messages;
  engine::FileDownload m_download;
  std::atomic<bool> m_running{true};
  std::thread m_thread;                  // last: it uses all of the above
};
