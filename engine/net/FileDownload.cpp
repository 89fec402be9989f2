/*
 * Streams a single transfer from an address straight into an open file, blocking the caller until
 * it ends. The address is first put to HttpClient's rule; then a handle from Transfers gets the
 * options that a long download needs, and runs on this object's own Transfers. cancel() goes to
 * that same object, so a cancelled download refuses every later fetch too.
 */
#include "FileDownload.h"
#include "engine/base/Log.h"
#include "engine/net/HttpClient.h"
#include "engine/net/Transfers.h"

namespace engine {

static constexpr int kConnectSeconds = 20;
static constexpr long kStallSeconds = 30;

FileDownload::FileDownload() : m_transfers(std::make_unique<Transfers>()) {}
FileDownload::~FileDownload() = default;

static int report(void* progress, curl_off_t expected, curl_off_t received, curl_off_t, curl_off_t) {
  (*static_cast<const FileDownload::Progress*>(progress))(received, expected);
  // Any other value would make curl abort the transfer.
  return 0;
}

bool FileDownload::fetch(const std::string& url, std::FILE* file, const Progress& progress) {
  if (!HttpClient::get().mayReach(url)) {
    log("address refused");
    return false;
  }
  CURL* easy = Transfers::prepare(url, kConnectSeconds);
  curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "https");
  curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
  // There is no limit on the total time: only 30 seconds below one byte a second end it.
  curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, kStallSeconds);
  curl_easy_setopt(easy, CURLOPT_WRITEDATA, file);
  curl_easy_setopt(easy, CURLOPT_NOPROGRESS, 0L);
  curl_easy_setopt(easy, CURLOPT_XFERINFOFUNCTION, report);
  // Only the address is kept, which suffices because run() returns before the caller's function
  // can go away.
  curl_easy_setopt(easy, CURLOPT_XFERINFODATA, &progress);
  const std::string error = m_transfers->run(easy).error();
  curl_easy_cleanup(easy);
  if (!error.empty()) log("download failed: %s", error.c_str());
  return error.empty();
}

void FileDownload::cancel() { m_transfers->cancel(); }
bool FileDownload::cancelled() const { return m_transfers->cancelled(); }

}
