/*
 * Runs one curl transfer at a time on the calling thread, in a way that another thread can
 * interrupt. It goes through curl's multi interface even for a single handle, because that can be
 * woken from outside. The caller gets a handle from prepare(), adds its own options, passes it to
 * run() and afterwards cleans it up itself.
 */
#include "Transfers.h"
#include <csignal>
#include <strings.h>

namespace engine {

CURL* Transfers::prepare(const std::string& url, int connectSeconds) {
  CURL* easy = curl_easy_init();
  curl_easy_setopt(easy, CURLOPT_URL, url.c_str());
  curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 0L);
  curl_easy_setopt(easy, CURLOPT_SSL_VERIFYPEER, 1L);
  curl_easy_setopt(easy, CURLOPT_SSL_VERIFYHOST, 2L);
  curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);  // the game closes without waiting for the look-up of a name
  curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT, long(connectSeconds));
  if (strncasecmp(url.c_str(), "http:", 5) == 0) curl_easy_setopt(easy, CURLOPT_PROXY, "");  // it stays on this machine
  return easy;
}

// A server that hangs up must not end the game.
static void ignoreClosedPipes() {
  sigset_t pipe;
  sigemptyset(&pipe);
  sigaddset(&pipe, SIGPIPE);
  // Blocked for the calling thread only, hence the call at each run().
  pthread_sigmask(SIG_BLOCK, &pipe, nullptr);
}

Transfers::Outcome Transfers::run(CURL* easy) {
  ignoreClosedPipes();
  curl_multi_add_handle(m_multi, easy);
  for (int running = 1; running && !m_cancelled;) {
    curl_multi_perform(m_multi, &running);
    // Sleeps until there is traffic, a wake-up or a second has passed.
    if (running) curl_multi_poll(m_multi, nullptr, 0, 1000, nullptr);
  }
  int left;
  const CURLMsg* message = curl_multi_info_read(m_multi, &left);
  // A cancelled transfer leaves no message and is reported as aborted.
  const CURLcode code = message ? message->data.result : CURLE_ABORTED_BY_CALLBACK;
  long status = 0;
  curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
  curl_multi_remove_handle(m_multi, easy);
  return {code, int(status)};
}

std::string Transfers::Outcome::error() const {
  if (code != CURLE_OK) return curl_easy_strerror(code);
  return status == 200 ? "" : "status " + std::to_string(status);
}

void Transfers::cancel() {
  // Set before the wake-up, or the loop could wake, see no change and sleep again.
  m_cancelled = true;
  curl_multi_wakeup(m_multi);
}

}
