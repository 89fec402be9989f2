#pragma once
#include <cstdint>
#include <cstdio>
#include <functional>
#include <memory>
#include <string>

namespace engine {

class Transfers;

// Fetches files to disk on the calling thread. Another thread may cancel it, for good.
class FileDownload {
public:
  FileDownload();
  ~FileDownload();

  // Follows redirects to https. False when the transfer fails, stalls or may not be made; a part of the
  // file may then be there.
  using Progress = std::function<void(int64_t received, int64_t expected)>;
  bool fetch(const std::string& url, std::FILE* file, const Progress&);
  void cancel();
  bool cancelled() const;

private:
  std::unique_ptr<Transfers> m_transfers;
};

}
