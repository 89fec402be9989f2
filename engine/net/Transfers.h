#pragma once
#include <atomic>
#include <curl/curl.h>
#include <string>

namespace engine {

// Makes HTTP transfers on the calling thread, one at a time, until another thread cancels them.
class Transfers {
public:
  Transfers() : m_multi(curl_multi_init()) {}
  ~Transfers() { curl_multi_cleanup(m_multi); }
  Transfers(const Transfers&) = delete;

  static CURL* prepare(const std::string& url, int connectSeconds);  // with what all transfers have in common
  struct Outcome {
    CURLcode code;
    int status;                          // 0 when no answer came
    std::string error() const;           // "" when the transfer is complete, its status 200
  };
  Outcome run(CURL*);
  void cancel();                         // for good
  bool cancelled() const { return m_cancelled; }

private:
  CURLM* m_multi;
  std::atomic<bool> m_cancelled{false};
};

}
